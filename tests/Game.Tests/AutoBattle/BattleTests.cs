/*
 * Checks how a battle is decided, how time runs in it and how units are placed, moved and removed.
 * Battle.Step runs one fixed step, while StartBattle followed by Update turns frame times into
 * steps and blends poses between them. Most checks use small made-up units, and the comparison of
 * frame rates uses the real ones from the configuration.
 */
using Skirmish.AutoBattle.Simulation;
using Skirmish.Data.Units;
using Skirmish.Data.Users;

namespace Skirmish.Game.Tests.AutoBattle;

public sealed class BattleTests : SimulationTest
{
    /// <summary>
    /// The values are attack speed, enemy attack, player attack and result. In the third row both
    /// sides are equally strong and fall together, and in the last nobody attacks and the time runs
    /// out. Both count as a loss for the player.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 5, true)]
    [InlineData(1, 5, 1, false)]
    [InlineData(1, 5, 5, false)]
    [InlineData(0, 0, 0, false)]
    public void Side_that_is_left_wins_and_the_player_loses_a_draw(int attackSpeed, int enemyAttack, int attack, bool isWin)
    {
        var results = new List<bool>();
        Battle.Subscribe(results.Add);
        Place(0, 0, 3, Data("player", attack, attackSpeed));
        Place(1, 0, -3, Data("enemy", enemyAttack, attackSpeed));
        Battle.StartBattle();
        // Runs for 130 seconds, which is past the time limit, so a result reported twice would
        // show.
        for (var i = 0; i < 130 * 30; i++) Battle.Update(1f / 30);
        Assert.Equal([isWin], results);
        Assert.Equal(attackSpeed == 0, Battle.IsTimeOver);
    }

    [Fact]
    public void Side_with_the_larger_share_of_its_health_wins_at_the_time_limit()
    {
        // A hit costs the player 3 of 1000, or 0.3 %, and the enemy 2 of 600, or 0.33 %. The
        // player loses more points but keeps the larger share.
        Place(0, 0, 3, Data("player", attack: 2, health: 1000));
        Place(1, 0, -3, Data("enemy", attack: 3, health: 600));
        while (Battle.Step()) { }
        Assert.True(Battle.Result);
        Assert.True(Battle.IsTimeOver);
    }

    [Fact]
    public void Same_seed_gives_the_same_battle_at_every_frame_rate_and_speed()
    {
        using var host = new Host(Program.Options with { Start = null });
        var units = host.Assets.Get<UnitsWrapper>("config/units").Units.Select(unit => unit.GetUpgradedUnit(null, 5)).ToArray();
        var reference = Fight(1f / 60);
        // The value 2 / 144 stands for double speed at 144 frames per second.
        Assert.All((float[])[1f / 30, 1f / 60, 1f / 144, 2f / 144], delta => Assert.Equal(reference, Fight(delta)));

        string Fight(float delta)
        {
            var battle = new EcsManager(seed: 7, Log);
            var events = new List<string>();
            // Each line holds time, type, units and value, so a difference in order, moment or
            // amount makes the texts unequal.
            battle.Events.Subscribe(e => events.Add($"{battle.Time} {e.Type} {e.Source?.Id} {e.Target.Id} {e.Value}"));
            // 7 and 24 share no factor, so the ten picks are ten different units. They go to the
            // two sides in turn.
            for (var i = 0; i < 10; i++) battle.CreateUnit(units[i * 7 % 24], i % 2, SpawnPoints.Get(i % 2)[i / 2]);
            battle.SetAutoUse(0, true);
            battle.StartBattle();
            while (battle.Result == null) battle.Update(delta);
            return string.Join('\n', events);
        }
    }

    [Fact]
    public void Pause_runs_no_step_and_poses_blend_between_two_steps()
    {
        var unit = Place(0, 0, 3, Data("unit", speed: 3, range: 2.4f));
        Place(1, 0, -3);
        Battle.StartBattle();
        // At 60 steps per second this is 30 steps and 0.6 of the next. The 1/240 added below makes
        // it 0.85, so the pose moves on by 3 / 240 although no step runs and the time stays.
        Battle.Update(0.51f);
        var time = Battle.Time;
        var position = unit.Pose.Position;
        Battle.Update(0);
        Assert.Equal((time, position), (Battle.Time, unit.Pose.Position));
        Battle.Update(1f / 240);
        Assert.Equal(3f / 240, position.Z - unit.Pose.Position.Z, 0.0001);
        Battle.StopBattle();
        Battle.Update(1);
        Assert.Equal(time, Battle.Time);
    }

    [Fact]
    public void Unit_can_be_moved_and_taken_off_before_the_battle()
    {
        var (unit, other) = (Place(0, 0, 3, Data("unit", abilities: EverySecond("""{ scopeType: 1, targetType: 1 }"""))), Place(0, 3, 3));
        Place(1, 0, -3);
        Battle.UpdateUnit(other, new Vector3(-3, 0, 3));
        Battle.DeleteUnit(unit);
        // A second removal of the same unit must do nothing.
        Battle.DeleteUnit(unit);
        Wait(2);
        Assert.Same(other, Battle.Units.Single(u => u.Group == 0));
        Assert.Equal(new Vector3(-3, 0, 3), other.Pose.Position);
        Assert.DoesNotContain(Events, e => e.Type is BattleEventType.AbilityUsed or BattleEventType.Death);
        // Only the two remaining units are left, so the removed one took the entities of its
        // ability with it.
        Assert.Equal(2, Battle.World.EntityCount);
    }

    [Fact]
    public void Later_one_of_two_player_units_with_the_same_id_is_found_by_it()
    {
        Place(0, 0, 3, Data("twin"));
        // PlayerUnits is keyed by id, so the second twin replaces the first.
        Assert.Same(Place(0, 3, 3, Data("twin")), Assert.Single(Battle.PlayerUnits).Value);
    }

    [Fact]
    public void Faults_in_a_unit_are_logged_by_name()
    {
        Place(0, 0, 3, Data("lazy", health: null));
        Place(0, 3, 3, Data("odd", abilities:
        [
            EverySecond("""{ scopeType: 1, targetType: 4, sortingType: 9 }"""),
            EverySecond(
                "{ scopeType: 1, targetType: 4, abilities: [{ scopeType: 0, targetType: 0, effects: [{ attributeType: 77 }] }] }"),
        ]));
        Place(1, 0, -3);
        Wait(3);
        // Three seconds of steps pass, yet each fault is logged once. The last one sits in a
        // nested ability and is found as well.
        Assert.Equal(3, Errors.Count);
        Assert.Contains("lazy has no health", Errors[0]);
        Assert.Contains("odd is ignored: there is no SortingType 9", Errors[1]);
        Assert.Contains("odd is ignored: there is no AttributeType 77", Errors[2]);
    }
}
