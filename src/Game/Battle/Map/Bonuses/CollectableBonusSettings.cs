using Skirmish.Battle.Map.Levels;

namespace Skirmish.Battle.Map.Bonuses;

public abstract record CollectableBonusSettings(int CanCollectMask);

/// <param name="ShootingRange">The drone's range at a building.</param>
/// <param name="ShootingRangeOnUnit">The drone's range while it escorts a squad.</param>
public sealed record BuildingDefenderSettings(int DamageValue, float ShootingRange, float ShootingRangeOnUnit, int CanCollectMask)
    : CollectableBonusSettings(CanCollectMask);

public sealed record NeutralUnitBonusSettings(int NeutralUnitValue,
    int CanCollectMask) : CollectableBonusSettings(CanCollectMask);

public sealed record UnitPowerBonusSettings(int PowerBonusValue, Operations Operation, int CanCollectMask)
    : CollectableBonusSettings(CanCollectMask);
