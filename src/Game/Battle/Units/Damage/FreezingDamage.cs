using Skirmish.Battle.Units.Effects;

namespace Skirmish.Battle.Units.Damage;

/// <summary>Deals no damage, but slows the unit as a buff. Its duration is measured in game time from activation.</summary>
public sealed class FreezingDamage(float time, float speedCoefficient, float attackSpeedCoefficient) : ITemporaryDamage, IBuff
{
    private double firstDamageTime;

    public float Value => 0;
    public float Period => 0;
    public float Time => time;
    public float SpeedCoefficient => speedCoefficient;
    public float AttackSpeedCoefficient => attackSpeedCoefficient;
    public bool IsComplete => Time < GameTime.Now - firstDamageTime;
    public bool IsActive => !IsComplete;

    public void Activate() => firstDamageTime = GameTime.Now;

    public void Deactivate()
    {
    }

    public IDamage GetDamage() => new FreezingConcreteDamage(Value);
}
