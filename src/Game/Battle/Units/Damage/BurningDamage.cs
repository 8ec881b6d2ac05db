namespace Skirmish.Battle.Units.Damage;

/// Sets a squad on fire. The fire's time runs from the strike on.
public sealed record BurningDamage(int DamagePerTick, float Period, float Time) : ITemporaryDamage
{
    private readonly double firstDamageTime = RealTime.Now;

    public float Value => DamagePerTick;
    public bool IsComplete => Time < RealTime.Now - firstDamageTime;
    public IDamage GetDamage() => new BurningConcreteDamage(Value);
}
