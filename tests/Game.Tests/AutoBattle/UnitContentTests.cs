using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.Data;
using Skirmish.Data.Units;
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
            var (stats, abilities) = (unit.AutoBattlerParameters.BaseParameters, GetAbilities(unit));
            Assert.True(stats.Health?.Value > 0 && stats.AttackRange.Value >= 2.4f && stats.MovementSpeed.Value > 0, unit.Id);
            Assert.NotEmpty(abilities);
            Assert.All(abilities, ability => Assert.Null(AbilityRules.FindFault(ability)));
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
            var muzzle = (body.Turret?.Position ?? Vector3.Zero) + body.Muzzles[0];
            var rig = Templates.Battle.Units.Vehicle(unit.Id);
            rig.Root.Transform.LocalScale = new Vector3(Battlefield.VehicleScale);
            Assert.True(Vector3.Distance(rig.Muzzle.Transform.Position, muzzle) < 0.1f,
                $"{unit.Id}: {muzzle}, the model has {rig.Muzzle.Transform.Position}");
        }
    }

    private static Ability[] GetAbilities(UnitData unit) =>
        [.. unit.AutoBattlerParameters.Abilities.Cast<AbilityWrapper>().Select(wrapper => wrapper.Ability)];
}
