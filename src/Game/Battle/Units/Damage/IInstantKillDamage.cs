namespace Skirmish.Battle.Units.Damage;

/// Leaves a building without power.
public interface IInstantKillDamage : IDamage;
