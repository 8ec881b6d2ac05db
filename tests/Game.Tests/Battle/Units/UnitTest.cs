/*
 * Supplies the plumbing for unit tests: it spawns squads from prefabs on straight paths, advances
 * the host frame by frame and collects logged errors. Spawn is the common entry, and Dummy builds
 * on it to give a passive target whose hits go to EventLog. Nothing moves or fires until a test
 * calls Wait or WaitUntil, which step the host. Errors fills up during the test and is checked in
 * DisposeAsync, after the test body.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Movement;
using Skirmish.Data.Units;
using MovementData = Skirmish.Battle.Map.Paths.MovementData;

namespace Skirmish.Game.Tests.Battle.Units;

/// <summary>Base for tests of units on an empty plane. Positions are x coordinates. A logged error fails the test.</summary>
public abstract class UnitTest : GameTest, IAsyncLifetime
{
    private protected static readonly Owner player = new("player"), red = new("red");

    /// <summary>
    /// The handler is attached before a derived constructor or test body runs, so errors from their
    /// spawning are caught as well.
    /// </summary>
    private protected UnitTest() => Host.Log.Written += entry =>
    {
        if (entry.Level is LogLevel.Error or LogLevel.Exception) Errors.Add(entry.Text);
    };

    private protected List<string> Errors { get; } = [];

    public Task InitializeAsync() => Task.CompletedTask;

    /// <summary>
    /// xUnit calls this after each test. A test that provokes an error on purpose has to take it
    /// out of Errors first.
    /// </summary>
    public Task DisposeAsync()
    {
        Assert.Empty(Errors);
        return Task.CompletedTask;
    }

    /// <summary>By default a shot deals half the squad's size, once a second.</summary>
    private protected static UnitParameters Stats(float range = 1.8f, float speed = 1, float attackSpeed = 1,
        float? health = null) =>
        new(new(false, 0.5f), new(false, attackSpeed), new(false, speed), new(false, range),
            health is { } points ? new UnitParameter(false, points) : null);

    /// <summary>
    /// Equal ends give a path with a single point, which keeps the squad where it is.
    /// </summary>
    private protected static IAttackPathEnumerable Line(float from, float to, IReachableObstacle? target = null) =>
        new FixedPath(new AttackPath([], null, target, from == to ? [At(from)] : [At(from), At(to)]));

    private protected static Vector3 At(float x) => new(x, 0, 0);

    /// <summary>
    /// Without a destination the path ends where it starts. The position is set before Initialize,
    /// so the squad already stands at the start of its path. For "Tank/Tank" the last argument
    /// becomes "Tank".
    /// </summary>
    private protected Unit Spawn(
        Owner owner, int power, float x, UnitAdditionalParameters? abilities = null, float? to = null,
        UnitParameters? stats = null, string template = "Tank/Tank")
    {
        var unit = Host.Assets.Instantiate<Unit>($"Units/{template}.prefab");
        unit.Transform.Position = At(x);
        unit.Initialize(power, owner, Line(x, to ?? x), stats ?? Stats(), abilities, template.Split('/')[0]);
        return unit;
    }

    /// <summary>A red squad that never shoots and logs each hit that it takes.</summary>
    private protected Unit Dummy(float x, int power = 100, UnitAdditionalParameters? abilities = null, float? to = null)
    {
        var unit = Spawn(red, power, x, abilities, to, Stats(range: 0));
        unit.Subscribe<DamageData>(hit => EventLog.Add($"{hit.Damage.GetType().Name} {hit.Value}"));
        return unit;
    }

    /// <summary>
    /// The host is stepped 60 times per second of game time, so Wait(0.6) makes 36 steps.
    /// </summary>
    private protected void Wait(double seconds) => Host.Step((int)Math.Round(seconds * 60));

    private protected void WaitUntil(Func<bool> condition, double seconds = 30)
    {
        // The condition is tested before each step, so one that already holds costs no frame. The
        // default 30 seconds allow at most 1800 steps.
        for (var frame = 0; frame < seconds * 60 && !condition(); frame++) Host.Step();
        Assert.True(condition(), $"The condition was not met within {seconds} s.");
    }

    /// <summary>
    /// Current stays the same because Next does nothing, and a search for a way around others
    /// yields an empty movement.
    /// </summary>
    private sealed record FixedPath(AttackPath Current) : IAttackPathEnumerable
    {
        public void Next() { }
        public MovementData FindEmptyMovement(Hex from, Hex target, IPassable passable) => new([]);
    }
}
