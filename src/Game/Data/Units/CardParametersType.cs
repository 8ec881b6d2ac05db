namespace Skirmish.Data.Units;

/// <summary>The stats listed on a unit card.</summary>
public enum CardParametersType { Damage, MoveSpeed, AttackSpeed, AttackRange, Health }
