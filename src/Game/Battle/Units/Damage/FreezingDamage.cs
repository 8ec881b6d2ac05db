using Skirmish.Battle.Units.Effects;

namespace Skirmish.Battle.Units.Damage;

/// Hurts nobody, but slows down who has it as a buff. Its time runs from then on.
public sealed class FreezingDamage(float time, float speedCoefficient, float attackSpeedCoefficient) : ITemporaryDamage, IBuff
{
    private double firstDamageTime;

    public float Value => 0;
    public float Period => 0;
    public float Time => time;
    public float SpeedCoefficient => speedCoefficient;
    public float AttackSpeedCoefficient => attackSpeedCoefficient;
    public bool IsComplete => Time < RealTime.Now - firstDamageTime;
    public bool IsActive => !IsComplete;

    public void Activate() => firstDamageTime = RealTime.Now;

    public void Deactivate()
    {
    }

    public IDamage GetDamage() => new FreezingConcreteDamage(Value);
}
