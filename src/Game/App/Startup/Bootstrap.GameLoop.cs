/*
 * Assembles the pipelines that run the game and starts play. CreatePipelines builds the arena and
 * core pipelines, CreateGameLoop joins them under a manager, and StartPlaying either starts that
 * manager or opens a single practice level. The fields pass the pipelines from one step to the
 * next, so the steps must run in this order.
 */
using Skirmish.App.Battle;
using Skirmish.App.Levels;
using Skirmish.App.Pipelines;
using Skirmish.Data;
using Skirmish.Data.Levels;
using Skirmish.Debug;
using Skirmish.Debug.Menu;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Quality;
using Skirmish.Framework.Startup;
using Skirmish.Publisher;
using Skirmish.Publisher.Kit;
using Skirmish.Ui.Offers;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private CorePipeline corePipeline = null!;
    private LevelsPipeline levelsPipeline = null!, arenaLevelsPipeline = null!;
    private GamePipelineManager gamePipelineManager = null!;

    /// <summary>
    /// Must also run before InitEvents, which passes both level pipelines to the progress factory.
    /// </summary>
    private void CreatePipelines()
    {
        servicesContainer.Register(Get<IMetaActivityController>());
        corePipeline = Get<CorePipeline>();
        // Built before the core pipeline, because the MetaPipeline that follows a core level takes
        // the arena pipeline as its argument.
        arenaLevelsPipeline = Create("Arena", Get<ArenaPipeline>(), Get<ICoreState>().ArenaLevelInfo);
        // Not awaited: the preview initializes while the remaining pipelines are being built.
        rootBehaviour.AutoBattlerPreviewInitializer.Initialize(autoBattlerService).Forget();
        levelsPipeline = Create("Core", Get<Func<IGamePipeline, MetaPipeline>>()(arenaLevelsPipeline), levelInfo);

        // The levelInfo parameter hides the field of that name, so the arena runs on its own level
        // record.
        LevelsPipeline Create(string scene, IGamePipeline next, ILevelInfo levelInfo) => new(
            next, new LevelsManager(new SingleSceneHandler(scene), poolsService), levelInfo, rootBehaviour.LoadingBehaviour,
            biomeLoaderData);
    }

    private DebugRenderer CreateDebug()
    {
        var renderer = Get<DebugRenderer>();
        renderer.Initialize();
        // Added before the debug menu is initialized, so the renderer is still disposed if that
        // throws.
        gameDisposables.Add(renderer);
        Get<DebugInitializable>().Initialize();
        return renderer;
    }

    private void CreateGameLoop()
    {
        // Needs the pipelines from CreatePipelines; the debug renderer is created on the way.
        gamePipelineManager = new GamePipelineManager(corePipeline, levelsPipeline, levelInfo, CreateDebug());
        servicesContainer.Register(gamePipelineManager);
    }

    /// <summary>Starts the game loop, or the single level that was chosen at launch.</summary>
    private async Task StartPlaying()
    {
        // Not earlier, because the services also save unchanged records while they start.
        Get<SteadyClock>().SaveWithProgress();
        Get<StartupCompletion>().Complete();
        // Subscribed before the manager starts, so the first opening of the main menu is not
        // missed. Take(1) limits the cache write to that one event.
        gameDisposables.Add(Host.Current.Broker.Receive<OpenMainMenuEvent>().Take(1).Subscribe(_ => ConfigCache.Write()));
        qualitySettingsService.SetRenderPipelineAsset(QualityConfigType.Main);
        // A null or empty level means normal play. Any other text, such as "5", is taken as the
        // level to practise.
        if (GameSettings.Current.Level is not { Length: > 0 } level)
        {
            gamePipelineManager.Start();
            return;
        }
        // The game loop is not started on this path, so the loading screen is hidden here.
        rootBehaviour.LoadingBehaviour.Object.SetActive(false);
        await Get<PracticeSession>().Start(level, biomeLoaderData.BiomeState.CurrentBiome);
    }
}
