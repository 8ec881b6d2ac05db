using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units.Damage;

/// <summary>The power of a squad that arrives at a building.</summary>
public readonly record struct PowerDamage(int Power) : IDamage
{
    public float Value => Power;
}

public readonly record struct ConcreteDamage(int Damage) : IDamage
{
    public float Value => Damage;
}

/// <summary>Kills a fixed number of squad members, regardless of their health.</summary>
public readonly record struct ConcreteUnitsDamage(int Damage) : IDamage
{
    public float Value => Damage;
}

/// <summary>Squad size times a coefficient, at least 1.</summary>
public readonly record struct CoefficientDamage(int Power, float Coefficient) : IDamage
{
    public float Value => Math.Max(Power * Coefficient, 1);
}

public readonly record struct CriticalDamage(IDamage Damage, float Multiplier) : IDamage
{
    public float Value => MathF.Truncate(Damage.Value * Multiplier);
}

public readonly record struct BurningConcreteDamage(float Value) : IDamage;

public readonly record struct FreezingConcreteDamage(float Value) : IDamage;

public readonly record struct InstantKillDamage : IInstantKillDamage
{
    public float Value => 0;
}

public readonly record struct InstantKillWithOccupationDamage(Owner Owner) : IInstantKillDamage, IOccupationDamage
{
    public float Value => 0;
}

/// <summary>Replaces damage that was dodged.</summary>
public readonly record struct MissDamage : IDamage
{
    public float Value => 0;
}

/// <summary>Replaces damage that a shield absorbed.</summary>
public readonly record struct BlockDamage : IDamage
{
    public float Value => 0;
}
