/*
 * Defines where pass data lives in the storage tree and how columns are granted. AddColumns uses a
 * set union, so granting an owned column again adds no duplicate.
 */
using Newtonsoft.Json;
using Skirmish.Storage.Repositories;

namespace Skirmish.Events.Passes.Repositories;

public static class BattlePassStorageExtensions
{
    public const string ChunkId = "battle_pass_data";

    /// <summary>
    /// Nests the pass id inside the chunk, which keeps the equal keys of different passes apart.
    /// </summary>
    public static RepositoryBuilder BattlePassScope(
        this IRepositoryService root, string battlePassId, params JsonConverter[] converters) =>
        root.Inner(ChunkId).Inner(battlePassId, converters);

    /// <summary>Appends the columns that are not owned yet.</summary>
    public static void AddColumns(this IBattlePassAvailableColumnsRepository repository, params IEnumerable<string> columnIds) =>
        repository.SaveAvailableColumns([.. repository.LoadAvailableColumns().Union(columnIds)]);
}
