namespace Skirmish.Battle.Units.Damage;

/// What a blow changed: the new power or number of members less the old one.
public readonly record struct DamageData(int Value, IDamage Damage);
