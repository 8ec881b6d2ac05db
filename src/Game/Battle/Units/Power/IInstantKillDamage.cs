namespace Skirmish.Battle.Units.Power;

/// Leaves a building without power.
public interface IInstantKillDamage : IDamage;
