/*
 * Stores which columns of a pass the player owns and whether its last-chance offer has been shown.
 */
using Skirmish.Storage.Repositories;

namespace Skirmish.Events.Passes.Repositories;

public interface IBattlePassAvailableColumnsRepository : IBattlePassRepository
{
    /// <summary>The ids of the columns that the player owns.</summary>
    string[] LoadAvailableColumns();

    void SaveAvailableColumns(string[] columnIds);
    bool CanShowLastChance();
    void SetLastChanceShown();
}

public sealed class BattlePassAvailableColumnsRepository(IRepositoryService scope) : IBattlePassAvailableColumnsRepository
{
    private const string ColumnsKey = "available_columns", LastChanceShownKey = "last_chance_shown";

    /// <summary>
    /// Before the first purchase and after Clear this is an empty array, never null.
    /// </summary>
    public string[] LoadAvailableColumns() => scope.Load<string[]>(ColumnsKey) ?? [];

    /// <summary>
    /// Overwrites the whole list, so pass the columns already owned as well.
    /// </summary>
    public void SaveAvailableColumns(string[] columnIds) => scope.Save(ColumnsKey, columnIds);

    public bool CanShowLastChance() => !scope.Load<bool>(LastChanceShownKey);

    public void SetLastChanceShown() => scope.Save(LastChanceShownKey, true);

    /// <summary>
    /// Both values are reset together, so the next turn starts without owned columns and can show
    /// its own last chance.
    /// </summary>
    public void Clear()
    {
        scope.Save<string[]?>(ColumnsKey, null);
        scope.Save(LastChanceShownKey, false);
    }
}
