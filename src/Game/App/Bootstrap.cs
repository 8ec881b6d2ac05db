/*
 * Brings the game from initialized services to the opened level. StartGame registers the
 * conditions, sets up audio, waits for the remaining awaiters, and only then opens the level and
 * announces the main menu. A failure of the audio is logged and tolerated, while any other
 * exception ends the sequence and goes to StartupErrors.
 */
using Skirmish.Battle.Map;
using Skirmish.Data;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Pools;
using Skirmish.Framework.Quality;
using Skirmish.Framework.Startup;
using Skirmish.Publisher;
using Skirmish.Publisher.Configs;

namespace Skirmish.App;

/// <summary>The last startup step: initializes the systems that depend on all services, then opens the first level.</summary>
public sealed class Bootstrap(
    IConfigManager configManager,
    IConditionsService conditionsService,
    IQualitySettingsService qualitySettingsService,
    IObjectPoolsService objectPoolsService,
    ICollection<IDisposable> disposables,
    IEnumerable<IStartGameAwaiter> startGameAwaiters) : IInitializable
{
    /// <summary>
    /// Returns at the first await, so the caller cannot tell from it that the game has started.
    /// </summary>
    public void Initialize() => StartupErrors.RunGuarded(StartGame).Forget();

    private async Task StartGame()
    {
        // Render one frame before the heavy work.
        await Frames.Next();
        new CommonConditionsFactory().RegisterCommonConditions(conditionsService);
        // Caught separately, so that a game without sound still starts.
        try { await InitAudio(); }
        catch (Exception error) { Host.Current.Log.Exception(error, "Audio initialization failed"); }
        await AwaitAwaiters();
        qualitySettingsService.SetRenderPipelineAsset(QualityConfigType.Main);
        await SingleLevel.Open(GameSettings.Current.Level, pools: objectPoolsService);
        // Published last, so receivers can rely on an open level.
        Host.Current.Broker.Publish(new OpenMainMenuEvent());
    }

    private async Task InitAudio()
    {
        await GlobalAudioManager.Initialize();
        var config = configManager.GetConfig();
        ApplyDefaultAtFirstLaunch("sounds", config.settings_sound_default_value);
        ApplyDefaultAtFirstLaunch("music", config.settings_music_default_value);
        var music = await Host.Current.Assets.Load<BackgroundMusicObserver>("BackgroundMusicInitializer");
        // Hands the observer's subscription to the shared collection, whose owner has to dispose
        // it.
        disposables.Add(music.Value.Initialize());
    }

    private static void ApplyDefaultAtFirstLaunch(string group, int defaultValue)
    {
        // The group name is also the preference key, and a stored choice of the player takes
        // precedence over the config. Only 1 turns the group on; 0 and other numbers turn it off.
        if (!Host.Current.Preferences.Has(group)) GlobalAudioManager.ChangeAudioGroupPlayState(group, defaultValue == 1);
    }

    /// <summary>
    /// Completed awaiters are skipped. If none is left, the task completes at once.
    /// </summary>
    private Task AwaitAwaiters() =>
        Task.WhenAll(startGameAwaiters.Where(awaiter => !awaiter.IsComplete).Select(awaiter => awaiter.GetAwaiter()));
}
