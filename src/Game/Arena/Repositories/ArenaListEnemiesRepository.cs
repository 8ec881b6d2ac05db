/*
 * Stores the drawn list of opponents and the remaining refreshes as one record under one key. Each
 * setter loads the record, replaces its own value and writes everything back, so the other value
 * survives.
 */
using Newtonsoft.Json;
using Skirmish.Storage.Repositories;

namespace Skirmish.Arena.Repositories;

public interface IListEnemiesRepository
{
    /// <summary>The new lists of opponents that the player can still draw today.</summary>
    int RefreshesCount { get; set; }

    /// <summary>Null until the next list is drawn.</summary>
    FightListData? FightList { get; set; }
}

public sealed class ArenaListEnemiesRepository(IRepositoryService repository) : IListEnemiesRepository
{
    private const string LIST_ENEMIES_DATA = "list_enemies_data";

    public int RefreshesCount { get => Data.RefreshCount; set => Data = Data with { RefreshCount = value }; }
    public FightListData? FightList { get => Data.FightListData; set => Data = Data with { FightListData = value }; }

    private ArenaListEnemiesData Data
    {
        get => repository.Load<ArenaListEnemiesData>(LIST_ENEMIES_DATA);
        set => repository.Save(LIST_ENEMIES_DATA, value);
    }

    /// <summary>
    /// Being a struct, the record can't be null, so the setters can use "with" without a check. Its
    /// default has no list and 0 refreshes.
    /// </summary>
    private readonly record struct ArenaListEnemiesData(
        [property: JsonProperty("fight_list_data")] FightListData? FightListData,
        [property: JsonProperty("refresh_count")] int RefreshCount);
}
