using Skirmish.Battle.Input;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Data;
using Skirmish.Framework.SceneObjects;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Map;

/// Puts the battle's camera over the player's buildings, so that a level fits its width.
public sealed class CameraFactory
{
    private const string CameraKey = "Cameras/BattleCamera.prefab";
    private const float Margin = 2 * CoreConstants.TILE_WIDTH;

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

    // Of the player's buildings, or of all tiles where there are none.
    private static Vector3 FindMiddle(MapBehaviour map)
    {
        var player = new Owner(PlayersSettings.Current.PlayerId);
        var own = map.Buildings.Where(building => building.Value.Owner == player).Select(building => building.Key).ToArray();
        return (own.Length > 0 ? own : map.Tiles.Keys).Select(hex => hex.ToVector(true)).ToArray().AverageVector();
    }
}
