using Skirmish.AutoBattle;
using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Views;
using Skirmish.Battle.Units.Views.Notifications;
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
            spawnPoints = [new(CreatePoints(group: 0)), new(CreatePoints(group: 1))],
            views = CreateViews(),
        };
        scene.Has(manager.Has(Battlefield.Ground(), manager.camera, manager.views.Named("Views"))
            .Has([.. manager.spawnPoints.SelectMany(squad => squad.Points)]));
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
            installer = new ViewInstaller
            {
                AbilityShot = assets.Get<ProjectileBehaviour>("AutoBattler/Shots/Ability.prefab"),
                AbilityShotAudio = "rocket",
                DamageText = Popup<NotificationPopupText>("Damage"),
                AbilityDamageText = Popup<NotificationPopupText>("AbilityDamage"),
                HealText = Popup<NotificationPopupText>("Heal"),
                DodgeEffectTemplate = Popup<DodgeEffectView>("Dodge"),
                BlockDamageTemplate = Popup<BlockDamageView>("Block"),
            },
        };

        T Popup<T>(string name) where T : Component => assets.Get<T>($"AutoBattler/Popups/{name}.prefab");
    }
}
