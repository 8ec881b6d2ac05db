/*
 * Defines the abilities as value types that carry their level 1 values together with the growth
 * per level. Grow returns a changed copy, in which a growing value becomes start + growth * steps;
 * steps counts level-ups, so 0 keeps the values. Grow does not look at MaxLevel: the Upgrade
 * extension for UnitAdditionalParameters limits the steps before calling it. Call it on the level
 * 1 definition, since growing a copy that has already grown adds the new steps on top.
 */
using Newtonsoft.Json;

namespace Skirmish.Data.Units;

// Chances are from 0 to 1, times in seconds and radii in world units.

public record struct CriticalStrike(
    string? Name, string? Description, string? OfferDescription,
    float Multiplier, float MultiplierPerLevel, float Chance, float ChancePerLevel,
    int? MaxLevel) : IUnitAbility<CriticalStrike>
{
    /// <summary>
    /// At level 5, steps is 4: a multiplier of 1.5 with 0.1 per level becomes 1.9, and a chance of
    /// 0.1 with 0.05 per level becomes 0.3.
    /// </summary>
    public readonly CriticalStrike Grow(int steps) => this with
    {
        Multiplier = Multiplier + MultiplierPerLevel * steps,
        Chance = Chance + ChancePerLevel * steps,
    };
}

public record struct Dodge(
    string? Name, string? Description, string? OfferDescription,
    float Chance, float ChancePerLevel, float Duration,
    int? MaxLevel) : IUnitAbility<Dodge>
{
    public readonly Dodge Grow(int steps) => this with { Chance = Chance + ChancePerLevel * steps };
}

public record struct DoubleStrike(
    string? Name, string? Description, string? OfferDescription,
    int ShootCount, float Chance, float ChancePerLevel,
    int? MaxLevel) : IUnitAbility<DoubleStrike>
{
    /// <summary>
    /// ShootCount is the same at each level; levels raise just the chance.
    /// </summary>
    public readonly DoubleStrike Grow(int steps) => this with { Chance = Chance + ChancePerLevel * steps };
}

public record struct LastStrike(
    string? Name, string? Description, string? OfferDescription,
    int Damage, int DamagePerLevel, float Radius,
    int? MaxLevel) : IUnitAbility<LastStrike>
{
    public readonly LastStrike Grow(int steps) => this with { Damage = Damage + DamagePerLevel * steps };
}

public record struct BurningStrike(
    string? Name, string? Description, string? OfferDescription,
    int DamagePerTick, float DamagePeriod, float DamageTime, float Chance, float ChancePerLevel,
    int? MaxLevel) : IUnitAbility<BurningStrike>
{
    /// <summary>
    /// The damage and timing of the burn stay fixed, so levels make it more likely, not stronger.
    /// </summary>
    public readonly BurningStrike Grow(int steps) => this with { Chance = Chance + ChancePerLevel * steps };
}

public record struct FreezingStrike(
    string? Name, string? Description, string? OfferDescription,
    float FreezeTime, float SpeedCoefficient, float AttackSpeedCoefficient, float Chance, float ChancePerLevel,
    int? MaxLevel) : IUnitAbility<FreezingStrike>
{
    /// <summary>
    /// FreezeTime and both coefficients stay fixed; levels raise just the chance.
    /// </summary>
    public readonly FreezingStrike Grow(int steps) => this with { Chance = Chance + ChancePerLevel * steps };
}

public record struct MultiStrike(
    string? Name, string? Description, string? OfferDescription,
    int CountTargets, float Chance, float ChancePerLevel,
    int? MaxLevel) : IUnitAbility<MultiStrike>
{
    public readonly MultiStrike Grow(int steps) => this with { Chance = Chance + ChancePerLevel * steps };
}

public record struct ExplosiveStrike(
    string? Name, string? Description, string? OfferDescription,
    float Radius, float Chance, float ChancePerLevel,
    int? MaxLevel) : IUnitAbility<ExplosiveStrike>
{
    public readonly ExplosiveStrike Grow(int steps) => this with { Chance = Chance + ChancePerLevel * steps };
}

