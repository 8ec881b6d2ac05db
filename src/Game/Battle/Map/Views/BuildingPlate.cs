using RectangleF = System.Drawing.RectangleF;

namespace Skirmish.Battle.Map.Views;

/// <summary>Positions a building's power plate so that it covers no other building or plate.</summary>
public sealed class BuildingPlate : Component
{
    private const float SignUnitsPerWorldUnit = 100;

    /// <summary>The fraction of a plate that may overlap before the next anchor is preferred.</summary>
    private const float OverlapTolerance = 0.04f;

    public required Sign Sign { get; init; }

    /// <summary>In sign units.</summary>
    public required Vector2 PlateSize { get; init; }

    /// <summary>Width and height of the building as the camera sees it, in world units.</summary>
    public required Vector2 BodySize { get; init; }

    public required Vector3 BodyCenter { get; init; }

    /// <summary>Possible offsets of the plate from the building, in order of preference.</summary>
    public required IReadOnlyList<Vector3> Anchors { get; init; }

    /// <summary>Moves each plate to the anchor with the least overlap on screen, the farthest building first.</summary>
    public static void Arrange(IReadOnlyList<BuildingPlate> plates, Camera camera)
    {
        var occupied = plates.Select(plate => (Owner: plate, Bounds: plate.BodyBounds(camera))).ToList();
        foreach (var plate in plates.OrderBy(plate => plate.Transform.Position.Z))
        {
            var best = plate.Anchors.Index()
                .MinBy(anchor => Overlap(plate, plate.PlateBounds(camera, anchor.Item)) + anchor.Index * OverlapTolerance).Item;
            plate.Sign.Transform.Position = plate.Transform.Position + best;
            occupied.Add((plate, plate.PlateBounds(camera, best)));
        }

        float Overlap(BuildingPlate plate, RectangleF bounds) =>
            occupied.Where(other => other.Owner != plate).Sum(other => Area(RectangleF.Intersect(bounds, other.Bounds))) / Area(bounds);
    }

    private RectangleF BodyBounds(Camera camera) => ScreenBounds(camera, BodyCenter, BodySize * PixelsPerWorldUnit(camera));

    private RectangleF PlateBounds(Camera camera, Vector3 anchor) => ScreenBounds(camera, anchor, PlateSize * Math.Max(
        PixelsPerWorldUnit(camera) / SignUnitsPerWorldUnit, Sign.LeastScale * Host.Current.Canvases.PixelsPerUnit));

    private RectangleF ScreenBounds(Camera camera, Vector3 offset, Vector2 size)
    {
        var min = camera.ToScreen(Transform.Position + offset).AsVector2() - size / 2;
        return new RectangleF(min.X, min.Y, size.X, size.Y);
    }

    private float PixelsPerWorldUnit(Camera camera) =>
        Vector3.Distance(camera.ToScreen(Transform.Position + camera.Transform.Up), camera.ToScreen(Transform.Position));

    private static float Area(RectangleF bounds) => bounds.Width * bounds.Height;
}
