using Skirmish.App;
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Data.Repositories;
using Skirmish.Data.Users;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Meta;
using Skirmish.LiveOps;
using Skirmish.Playtest;
using Skirmish.Playtest.Players;
using Skirmish.Storage.Repositories;
using Skirmish.Ui.Menu;

namespace Skirmish.Game.Tests.App;

/// <summary>Base class of journeys that start in the main menu. A logged error fails the test.</summary>
public abstract class MenuJourneyTest : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();
    private GameSession? session;

    private protected GameSession Game => session ?? throw new InvalidOperationException("The game has not been started.");
    private protected static User Me => DataServiceFactory.UserService.Me();

    public void Dispose()
    {
        try { Quit(); }
        finally { folder.Delete(recursive: true); }
    }

    /// <summary>Starts on a Wednesday at 10:00, so that no day or week ends by itself.</summary>
    /// <remarks>The menu tutorials and the rating request are switched off.</remarks>
    /// <param name="level">The 1-based number of the level to play next.</param>
    private protected void StartInMenu(int level)
    {
        Start();
        SkipTutorials(true);
        Game.Get<ICommonRepository>().IsRateUsShownCompletely = true;
        var now = Game.Get<IDatetimeService>().Now;
        MoveClock(now.StartOfWeek().AddDays(9).AddHours(10) - now, waitSeconds: 0);
        Game.SkipToLevel(level);
        Restart();
    }

    /// <summary>Wins the previous level first, because offers open after a win.</summary>
    private protected void StartWithOffers(int level)
    {
        StartInMenu(level - 1);
        WinBattleAndCloseOffers();
    }

    private protected void WinBattleAndCloseOffers()
    {
        using var interruptions = AllowAllInterruptions();
        WinBattle();
    }

    private protected void SkipTutorials(bool skips) =>
        Game.Get<IMetaRepositoryService>().Save(Constants.TutorialConstants.DEBUG_SKIP_ALL_TUTORIAL, skips);

    /// <summary>Starts the game again, follows all due tutorials and closes the popups that open at the start.</summary>
    private protected void Restart()
    {
        Start();
        using var interruptions = AllowAllInterruptions();
        Game.Wait(2);
        new CampaignPlayer(Game).ReturnToMenu();
    }

    /// <summary>Starts the game again without its log-in in the key store, and closes the warning.</summary>
    /// <returns>The file that names the key store.</returns>
    private protected string RestartWithUnreadableLogin()
    {
        var secrets = Path.Combine(Game.Host.Options.UserFolder!, "secrets");
        Quit();
        File.WriteAllText(secrets, "system");
        Start();
        new AccountPlayer(Game).Press<ProgressWarning>(warning => warning.closeButton);
        return secrets;
    }

    /// <summary>Until disposed, tutorials and popups do not wait for the next battle.</summary>
    private protected IDisposable AllowAllInterruptions() =>
        Frames.Every.Subscribe(_ => Game.Get<InterruptionLimit>().StartBreak());

    /// <param name="waitSeconds">By default long enough for the checks that run every second.</param>
    private protected void MoveClock(TimeSpan span, double waitSeconds = 2.5)
    {
        var clock = Game.Get<IDatetimeService>();
        clock.SetOffset(clock.Offset + span);
        Game.Wait(waitSeconds);
    }

    /// <summary>From the menu back to the menu. The battle is won by the debug command.</summary>
    private protected void WinBattle()
    {
        PlayUntilWin();
        new CampaignPlayer(Game).ReturnToMenu();
        Game.Wait(2);
    }

    /// <summary>Stops on the win screen.</summary>
    /// <param name="duration">How far the clock is moved during the battle.</param>
    private protected void PlayUntilWin(TimeSpan duration = default)
    {
        Game.Press(Game.Find<MainLayout>()!.PlayButton);
        MoveClock(duration, waitSeconds: 2);
        Game.Host.Broker.Publish(new DebugWinOrLoseData(IsWin: true));
        Game.Wait(3);
    }

    private protected void Start(bool usesKeyboard = false)
    {
        Quit();
        // Only developers can choose how a payment ends.
        session = new GameSession(Configure(Program.Options with { Seed = 1, UserFolder = folder.FullName })
            .WithSettings(settings => settings with { IsDebugUser = true, HasDeveloperScreens = false }))
        { UsesKeyboard = usesKeyboard };
    }

    private protected virtual HostOptions Configure(HostOptions options) => options;

    private protected void Quit()
    {
        var ended = session;
        session = null;
        ended?.Dispose();
        Assert.Empty(ended?.Errors ?? []);
    }
}
