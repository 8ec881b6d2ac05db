/*
 * TemporaryDamageReceiver emits these when damage is added and when it expires.
 */
namespace Skirmish.Battle.Units.Damage;

public readonly record struct StartReceiveDamage(IDamage Damage);

public readonly record struct CompleteReceiveDamage(IDamage Damage);