public record struct ProtectionShield(
    string? Name, string? Description, string? OfferDescription,
    int CountAttacks, float CountAttacksPerLevel,
    int? MaxLevel) : IUnitAbility<ProtectionShield>
{
    /// <summary>
    /// The growth may be fractional, but the cast drops the fraction of the result. With 3 attacks
    /// and 0.5 per level, one step gives 3 and two steps give 4. All steps must therefore be
    /// applied in one call: two calls with one step each would truncate 3.5 to 3 twice and stay at
    /// 3.
    /// </summary>
    public readonly ProtectionShield Grow(int steps) => this with
    {
        CountAttacks = (int)(CountAttacks + CountAttacksPerLevel * steps),
    };
}

public record struct Suppression(
    string? Name, string? Description, string? OfferDescription,
    float AbilityRadius, float FireRateCoefficient, float FireRatePerLevel,
    int? MaxLevel) : IUnitAbility<Suppression>
{
    /// <summary>
    /// The coefficient falls with the level, so the growth is given as a positive number: 0.8 with
    /// 0.05 per level is 0.6 after 4 steps.
    /// </summary>
    public readonly Suppression Grow(int steps) => this with
    {
        FireRateCoefficient = FireRateCoefficient - FireRatePerLevel * steps,
    };
}

/// <summary>
/// MaxLevelDescription is not part of IUnitAbility, so code that works through the interface cannot
/// reach it. It also moves OfferDescription to the fourth position, which matters to positional
/// arguments because the texts share one type.
/// </summary>
public record struct Reinforcement(
    string? Name, string? Description, string? MaxLevelDescription, string? OfferDescription,
    int ReinforcementAmount, float ReinforcementCooldown, float ReinforcementCooldownPerLevel,
    int? MaxLevel) : IUnitAbility<Reinforcement>, IViewableAbility
{
    /// <summary>
    /// A level shortens the wait and leaves the amount alone: 10 seconds with 0.5 per level is 8
    /// after 4 steps.
    /// </summary>
    public readonly Reinforcement Grow(int steps) => this with
    {
        ReinforcementCooldown = ReinforcementCooldown - ReinforcementCooldownPerLevel * steps,
    };
}

public record struct Stun(
    string? Name, string? Description, string? MaxLevelDescription, string? OfferDescription,
    float StunDuration, float StunDurationPerLevel,
    int? MaxLevel) : IUnitAbility<Stun>
{
    public readonly Stun Grow(int steps) => this with { StunDuration = StunDuration + StunDurationPerLevel * steps };
}

/// <summary>
/// SpeedPerLevel comes after AcceleratorTime, not directly after the value it raises; the compiler
/// would not notice if positional arguments swapped these floats.
/// </summary>
public record struct Accelerator(
    string? Name, string? Description, string? OfferDescription,
    float SpeedCoefficient, float AcceleratorTime, float SpeedPerLevel,
    int? MaxLevel) : IUnitAbility<Accelerator>
{
    public readonly Accelerator Grow(int steps) => this with { SpeedCoefficient = SpeedCoefficient + SpeedPerLevel * steps };
}

/// <summary>
/// Both start values come first and both growth values after them, unlike CriticalStrike, where
/// each growth value follows its start value.
/// </summary>
public record struct Vampirism(
    string? Name, string? Description, string? OfferDescription,
    float VampirismMultiplier, float VampirismChance, float VampirismMultiplierPerLevel, float VampirismChancePerLevel,
    int? MaxLevel) : IUnitAbility<Vampirism>
{
    public readonly Vampirism Grow(int steps) => this with
    {
        VampirismMultiplier = VampirismMultiplier + VampirismMultiplierPerLevel * steps,
        VampirismChance = VampirismChance + VampirismChancePerLevel * steps,
    };
}

/// <summary>
/// The attributes map the prefixed JSON names to the shorter members. The "property:" target puts
/// them on the generated properties instead of the constructor parameters.
/// </summary>
public record struct EnergyWave(
    string? Name, string? Description, string? OfferDescription,
    [property: JsonProperty("energyWaveRadius")] float Radius,
    [property: JsonProperty("energyWaveMoveDuration")] float WaveMoveDuration,
    [property: JsonProperty("energyWaveCooldown")] float Cooldown, [property: JsonProperty("energyWaveDamage")] float Damage,
    [property: JsonProperty("energyWaveDamagePerLevel")] float DamagePerLevel,
    int? MaxLevel) : IUnitAbility<EnergyWave>
{
    public readonly EnergyWave Grow(int steps) => this with { Damage = Damage + DamagePerLevel * steps };
}
