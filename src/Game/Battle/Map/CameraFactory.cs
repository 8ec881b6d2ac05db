using Skirmish.Battle.Input;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Views;
using Skirmish.Data.Battles;
using Skirmish.Framework.SceneObjects;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Map;

/// <summary>Creates the battle camera and frames the map with it.</summary>
public sealed class CameraFactory
{
    private const string CameraKey = "Cameras/BattleCamera.prefab", FitSettingsKey = "Settings/CameraFitSettings.asset";

    /// <summary>How far a scrolling view can move past the first and the last row, in world units.</summary>
    private const float ScrollMargin = 2 * CoreConstants.TILE_WIDTH;

    /// <summary>The number of tiles across the page in a scrolling view.</summary>
    public int WidthCountTiles { get; init; } = 8;

    public TouchCamera? CurrentCamera { get; private set; }

    /// <summary>From the camera's position in the battle to the one before it.</summary>
    public Vector3 IdleOffset { get; private set; }

    /// <summary>
    /// Fits the whole map into the window. A phone-shaped window, or a map too large to be read whole, gets a scrolling view
    /// that starts at the player's buildings. Later calls reuse the camera.
    /// </summary>
    public TouchCamera Create(SceneObject parent, MapBehaviour map)
    {
        var assets = Host.Current.Assets;
        // Height and pitch come from the template, because the last level has moved the instance.
        var template = assets.Get<TouchCamera>(CameraKey);
        if (!CurrentCamera.IsAlive()) CurrentCamera = template.Instantiate(parent);
        CurrentCamera.Stop();
        // The map is fitted to the whole window, even while a dialog stands beside it.
        CurrentCamera.camera.PictureShift = 0;
        var settings = assets.Get<CameraFitSettings>(FitSettingsKey);
        if (!CameraFit.TryApply(CurrentCamera, template.Transform, map, settings))
            SetUpScrolling(CurrentCamera, template.Transform, map, settings);
        IdleOffset = CameraFit.IdleOffset(CurrentCamera, map, settings);
        return CurrentCamera;
    }

    /// <summary>Moves the camera by <see cref="IdleOffset"/>, until the next <see cref="Create"/>.</summary>
    public void ShowIdleView()
    {
        var touch = CurrentCamera!;
        (touch.MinPosition, touch.MaxPosition) = (touch.MinPosition + IdleOffset, touch.MaxPosition + IdleOffset);
        touch.Transform.Position += IdleOffset;
    }

    private void SetUpScrolling(TouchCamera touch, Transform template, MapBehaviour map, CameraFitSettings settings)
    {
        var tiles = map.Tiles.Keys.Select(hex => hex.ToVector(false)).ToArray();
        var (min, max) = (tiles.Aggregate(Vector3.Min), tiles.Aggregate(Vector3.Max));
        var (start, offset, target) = GetStartPosition(template, map);

        touch.Transform.Rotation = template.Rotation;
        touch.camera.FieldOfView = CameraFit.FieldOfView(WidthCountTiles, Vector3.Distance(start, target));

        var view = touch.camera.SizeByDistance(new Vector2(start.Y, offset).Length());
        var scrollX = Math.Max(0, (max.X - min.X - (WidthCountTiles - 1) * CoreConstants.TILE_WIDTH) / 2);
        var far = start with { X = start.X - scrollX, Z = offset + min.Z - ScrollMargin + view.Y / 2 };
        var near = start with { X = start.X + scrollX, Z = offset + max.Z + ScrollMargin - view.Y / 2 };
        var (first, last) = (Vector3.Min(far, near), Vector3.Max(far, near));
        touch.Transform.Position = (near + far) / 2;
        touch.zoom.zoomMax = CameraFit.FieldOfViewOfBuildings(touch.camera, map, settings);
        var widest = CameraFit.FieldOfView(settings.StartTilesAcross, Vector3.Distance(start, target));
        var isZoomedOut = touch.zoom.zoomMax > touch.camera.FieldOfView && touch.zoom.zoomMax <= widest;
        if (isZoomedOut)
        {
            touch.camera.FieldOfView = touch.zoom.zoomMax;
            CameraFit.CenterBuildings(touch, map, settings);
            (first, last) = (Vector3.Min(first, touch.Transform.Position), Vector3.Max(last, touch.Transform.Position));
        }
        touch.SetLimits(first, last);
        // A map that is shorter than the view is centred.
        if (isZoomedOut || near.Z < far.Z) return;
        touch.Transform.Position = Vector3.Clamp(start, first, last);
        CameraFit.ClearTopBar(touch, map, settings);
    }

    // Looks at the player's buildings, or at the middle of the map if there are none.
    private static CameraParams GetStartPosition(Transform template, MapBehaviour map)
    {
        var player = new Owner(PlayersSettings.Current.PlayerId);
        var own = map.Buildings.Where(building => building.Value.Owner == player).Select(building => building.Key).ToArray();
        var center = (own.Length > 0 ? own : map.Tiles.Keys).Select(hex => hex.ToVector(true)).ToArray().AverageVector()
            .SetX(map.Tiles.Keys.Average(hex => hex.ToVector(false).X));
        var height = template.Position.Y;
        var offset = height / MathF.Tan(float.DegreesToRadians(template.EulerAngles.X));
        return new CameraParams(new Vector3(center.X, height, center.Z + offset), offset, center);
    }

    /// <param name="Offset">The horizontal distance from the buildings' centre to the camera.</param>
    private readonly record struct CameraParams(Vector3 StartPosition, float Offset, Vector3 BuildingsCenter);
}
