/*
 * Assembles the auto-battle: environment, camera, ground, the spawn points of two groups and the
 * container of the units. AutoBattler creates the manager with its parts in its fields and then
 * hangs the same objects into the scene, so a new visible part has to appear in both places. The
 * units container gets two methods of BattlefieldUnits as delegates and creates vehicles through
 * them. CreateViews loads the prefabs of states and popups whose templates are in
 * BattlefieldEffects.
 */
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
        // Comes before the camera, whose callback for wide windows copies the current environment
        // and replaces the sun direction. Set later, this would discard that direction.
        Host.Current.World.WorldEnvironment = Battlefield.Environment();
        var manager = new AutoBattlerManager
        {
            camera = Battlefield.Camera(out var move),
            cameraMove = move,
            spawnPoints = [new(CreatePoints(group: 0)), new(CreatePoints(group: 1))],
            ecsManager = new EcsManager
            {
                container = new FeatureContainer(CreateViews()),
                unitsContainer = new UnitsContainer
                {
                    createUnit = BattlefieldUnits.Create,
                    createView = BattlefieldUnits.CreateView,
                },
            },
        };
        scene.Has(manager.With(manager.ecsManager)
            .Has(Battlefield.Ground(), manager.camera, manager.ecsManager.unitsContainer.Named("Units"))
            .Has([.. manager.spawnPoints.SelectMany(squad => squad.Points)]));
    }

    /// <summary>
    /// The points start inactive, and so does the drop mark inside them, which therefore stays
    /// hidden when its point is switched on. The group decides the positions and the colour of the
    /// plate.
    /// </summary>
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

    private static ViewInstaller CreateViews()
    {
        return new ViewInstaller
        {
            View = Get<ProtectionShieldView>("Status/ProtectionShield"),
            Burning = Get<StatusEffectView>("Status/Burning"),
            Freezing = Get<StatusEffectView>("Status/Freezing"),
            Stun = Get<StatusEffectView>("Status/Stun"),
            AbilityView = Get<AbilityViewBehaviour>("Popups/Ability"),
            DamageText = Get<NotificationPopupText>("Popups/Damage"),
            AbilityDamageText = Get<NotificationPopupText>("Popups/AbilityDamage"),
            HealText = Get<NotificationPopupText>("Popups/Heal"),
            DodgeEffectTemplate = Get<DodgeEffectView>("Popups/Dodge"),
            BlockDamageTemplate = Get<BlockDamageView>("Popups/Block"),
        };

        // "Popups/Heal" becomes "AutoBattler/Popups/Heal.prefab", the key of a template in
        // BattlefieldEffects, so both have to change together.
        static T Get<T>(string name) where T : Component => Host.Current.Assets.Get<T>($"AutoBattler/{name}.prefab");
    }
}
