namespace Skirmish.Battle.Units.Damage;

/// <summary>Reduces a building's power to 0.</summary>
public interface IInstantKillDamage : IDamage;
