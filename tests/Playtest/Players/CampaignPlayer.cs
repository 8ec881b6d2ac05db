using Skirmish.App;
using Skirmish.Battle.Map;
using Skirmish.Battle.Tutorial;
using Skirmish.Data;
using Skirmish.Debug.Console;
using Skirmish.Publisher.Ads;
using Skirmish.Ui.Accounts;
using Skirmish.Ui.Accounts.CloudSave;
using Skirmish.Ui.Arena;
using Skirmish.Ui.AutoBattle;
using Skirmish.Ui.Battle;
using Skirmish.Ui.Battle.Results;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Chrome;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Shop.Payments;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Toolkit.Navigation.Screens;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Tutorials.Overlay;

namespace Skirmish.Playtest.Players;

/// <summary>The player cannot leave the current screen.</summary>
public sealed class DeadEndException(string message) : Exception(message);

/// <summary>Plays the campaign through its screens: it opens level chests and visits the garage.</summary>
public sealed class CampaignPlayer(GameSession game)
{
    private const double MaxSecondsBetweenBattles = 60, SecondsPerPress = 0.5;
    private const int MaxBattlesWithoutMenu = 3;

    public bool VisitsGarage { get; init; } = true;
    public double SecondsPerAirstrike { get; init; }

    /// <inheritdoc cref="BattlePlayer.HasHumanPace"/>
    public bool HasHumanPace { get; init; }

    /// <summary>Receives the arena fight to which a menu tutorial leads. If null, the player leaves that fight.</summary>
    public Action<ArenaFight>? ReportArenaFight { get; init; }

    /// <summary>If false, the player leaves each menu tutorial with Escape.</summary>
    public bool FollowsTutorials { get; init; } = true;

    public int OpenedChests { get; private set; }

    /// <summary>The most buttons that the menu has had so far, without its chests. It rises when a feature opens.</summary>
    public int MenuButtons { get; private set; }

    private MainLayout? Menu => game.Find<MainLayout>() is { } menu && game.IsReachable(menu.PlayButton) ? menu : null;

    private string OpenScreens => string.Join(", ",
        game.Host.Scenes.FindAll<BaseLayout>().Concat<Component>(game.Host.Scenes.FindAll<ScreenAbstract>())
            .Select(screen => screen.GetType().Name));

    private bool IsInBattle => game.Find<LevelBehaviour>() is { IsLevelStarted: true, LevelDisposable.IsDisposed: false }
        && game.Find<CoreLayout>() is { } hud
        && (game.IsReachable(hud.restartButton) || game.Find<TutorialTapEffect>() != null
            && game.Get<UiController>().GetTopLayout() == hud && game.Find<ScreenAbstract>() == null);

    /// <summary>Gets to the next battle and plays it to its end.</summary>
    public BattleResult PlayNextBattle()
    {
        EnterNextBattle();
        return PlayBattle();
    }

    /// <summary>Plays the battle that has started, in the campaign or the arena.</summary>
    public BattleResult PlayBattle() =>
        new BattlePlayer(game) { SecondsPerAirstrike = SecondsPerAirstrike, HasHumanPace = HasHumanPace }.Play();

    public void EnterNextBattle()
    {
        DismissScreensUntil(() => IsInBattle || Menu != null);
        if (Menu != null) VisitMenu();
        DismissScreensUntil(() => IsInBattle);
    }

    /// <summary>Finishes a running battle and closes screens until the menu can be used.</summary>
    public void ReturnToMenu()
    {
        DismissScreensUntil(() => IsInBattle || Menu != null);
        for (var battles = 0; Menu == null && game.Errors.Count == 0; battles++)
        {
            if (battles == MaxBattlesWithoutMenu) throw new DeadEndException("Battles follow each other without a menu.");

            // The first level has no menu before it, so it has to be won.
            var restart = game.Find<CoreLayout>()!.restartButton;
            if (Db.Instance.User.Value.CurrentLevelIndex > 1 && game.IsReachable(restart)) game.Tap(restart);
            else game.ThrowIfUndecided(PlayBattle());
            game.Wait(SecondsPerPress);
            DismissScreensUntil(() => IsInBattle || Menu != null);
        }
    }

    private void VisitMenu()
    {
        game.Wait(SecondsPerPress);
        DismissScreensUntil(() => Menu != null);
        for (var chests = Menu?.progressionMap.AvailableLevelChests.Count ?? 0; chests > 0; chests--, OpenedChests++)
        {
            if (Menu?.progressionMap.AvailableLevelChests is [var chest, ..]) game.Tap(chest);
            game.Wait(SecondsPerPress);
            DismissScreensUntil(() => Menu != null);
        }
        MenuButtons = Math.Max(MenuButtons, game.ReachableButtons().Count);
        if (VisitsGarage) new GaragePlayer(game).Visit(DismissScreensUntil);
    }

