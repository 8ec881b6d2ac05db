namespace Skirmish.Battle.Units.Damage;

/// <summary><c>Value</c> is the change in power or squad size: negative for a loss.</summary>
public readonly record struct DamageData(int Value, IDamage Damage);
