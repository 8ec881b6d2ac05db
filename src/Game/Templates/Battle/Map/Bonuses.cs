/*
 * Creates the power, squad and drone bonuses that lie on the map. Each template sets up its own
 * view and plate, then calls AsBonus for the shared parts: tag, pad, collider and the container
 * that the view controls. The drone bonus also builds an armed drone with its own owner, animator
 * and gun.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Bonuses;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Views.Bonuses;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Shooting;
using Skirmish.Battle.Units.Views;
using Skirmish.Data;
using Skirmish.Ui.Screens.Widgets;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Battle.Map;

/// <summary>The bonuses. Their values come from the level.</summary>
internal static class Bonuses
{
    private const string Label = CorePoolsInitializable.ASSET_LABEL;

    [Template("Map/PowerBonus.prefab", Label)]
    private static void PowerBonus(UnitPowerCollectableBonus bonus)
    {
        bonus.captureAudio = "bonus_collected";
        var plate = PowerPlates.BonusPlate(out var label);
        bonus.AsBonus(new UnitPowerCollectableBonusView { powerText = label }, Structures.PowerBonus(), plate);
        // The operation is read inside the function, when the text is asked for, since the level's
        // settings need not be there while the template is built. Anything but Plus gets the
        // multiplier text.
        bonus.With(new Explanation(() => Localize(bonus.Settings.Operation == Operations.Plus
            ? "explain_power_bonus" : "explain_multiplier_bonus")));
    }

    [Template("Map/SquadBonus.prefab", Label)]
    private static void SquadBonus(NeutralUnitCollectableBonus bonus)
    {
        bonus.captureAudio = "bonus_collected";
        var plate = PowerPlates.BonusPlate(out var label);
        bonus.Explained("explain_squad_bonus").With(new UnitsFactory { UnitType = UnitType.Tank })
            .AsBonus(new NeutralUnitCollectableBonusView { powerText = label }, Structures.SquadBonus(), plate);
    }

    [Template("Map/DroneBonus.prefab", Label)]
    private static void DroneBonus(BuildingDefenderCollectableBonus bonus)
    {
        var rig = Structures.Drone();
        // One owner component serves both the drone and the gun's attack rule, so a change of
        // owner also changes whom the gun treats as an enemy.
        var owner = new OwnerComponent();
        // At a building the drone climbs beside the roof, where it stays visible.
        var climb = new AnimationClip("Guard").AnimatePosition("Drone", (0, Vector3.Zero), (0.8f, new Vector3(-1, 0.7f, 0)));
        // A single key at zero brings the drone back from its guard position. Both clips find
        // their target by the name "Drone", so the model must keep that name.
        var hover = new AnimationClip("Hover").AnimatePosition("Drone", (0, Vector3.Zero));
        // The two transitions test the same flag with opposite results, so either state can be
        // left again.
        var animator = new Animator(new AnimatorState("Hover", hover), new AnimatorState("Guard", climb))
            .AddTransition("Hover", "Guard", when: state => state.GetBool(DefenderDroneView.IsDestinationReached))
            .AddTransition("Guard", "Hover", when: state => !state.GetBool(DefenderDroneView.IsDestinationReached));
        var drone = new DefenderDrone { activationAudio = "bonus_collected" }.Has(rig.Root)
            .With(new Body(), animator, owner, new UnitOwnerRenderer(), new DefenderDroneView
            {
                droneAnimator = animator,
                rotationTransform = rig.Turret.Transform,
            });
        var gun = drone.AddShooter(Towers.Gun(rig, "Bullet"), range: 0);
        gun.ShootingCondition = new TimerShootingCondition(fireRate: 0.7f);
        gun.damageProvider = new ConcreteDamageProvider(1);
        gun.attackRule = Towers.EnemySquads(owner);
        // The drone is added to the bonus itself and only the plate goes to AsBonus. It is thus
        // outside the container and does not vanish along with the plate.
        bonus.Explained("explain_drone_bonus").Has(drone)
            .AsBonus(new BuildingDefenderCollectableBonusView(), PowerPlates.BonusPlate("Shield"));
    }

    private static void AsBonus(this CollectableBonus bonus, CollectableBonusView view, params Component[] hiddenWhenCollected)
    {
        // Whatever should disappear on collection belongs in this container, which is the only
        // object handed to the view. The pad is added beside it and so is not affected.
        var container = new Model().Named("Body").Has(hiddenWhenCollected);
        view.container = container.Object;
        // The opponents weight targets by tag.
        bonus.Tagged("Bonus").Has(Structures.BonusPad(), container)
            .With(view, new BoxCollider { Size = new Vector3(1, 4, 1) });
    }
}
