using Skirmish.AutoBattle;
using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Views;
using Skirmish.Battle.Units.Views.Notifications;
using Skirmish.Data;
using static Skirmish.Templates.Models.Shapes;

namespace Skirmish.Templates.AutoBattle;

/// <summary>The scene of the auto-battle.</summary>
internal static class BattleScene
{
    [Template("AutoBattler")]
    private static void AutoBattler(Scene scene)
    {
        Host.Current.World.WorldEnvironment = Battlefield.Environment();
        var manager = new AutoBattlerManager
        {
            camera = Battlefield.Camera(out var move),
            cameraMove = move,
            playerPoints = CreatePoints(group: 0),
            enemyPoints = CreatePoints(group: 1),
            views = CreateViews(),
        };
        scene.Has(manager.Has(Battlefield.Ground(), manager.camera, manager.views.Named("Views")).Has(manager.playerPoints)
            .Has(manager.enemyPoints));
    }

    private static SpawnPointBehaviour[] CreatePoints(int group) => [.. SpawnPoints.Get(group).Select(position =>
    {
        var point = new SpawnPointBehaviour
        {
            view = Shape("Battlefield/FreeMark").At(0, 0.05f, 0),
            plate = BattlefieldUnits.Plate(group),
            dropMark = Shape("Tiles/Ring").Scaled(1.3f).Inactive(),
        };
        return point.At(position.X, position.Y, position.Z).Has(point.plate, point.view, point.dropMark).Inactive();
    })];

    private static BattleViews CreateViews()
    {
        var assets = Host.Current.Assets;
        return new BattleViews
        {
            createUnit = BattlefieldUnits.Create,
            effectScale = BattlefieldUnits.EffectScale,
            shots = new Dictionary<UnitType, BattleShot>
            {
                [UnitType.Tank] = new(Shot("Shell"), "shot"),
                [UnitType.Helicopter] = new(Shot("Rocket"), "shot_rapid"),
                [UnitType.Hovercraft] = new(Shot("Bullet"), "shot_light"),
                [UnitType.Buffer] = new(Shot("Beam"), "shot_beam"),
            },
            abilityShot = new(Shot("Ability"), "rocket"),
            damageText = Popup("Damage"),
            abilityDamageText = Popup("AbilityDamage"),
            healText = Popup("Heal"),
            dodgeText = Popup("Dodge"),
            blockText = Popup("Block"),
        };

        BattleProjectile Shot(string name) => assets.Get<BattleProjectile>($"AutoBattler/Shots/{name}.prefab");

        NotificationPopupText Popup(string name) => assets.Get<NotificationPopupText>($"AutoBattler/Popups/{name}.prefab");
    }
}
