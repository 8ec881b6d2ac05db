using Skirmish.Data.Users;

namespace Skirmish.Data.Units;

public interface IUnitUpgradeService
{
    IReadOnlyDictionary<RareType, UpgradeUnitsData> Upgrades { get; }

    /// <summary>The definitions by id, enumerated in content order.</summary>
    IReadOnlyDictionary<string, UnitData> Units { get; }

    /// <summary>Returns the state of the unit's next upgrade.</summary>
    UnitUpgradeState CurrentUnitState(UserUnit userUnit);

    UnitUpgradeState TargetUnitState(string id, int currentLevel, int targetLevel);
    UpgradedUnitData GetUpgradedUnit(string id, int level);

    /// <summary>Returns the highest level that the tokens pay for, ignoring coins.</summary>
    int GetLevelByTokens(string id, int currentLevel, int tokens);
}
