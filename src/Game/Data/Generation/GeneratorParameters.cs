using Skirmish.Data.Settings;
using Skirmish.Framework.Parameters;

namespace Skirmish.Data.Generation;

/// <param name="ReferenceUnits">The ids of the units to measure against, at most one per type.</param>
/// <param name="MinRarity">Offset from a reference unit's rarity to the lowest rarity drawn.</param>
/// <param name="MaxRarity">Offset from a reference unit's rarity to the highest rarity drawn.</param>
/// <param name="TargetPowerError">Relative tolerance; -1 selects the default.</param>
/// <param name="Seed">-1 selects a random seed.</param>
public sealed record UnitsGenerateParameter(
    IEnumerable<string> ReferenceUnits,
    int TargetCombatPower,
    int MinRarity,
    int MaxRarity,
    float TargetPowerError = -1,
    int Seed = -1,
    bool MustUseDefaultUnits = false) : IParameter;

public sealed record RandomSeedParameter(int Seed) : IParameter;

public sealed record MinMaxAddRarityParameter(int Min, int Max) : IParameter;

public sealed record DynamicComplexityParameter(DynamicComplexitySettings Settings, bool IsActive) : IParameter;
