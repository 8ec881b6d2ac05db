using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units.Damage;

/// A whole squad that runs into a building.
public readonly record struct PowerDamage(int Power) : IDamage
{
    public float Value => Power;
}

public readonly record struct ConcreteDamage(int Damage) : IDamage
{
    public float Value => Damage;
}

/// Takes that many members of a squad, however healthy they are.
public readonly record struct ConcreteUnitsDamage(int Damage) : IDamage
{
    public float Value => Damage;
}

/// What a squad's size and skill make, and never less than 1.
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

/// What is left of a blow that somebody dodged.
public readonly record struct MissDamage : IDamage
{
    public float Value => 0;
}

/// What is left of a blow that a shield took.
public readonly record struct BlockDamage : IDamage
{
    public float Value => 0;
}
