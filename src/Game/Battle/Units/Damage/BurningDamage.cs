namespace Skirmish.Battle.Units.Damage;

/// <summary>Damage over time. Its duration is measured in real time from construction.</summary>
public sealed record BurningDamage(int DamagePerTick, float Period, float Time) : ITemporaryDamage
{
    private readonly double firstDamageTime = RealTime.Now;

    public float Value => DamagePerTick;
    public bool IsComplete => Time < RealTime.Now - firstDamageTime;
    public IDamage GetDamage() => new BurningConcreteDamage(Value);
}
