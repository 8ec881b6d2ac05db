/*
 * Loads the level that the record names as current, places its scenery, and hides the loading
 * screen before it announces the level. The announcement goes out through the broker and to the
 * subscribers, and the stage then returns the pipeline given as its successor. The loaded level is
 * kept, so that a late subscriber can still receive it.
 */
using System.Reactive.Subjects;
using Skirmish.App.Levels;
using Skirmish.Battle.Map.Flow;
using Skirmish.Battle.Map.Views.Biomes;
using Skirmish.Data.Events;
using Skirmish.Data.Levels;
using Skirmish.Ui.Loading;

namespace Skirmish.App.Pipelines;

/// <summary>Loads the current level of a sequence. Subscribers receive the loaded level and every later one.</summary>
public sealed class LevelsPipeline(
    IGamePipeline nextPipeline, ILevelsManager levelsManager, ILevelInfo levelInfo, LoadingBehaviour loadingBehaviour,
    BiomeLoaderData biomeLoaderData) : IGamePipeline, IObservable<ILevelManager>
{
    private const int SettleFrames = 5;
    private const double FullBarSeconds = 0.1;

    private readonly Subject<ILevelManager> startLevel = new();
    private ILevelManager? cacheLevelManager;

    public async Task<IGamePipeline?> StartAsync(CancellationToken cancellation)
    {
        // The load takes no cancellation token, so a cancelled stage stops only at the waits
        // further down.
        var level = await levelsManager.LoadLevelAsync(levelInfo.LevelData.CurrentLevel.Name);
        await PlaceScenery(level);
        await Frames.Wait(SettleFrames, cancellation);

        loadingBehaviour.RenderProgress(1, isSetInstantly: true);
        await RealTime.Delay(FullBarSeconds, cancellation);
        loadingBehaviour.Object.SetActive(false);

        // Needs the data of the load above, and comes before the announcements so that their
        // receivers find the boss flag up to date.
        levelsManager.UpdateLevelInfo(levelInfo);
        Host.Current.Broker.Publish(new ApplicationLoaded());
        startLevel.OnNext(level);
        cacheLevelManager = level;
        return nextPipeline;
    }

    public IDisposable Subscribe(IObserver<ILevelManager> observer)
    {
        // A level that has been destroyed since is not passed on; the observer then waits for the
        // next one.
        if (cacheLevelManager is Component component && component.IsAlive()) observer.OnNext(cacheLevelManager);
        return startLevel.Subscribe(observer);
    }

    private Task PlaceScenery(ILevelManager level)
    {
        var (state, pool, config) = biomeLoaderData;
        // Runs for every level, even one without scenery, so that the pools do not keep objects of
        // the previous biome.
        pool.FreePools();
        // Null if there are no biomes, no configurations or no entry for the current biome; the
        // level then gets no scenery.
        var props = state.HasBiomes() ? config.PropsConfigs?.FirstOrDefault(entry => entry.Biome == state.CurrentBiome) : null;
        if (level is not IMainCoreLevelManager hexLevel || props == null) return Task.CompletedTask;
        pool.ChangeBiome(props.Biome);
        return hexLevel.LoadBiome(pool, config, props);
    }
}
