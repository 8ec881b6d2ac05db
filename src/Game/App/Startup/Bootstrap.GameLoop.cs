using Skirmish.App.Battle;
using Skirmish.App.Levels;
using Skirmish.App.Observers;
using Skirmish.App.Pipelines;
using Skirmish.Data;
using Skirmish.Data.Levels;
using Skirmish.Debug.Menu;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Haptics;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Pools;
using Skirmish.Framework.Quality;
using Skirmish.Publisher;
using Skirmish.Ui.Loading;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private LoadingBehaviour loadingScreen = null!;
    private LevelsPipeline levelsPipeline = null!, arenaLevelsPipeline = null!;

    private void LoadRoot()
    {
        var root = Host.Current.Scenes.Find<RootBehaviour>()!;
        root.Initialize();
        loadingScreen = root.LoadingBehaviour;
        DevLog.Log(BOOTSTRAP_TAG_NAME, "Root level async loaded");
    }

    private void InitLevelInfo()
    {
        Get<ILevelInfo>().Refresh(LevelCompletionType.Unknown);
        CommonConditionsFactory.RegisterCoreConditions(Get<IConditionsService>(), Get<ICoreState>());
    }

    private void StartDeviceObservers()
    {
        DisposeOnQuit(new InternetConnectionCheckObserver(TarnWrapper.InternetReachabilityManager));
        DisposeOnQuit(new ClickSoundObserver());
        DisposeOnQuit(new FixAudioObserver(TarnWrapper.AdsManager));
        DisposeOnQuit(new HapticsObserver(Get<Db>().HasHaptic));
    }

    private async Task StartPlaying()
    {
        Get<IQualitySettingsService>().SetRenderPipelineAsset(QualityConfigType.Main);
        CreateDebug();
        if (GameSettings.Current.Level is { Length: > 0 } level)
        {
            loadingScreen.Object.SetActive(false);
            await Get<PracticeSession>().Start(level, biomeLoaderData.BiomeState.CurrentBiome);
        }
        else StartGameLoop();
    }

    private void CreateLevelsPipeline()
    {
        arenaLevelsPipeline = Create("Arena", Get<ArenaPipeline>(), Get<ICoreState>().ArenaLevelInfo);
        levelsPipeline = Create("Core", Get<Func<IGamePipeline, MetaPipeline>>()(arenaLevelsPipeline), Get<ILevelInfo>());

        LevelsPipeline Create(string scene, IGamePipeline next, ILevelInfo levelInfo) => new(
            next, new LevelsManager(new SingleSceneHandler(scene), Get<IObjectPoolsService>()), levelInfo, loadingScreen,
            biomeLoaderData);
    }

    private void StartGameLoop()
    {
        var gameLoop = new GamePipelineManager(Get<CorePipeline>(), levelsPipeline, Get<ILevelInfo>());
        Publish(gameLoop);
        DisposeOnQuit(Get<DebugRenderer>().Subscribe(_ => gameLoop.ReloadPipeline()));
        gameLoop.Start();
    }
}
