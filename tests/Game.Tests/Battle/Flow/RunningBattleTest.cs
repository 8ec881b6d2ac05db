/*
 * Gives battle tests their verbs: send a squad, kill it, wait for a time or for a condition. The
 * constructor starts recording log entries before a level is opened, so loading errors are caught
 * as well. WaitUntil checks that record itself; tests that use only Wait have to check it on their
 * own.
 */
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Damage;
using Skirmish.Game.Tests.Battle.Map;

namespace Skirmish.Game.Tests.Battle.Flow;

/// <summary>Base for tests that play a battle in which nobody moves unless the test or the level's script says so.</summary>
public abstract class RunningBattleTest : BattlefieldTest
{
    protected RunningBattleTest()
    {
        Host.Log.PrintToConsole = false;
        Host.Log.Written += entry =>
        {
            // Anything but a plain log entry counts, so warnings fail a test too.
            if (entry.Level != LogLevel.Log) Errors.Add(entry.Text + entry.StackTrace);
        };
    }

    private protected List<string> Errors { get; } = [];
    private protected Unit[] Squads => [.. Level.UnitsObserver.Units];

    private protected Unit Send(Building from, IReachableObstacle to)
    {
        var pathfinding = new Pathfinding();
        pathfinding.SetMap(Map);
        from.Attack(new ConcreteAttackPathEnumerable(from, to, pathfinding));
        // The squad just sent is the last one in the list.
        return from.CreatedUnits[^1];
    }

    private protected static void Kill(Unit squad) => squad.TakeDamage(new ConcreteUnitsDamage(squad.Power.Value), squad);

    /// <summary>
    /// The game runs at 60 frames a second, so 1.5 seconds are 90 steps; a fraction of a frame is
    /// cut off.
    /// </summary>
    private protected void Wait(double seconds) => Host.Step((int)(seconds * 60));

    private protected void WaitUntil(Func<bool> condition)
    {
        // The condition is tested before each step, so no time passes if it already holds. It is
        // evaluated again after the loop and must not have side effects.
        for (var frame = 0; frame < 60 * 60 && !condition(); frame++) Host.Step();
        // Comes before the condition, so that a logged error is reported instead of the timeout it
        // caused.
        Assert.Empty(Errors);
        Assert.True(condition(), "The condition was not met within a minute of game time.");
    }
}
