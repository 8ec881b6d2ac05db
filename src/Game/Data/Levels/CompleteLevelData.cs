using Skirmish.Data.Battles;

namespace Skirmish.Data.Levels;

public interface ILevelCompleteData
{
    bool IsWin { get; }
}

public sealed class CompleteLevelData(
    bool isWin,
    int countBuildings,
    IReadOnlyList<string>? enemies = null,
    IReadOnlyList<(BuildingType BuildingType, UnitType UnitType)>? occupiedBuildingTypes = null) : ILevelCompleteData
{
    public bool IsWin { get; } = isWin;
    public int CountBuildings { get; } = countBuildings;

    /// <summary>The owner id of every building at the start of the battle.</summary>
    public IReadOnlyList<string> Enemies { get; } = enemies ?? [];

    /// <summary>One pair per building that the player holds at the end.</summary>
    public IReadOnlyList<(BuildingType BuildingType, UnitType UnitType)> OccupiedBuildingTypes { get; } =
        occupiedBuildingTypes ?? [];
}
