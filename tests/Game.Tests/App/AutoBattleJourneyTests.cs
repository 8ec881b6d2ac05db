/*
 * Plays the auto-battle mode from its menu button to the fight and back. The screens follow in a
 * fixed order: AutoBattlerPreviewLayout is the entry, MainAutoBattlerLayout the squad selection,
 * CoreAutoBattlerLayout the fight, and PauseAutoBattlerLayout or ResultAutoBattlerLayout comes on
 * top or after it. OpenMode, StartFight and Deploy walk this path, and Press and WaitFor fail the
 * test if another screen is up. The level number counts completed levels from zero, so tests read
 * it to see whether a win was counted, and call CompleteLevel to skip ahead without fighting.
 */
using Newtonsoft.Json.Linq;
using Skirmish.AutoBattle;
using Skirmish.Data;
using Skirmish.Data.Levels;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;
using Skirmish.Engine.Input;
using Skirmish.LiveOps;
using Skirmish.Playtest;
using Skirmish.Playtest.Players;
using Skirmish.Publisher;
using Skirmish.Publisher.Ads;
using Skirmish.Ui.AutoBattle;
using Skirmish.Ui.AutoBattle.Preview;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Shop;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Game.Tests.App;

/// <summary>From the menu through the auto-battle and back, by pointer.</summary>
public sealed class AutoBattleJourneyTests : MenuJourneyTest
{
    /// <summary>
    /// The limit in game seconds for a fight that is really played out, not decided by a message.
    /// </summary>
    private const int MaxBattleSeconds = 120;

    private IAutoBattlerService Mode => Game.Get<IAutoBattlerService>();
    private BaseLayout? TopScreen => Game.Get<UiController>().GetTopLayout();

    [Fact]
    public void The_mode_opens_after_level_16()
    {
        StartInMenu(level: 16);
        Assert.False(Game.Find<AutoBattlerMenuButton>()!.button.IsInteractable);
        // Switched on only now, so the win that follows is what must produce the single event of
        // the mode.
        GameSettings.Current = GameSettings.Current with { TrackEvents = true };
        WinBattle();
        Assert.Equal("event_is_available", Assert.Single(ReadEvents()));
        Assert.True(Game.Find<AutoBattlerMenuButton>()!.button.IsInteractable);
        OpenMode();
    }

    [Fact]
    public void A_watched_ad_multiplies_the_rewards_of_a_win_and_the_next_squad_follows()
    {
        StartWithSquad();
        var coins = Me.Coins;
        OpenMode();
        StartFight();
        WaitFor<ResultAutoBattlerLayout>(MaxBattleSeconds);
        // The reward is already paid when the result appears, before any button is pressed.
        var reward = Me.Coins - coins;
        Assert.Equal((1, true), (Mode.GetLevelNumber(), reward > 0));

        Press<ResultAutoBattlerLayout>(ButtonRole.Buy);
        // Gives the ad time to run until its card can be closed.
        Game.Wait(6);
        Game.Tap(Game.Find<AdCard>()!.closeButton);
        WaitForEntryScreen();
        Assert.Equal(1, Game.Host.Sounds.Group("music/menu").Gain);
        // The total is three times the reward, not three on top of it: with a reward of 50 already
        // paid, the ad adds 100.
        Assert.Equal(coins + reward * 3, Me.Coins);
        Assert.Equal(1, Game.Host.Sounds.Group("music/menu").Gain);
        StartFight();
        WaitFor<ResultAutoBattlerLayout>(MaxBattleSeconds);
        // The second win counts as level 2, so the mode went on to the next level with the squad
        // still usable.
        Assert.Equal(2, Mode.GetLevelNumber());
        Press<ResultAutoBattlerLayout>(ButtonRole.Claim);
        WaitForEntryScreen();
        Press<AutoBattlerPreviewLayout>(ButtonRole.Close);
        WaitFor<MainLayout>();
    }

