using Newtonsoft.Json;

namespace Skirmish.Data.Units;

/// <summary>A unit's abilities; each is null unless the unit has it.</summary>
public sealed record UnitAdditionalParameters(
    CriticalStrike? CriticalStrike = null,
    Dodge? Dodge = null,
    DoubleStrike? DoubleStrike = null,
    LastStrike? LastStrike = null,
    BurningStrike? BurningStrike = null,
    FreezingStrike? FreezingStrike = null,
    MultiStrike? MultiStrike = null,
    ExplosiveStrike? ExplosiveStrike = null,
    ProtectionShield? ProtectionShield = null,
    Suppression? Suppression = null,
    Stun? Stun = null,
    Reinforcement? Reinforcement = null,
    Accelerator? Accelerator = null,
    Vampirism? Vampirism = null,
    EnergyWave? EnergyWave = null)
{
    /// <summary>The abilities that the unit has.</summary>
    [JsonIgnore]
    public IEnumerable<IUnitAbility> All => new IUnitAbility?[]
    {
        CriticalStrike, Dodge, DoubleStrike, LastStrike, BurningStrike, FreezingStrike, MultiStrike, ExplosiveStrike,
        ProtectionShield, Suppression, Reinforcement, Stun, Accelerator, Vampirism, EnergyWave,
    }.OfType<IUnitAbility>();
}
