using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units.Power;

/// A blow, in points of power.
public interface IDamage
{
    float Value { get; }
}

/// Leaves a building without power.
public interface IInstantKillDamage : IDamage;

/// Hands a building to somebody.
public interface IOccupationDamage : IDamage
{
    Owner Owner { get; }
}