    [Fact]
    public void A_lost_level_is_tried_again_or_leads_to_the_garage()
    {
        StartInMenu(level: 17);
        // Skips to a level that the player, who gets no extra units here, is expected to lose.
        for (var i = 0; i < 20; i++) Mode.CompleteLevel();
        var coins = Me.Coins;
        OpenMode();
        StartFight();
        WaitFor<ResultAutoBattlerLayout>(MaxBattleSeconds);
        Press<ResultAutoBattlerLayout>(ButtonRole.Continue);
        WaitFor<MainAutoBattlerLayout>();
        // Continue alone starts the retry; Deploy would press Action first.
        Press<MainAutoBattlerLayout>(ButtonRole.Continue);
        WaitFor<ResultAutoBattlerLayout>(MaxBattleSeconds);
        Press<ResultAutoBattlerLayout>(ButtonRole.GarageButton);
        WaitFor<GarageLayout>();
        // Neither defeat may raise the level or pay coins.
        Assert.Equal((20, coins), (Mode.GetLevelNumber(), Me.Coins));
    }

    [Fact]
    public void No_offer_opens_after_a_lost_auto_battle()
    {
        StartInMenu(level: 17);
        WinBattle();
        for (var i = 0; i < 20; i++) Mode.CompleteLevel();
        // The next offer is due.
        for (var i = 0; i < 2; i++) Game.Get<InterruptionLimit>().StartBreak();
        OpenMode();
        StartFight();
        WaitFor<ResultAutoBattlerLayout>(MaxBattleSeconds);
        Press<ResultAutoBattlerLayout>(ButtonRole.Back);
        WaitForEntryScreen();
        Press<AutoBattlerPreviewLayout>(ButtonRole.Close);
        // Gives a due offer time to open over the menu before the check that none did.
        Game.Wait(4);
        Assert.IsType<MainLayout>(TopScreen);
    }

    [Fact]
    public void A_restart_in_double_speed_plays_the_same_level_and_leaving_shows_the_entry_screen()
    {
        StartWithSquad();
        for (var i = 0; i < 6; i++) Mode.CompleteLevel();
        // State 1 is the double speed, seen below as a time scale of 2 during the fight.
        Mode.SetTimeScaleState(1);
        OpenMode();
        StartFight();
        // Restart has to come first: it leads to another fight for the second round, while Close
        // leaves the mode.
        foreach (var (choice, next) in new[]
                 {
                     (ButtonRole.Restart, typeof(MainAutoBattlerLayout)), (ButtonRole.Close, typeof(AutoBattlerPreviewLayout)),
                 })
        {
            Game.Wait(1);
            Assert.Equal(2, GameTime.Scale);
            Game.PressKey(Key.Space);
            WaitFor<PauseAutoBattlerLayout>();
            Assert.Equal(0, GameTime.Scale);
            Press<PauseAutoBattlerLayout>(choice);
            WaitFor(next);
            // Leaving the fight either way brings normal speed back and keeps the level at 6, as
            // nothing was won.
            Assert.Equal((6, 1), (Mode.GetLevelNumber(), GameTime.Scale));
            if (choice == ButtonRole.Restart) Press<MainAutoBattlerLayout>(ButtonRole.Continue);
        }
    }

    [Fact]
    public void Restarts_leave_no_components_behind()
    {
        StartWithSquad();
        OpenMode();
        StartFight();
        // Compares the count after one restart with the count after two, so whatever the first
        // restart creates once is not taken for a leak.
        Assert.Equal(RestartAndCount(), RestartAndCount());

        int RestartAndCount()
        {
            Game.PressKey(Key.Space);
            WaitFor<PauseAutoBattlerLayout>();
            Press<PauseAutoBattlerLayout>(ButtonRole.Restart);
            WaitFor<MainAutoBattlerLayout>();
            // Lets the objects of the abandoned fight disappear before counting.
            Game.Wait(3);
            var count = Game.Host.Scenes.FindAll<Component>(includeInactive: true).Count;
            // Starts the fight again, because the next call begins by pausing one.
            Press<MainAutoBattlerLayout>(ButtonRole.Continue);
            WaitFor<CoreAutoBattlerLayout>();
            return count;
        }
    }

