using Skirmish.Battle.Units.Damage;

namespace Skirmish.Battle.Units.Power;

/// A squad whose members have health, a hundred points of it for each point of damage. Every hit kills at least the member
/// that it meets.
public sealed class HealthSquad(int startPower, float startHealth) : Squad(startPower)
{
    private const int HealthPerDamage = 100;

    // Nobody lives on a part of a point, and nobody has less than one to lose.
    private readonly int startHealth = Math.Max((int)startHealth, 1);
    private int lostHealth;

    public override void TakeDamage(IDamage damage)
    {
        if (damage.Value == 0) Lose(damage, 0);
        else base.TakeDamage(damage);
    }

    protected override int Losses(IDamage damage)
    {
        if (damage is ConcreteUnitsDamage)
        {
            lostHealth = 0;
            return base.Losses(damage);
        }
        lostHealth += Math.Max((int)(damage.Value * HealthPerDamage), startHealth);
        var losses = Math.Min(lostHealth / startHealth, Math.Max(Amount.Value, 0));
        lostHealth %= startHealth;
        return losses;
    }
}
