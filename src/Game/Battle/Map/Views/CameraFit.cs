using Skirmish.Battle.Input;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Framework.SceneObjects;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Map.Views;

/// <summary>Moves and zooms the camera so that the whole map fills the window.</summary>
internal static class CameraFit
{
    /// <summary>Perspective changes the map's screen bounds with each correction, so the fit is iterated.</summary>
    private const int Iterations = 6;

    /// <summary>The vertical field of view, in degrees, that shows this many tiles across the page at a distance.</summary>
    public static float FieldOfView(float tilesAcross, float distance) =>
        float.RadiansToDegrees(2 * MathF.Atan(tilesAcross * CoreConstants.TILE_WIDTH / Camera.Aspect / 2 / distance));

    /// <summary>Returns false if the window is too narrow or the map too large. The caller must then set up the camera.</summary>
    public static bool TryApply(TouchCamera touch, Transform template, MapBehaviour map, CameraFitSettings settings)
    {
        var camera = touch.camera;
        var window = Host.Current.Canvases.WindowSize;
        if (window.X / window.Y < settings.MinAspect) return false;

        var (areaMin, areaMax) = FreeArea(settings, settings.SideMargin);
        var points = BoundingPoints(map, settings);

        touch.Rotated(template.EulerAngles.Y, window.X > window.Y ? settings.LandscapePitch : template.EulerAngles.X);
        var distance = template.Position.Y / -touch.Transform.Forward.Y;
        touch.Transform.Position = points.AverageVector().SetY(0) - touch.Transform.Forward * distance;

        var tilesNeeded = settings.TilesAcross.Max;
        for (var i = 0; i < Iterations; i++)
        {
            var tiles = Math.Clamp(tilesNeeded, settings.TilesAcross.Min, settings.TilesAcross.Max);
            camera.FieldOfView = FieldOfView(tiles, distance);
            var pixels = points.Select(point => camera.WorldToScreen(point).AsVector2()).ToArray();
            var (min, max) = (pixels.Aggregate(Vector2.Min), pixels.Aggregate(Vector2.Max));
            touch.Transform.Position += touch.GroundUnder((min + max) / 2) - touch.GroundUnder((areaMin + areaMax) / 2);
            var ratio = (max - min) / (areaMax - areaMin);
            tilesNeeded = tiles * Math.Max(ratio.X, ratio.Y);
        }
        touch.zoom.zoomMax = camera.FieldOfView;
        touch.MinPosition = touch.MaxPosition = touch.Transform.Position;
        return tilesNeeded <= settings.TilesAcross.Max;
    }

    /// <summary>The camera's movement from the view in the battle to one that has the map above the menu's buttons.</summary>
    public static Vector3 IdleOffset(TouchCamera touch, MapBehaviour map, CameraFitSettings settings)
    {
        var canvases = Host.Current.Canvases;
        var bottomMargin = canvases.IsWide ? settings.IdleBottomMargin.Landscape : settings.IdleBottomMargin.Portrait;
        // All in fractions of the window's height, from its middle.
        var unit = canvases.PixelsPerUnit / canvases.WindowSize.Y;
        var (areaTop, areaBottom) = (settings.TopMargin.Landscape * unit - 0.5f, 0.5f - bottomMargin * unit);
        var heights = BoundingPoints(map, settings)
            .Select(point => touch.camera.WorldToScreen(point).Y / canvases.WindowSize.Y - 0.5f)
            .Select(height => Math.Clamp(height, -0.5f, 0.5f)).ToArray();
        var (mapTop, mapBottom) = (heights.Min(), heights.Max());
        var scale = Math.Min(1, (areaBottom - areaTop) / (mapBottom - mapTop));
        if (!canvases.IsWide) scale = Math.Min(scale, ScaleBetweenSideButtons(touch.camera, map, settings));
        var rise = ((mapTop + mapBottom) * scale - areaTop - areaBottom) / 2;

        var distance = touch.Transform.Position.Y / -touch.Transform.Forward.Y;
        return touch.Transform.Forward * distance * (1 - 1 / scale)
            - touch.Transform.Up * rise * touch.camera.SizeByDistance(distance / scale).Y;
    }

