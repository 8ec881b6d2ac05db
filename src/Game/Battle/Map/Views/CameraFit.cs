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
        var (camera, window) = (touch.camera, Host.Current.Canvases.WindowSize);
        if (window.X / window.Y < settings.MinAspect) return false;

        var (areaMin, areaMax) = FreeArea(settings);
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
            touch.Transform.Position += GroundAt((min + max) / 2) - GroundAt((areaMin + areaMax) / 2);
            var ratio = (max - min) / (areaMax - areaMin);
            tilesNeeded = tiles * Math.Max(ratio.X, ratio.Y);
        }
        touch.zoom.zoomMax = camera.FieldOfView;
        touch.MinPosition = touch.MaxPosition = touch.Transform.Position;
        return tilesNeeded <= settings.TilesAcross.Max;

        Vector3 GroundAt(Vector2 pixel) => camera.ScreenPointToRay(pixel).GetPointAtHeight(0);
    }

    /// <summary>
    /// The camera's movement from the fitted view to one that has the map above <see cref="CameraFitSettings.IdleBottomMargin"/>.
    /// </summary>
    public static Vector3 IdleOffset(TouchCamera touch, CameraFitSettings settings)
    {
        var canvases = Host.Current.Canvases;
        if (!canvases.IsWide) return Vector3.Zero;
        // In fractions of the window's height.
        var unit = canvases.PixelsPerUnit / canvases.WindowSize.Y;
        var (top, bottom) = (settings.Margin.Top * unit, settings.BottomMargin.Landscape * unit);
        var idleBottom = settings.IdleBottomMargin * unit;
        var scale = (1 - top - idleBottom) / (1 - top - bottom);
        var rise = (idleBottom - top - (bottom - top) * scale) / 2;

        var distance = touch.Transform.Position.Y / -touch.Transform.Forward.Y;
        return touch.Transform.Forward * distance * (1 - 1 / scale)
            - touch.Transform.Up * rise * touch.camera.SizeByDistance(distance / scale).Y;
    }

    /// <summary>The field of view that shows all buildings from the camera's position, but at least the current one.</summary>
    public static float FieldOfViewOfBuildings(Camera camera, MapBehaviour map, CameraFitSettings settings)
    {
        var center = Host.Current.Canvases.WindowSize / 2;
        var (areaMin, areaMax) = FreeArea(settings);
        var scale = map.Buildings.Keys.Select(hex => hex.ToVector(true))
            .SelectMany(ground => new[] { ground, ground + settings.Headroom.Building })
            .Select(point => camera.WorldToScreen(point).AsVector2() - center)
            .Select(offset => Vector2.Max(offset / (areaMin - center), offset / (areaMax - center)))
            .Aggregate(Vector2.One, Vector2.Max);
        var halfAngle = MathF.Tan(float.DegreesToRadians(camera.FieldOfView / 2)) * Math.Max(scale.X, scale.Y);
        return float.RadiansToDegrees(2 * MathF.Atan(halfAngle));
    }

    /// <summary>The part of the window without controls, in pixels.</summary>
    private static (Vector2 Min, Vector2 Max) FreeArea(CameraFitSettings settings)
    {
        var (window, scale) = (Host.Current.Canvases.WindowSize, Host.Current.Canvases.PixelsPerUnit);
        var bottomMargin = window.X > window.Y ? settings.BottomMargin.Landscape : settings.BottomMargin.Portrait;
        return (new Vector2(settings.Margin.Side, settings.Margin.Top) * scale,
            window - new Vector2(settings.Margin.Side, bottomMargin) * scale);
    }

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
