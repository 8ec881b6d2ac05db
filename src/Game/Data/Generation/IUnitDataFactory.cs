using Skirmish.Data.Units;

namespace Skirmish.Data.Generation;

/// <summary>Generates a computer opponent's squad with one unit of each type.</summary>
public interface IUnitDataFactory
{
    IReadOnlyDictionary<UnitType, UpgradedUnitData> CreateUnits(UnitsGenerateParameter parameter);
}

/// <summary>Resolves the player's squad.</summary>
public interface IUserUnitDataFactory
{
    IReadOnlyDictionary<UnitType, UpgradedUnitData> CreateUnits();
}
