using Skirmish.Battle.Units.Damage;

namespace Skirmish.Battle.Units.Power;

/// <summary>
/// A squad whose members have health. One point of damage removes 100 health, and every hit kills at least one member.
/// </summary>
public sealed class HealthSquad(int startPower, float startHealth) : Squad(startPower)
{
    private const int HealthPerDamage = 100;

    private int startHealth = WholeHealth(startHealth), lostHealth;

    public override bool TryReset(int power, float? memberHealth)
    {
        if (memberHealth is not { } health) return false;
        (startHealth, lostHealth) = (WholeHealth(health), 0);
        Reset(power);
        return true;
    }

    public override void TakeDamage(IDamage damage)
    {
        if (damage.Value == 0) RemoveMembers(damage, 0);
        else base.TakeDamage(damage);
    }

    protected override int CountLosses(IDamage damage)
    {
        if (damage is ConcreteUnitsDamage)
        {
            lostHealth = 0;
            return base.CountLosses(damage);
        }
        lostHealth += Math.Max((int)(damage.Value * HealthPerDamage), startHealth);
        var losses = Math.Min(lostHealth / startHealth, Math.Max(Amount.Value, 0));
        lostHealth %= startHealth;
        return losses;
    }

    // Health is a whole number and at least 1, because it is used as a divisor.
    private static int WholeHealth(float health) => Math.Max((int)health, 1);
}
