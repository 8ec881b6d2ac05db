namespace Skirmish.Battle.Units.Damage;

/// <summary>Damage over time. Its duration is measured in game time from construction.</summary>
public sealed record BurningDamage(int DamagePerTick, float Period, float Time) : ITemporaryDamage
{
    private readonly double firstDamageTime = GameTime.Now;

    public float Value => DamagePerTick;
    public bool IsComplete => Time < GameTime.Now - firstDamageTime;
    public IDamage GetDamage() => new BurningConcreteDamage(Value);
}
