namespace Skirmish.Data.Units;

/// <summary>A unit definition resolved at a level (at least 1).</summary>
public sealed record UpgradedUnitData(
    string Id,
    string Name,
    int Level,
    UnitType UnitType,
    RareType RareType,
    UnitParameters Parameters,
    UnitAdditionalParameters AdditionalParameters,
    UnitParameters AutoBattlerParameters,
    IAutoBattlerAbility[] AutoBattlerAbilities)
{
    public AutoBattlerBody AutoBattlerBody { get; init; } = new();
}
