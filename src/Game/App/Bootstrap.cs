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

/// The end of the start: builds what needs all services, then lets the game begin.
public sealed class Bootstrap(
    IConfigManager configManager,
    IConditionsService conditionsService,
    IQualitySettingsService qualitySettingsService,
    IObjectPoolsService objectPoolsService,
    ICollection<IDisposable> disposables,
    IEnumerable<IStartGameAwaiter> startGameAwaiters) : IInitializable
{
    public void Initialize() => StartTrouble.Guard(Begin).Forget();

    private async Task Begin()
    {
        // The first picture comes before the work.
        await Frames.Next();
        new CommonConditionsFactory().RegisterCommonConditions(conditionsService);
        try { await InitAudio(); }
        catch (Exception error) { Host.Current.Log.Exception(error, "Audio initialization failed"); }
        await AwaitAwaiters();
        qualitySettingsService.SetRenderPipelineAsset(QualityConfigType.Main);
        await SingleLevel.Open(GameSettings.Current.Level, pools: objectPoolsService);
        Host.Current.Broker.Publish(new OpenMainMenuEvent());
    }

    private async Task InitAudio()
    {
        await GlobalAudioManager.Initialize();
        var config = configManager.GetConfig();
        SwitchAtFirstLaunch("sounds", config.settings_sound_default_value);
        SwitchAtFirstLaunch("music", config.settings_music_default_value);
        var music = await Host.Current.Assets.Load<BackgroundMusicObserver>("BackgroundMusicInitializer");
        disposables.Add(music.Value.Initialize());
    }

    private static void SwitchAtFirstLaunch(string group, int wanted)
    {
        if (!Host.Current.Preferences.Has(group)) GlobalAudioManager.ChangeAudioGroupPlayState(group, wanted == 1);
    }

    private Task AwaitAwaiters() =>
        Task.WhenAll(startGameAwaiters.Where(awaiter => !awaiter.IsComplete).Select(awaiter => awaiter.GetAwaiter()));
}
