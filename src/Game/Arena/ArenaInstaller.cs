using Skirmish.Arena.Configs;
using Skirmish.Framework.Container;
using Skirmish.Storage.Configs;

namespace Skirmish.Arena;

/// <summary>
/// <see cref="IArenaFacade"/> and <see cref="ArenaLevelInfo"/> read the content and the player's record, so they must be resolved
/// after these have loaded.
/// </summary>
public static class ArenaInstaller
{
    private const string ARENA_CONFIG = "arena";

    public static void Install(IAppContainer container)
    {
        container.Register(resolver => LoadConfig(resolver.Resolve<IConfigDataService>()));
        container.Register<ArenaFactory>();
        container.Register(resolver => resolver.Resolve<ArenaFactory>().CreateArena()).As<IArenaFacade>();
        container.Register(resolver => resolver.Resolve<ArenaFactory>().GetLevelInfo()).As<ArenaLevelInfo>();
        container.Register<LevelSequenceRepository>().As<ILevelSequenceRepository>();
        container.Register<ArenaCycleEndController>();
    }

    /// <summary>A broken section is logged and replaced by an empty one, which keeps the arena closed.</summary>
    private static ArenaConfig LoadConfig(IConfigDataService configDataService)
    {
        var config = configDataService.GetOrDefault<ArenaConfig>(ARENA_CONFIG) ?? new();
        if (config.AfterLevel == 0 || config.FindError() is not { } error) return config;
        Host.Current.Log.Error($"\"config/{ARENA_CONFIG}.json\": {error}.");
        return new ArenaConfig();
    }
}