    /// <summary>The scale at which the menu's side buttons cover no building.</summary>
    private static float ScaleBetweenSideButtons(Camera camera, MapBehaviour map, CameraFitSettings settings)
    {
        var center = Host.Current.Canvases.WindowSize.X / 2;
        var farthest = map.Buildings.Keys.Max(hex => Math.Abs(camera.WorldToScreen(hex.ToVector(true)).X - center));
        return (center - settings.IdleSideMargin * Host.Current.Canvases.PixelsPerUnit) / Math.Max(farthest, 1);
    }

    /// <summary>The field of view that shows all buildings from the camera's position, but at least the current one.</summary>
    public static float FieldOfViewOfBuildings(Camera camera, MapBehaviour map, CameraFitSettings settings)
    {
        var center = Host.Current.Canvases.WindowSize / 2;
        var (areaMin, areaMax) = FreeArea(settings, settings.BuildingSideMargin);
        var scale = BuildingPixels(camera, map, settings).Select(pixel => pixel - center)
            .Select(offset => Vector2.Max(offset / (areaMin - center), offset / (areaMax - center)))
            .Aggregate(Vector2.One, Vector2.Max);
        var halfAngle = MathF.Tan(float.DegreesToRadians(camera.FieldOfView / 2)) * Math.Max(scale.X, scale.Y);
        return float.RadiansToDegrees(2 * MathF.Atan(halfAngle));
    }

    /// <summary>Moves the camera so that the buildings are in the middle of the free part of the window.</summary>
    public static void CenterBuildings(TouchCamera touch, MapBehaviour map, CameraFitSettings settings)
    {
        var (areaMin, areaMax) = FreeArea(settings, settings.BuildingSideMargin);
        var pixels = BuildingPixels(touch.camera, map, settings).ToArray();
        var center = (pixels.Aggregate(Vector2.Min) + pixels.Aggregate(Vector2.Max)) / 2;
        touch.Transform.Position += touch.GroundUnder(center) - touch.GroundUnder((areaMin + areaMax) / 2);
    }

    /// <summary>Scrolls the map down if the bar at the top covers a building's plate.</summary>
    public static void ClearTopBar(TouchCamera touch, MapBehaviour map, CameraFitSettings settings)
    {
        var free = new Vector2(0, settings.TopMargin.Landscape * Host.Current.Canvases.PixelsPerUnit);
        var plateTops = map.Buildings.Keys
            .Select(hex => touch.camera.WorldToScreen(hex.ToVector(true) + settings.Headroom.Building).Y);
        var covered = free with { Y = plateTops.Where(top => top >= 0).Append(free.Y).Min() };
        touch.MoveBy(touch.GroundUnder(covered) - touch.GroundUnder(free));
    }

    /// <summary>The part of the window without controls, in pixels.</summary>
    private static (Vector2 Min, Vector2 Max) FreeArea(CameraFitSettings settings, float sideMargin)
    {
        var (window, scale) = (Host.Current.Canvases.WindowSize, Host.Current.Canvases.PixelsPerUnit);
        var (top, bottom) = Host.Current.Canvases.IsWide
            ? (settings.TopMargin.Landscape, settings.BottomMargin.Landscape)
            : (settings.TopMargin.Portrait, settings.BottomMargin.Portrait);
        return (new Vector2(sideMargin, top) * scale, window - new Vector2(sideMargin, bottom) * scale);
    }

    /// <summary>The foot of each building and the top of its plate, in pixels.</summary>
    private static IEnumerable<Vector2> BuildingPixels(Camera camera, MapBehaviour map, CameraFitSettings settings) =>
        map.Buildings.Keys.Select(hex => hex.ToVector(true))
            .SelectMany(foot => new[] { foot, foot + settings.Headroom.Building })
            .Select(point => camera.WorldToScreen(point).AsVector2());

    private static Vector3[] BoundingPoints(MapBehaviour map, CameraFitSettings settings)
    {
        var corners = map.Tiles.Keys.SelectMany(
            _ => Footprint.Polygon(6, 1), (hex, corner) => hex.ToVector(true) + new Vector3(corner.X, 0, corner.Y)).ToArray();
        return
        [
            .. corners,
            .. corners.Select(corner => corner.SetY(CoreConstants.WATER_LINE_Y)),
            .. map.Buildings.Keys.Select(hex => hex.ToVector(true) + settings.Headroom.Building),
            .. map.Obstacles.Keys.Select(hex => hex.ToVector(true) + settings.Headroom.Obstacle),
        ];
    }
}
