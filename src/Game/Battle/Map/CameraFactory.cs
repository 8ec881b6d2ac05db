using Skirmish.Battle.Input;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Data;
using Skirmish.Framework.SceneObjects;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Map;

/// Puts the battle's camera over a level, so that the land fills the window below the top bar. Land that would get too
/// small for that is seen from over the player's buildings.
public sealed class CameraFactory
{
    private const string CameraKey = "Cameras/BattleCamera.prefab";
    private const float Margin = 2 * CoreConstants.TILE_WIDTH;

    /// What stays free around the land, in units of the page.
    private const float Above = 178, Below = 56, Beside = 30;

    /// In a tall window the land rests on the buttons, which have no room beside it.
    private const float Buttons = 320;

    /// Fitted land shows between so many tiles across the page.
    private const float LeastTiles = 4.8f, MostTiles = 10;

    /// A wide window is short of height; a lower look makes the land larger there.
    private const float WidePitch = 48;

    /// How many tiles lie side by side in the picture.
    public int WidthCountTiles { get; init; } = 8;

    public TouchCamera? CurrentCamera { get; private set; }

    /// The same camera for every level of a scene.
    public TouchCamera Create(SceneObject parent, MapBehaviour map)
    {
        // Its height and pitch are the template's, wherever the last level has left the camera.
        var template = Host.Current.Assets.Get<TouchCamera>(CameraKey);
        if (!CurrentCamera.IsAlive()) CurrentCamera = template.Instantiate(parent);
        var camera = CurrentCamera.camera;

        if (TryFit(CurrentCamera, template.Transform, map)) return CurrentCamera;
        CurrentCamera.Transform.Rotation = template.Transform.Rotation;

        var tiles = map.Tiles.Keys.Select(hex => hex.ToVector(false)).ToArray();
        var (least, most) = (tiles.Aggregate(Vector3.Min), tiles.Aggregate(Vector3.Max));
        var target = FindMiddle(map).SetX(tiles.Average(tile => tile.X));
        var height = template.Transform.Position.Y;
        var behind = height / MathF.Tan(template.Transform.Angles.X * MathF.PI / 180);
        var start = new Vector3(target.X, height, target.Z + behind);

        var width = WidthCountTiles * CoreConstants.TILE_WIDTH;
        CurrentCamera.zoomMax = 2 * MathF.Atan(width / Camera.Aspect / 2 / Vector3.Distance(start, target)) * 180 / MathF.PI;
        camera.FieldOfView = CurrentCamera.zoomMax;

        // The picture's edges stop a little beyond the land's.
        var view = camera.SizeByDistance(new Vector2(height, behind).Length());
        var beside = Math.Max(0, (most.X - least.X + CoreConstants.TILE_WIDTH - width) / 2);
        var far = start with { X = start.X - beside, Z = behind + least.Z - Margin + view.Y / 2 };
        var near = start with { X = start.X + beside, Z = behind + most.Z + Margin - view.Y / 2 };
        CurrentCamera.MinPosition = Vector3.Min(far, near);
        CurrentCamera.MaxPosition = Vector3.Max(far, near);
        // Land that fits is seen as a whole, in the middle.
        CurrentCamera.Transform.Position = near.Z < far.Z
            ? (near + far) / 2
            : Vector3.Clamp(start, CurrentCamera.MinPosition, CurrentCamera.MaxPosition);
        return CurrentCamera;
    }

    private static bool TryFit(TouchCamera touch, Transform template, MapBehaviour map)
    {
        var (camera, canvases) = (touch.camera, Host.Current.Canvases);
        var window = canvases.WindowSize;
        var isWide = window.X > window.Y;
        var first = new Vector2(Beside, Above) * canvases.PixelsPerUnit;
        var last = window - new Vector2(Beside, isWide ? Below : Buttons) * canvases.PixelsPerUnit;
        Vector3[] outline =
        [
            .. map.Tiles.Keys.SelectMany(hex => Footprint.Polygon(6, 1).SelectMany(corner => (Vector3[])
                [hex.ToVector(true) + new Vector3(corner.X, 0, corner.Y), hex.ToVector(false) + new Vector3(corner.X, CoreConstants.WATER_LINE_Y, corner.Y)])),
            // The numbers over buildings.
            .. map.Buildings.Keys.Select(hex => hex.ToVector(true) + new Vector3(0, 2.6f, -0.6f)),
        ];

        touch.Turned(template.Angles.Y, isWide ? WidePitch : template.Angles.X);
        var distance = template.Position.Y / -touch.Transform.Forward.Y;
        touch.Transform.Position = outline.AverageVector().SetY(0) - touch.Transform.Forward * distance;
        float tiles = MostTiles, wanted = 0;
        // Perspective shifts the outline with every step; a few of them settle it.
        for (var step = 0; step < 5; step++)
        {
            camera.FieldOfView = 2 * MathF.Atan(tiles * CoreConstants.TILE_WIDTH / Camera.Aspect / 2 / distance) * 180 / MathF.PI;
            var pixels = outline.Select(camera.ToScreen).Select(point => new Vector2(point.X, point.Y)).ToArray();
            var (least, most) = (pixels.Aggregate(Vector2.Min), pixels.Aggregate(Vector2.Max));
            var rest = new Vector2(0.5f, 0.85f);
            touch.Transform.Position +=
                camera.RayAt(Vector2.Lerp(least, most, rest)).AtHeight(0) - camera.RayAt(Vector2.Lerp(first, last, rest)).AtHeight(0);
            var excess = (most - least) / (last - first);
            wanted = tiles * Math.Max(excess.X, excess.Y);
            tiles = Math.Clamp(wanted, LeastTiles, MostTiles);
        }
        touch.zoomMax = camera.FieldOfView;
        touch.MinPosition = touch.MaxPosition = touch.Transform.Position;
        return wanted <= MostTiles;
    }

    // Of the player's buildings, or of all tiles where there are none.
    private static Vector3 FindMiddle(MapBehaviour map)
    {
        var player = new Owner(PlayersSettings.Current.PlayerId);
        var own = map.Buildings.Where(building => building.Value.Owner == player).Select(building => building.Key).ToArray();
        return (own.Length > 0 ? own : map.Tiles.Keys).Select(hex => hex.ToVector(true)).ToArray().AverageVector();
    }
}