    [Fact]
    public void The_event_shop_opens_from_the_menu_and_from_within_the_mode()
    {
        StartInMenu(level: 17);
        OpenMode();
        Press<AutoBattlerPreviewLayout>(ButtonRole.ShopButton);
        WaitFor<ShopLayout>();
        Game.Press(Game.MenuButton(MenuButtonType.Main));

        // The second round goes in as far as the squad selection and back, so the shop is also
        // opened after a return from there.
        OpenMode();
        Press<AutoBattlerPreviewLayout>(ButtonRole.Open);
        WaitFor<MainAutoBattlerLayout>();
        Press<MainAutoBattlerLayout>(ButtonRole.Close);
        WaitForEntryScreen();
        Press<AutoBattlerPreviewLayout>(ButtonRole.ShopButton);
        WaitFor<ShopLayout>();
        Game.Press(Game.MenuButton(MenuButtonType.Main));
        WaitFor<MainLayout>();
    }

    [Fact]
    public void The_level_chest_is_claimed_on_the_entry_screen()
    {
        StartWithSquad();
        while (!Mode.LevelChest.CanClaim("")) Mode.CompleteLevel();
        OpenMode();
        var diamonds = Me.Diamonds;
        Game.Press(Screen<AutoBattlerPreviewLayout>().levelChestView.component.GetButton(ButtonRole.Action).Button);
        Game.Wait(1);
        Assert.True(Me.Diamonds > diamonds);
        // The claim must use up the chest, not just pay the diamonds.
        Assert.False(Mode.LevelChest.CanClaim(""));
    }

    [Theory]
    [InlineData("entry", 0)]
    [InlineData("selection", 0)]
    [InlineData("fight", 0)]
    [InlineData("pause", 0)]
    [InlineData("decided", 1)]
    [InlineData("result", 1)]
    [InlineData("claim", 1)]
    [InlineData("next entry", 1)]
    public void Quitting_or_reloading_repeats_no_reward_and_loses_none(string moment, int wins)
    {
        StartWithSquad();
        Mode.SetTimeScaleState(1);
        var coins = Me.Coins;
        foreach (var reloads in new[] { true, false })
        {
            OpenMode();
            PlayUntil(moment);
            if (reloads)
            {
                Game.Service<IGamePipelineManager>().ReloadPipeline();
                Game.Wait(3);
                new CampaignPlayer(Game).ReturnToMenu();
            }
            else Restart();
            WaitFor<MainLayout>();
            // Neither the double speed nor the standstill of the pause may survive into the menu.
            Assert.Equal(1, GameTime.Scale);
        }
        var reward = Game.Get<AutoBattlerConfig>().LevelComplete.Rewards.OfType<CoinReward>().Sum(reward => reward.Amount);
        // With one win per round and a configured reward of 50, this expects level 2 and 100 more
        // coins; for moments before the decision nothing changes.
        Assert.Equal((wins * 2, coins + wins * 2 * reward), (Mode.GetLevelNumber(), Me.Coins));
    }

    [Fact]
    public void The_analytics_report_the_screens_and_the_start_and_end_of_battles()
    {
        StartWithSquad();
        GameSettings.Current = GameSettings.Current with { TrackEvents = true };
        OpenMode();
        StartFight();
        Game.PressKey(Key.Space);
        WaitFor<PauseAutoBattlerLayout>();
        Press<PauseAutoBattlerLayout>(ButtonRole.Restart);
        WaitFor<MainAutoBattlerLayout>();
        Press<MainAutoBattlerLayout>(ButtonRole.Continue);
        WaitFor<ResultAutoBattlerLayout>(MaxBattleSeconds);

        const string battle = "battle_screen, trackLevelExtraStarted";
        // The restart from the pause is reported as a failed battle, followed by the selection and
        // a second battle that is won.
        Assert.Equal($"main_screen, deploy_screen, event_started, {battle}, trackLevelExtraFailed, deploy_screen, "
            + $"{battle}, trackLevelExtraCompleted, win_screen", string.Join(", ", ReadEvents()));
    }

    /// <summary>The mode's own events: screens by their names, others by the event's name.</summary>
    private IEnumerable<string> ReadEvents()
    {
        // Each line is one JSON object. Battle calls pass by their name alone; the rest count only
        // if extra1 mentions the mode. A missing value turns into empty text, so an event without
        // a screen in extra2 falls back to its name.
        foreach (var line in File.ReadLines(Path.Combine(Game.Host.Options.UserFolder!, "events.jsonl")).Select(JObject.Parse))
        {
            var (call, values) = ((string)line["call"]!, line["values"]!);
            if (call.StartsWith("trackLevelExtra")) yield return call;
            else if ($"{values["extra1"]}".Contains("\"auto_battler\""))
                yield return $"{values["extra2"]}" is { Length: > 0 } screen ? screen : $"{values["eventName"]}";
        }
    }

