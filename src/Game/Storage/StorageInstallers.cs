/*
 * Registers the storage services around one shared array of chunks: StorageRepository reads and
 * replaces their content, and StorageService listens to the same objects for changes.
 */
using Skirmish.Framework.Container;
using Skirmish.Storage.Repositories;

namespace Skirmish.Storage;

public static class StorageInstallers
{
    /// <summary>Existing saves depend on these ids and their order.</summary>
    private static readonly string[] chunkIds =
    [
        "common_data", "offers_data", "race_event_data", "arena_data", "quests_data", "battle_pass_data", "user_data",
        "front_line_supplies_data", "auto_battler_data", "activities_data", "idle_incomes_data", "in_app_data",
        "rewards_data", "debug_data",
    ];

    public static void Install(IAppContainer container)
    {
        // ToArray creates the chunks once. A lazy query would create new ones at each enumeration,
        // and the service would miss changes made through the repository.
        var chunks = chunkIds.Select(id => new ChunkStorageData(id)).ToArray();
        container.RegisterInstance(chunks).As<ChunkStorageData[], IEnumerable<IStorageData>>();
        container.Register(_ => new LocalStorageProvider());
        container.Register<StorageRepository>().As<IRepositoryService>();
        container.Register<StorageService>().As<IStorageService, IDisposable>().NonLazy<IStorageService>();
    }
}
