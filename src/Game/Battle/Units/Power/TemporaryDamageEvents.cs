/*
 * Carries the damage whose visual effect PowerComponent starts or ends.
 */
namespace Skirmish.Battle.Units.Power;

public readonly record struct StartReceiveDamage(IDamage Damage);

public readonly record struct CompleteReceiveDamage(IDamage Damage);