    /// <summary>
    /// The moments build on each other: each one runs the steps of those before it and returns as
    /// soon as it is reached. Pause is the exception, as it branches off from the fight.
    /// </summary>
    private void PlayUntil(string moment)
    {
        if (moment == "entry") return;
        Press<AutoBattlerPreviewLayout>(ButtonRole.Open);
        WaitFor<MainAutoBattlerLayout>();
        if (moment == "selection") return;
        Deploy();
        if (moment == "pause") Game.PressKey(Key.Space);
        if (moment is "fight" or "pause") return;
        var level = Mode.GetLevelNumber();
        // The level rises when the win is counted, before the result screen opens; that gap is the
        // decided moment. The limit is in frames, 120 × 60 = 7200.
        Game.Host.Run(() => Frames.Until(() => Mode.GetLevelNumber() > level), MaxBattleSeconds * 60);
        if (moment == "decided") return;
        WaitFor<ResultAutoBattlerLayout>();
        if (moment == "result") return;
        // Returns right after the tap for the claim moment, so the game is interrupted while the
        // claim is still under way.
        Game.Tap(Screen<ResultAutoBattlerLayout>().component.GetButton(ButtonRole.Claim).Button);
        if (moment == "next entry") WaitFor<AutoBattlerPreviewLayout>();
    }

    /// <summary>
    /// Level 17 opens the mode. The tokens must be added first, as they are there to pay for each
    /// unit's upgrade to its first level.
    /// </summary>
    private void StartWithSquad()
    {
        StartInMenu(level: 17);
        foreach (var unit in (string[])["Bastion", "Volcano", "Glacier", "Tempest", "Prism"])
        {
            Game.Get<IUserService>().AddReward(new TokenReward(1000, unit), "test");
            Game.Get<IUserService>().TryUpgradeUnitToFirstLevel(unit);
        }
    }

    private void OpenMode()
    {
        Game.Press(Game.Find<AutoBattlerMenuButton>()!.button);
        WaitForEntryScreen();
    }

    /// <summary>Also waits until the world behind it has shown the last win.</summary>
    private void WaitForEntryScreen()
    {
        WaitFor<AutoBattlerPreviewLayout>();
        // The entry screen can be on top before it accepts input; a press at that time would be
        // too early.
        Game.Host.Run(() => Frames.Until(() => Screen<AutoBattlerPreviewLayout>().rootCanvasGroup.IsInteractable));
        Game.Wait(0.5);
    }

    private void StartFight()
    {
        Press<AutoBattlerPreviewLayout>(ButtonRole.Open);
        WaitFor<MainAutoBattlerLayout>();
        Deploy();
    }

    /// <summary>
    /// Expects the squad selection on top. Action comes before Continue, which starts the fight.
    /// </summary>
    private void Deploy()
    {
        Press<MainAutoBattlerLayout>(ButtonRole.Action);
        Press<MainAutoBattlerLayout>(ButtonRole.Continue);
        WaitFor<CoreAutoBattlerLayout>();
    }

    private T Screen<T>() where T : BaseLayout => Assert.IsType<T>(TopScreen);

    private void Press<T>(ButtonRole role) where T : BaseLayout
    {
        // Several buttons of a screen can share a role, so the first reachable one is pressed; if
        // none is, First throws and the test fails.
        var buttons = Screen<T>().Object.GetComponent<StatefulComponent>()!.GetButtons(role);
        Game.Press(buttons.Select(button => button.Button).First(Game.IsReachable));
    }

    private void WaitFor<T>(double seconds = 15) where T : BaseLayout => WaitFor(typeof(T), seconds);

    /// <summary>
    /// Looks every 0.1 seconds for exactly this type and presses nothing meanwhile, so an offer in
    /// the way makes it fail at the time limit. The last half second lets the screen settle before
    /// the next press.
    /// </summary>
    private void WaitFor(Type screen, double seconds = 15)
    {
        for (var start = Game.Seconds; TopScreen?.GetType() != screen && Game.Seconds - start < seconds;) Game.Wait(0.1);
        Assert.IsType(screen, TopScreen);
        Game.Wait(0.5);
    }
}
