/*
 * Wraps a resolved unit so that modifiers can change its damage and health while the source data
 * stays as it was. Target modifiers add to the two parameters, and the Get methods then build new
 * unit data from their values.
 */
using Skirmish.Data.Units;

namespace Skirmish.Data.Modifiers;

/// <summary>A resolved unit whose damage and health accept modifiers. Lock flags do not block modifiers.</summary>
public sealed class UnitModifiableEntity(UpgradedUnitData upgradedUnitData) : IModifiableEntity
{
    public UpgradedUnitData UpgradedUnitData { get; } = upgradedUnitData;
    public FloatModifiableParameter HealthParameter { get; } = new(upgradedUnitData.Parameters.Health?.Value ?? 0);
    public FloatModifiableParameter DamageParameter { get; } = new(upgradedUnitData.Parameters.DamageCoefficient.Value);

    public UnitParameters GetModifiedUnitParameters()
    {
        var stats = UpgradedUnitData.Parameters;
        // Health modifiers have no effect on a unit without health: its health stays null.
        return new UnitParameters(
            stats.DamageCoefficient with { Value = DamageParameter.Value }, stats.AttackSpeed, stats.MovementSpeed,
            stats.AttackRange, stats.Health is { } health ? health with { Value = HealthParameter.Value } : null);
    }

    public UpgradedUnitData GetModifiedUpgradedUnitData() => UpgradedUnitData with { Parameters = GetModifiedUnitParameters() };
}
