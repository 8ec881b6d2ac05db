using System.Diagnostics.CodeAnalysis;
using Skirmish.Data.Modifiers;
using Skirmish.Data.Units;

namespace Skirmish.Data.Profiles;

public interface IAccountLevelService
{
    /// <summary>Returns the lowest account level whose bonus adds at least the target to the units' combat power.</summary>
    int Create(IReadOnlyDictionary<UnitType, UpgradedUnitData> referenceUnits, int targetCombatPower);

    /// <summary>Gets the total bonus of all levels up to the given one. Returns false below level 1.</summary>
    bool TryGetTargetModifiers(int accountLevel, [NotNullWhen(true)] out ITargetModifier[]? modifiers);
}
