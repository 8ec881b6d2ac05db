using Skirmish.Battle.Tutorial;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;
using Skirmish.Engine.Device;
using Skirmish.Framework.Container;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Meta;
using Skirmish.LiveOps.Notifications;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Battle;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;

namespace Skirmish.Gallery.Screens;

/// <summary>The real game after start-up, with no screen open and a player who has something of everything.</summary>
internal sealed class PreparedGame : IDisposable
{
    private const int MaxStartFrames = 3600;

    private readonly List<string> errors = [];
    private readonly IAppResolver services;

    public PreparedGame(Func<Display> openDisplay, params System.Reflection.Assembly[] extraTemplates)
    {
        var options = Skirmish.Program.Options;
        Host = new Host(options with
        {
            OpenDisplay = openDisplay,
            Assemblies = [.. options.Assemblies, typeof(PreparedGame).Assembly, .. extraTemplates],
            Seed = 1,
            Start = host =>
            {
                host.Log.PrintToConsole = false;
                host.Log.Written += Record;
                GameSettings.Current = GameSettings.Current with { Level = "bonus_turtle" };
                SteadyClock.ComputerClock.Value = new MorningClock(host);
                options.Start!(host);
            },
        });
        Host.Run(() => Frames.Until(() => Host.Scenes.Find<CoreLayout>() != null || errors.Count > 0), MaxStartFrames);
        if (errors.Count > 0) throw new InvalidOperationException($"The game did not start: {string.Join("; ", errors)}");
        Host.Step(5);
        services = Host.Scenes.Find<ScopeRoot>()!.Resolver;
        TarnWrapper.LocalizationManager.OverrideSystemLanguage(SystemLanguage.English);
        Get<IMetaRepositoryService>().Save(Constants.TutorialConstants.DEBUG_SKIP_ALL_TUTORIAL, true);
        SetLevel(12);
        Grant(new CoinReward(12_480));
        Grant(new DiamondReward(345));
        Grant(new AccountLevelExpReward(160));
        Host.Run(() => Ui.HideAllAndClear(isAllUi: true));
        Wait(2);
        // The hint of the level in the background would cover the screens.
        Host.Scenes.Find<TutorialPopup>()?.Object.SetActive(false);
    }

    public Host Host { get; }
    public UiController Ui => Get<UiController>();

    /// <summary>The errors and exceptions logged so far.</summary>
    public List<string> Errors => errors;

    public T Get<T>() where T : notnull => services.Resolve<T>();

    /// <summary>Opens a screen through the screen stack and waits for its animation.</summary>
    public TL Open<TL, TD>(TD data) where TL : BaseLayout
    {
        var layout = Host.Run(() => Ui.LoadLayoutAsync<TL, TD>(data))!;
        Wait(0.5);
        return layout;
    }

    public TL Open<TL>() where TL : BaseLayout => Open<TL, System.Reactive.Unit>(default);

    public SettingsLayout OpenSettings() => Open<SettingsLayout, SettingsLayout.Data>(new(Get<INotificationsService>()));

    /// <summary>Sets the 1-based number of the level to play next.</summary>
    public void SetLevel(int level)
    {
        var mainIndex = level - 1 - Db.Instance.Content.TutorialLevels.Count;
        Host.Run(() => Get<IUserService>().SetLevelIndex(mainIndex < 0 ? level - 1 : mainIndex, isTutorial: mainIndex < 0));
        Db.Instance.SyncUser();
    }

    /// <summary>Gives the player a reward and reports it to the counters.</summary>
    public void Grant(IClientReward reward, RectTransform? from = null)
    {
        Get<IUserService>().AddReward(reward, "gallery");
        Db.Instance.SyncUser();
        Host.Broker.Publish(new ApplyRewardData(reward, from));
    }

    public void Wait(double seconds) => Host.Step((int)Math.Ceiling(seconds * 60));

    public void Dispose() => Host.Dispose();

    private void Record(LogEntry entry)
    {
        if (entry.Level is LogLevel.Log or LogLevel.Warning) return;
        errors.Add(entry.Text);
        Console.Error.WriteLine($"{entry.Text}\n{entry.StackTrace}");
    }

    /// <summary>
    /// Starts on a Wednesday at 10:00 and advances with the frames. Screens depend on the time of day: the opponents in the arena
    /// gain points over the day, and so change places.
    /// </summary>
    private sealed class MorningClock(Host host) : TimeProvider
    {
        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

        public override DateTimeOffset GetUtcNow() =>
            new DateTimeOffset(2026, 12, 9, 10, 0, 0, TimeSpan.Zero).AddSeconds(host.Clock.RealTime);
    }
}
