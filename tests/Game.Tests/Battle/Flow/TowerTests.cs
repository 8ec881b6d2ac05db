/*
 * Sets towers against squads on small drawn maps and checks whom they shoot, how they choose, and
 * how power and capture change them. Some tests go through a running battle and read the powers
 * afterwards; others call a component directly or subscribe to its events. Buildings are indexed
 * row by row from the top, so a tower drawn in the second row comes after those of the first.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Units.Abilities;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Shooting;

namespace Skirmish.Game.Tests.Battle.Flow;

public sealed class TowerTests : RunningBattleTest
{
    [Theory]
    [InlineData("CannonTower red 10", "Tank", true)]
    [InlineData("CannonTower neutral 10", "Helicopter", true)]
    [InlineData("CannonTower player 10", "Tank", false)]
    [InlineData("CannonTower red 0", "Tank", false)]
    [InlineData("FlakTower red 10", "Helicopter", true)]
    [InlineData("FlakTower red 10", "Tank", false)]
    [InlineData("RocketTower red 10 shot 5", "Tank", true)]
    [InlineData("RocketTower neutral 10 shot 5", "Tank", false)]
    public void Tower_shoots_only_the_squads_that_its_rule_allows(string tower, string unit, bool isHit)
    {
        OpenLevel($"""
            A: {unit}Factory player 40
            N: TankFactory neutral 50
            T: {tower}
            A . . . . . . . N
                   T
            """);
        var squad = Send(Building(0), Building(1));
        Wait(8);
        Assert.Empty(Errors);
        // Nothing but the tower can hurt the squad on its way, so any loss from 40 is a hit.
        Assert.Equal(isHit, squad.Power.Value < 40);
    }

    [Fact]
    public void Tower_does_not_shoot_at_a_squad_that_has_entered_a_building()
    {
        OpenLevel("""
            A: TankFactory player 40
            N: TankFactory neutral 5
            T: CannonTower red 10
            A . N
             T
            """);
        var squad = Send(Building(0), Building(1));
        WaitUntil(() => !squad.CanTakeDamage);
        var targets = 0;
        // Subscribed only now, so targets found while the squad was still outside do not count.
        Building(2).shootingComponents.Single().Subscribe<TargetFoundData>(_ => targets++);
        Wait(0.2);
        // The squad object is still in the scene, so the tower had something to find and left it
        // alone.
        Assert.True(squad.Object.IsActive);
        Assert.Equal(0, targets);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(10, 0.5f)]
    [InlineData(40, 1)]
    public void Buff_zone_grows_with_the_towers_power_up_to_its_maximum(int power, float share)
    {
        OpenLevel($"A: TankFactory player 5\nT: BuffTower player {power}/20\nE: TankFactory red 5\nA . T . E");
        var zone = Building(1).GetComponent<IncreaseRadiusByPowerComponent>()!;
        Wait(0.9);
        // The share is power over maximum, capped at one: 10 of 20 gives 0.5, and 40 of 20 still
        // gives 1. The wait before this lets the zone finish growing.
        Assert.Equal(float.Lerp(zone.buffZoneRadiusMin, zone.buffZoneRadiusMax, share), zone.buffZoneRadiusObj.LocalScale.X, 3);
    }

    [Fact]
    public void Priorities_filter_and_order_the_candidates()
    {
        OpenLevel("""
            A: TankFactory player 5
            B: TankFactory player 9
            N: TankFactory neutral 30
            A B . b N
            """);
        // The powers are 5 and 9 for the squads and 30 for the building.
        IDamageable weak = Send(Building(0), Building(2)), strong = Send(Building(1), Building(2));
        IDamageable building = Building(2), barricade = Map.DamageableObstacles.Values.Single();
        var unitsFirst = new DamageableTypePriority(new() { [DamageableType.Unit] = 5, [DamageableType.Building] = 1 });
        var nothing = new DamageableTypePriority(new() { [DamageableType.Unit] = -2 });
        SphereCollider Range(float radius) => new SphereCollider { Radius = radius }.At(3, 0, 0);
        // The candidates go in unsorted, so a changed order in the result must come from the
        // chain.
        List<IDamageable?> Apply(params IShootingPriority[] chain) =>
            new CompositeShootingPriority(chain).GetPrioritizedTargets([barricade, weak, building, strong]);

        // Just the best-rated type remains, in the order of the input; the building's lower rating
        // drops it.
        Assert.Equal([weak, strong], Apply(unitsFirst));
        // Sorts from high to low power, 30, 9, 5, with the barricade last.
        Assert.Equal([building, strong, weak, barricade], Apply(new PowerShootingPriority()));
        Assert.Equal([strong, weak], Apply(unitsFirst, new PowerShootingPriority()));
        // The second rule leaves nobody, so the result of the first one stands and the power rule
        // no longer reorders it.
        Assert.Equal([weak, strong], Apply(unitsFirst, nothing, new PowerShootingPriority()));
        Assert.Equal([strong], Apply(new DistanceShootingPriority(Range(9))));
        // If the very first rule finds nobody, the result is a single null, not an empty list, and
        // the later rules do not fail on it.
        Assert.Equal([null], Apply(new DistanceShootingPriority(Range(0.1f)), unitsFirst, new PowerShootingPriority()));
    }

    [Fact]
    public void Rocket_tower_charges_by_its_power_and_starts_over_after_each_shot()
    {
        OpenLevel("""
            T: RocketTower player 20/20 shot 25
            N: TankFactory neutral 30
            T . N
            """);
        var rises = new List<int>();
        // Listens to rises alone; the drop back after a shot is not recorded.
        Building(0).GetComponent<PowerAccumulationComponent>()!.Where(data => data.HasPowerRaised)
            .Subscribe(data => rises.Add(data.CurrentPower));
        Wait(4.5);
        // With power 20, the charge grows by 10 at a time. 30 is the first value past the 25 of
        // the shot, so the next rise starts again at 10.
        Assert.Equal([10, 20, 30, 10], rises);
        Assert.Equal(22, Building(1).Power.Value);
    }

    [Fact]
    public void Captured_rocket_tower_loses_its_charge_without_reporting_a_rise()
    {
        // A shot of 500 is out of reach here, so the charge cannot be spent before the capture.
        OpenLevel("A: TankFactory player 50\nT: RocketTower red 20/20 shot 500\nN: TankFactory neutral 30\nA T . N");
        var charge = Building(1).GetComponent<PowerAccumulationComponent>()!;
        WaitUntil(() => charge.CurrentPower > 0);
        Wait(0.1);
        var rises = 0;
        charge.Where(data => data.HasPowerRaised).Subscribe(_ => rises++);
        // Captures directly with the squad's invader instead of waiting for its arrival, so the
        // moment is exact and little charge can build up around it.
        Building(1).Capture(Send(Building(0), Building(1)).invader);
        Wait(0.1);
        Assert.Equal((0, 0), (charge.CurrentPower, rises));
    }

    [Fact]
    public void Capturing_damage_hands_the_target_to_the_towers_owner()
    {
        OpenLevel("""
            T: RocketTower player 20 shot 1
            N: TankFactory neutral 30
            T b N . . . . . N
            """);
        var capture = new InstantKillWithOccupationDamageProvider(Building(0).occupied);
        var gun = Building(0).shootingComponents.Single();
        // Wrapped for buildings only, so the barricade between the tower and its target is not
        // affected by the capturing damage.
        gun.damageProvider = new DamageFromDamageableType(new DamageByDamageableType(DamageableType.Building, capture));
        WaitUntil(() => Building(1).Owner == new Owner("player"));
        // The building is handed over empty: the power of the former owner is not kept.
        Assert.Equal(0, Building(1).Power.Value);
    }

    [Theory]
    [InlineData("Tank", "m", 15)]
    [InlineData("Helicopter", "m", 20)]
    [InlineData("Tank", "b", 20)]
    public void Squad_passes_mines_and_barricades(string unit, string obstacle, int arriving)
    {
        OpenLevel($"""
            A: {unit}Factory player 20
            N: TankFactory neutral 50
            A . . {obstacle} . N
            """);
        Send(Building(0), Building(1));
        WaitUntil(() => Building(1).Power.Value < 50);
        // The squad's power arrives in one go, so the first value below 50 is already final: 50 -
        // 15 = 35 after a mine, 50 - 20 = 30 for a helicopter above it or tanks behind a
        // barricade.
        Assert.Equal(50 - arriving, Building(1).Power.Value);
        // In the "b" case this shows that the barricade was destroyed on the way, although it cost
        // the squad nothing.
        Assert.DoesNotContain(Map.DamageableObstacles.Values, barricade => barricade.IsAlive);
    }
}
