using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;
using RectangleF = System.Drawing.RectangleF;

namespace Skirmish.Battle.Map.Views;

/// <summary>
/// Positions a building's power plate so that it covers no other building, plate, bonus, mine, bridge, ramp or boss route.
/// </summary>
public sealed class BuildingPlate : Component
{
    /// <summary>The fraction of a plate that may overlap before the next anchor is preferred.</summary>
    private const float OverlapTolerance = 0.04f;

    /// <summary>Covering a bridge, a ramp, a mine or a boss route costs this much, relative to covering a building.</summary>
    private const float ConnectorWeight = 0.5f;

    /// <summary>Approximate bounds of one hex of a bridge or ramp, and of a bonus with its plate, in world units.</summary>
    private static readonly Vector2 connectorSize = new(1.1f, 1), bonusSize = new(1.1f, 1.9f);
    private static readonly Vector3 connectorCenter = new(0, 0.35f, 0), bonusCenter = new(0, 0.8f, 0);

    public required Sign Sign { get; init; }

    /// <summary>In sign units.</summary>
    public required Vector2 PlateSize { get; init; }

    /// <summary>Of a bar above the plate, in sign units.</summary>
    public float BarHeight { get; set; }

    /// <summary>Width and height of the building as the camera sees it, in world units.</summary>
    public required Vector2 BodySize { get; init; }

    public required Vector3 BodyCenter { get; init; }

    /// <summary>
    /// Possible offsets of the plate from a building on the right half of the map, in order of preference. They are mirrored on
    /// the left half.
    /// </summary>
    public required IReadOnlyList<Vector3> Anchors { get; init; }

    /// <summary>Moves each plate to the anchor with the least overlap on screen, the farthest building first.</summary>
    public static void Arrange(MapBehaviour map, Camera camera, IEnumerable<(Hex From, Hex To)> bossLegs)
    {
        var plates = map.Buildings.Values.Select(building => building.GetComponent<BuildingPlate>()).OfType<BuildingPlate>()
            .ToArray();
        var connectors = map.BridgedHexes().Concat(map.Ramps.Keys)
            .Concat(map.Object.FindAllInChildren<MineObstacle>().Select(mine => mine.HexPosition))
            .Concat(bossLegs.SelectMany(leg => HexesAlong(leg.From, leg.To)).Distinct())
            .Select(hex => PlateBounds.OfObject(camera, hex.ToVector(true) + connectorCenter, connectorSize)).ToArray();
        var bonuses = map.CollectableBonuses.Keys
            .Select(hex => PlateBounds.OfObject(camera, hex.ToVector(true) + bonusCenter, bonusSize)).ToArray();
        // A number above a building reads as its own, so the place there stays free even if its plate is elsewhere.
        var occupied = plates.ToDictionary(
            plate => plate, plate => (List<RectangleF>)[plate.BodyBounds(camera), plate.BoundsAt(camera, plate.Anchors[0])]);
        var middle = plates.Select(plate => plate.Transform.Position.X).DefaultIfEmpty().Average();
        RectangleF[] window = [new(0, 0, Host.Current.Canvases.WindowSize.X, Host.Current.Canvases.WindowSize.Y)];
        foreach (var plate in plates.OrderBy(plate => plate.Transform.Position.Z))
        {
            // Most squads pass on the side that faces the middle of the map.
            var outwards = plate.Transform.Position.X < middle - CoreConstants.TILE_WIDTH / 2 ? -1 : 1;
            var others = occupied.Where(other => other.Key != plate).SelectMany(other => other.Value).Concat(bonuses).ToArray();
            var best = plate.Anchors.Select(anchor => anchor with { X = anchor.X * outwards }).Index().MinBy(anchor =>
            {
                var bounds = plate.BoundsAt(camera, anchor.Item);
                return Overlap(bounds, others) + Overlap(bounds, connectors) * ConnectorWeight - Overlap(bounds, window)
                    + anchor.Index * OverlapTolerance;
            }).Item;
            plate.Sign.Transform.Position = plate.Transform.Position + best;
            occupied[plate].Add(plate.BoundsOn(camera));
        }
    }

    public bool Contains(Camera camera, Vector2 pixels) => BoundsOn(camera).Contains(pixels.X, pixels.Y);

    /// <summary>Of the plate and its bar, in pixels of the window.</summary>
    public RectangleF BoundsOn(Camera camera)
    {
        var plate = PlateBounds.OfSign(camera, Sign, Sign.Transform.Position, PlateSize);
        var barHeight = BarHeight / PlateSize.Y * plate.Height;
        return new RectangleF(plate.X, plate.Y - barHeight, plate.Width, plate.Height + barHeight);
    }

    // A straight line is close enough to the path that a boss takes.
    private static IEnumerable<Hex> HexesAlong(Hex from, Hex to)
    {
        var (start, end) = (from.ToVector(false), to.ToVector(false));
        var steps = (int)MathF.Ceiling(Vector3.Distance(start, end) / CoreConstants.TILE_WIDTH);
        return Enumerable.Range(0, steps + 1).Select(step => Vector3.Lerp(start, end, step / (float)steps).ToHex());
    }

    private RectangleF BodyBounds(Camera camera) => PlateBounds.OfObject(camera, Transform.Position + BodyCenter, BodySize);

    private RectangleF BoundsAt(Camera camera, Vector3 anchor) =>
        PlateBounds.OfSign(camera, Sign, Transform.Position + anchor, PlateSize);

    // The covered fraction of the bounds.
    private static float Overlap(RectangleF bounds, RectangleF[] others) =>
        others.Sum(other => Area(RectangleF.Intersect(bounds, other))) / Area(bounds);

    private static float Area(RectangleF bounds) => bounds.Width * bounds.Height;
}