    public void DismissScreensUntil(Func<bool> isDone)
    {
        for (var start = game.Seconds; !StaysDone() && game.Errors.Count == 0;)
        {
            if (game.Seconds - start > MaxSecondsBetweenBattles)
                throw new DeadEndException($"Stuck on: {OpenScreens}");
            game.Wait(SecondsPerPress);
            if (!HasButtons() && WaitsForServer())
            {
                // The game server answers in real time.
                new AccountPlayer(game).WaitFor(HasButtons);
                start = game.Seconds;
            }
            if (ReportArenaFight != null && game.Find<ArenaCoreLayout>() != null)
            {
                ReportArenaFight(new ArenaPlayer(game, this).FinishFight());
                start = game.Seconds;
            }
            if (!isDone()) DismissScreen();
        }

        // The button that opens the developers' console is always reachable.
        bool HasButtons() => game.ReachableButtons().Exists(button => button.Object.FindInParents<DebugConsoleView>() == null);

        // No screen is open while the game restarts after a log-in.
        bool WaitsForServer() => game.Find<RemoteServicesOverlayScreen>() != null || game.Find<CloudSaveOverlayScreen>() != null
            || OpenScreens.Length == 0;

        // A tutorial covers the menu a few frames after it has appeared.
        bool StaysDone()
        {
            if (!isDone()) return false;
            game.Wait(0.1);
            return isDone();
        }
    }

    private void DismissScreen()
    {
        var buttons = game.ReachableButtons();
        // It covers every other screen.
        if (game.Find<ProgressWarning>() is { } warning) TapIfReachable(warning.closeButton);
        // A notice can cover the target of a tutorial.
        else if (game.Find<NoticeScreen>() is { continueButton: { } button }) TapIfReachable(button);
        // The account screens cover a tutorial of the menu.
        else if (game.Find<TutorialGraphicRaycaster>() is { } tutorial && game.Get<INavigation>().CurrentScreen == null)
        {
            if (!FollowsTutorials) game.PressEscape();
            else if (tutorial.Hand.IsActive) game.Continue(GameSession.CenterOf(tutorial.Hand));
        }
        else if (game.Find<CloudSaveUserChoiceErrorScreen>() is { } failure) TapIfReachable(failure.buttonContinue);
        // While the server fails, only the progress on this computer can be kept.
        else if (game.Find<CloudSaveUserChoiceConfirmScreen>() is { } choice) TapIfReachable(choice.yesButton);
        else if (game.Find<CloudSaveUserChoiceScreen>() is { } saves) TapIfReachable(saves.localButton);
        // The tutorials start an arena fight and an auto-battle. Escape pauses them.
        else if (game.Find<CoreLayout>() != null && game.Find<ConfirmationLayout>() is { } question)
            TapIfReachable(question.view.GetButtons(ButtonRole.Cancel).Concat(question.view.GetButtons(ButtonRole.Continue))
                .First(button => button.Button.IsActive).Button);
        else if (game.Find<ArenaPauseLayout>() is { } pause) TapIfReachable(pause.LeaveButton);
        else if (game.Find<PauseAutoBattlerLayout>() != null) new AutoBattlePlayer(game).Press(ButtonRole.Close);
        else if (Menu is { } menu) game.Tap(menu.PlayButton);
        else if (game.Find<AdCard>() is { } ad) TapIfReachable(ad.closeButton);
        else if (game.Find<WinLayout>() is { } win && buttons.Contains(win.multiplierRewardButton))
            TapIfReachable(win.noThanksButton);
        else if (game.Get<UiController>().GetTopLayout() is RewardsLayout rewards)
            game.Continue(GameSession.CenterOf(rewards.lootBoxNameText));
        else if (game.Find<TakeChestLayout>() is { } chest && buttons.Contains(chest.takeButton)) game.Tap(chest.takeButton);
        else if (new BattlePassPlayer(game).TryDeclineLastChance()) return;
        else if (game.Find<CoreLayout>() is { } hud && buttons.Contains(hud.restartButton)) return;
        else
        {
            // Escape closes a dialog, and the garage and the shop have a button for the menu. Any other screen continues with its
            // lowest button, or with a click anywhere.
            game.PressEscape();
            if (!game.ReachableButtons().SequenceEqual(buttons)) return;
            // The first screens of a starting game appear before the menu's buttons exist.
            if (game.Find<MenuButton>() != null && game.MenuButton(MenuButtonType.Main) is var menuButton
                && buttons.Contains(menuButton))
            {
                game.Tap(menuButton);
                return;
            }
            var center = game.Host.Canvases.WindowSize / 2;
            var lowest = buttons.Select(GameSession.CenterOf).Where(point => point.Y > center.Y)
                .OrderByDescending(point => point.Y).ThenBy(point => Math.Abs(point.X - center.X));
            game.Continue(lowest.FirstOrDefault(center));
        }
    }

    private void TapIfReachable(Button button)
    {
        if (game.IsReachable(button)) game.Tap(button);
    }
}
