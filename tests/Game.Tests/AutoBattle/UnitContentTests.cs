/*
 * Checks the shipped unit configuration against the rules, models and simulation that depend on
 * it, so a change of content can fail here without a change of code. Most tests loop over Units
 * and name the offending unit where they can. The last one reads a small made-up unit instead, to
 * see how a faulty ability is handled.
 */
using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.Data;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Templates.AutoBattle;

namespace Skirmish.Game.Tests.AutoBattle;

/// <summary>Checks the auto-battle values of the shipped units.</summary>
public sealed class UnitContentTests : GameTest
{
    private UnitData[] Units => Host.Assets.Get<UnitsWrapper>("config/units").Units;

    [Fact]
    public void Each_unit_has_values_and_valid_abilities()
    {
        Assert.All(Units, unit =>
        {
            var stats = unit.AutoBattlerParameters.BaseParameters;
            var abilities = GetAbilities(unit);
            // A missing health fails too, as comparing null with 0 gives false.
            Assert.True(stats.Health?.Value > 0 && stats.AttackRange.Value >= 2.4f && stats.MovementSpeed.Value > 0, unit.Id);
            Assert.NotEmpty(abilities);
            Assert.All(abilities, ability => Assert.Null(AbilityRules.FindFault(ability)));
            // Common units need at least one active ability that is ready again within 6 seconds.
            if (unit.RareType == RareType.Common)
                Assert.Contains(abilities, ability => ability is { AbilityType: AbilityType.Active, Cooldown: <= 6 });
        });
    }

    [Fact]
    public void Shots_start_at_the_muzzles_of_the_models()
    {
        foreach (var unit in Units)
        {
            var body = unit.AutoBattlerParameters.Body;
            // Muzzles are given relative to the turret, or to the body if there is no turret.
            var muzzle = (body.Turret?.Position ?? Vector3.Zero) + body.Muzzles[0];
            var rig = Templates.Battle.Units.Vehicle(unit.Id);
            // The simulation's positions are in battlefield units, so the model must be scaled
            // before the two can agree.
            rig.Root.Transform.LocalScale = new Vector3(Battlefield.VehicleScale);
            Assert.True(Vector3.Distance(rig.Muzzle.Transform.Position, muzzle) < 0.1f,
                $"{unit.Id}: {muzzle}, the model has {rig.Muzzle.Transform.Position}");
        }
    }

    [Fact]
    public void Ground_vehicles_never_drive_through_each_other()
    {
        var ground = Units.Where(unit => unit.AutoBattlerParameters.Body.FlightHeight == 0).ToArray();
        // Holds the smallest distance over all battles. The upper limit of 2 below also fails if
        // no vehicles ever came near each other, which would make the test empty.
        var closest = float.MaxValue;
        for (var seed = 0; seed < 10; seed++)
        {
            var battle = new EcsManager(seed, Host.Log);
            // Even i go to group 0 and odd i to group 1, with i / 2 as the place: i = 7 is group
            // 1, place 3. The seed shifts the choice of vehicles, so the battles differ in their
            // line-up too.
            for (var i = 0; i < 10; i++)
                battle.CreateUnit(ground[(seed + i * 5) % ground.Length].GetUpgradedUnit(null, 1), i % 2,
                    SpawnPoints.Get(i % 2)[i / 2]);
            while (battle.Step())
            {
                // Wrecks are left out, so driving over a destroyed vehicle is allowed.
                var places = battle.Units.Where(unit => unit.IsAlive).Select(unit => unit.Pose.Position).ToArray();
                for (var i = 1; i < places.Length; i++)
                    closest = Math.Min(closest, places[..i].Min(place => Vector3.Distance(place, places[i])));
            }
        }
        // The narrowest vehicle is 1.16 wide.
        Assert.InRange(closest, 1.1f, 2);
    }

    [Fact]
    public void Ability_without_a_required_field_is_logged_and_left_out()
    {
        var errors = new List<string>();
        Host.Log.PrintToConsole = false;
        Host.Log.Written += entry => errors.Add(entry.Text);
        // The first ability lacks targetType and the second is complete. One fault gives two
        // entries, the field first and then the unit, and the valid ability survives.
        var unit = ContentJson.Deserialize<UnitData>("units.json", """
            { id: "Wasp", autoBattlerParameters: { abilities: [
              { key: "wrapper", ability: { cooldown: 3, abilities: [{ scopeType: "Global" }] } },
              { key: "wrapper", ability: { cooldown: 3, abilities: [{ scopeType: "Global", targetType: "Self" }] } }
            ] } }
            """)!;
        Assert.Equal(2, errors.Count);
        Assert.Contains("'TargetType'", errors[0]);
        Assert.Contains("Wasp", errors[1]);
        Assert.Single(unit.GetUpgradedUnit(null, 1).AutoBattlerAbilities);
    }

    /// <summary>
    /// The cast throws if a unit has an ability of another kind than AbilityWrapper.
    /// </summary>
    private static Ability[] GetAbilities(UnitData unit) =>
        [.. unit.AutoBattlerParameters.Abilities.Cast<AbilityWrapper>().Select(wrapper => wrapper.Ability)];
}
