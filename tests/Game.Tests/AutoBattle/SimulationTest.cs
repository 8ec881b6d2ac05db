/*
 * Base for tests that run a battle without scenes or views. A subclass places units made by Data,
 * gives them abilities written as JSON, and lets time pass with Wait; then it looks at Battle,
 * Events and Errors. xUnit creates a new instance for each test, so no battle is shared.
 */
using Newtonsoft.Json;
using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.Data;
using Skirmish.Data.Units;

namespace Skirmish.Game.Tests.AutoBattle;

/// <summary>A battle of small made-up units. By default they stand still, reach the whole field and do no damage.</summary>
public abstract class SimulationTest
{
    private protected const int StepsPerSecond = 60;

    private protected SimulationTest()
    {
        Log.PrintToConsole = false;
        // Collects the text of every entry, whatever its kind. It is subscribed before the battle
        // is created, so entries written during creation are caught too.
        Log.Written += entry => Errors.Add(entry.Text);
        Battle = new EcsManager(seed: 1, Log);
        Battle.Events.Subscribe(Events.Add);
    }

    private protected Log Log { get; } = new();
    private protected List<string> Errors { get; } = [];
    private protected EcsManager Battle { get; }
    private protected List<BattleEvent> Events { get; } = [];

    /// <summary>
    /// A null health leaves the parameter out altogether, which is not the same as a health of 0.
    /// </summary>
    private protected static UpgradedUnitData Data(
        string id, float attack = 0, float attackSpeed = 1, float speed = 0, float range = 30, float? health = 100,
        params IAutoBattlerAbility[] abilities) => new(
        id, "", 1, UnitType.Tank, RareType.Common, new(), new(),
        new UnitParameters(Stat(attack), Stat(attackSpeed), Stat(speed), Stat(range), health is { } value ? Stat(value) : null),
        abilities);

    private protected UnitWrapper Place(int group, float x, float z, UpgradedUnitData unit) =>
        Battle.CreateUnit(unit, group, new Vector3(x, 0, z));

    /// <summary>Places a unit named for its place.</summary>
    private protected UnitWrapper Place(int group, float x, float z) => Place(group, x, z, Data($"{group} at {x} {z}"));

    /// <summary>A passive ability that is used every second. Its parts are written as in the units' definitions.</summary>
    private protected static AbilityWrapper EverySecond(string parts) => Read(type: 1, cooldown: 1, parts);

    /// <summary>
    /// In a string with two dollar signs, single braces are plain text and double braces insert
    /// values. Json.NET accepts the unquoted names.
    /// </summary>
    private protected static AbilityWrapper Read(int type, float cooldown, string parts) =>
        JsonConvert.DeserializeObject<AbilityWrapper>(
        $$"""{ ability: { abilityType: {{type}}, cooldown: {{cooldown}}, abilities: [{{parts}}] } }""")!;

    private protected void Wait(float seconds)
    {
        // Rounds to whole steps: 0.5 seconds are 30 steps. The result of Step is ignored, so the
        // time runs on in full even if the battle ends.
        for (var i = 0; i < MathF.Round(seconds * StepsPerSecond); i++) Battle.Step();
    }

    private protected AttributesComponent AttributesOf(UnitWrapper unit) =>
        Battle.World.GetPool<AttributesComponent>().Get(unit.Entity.Id);

    private static UnitParameter Stat(float value) => new(false, value);
}
