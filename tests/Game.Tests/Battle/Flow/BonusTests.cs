/*
 * Sends squads to collectable bonuses and follows what they bring back: extra power, released
 * tanks or a defender drone. Each test draws a map with one bonus, steps until a state is reached
 * and compares building powers or the drone's state. The drone tests also cover its way back,
 * after its squad dies and after a restart.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Bonuses;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Units.Damage;
using Skirmish.Framework.Pools;

namespace Skirmish.Game.Tests.Battle.Flow;

public sealed class BonusTests : RunningBattleTest
{
    /// <summary>
    /// Single throws unless the map has exactly one bonus.
    /// </summary>
    private CollectableBonus Bonus => Map.CollectableBonuses.Values.Single();
    /// <summary>
    /// The cast holds only on maps whose bonus is a drone.
    /// </summary>
    private DefenderDrone Drone => ((BuildingDefenderCollectableBonus)Bonus).defenderDrone;

    // The two sources are buildings that do not grow, so their power is exactly what has arrived.
    [Theory]
    [InlineData("PowerBonus +5", ". . ", 17)]
    [InlineData("PowerBonus x2", ". . ", 24)]
    [InlineData("SquadBonus 7", ". . ", 19)]
    [InlineData("SquadBonus 7", ". ==. ", 19)]
    public void First_squad_brings_the_bonus_home_and_the_second_returns_without_it(string bonus, string way, int power)
    {
        // A is three tiles from the bonus and B seven, so A's squad comes first. Its 12 comes home
        // as 12 + 5 = 17, 12 x 2 = 24 or 12 + 7 = 19, while B gets back its bare 3.
        OpenLevel($"""
            A: CannonTower player 12/99
            B: CannonTower player 3/99
            N: TankFactory neutral 50
            P: {bonus}
            A {way}P . . . . . . B N
            """);
        Send(Building(0), Bonus);
        Send(Building(1), Bonus);
        WaitUntil(() => Squads.Length == 0);
        Assert.Equal((power, 3, false), (Building(0).Power.Value, Building(1).Power.Value, Bonus.IsReachable));
    }

    [Fact]
    public void Released_tanks_that_cannot_follow_a_helicopter_go_to_the_nearest_building()
    {
        OpenLevel("""
            H: HelicopterFactory player 5
            N: TankFactory neutral 50
            P: SquadBonus 7
            H ~ P . N . N
            """);
        Send(Building(0), Bonus);
        WaitUntil(() => Squads.Length == 0);
        // The seven tanks attack the nearer neutral building, 50 - 7 = 43, and leave the farther
        // one at 50.
        Assert.Equal((43, 50), (Building(1).Power.Value, Building(2).Power.Value));
    }

    [Fact]
    public void Drone_keeps_up_with_a_squad_that_gets_faster()
    {
        OpenLevel("A: TankFactory player 5/5\nN: TankFactory neutral 50\nD: DroneBonus range 4\nA . . . . . . . . . D . N");
        var squad = Send(Building(0), Bonus);
        // Slows the squad shortly before the pickup, so that the drone joins it at low speed and
        // has to adapt when the freeze ends.
        WaitUntil(() => Vector3.Distance(squad.Transform.Position, Bonus.Transform.Position) < 2);
        squad.TakeDamage(new FreezingDamage(4, squad.movement.Speed / 2, 1), squad);
        // Both must hold: the drone has been taken and the squad is back at full speed.
        WaitUntil(() => !Bonus.CanCollect && squad.Buffs.OfType<FreezingDamage>().Count() == 0);
        Wait(3);
        Assert.InRange(Vector3.Distance(squad.Transform.Position, Drone.Transform.Position), 0, 1.2);
    }

    [Fact]
    public void Drone_returns_if_its_squad_dies_and_otherwise_guards_the_building_for_its_owner()
    {
        OpenLevel("""
            E: TankFactory red 45
            A: TankFactory player 5/5
            B: TankFactory player 5
            D: DroneBonus range 4
            E . . . A . . D . B
            """);
        var squad = Send(Building(1), Bonus);
        WaitUntil(() => !Bonus.CanCollect);
        Kill(squad);
        // Checked without a step in between, so the bonus must be free again as soon as the squad
        // dies.
        Assert.True(Bonus.CanCollect);

        Send(Building(1), Bonus);
        WaitUntil(() => Drone.Transform.Position == Building(1).Transform.Position);
        // Read before sending, because the squad takes the power out of the building.
        var sent = Building(0).Power.Value;
        var enemy = Send(Building(0), Building(1));
        WaitUntil(() => Building(1).Owner.Id == "red");
        Assert.Equal("Guard", Drone.defenderDroneView.droneAnimator.State.Name);
        // The attacker survives, but the drone must have shot at least 3 off it on the way.
        Assert.InRange(enemy.Power.Value, 1, sent - 3);
        Assert.Equal(("red", false), (Drone.gunComponent.Owner.Id, Bonus.CanCollect));
    }

    // Such a map has no level data, so a new battle uses the same objects.
    [Fact]
    public void Drone_is_back_on_its_base_after_each_restart_of_a_map_that_is_part_of_its_scene()
    {
        OpenLevel("A: TankFactory player 5/5\nN: TankFactory neutral 50\nD: DroneBonus range 4\nA . . . D . N");
        var model = Drone.Object.FindChild("Drone")!.Transform;
        // The pose is taken once, before the first battle, so a drift that adds up over restarts
        // would show as well.
        var start = (model.Position, model.Rotation);
        for (var battle = 0; battle < 2; battle++)
        {
            Send(Building(0), Bonus);
            // Waits for the end of the animation, so the restart finds the model away from its
            // starting pose.
            WaitUntil(() => Drone.defenderDroneView.droneAnimator is { State.Name: "Guard", HasFinished: true });
            // Gives the drone to red before the restart; the "neutral" below then proves that its
            // owner was reset too.
            Building(0).TakeDamage(new InstantKillWithOccupationDamage(new Owner("red")), null);
            Host.Run(() => Level.Initialize(new LevelBehaviour.Data(null, new ObjectPoolsService())));
            Host.Step(5);
            Assert.Equal((true, start, "neutral"), (Bonus.CanCollect, (model.Position, model.Rotation), Drone.gunComponent.Owner.Id));
        }
    }
}
