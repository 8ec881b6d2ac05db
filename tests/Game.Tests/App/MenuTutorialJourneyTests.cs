/*
 * Drives the game's menu through simulated taps, battles and clock jumps, and checks when a
 * tutorial appears, what it points at and what is left after an interruption. A test usually
 * brings the account to a level, turns tutorial skipping off, and then sets things going with a
 * user sync, a finished battle or a new start. Tutorials react over game time, so the tests wait
 * before they look at the overlay. The properties at the top read the running game afresh, which
 * keeps them valid across restarts, while PressHand and StartAndFollowHand move a tutorial
 * forward.
 */
using Skirmish.AdsAnalytics.Analytics;
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Data.Repositories;
using Skirmish.Data.Rewards;
using Skirmish.Economy.Purchasing;
using Skirmish.Events.Quests;
using Skirmish.Events.Supplies;
using Skirmish.Framework.Collections;
using Skirmish.Framework.Meta;
using Skirmish.LiveOps;
using Skirmish.LiveOps.Notifications;
using Skirmish.LiveOps.Rewards;
using Skirmish.Playtest;
using Skirmish.Playtest.Players;
using Skirmish.Storage.Repositories;
using Skirmish.Ui.Battle;
using Skirmish.Ui.Events.Passes;
using Skirmish.Ui.Events.Quests;
using Skirmish.Ui.Events.Race;
using Skirmish.Ui.Events.Supplies;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Profile;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Shop;
using Skirmish.Ui.Shop.Products;
using Skirmish.Ui.Tutorials.Overlay;
using static Skirmish.Data.Constants.TutorialConstants;

namespace Skirmish.Game.Tests.App;

public sealed class MenuTutorialJourneyTests : MenuJourneyTest
{
    /// <summary>
    /// Null while no overlay is found. Assertions rely on this to show that nothing is being
    /// pointed at, and it must be read again after a restart.
    /// </summary>
    private TutorialGraphicRaycaster? Overlay => Game.Find<TutorialGraphicRaycaster>();
    private BaseLayout? TopScreen => Game.Get<UiController>().GetTopLayout();
    /// <summary>
    /// An overlay whose hand is inactive does not count. The race and battle pass welcome screens
    /// count without a hand; the supplies and account level screens are not included.
    /// </summary>
    private bool IsTutorialShown =>
        Overlay is { Hand.IsActive: true } || TopScreen is RaceEventWelcomeLayout or BattlePassFirstLaunchLayout;
    private IMetaRepositoryService MetaFlags => Game.Get<IMetaRepositoryService>();
    /// <summary>
    /// Loaded from storage on every read, so a list kept in a variable is a snapshot that later
    /// steps do not change.
    /// </summary>
    private List<string> ReportedSteps =>
        Game.Get<IRepositoryService>().Analytics().Load<List<string>>("completed_tutorial_step_numbers")!;

    [Fact]
    public void A_new_player_meets_each_tutorial_once_and_in_order()
    {
        string[] menuSteps = ["020", "050", "065", "110", "160", "210", "240", "300"];
        List<string>? stepsBeforeAutoBattle = null;
        Start();
        // A player who upgrades a unit before its tutorial does not get that tutorial.
        var player = new CampaignPlayer(Game) { VisitsGarage = false };
        player.ReturnToMenu();
        // The error check ends the loop when a failing game could no longer raise the level index.
        while (Me.CurrentLevelIndex <= 20 && Game.Errors.Count == 0)
        {
            // The snapshot below is taken inside the battle and before the win is published, so
            // steps reported by that win stay out of it. The ??= keeps the list from the first
            // battle in which the flag is found set.
            player.EnterNextBattle();
            if (ReportedSteps.Contains("065")) player = new CampaignPlayer(Game);
            if (MetaFlags.Load<bool>(IS_AUTO_BATTLER_MAIN_TUTORIAL_COMPLETED_KEY)) stepsBeforeAutoBattle ??= ReportedSteps;
            Game.Host.Broker.Publish(new DebugWinOrLoseData(true));
            Game.Wait(1);
        }
        player.ReturnToMenu();
        // Intersect keeps the order of its first sequence, so this compares the order in which
        // steps were reported and ignores step numbers outside the list. The next assertion
        // expects "020" to "240" before auto battle, with "300" still missing.
        Assert.Equal(menuSteps, ReportedSteps.Intersect(menuSteps));
        Assert.Equal(menuSteps[..^1], stepsBeforeAutoBattle!.Intersect(menuSteps));
        Assert.Equal(4, Me.SelectedUserUnits.Count);
        Assert.True(Game.Get<ICommonRepository>().IsLevelUpTutorialComplete);

        // A second start with the tutorials finished: after the startup screens are dismissed, no
        // hand may come back.
        Start();
        Game.Wait(2);
        while (Game.Find<MainLayout>() == null) Game.PressEscape();
        Game.Wait(3);
        Assert.Null(Overlay);
    }

    [Fact]
    public void The_hand_follows_a_resize_ignores_other_clicks_and_returns_after_a_restart()
    {
        StartInMenu(level: 5);
        Game.Get<IRewardsService>().Receive([new TokenReward(1, "Badger")], "test");
        Db.Instance.SyncUser();
        SkipTutorials(false);
        // The first run stops after one press and the second after two, so the tutorial is broken
        // off at two different points. Start then has to bring the hand back in the menu. The
        // press after the loop is the third of the second run and puts the unit into the
        // selection.
        foreach (var stepsBeforeRestart in new[] { 1, 2 })
        {
            Start();
            Game.Wait(2);
            // Measured before the tap on the play button, which is not what the hand points at.
            // The hand must answer by growing more than 20 percent, and no battle may start, or
            // the presses below would not reach the garage.
            var size = Overlay!.Hand.Transform.LocalScale.Length();
            Game.Tap(Game.Find<MainLayout>()!.PlayButton);
            Assert.True(Overlay.Hand.Transform.LocalScale.Length() > 1.2f * size);
            // PressHand taps where the hand is, so after the resize it succeeds only if the hand
            // has moved along with its target.
            Game.Resize(700, 1000);
            for (var step = 0; step < stepsBeforeRestart; step++) PressHand();
            Assert.NotNull(Game.Find<GarageLayout>());
        }
        PressHand();
        Assert.Contains("Badger", Me.SelectedUserUnits);
    }

    [Fact]
    public void The_play_button_points_at_an_unopened_chest_until_Escape_is_pressed()
    {
        StartInMenu(level: 8);
        // This battle is won to leave a level chest unopened. Tutorials are switched on after the
        // return to the menu, so the player has no chance to be led to the chest earlier.
        Game.Tap(Game.Find<MainLayout>()!.PlayButton);
        Game.Wait(2);
        Game.Host.Broker.Publish(new DebugWinOrLoseData(true));
        new CampaignPlayer(Game).ReturnToMenu();
        SkipTutorials(false);
        var menu = Game.Find<MainLayout>()!;

        // The first press brings up the overlay on the chest instead of a battle. Escape dismisses
        // it, and the second press has to enter the battle.
        Game.Press(menu.PlayButton);
        Assert.Same(menu.progressionMap.AvailableLevelChests[0].takeButton, Overlay!.Targets[0]);
        Game.PressEscape();
        Game.Press(menu.PlayButton);
        Assert.NotNull(Game.Find<CoreLayout>());
    }

    [Fact]
    public void An_unopened_chest_does_not_stop_an_experienced_player()
    {
        StartInMenu(level: 12);
        WinBattle();
        SkipTutorials(false);
        var menu = Game.Find<MainLayout>()!;
        // Confirms that an unopened chest exists; without it the press below would prove nothing.
        // At level 8 the same press is held back, at level 12 it goes through.
        Assert.NotEmpty(menu.progressionMap.AvailableLevelChests);

        Game.Press(menu.PlayButton);
        Assert.NotNull(Game.Find<CoreLayout>());
    }

    [Fact]
    public void A_locked_level_chest_names_its_level_and_the_hint_lets_the_next_click_through()
    {
        StartInMenu(level: 2);
        var menu = Game.Find<MainLayout>()!;
        Game.Press(menu.progressionMap.points[0].hintButton);
        Assert.Equal("Win level 3 to open this chest", Game.Find<TextPopup>()!.textComponent.Text);
        // The hint is a popup and does not become the top layout, so a single press on the play
        // button must both get past it and start the battle.
        Assert.Same(menu, TopScreen);

        Game.Press(menu.PlayButton);
        Game.Wait(1);
        Assert.NotNull(Game.Find<CoreLayout>());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_hand_leads_to_a_supplies_cell_and_chest_unless_the_event_ends_first(bool eventEnds)
    {
        StartInMenu(level: 23);
        SkipTutorials(false);
        Restart();
        // Single throws unless exactly one supplies event is active, so a changed event calendar
        // fails here and not later.
        var supplies = Game.Service<IFrontLineSuppliesService>().ActiveFrontLineSuppliesDictionary.Values.Single();
        var row = supplies.QuestsGrid.GetRow(0);
        Assert.False(supplies.GetIsFirstLaunch());
        using var interruptions = AllowAllInterruptions();
        // Leaves one cell of the row complete but unclaimed. In a row of five, cells 0 to 3 are
        // completed and cells 1 to 3 claimed, so cell 0 remains for the hand.
        foreach (var quest in row[..^1]) Game.Host.Broker.Publish(new DebugCompleteQuestData(quest.Id));
        foreach (var quest in row[1..^1]) supplies.ClaimRewards(quest, "test");
        Db.Instance.SyncUser();
        Game.Wait(1);
        PressHand();
        // Eight days take the clock past the end of the event after the hand has already been
        // pressed once. Neither tutorial may then be recorded as completed.
        if (eventEnds) MoveClock(TimeSpan.FromDays(8), waitSeconds: 7);
        new CampaignPlayer(Game).ReturnToMenu();
        Assert.Equal(!eventEnds, IsSet(IS_FLS_QUEST_CLAIMED_TUTORIAL_COMPLETED_KEY));
        Assert.Equal(!eventEnds, IsSet(IS_FLS_CHEST_CLAIMED_TUTORIAL_COMPLETED_KEY));
    }

    [Fact]
    public void A_completed_supplies_cell_is_not_pointed_at_before_the_introduction_of_the_event()
    {
        StartInMenu(level: 23);
        SkipTutorials(false);
        Restart();
        var supplies = Game.Service<IFrontLineSuppliesService>().ActiveFrontLineSuppliesDictionary.Values.Single();
        // Puts the event back to its state before the introduction, since the preceding restart
        // has already gone through it.
        supplies.SetIsFirstLaunch(true);
        Game.Get<InterruptionLimit>().TryInterrupt(this);
        WinBattle();
        // Shows that the event is present in the menu, so the missing overlay below cannot be
        // explained by an absent event.
        Assert.NotNull(Game.Find<FrontLineSuppliesMainButton>());
        Game.Host.Broker.Publish(new DebugCompleteQuestData(supplies.QuestsGrid[0, 0].Id));
        Db.Instance.SyncUser();
        Game.Wait(1);
        Assert.Null(Overlay);
    }

    [Fact]
    public void The_supplies_are_introduced_also_after_the_player_has_opened_them()
    {
        StartInMenu(level: 23);
        SkipTutorials(false);
        Restart();
        Game.Service<IFrontLineSuppliesService>().ActiveFrontLineSuppliesDictionary.Values.Single().SetIsFirstLaunch(true);
        // Opening and closing the supplies by way of the menu must not count as the introduction;
        // the welcome screen is still due at the next start.
        Game.Close(new SuppliesPlayer(Game).Open());
        Start();
        using var interruptions = AllowAllInterruptions();
        Game.Wait(3);
        Assert.IsType<FrontLineSuppliesWelcomeLayout>(TopScreen);
    }

    [Fact]
    public void The_hand_claims_daily_quests_and_then_their_first_chest()
    {
        StartInMenuWithCompletedQuests();
        Restart();
        var daily = Game.Service<IQuestsService>().QuestsManagers.Values.First();
        // Four quests were completed and three are claimed after the restart, so one is left when
        // the quests are opened again. From there the player has to be led on to the first
        // progress chest.
        Assert.Equal(3, daily.Quests.Values.Count(quest => quest.IsRewardClaimed));

        Game.Press(Game.Find<QuestsMainButton>()!.Button);
        new CampaignPlayer(Game).ReturnToMenu();
        Assert.True(daily.ProgressRewards.Values.First().IsClaimed);
        Assert.True(IsSet(IS_QUESTS_CHEST_TUTORIAL_SHOWED_KEY));
    }

    [Fact]
    public void The_player_can_leave_the_quests_after_the_first_claim()
    {
        StartInMenuWithCompletedQuests();
        Start();
        var daily = Game.Service<IQuestsService>().QuestsManagers.Values.First();
        // Stops the simulated player at the first claimed quest, in the middle of the tutorial.
        // The scope ends with this statement, before the test claims an interruption itself.
        using (AllowAllInterruptions())
            new CampaignPlayer(Game).DismissScreensUntil(() => daily.Quests.Values.Any(quest => quest.IsRewardClaimed));
        Game.Get<InterruptionLimit>().TryInterrupt(this);
        Game.Wait(1);
        // The hand still offers something at this point, which gives the next lines their meaning:
        // closing the screen must drop the tutorial instead of trapping the player.
        Assert.True(Overlay!.Hand.IsActive);

        Game.Close(Assert.IsType<QuestsLayout>(TopScreen));
        Assert.IsType<MainLayout>(TopScreen);
        Assert.Null(Overlay);
    }

    [Fact]
    public void The_quests_chest_is_not_pointed_at_from_the_weekly_tab()
    {
        StartInMenu(level: 13);
        var lists = Game.Service<IQuestsService>().QuestsManagers.Values.ToArray();
        Game.Press(Game.Find<QuestsMainButton>()!.Button);
        ClaimAll(lists[0]);
        // The tab is changed while tutorials are still skipped, so when they are switched on the
        // weekly list is already in view.
        Game.Press(Game.Find<QuestsLayout>()!.GetTabButton(lists[1].Id));
        SkipTutorials(false);
        ClaimAll(lists[1]);
        // The chest of the first list can be claimed, so a missing hand is due to the open tab and
        // not to a missing reward.
        Assert.True(lists[0].ProgressRewards.Values.First().CanClaim);
        Assert.Null(Overlay);

        void ClaimAll(IQuestsFacade list)
        {
            // Two passes, because rewards are claimed after the whole list has been completed.
            foreach (var quest in list.Quests.Values) Game.Host.Broker.Publish(new DebugCompleteQuestData(quest.Id));
            foreach (var quest in list.Quests.Values) quest.ClaimRewards("test");
            Game.Wait(1);
        }
    }

    [Fact]
    public void The_shop_tutorial_asks_for_no_payment_when_the_free_chest_is_gone()
    {
        StartInMenu(level: 10);
        // Uses up the free chest before the tutorial begins; a count of zero would make the rest
        // of the test meaningless.
        Assert.True(new ShopPlayer(Game).OpenChests() > 0);
        SkipTutorials(false);
        Db.Instance.SyncUser();
        Game.Wait(1);
        PressHand();
        // A missing overlay gives an empty list and passes. If there is an overlay, none of its
        // targets may sit inside a price. The flag must be set either way, so that the tutorial
        // does not come back.
        Assert.DoesNotContain(Overlay?.Targets ?? [], target => target.Object.FindInParents<PriceView>() != null);
        Assert.True(IsSet(IS_SHOP_TUTORIAL_SHOWED_KEY));
    }

    [Fact]
    public void The_shop_tutorial_shows_the_free_chest_to_a_player_who_is_in_another_tab()
    {
        StartInMenu(level: 20);
        Game.Press(Game.MenuButton(MenuButtonType.Shop));
        var shop = Game.Find<ShopLayout>()!;
        Game.Press(shop.ShopViewsById.Values.Last().Tab.Button);
        // Precondition: the tab that the shop shows by default is hidden, so the tutorial itself
        // has to bring the free chest into view.
        Assert.False(shop.defaultShopView.IsActive);
        SkipTutorials(false);
        Db.Instance.SyncUser();
        Game.Wait(1);
        Assert.NotNull(Overlay!.Targets[0].Object.FindInParents<PriceView>());
    }

    [Fact]
    public void A_failed_purchase_ends_the_shop_tutorial()
    {
        StartInMenu(level: 10);
        SkipTutorials(false);
        Db.Instance.SyncUser();
        Game.Wait(1);
        PressHand();
        // Taken from the overlay before the free offer is bought behind its back. The click on
        // this button then fails, which shows in the missing rewards screen.
        var price = Overlay!.Targets[0].Object.FindInParents<PriceView>()!;
        var free = Game.Service<IPurchasingFactory>().GetPurchasing("rare_chest")
            .Single(choice => choice.PriceData.Type == PriceType.Free);
        Game.Host.Run(() => free.Purchasing.Buy("test"));
        price.Button.Click();
        Game.Wait(4);
        Assert.Null(Game.Find<RewardsLayout>());
        Assert.True(IsSet(IS_SHOP_TUTORIAL_SHOWED_KEY));

        // The tutorial must not react to a later, unrelated rewards screen by leaving the shop.
        SkipTutorials(true);
        if (Overlay != null) Game.PressEscape();
        Game.Host.Broker.Publish(new RewardsData("", "", Game.Get<UiController>().CommonUiData.UnitViewsStorage,
            [new CoinReward(1)], IsSimpleView: true, null));
        Game.Wait(3);
        Game.Press(Game.Find<RewardsLayout>()!.skipButton);
        Assert.IsType<ShopLayout>(TopScreen);
    }

    /// <summary>
    /// Restart needs no action of its own in the loop below, because every round begins with a new
    /// start. Escape presses the key, and EventEnds moves the clock 40 days ahead.
    /// </summary>
    public enum Trouble { Restart, Escape, EventEnds }

    // The shop, the quests, the race and the battle pass unlock in turn; earlier tutorials are finished first.
    [Theory]
    [InlineData(9, Trouble.Restart)]
    [InlineData(9, Trouble.Escape)]
    [InlineData(12, Trouble.Restart)]
    [InlineData(12, Trouble.EventEnds)]
    [InlineData(14, Trouble.Restart)]
    [InlineData(14, Trouble.EventEnds)]
    [InlineData(17, Trouble.Restart)]
    [InlineData(17, Trouble.EventEnds)]
    public void An_interruption_in_each_step_leaves_a_usable_menu_and_a_finished_tutorial_never_returns(
        int unlockLevel, Trouble trouble)
    {
        UnlockTutorial(unlockLevel);
        var presses = 0;
        // Round n starts the game, follows the hand for n presses and interrupts there. For a
        // tutorial that is over after two presses and survives the interruptions, rounds 0 and 1
        // find it shown, round 2 returns false and presses stays at 2.
        for (; presses < 4 && StartAndFollowHand(presses); presses++)
        {
            if (trouble == Trouble.Escape) Game.PressEscape();
            if (trouble == Trouble.EventEnds) MoveClock(TimeSpan.FromDays(40), waitSeconds: 7);
            if (trouble != Trouble.Restart) new CampaignPlayer(Game).ReturnToMenu();
        }
        // Zero would mean that the tutorial never appeared and nothing was interrupted.
        Assert.NotEqual(0, presses);
        Restart();
        Assert.False(StartAndFollowHand(presses: 0));
    }

    [Fact]
    public void An_Escape_meant_for_the_menu_does_not_skip_the_introduction_of_an_event()
    {
        UnlockTutorial(level: 14);
        // Polls in steps of 0.02 seconds, so that Escape arrives just after the overlay appears
        // and before the welcome screen is open.
        Start();
        while (Overlay == null) Game.Wait(0.02);
        Game.PressEscape();
        Game.Wait(1);
        Assert.IsType<RaceEventWelcomeLayout>(TopScreen);
    }

    [Fact]
    public void The_account_level_is_introduced_only_after_an_open_dialog_has_closed()
    {
        StartInMenu(level: 12);
        Game.Press(Game.Get<UiController>().TopPanel.SettingsButton);
        RaiseAccountLevel();
        Game.Wait(4);
        Assert.False(Game.Get<ICommonRepository>().IsLevelUpTutorialComplete);

        // The introduction starts once the settings are dismissed, and the flag is already set
        // while its screen is open.
        new CampaignPlayer(Game).DismissScreensUntil(() => Game.Find<AccountLevelLayout>() != null);
        Assert.True(Game.Get<ICommonRepository>().IsLevelUpTutorialComplete);
    }

    [Fact]
    public void The_account_level_is_introduced_over_the_profile_and_an_Escape_meant_for_the_menu_does_not_skip_it()
    {
        StartInMenu(level: 12);
        RaiseAccountLevel();
        // Half a second is too short for the introduction to be on screen, so this Escape hits the
        // menu. The second Escape closes the introduction and must uncover the profile beneath it.
        Game.Wait(0.5);
        Game.PressEscape();
        Game.Wait(5);
        Assert.IsType<AccountLevelLayout>(TopScreen);

        Game.PressEscape();
        Game.Wait(1);
        Assert.IsType<PlayerProfileLayout>(TopScreen);
    }

    [Fact]
    public void The_introduction_of_the_account_level_waits_while_the_player_uses_another_window()
    {
        StartInMenu(level: 12);
        RaiseAccountLevel();
        Game.Wait(0.5);
        // Twenty seconds without focus are far longer than the introduction needs to appear, and
        // it must still be on screen after focus returns.
        Game.Host.IsFocused.Value = false;
        Game.Wait(20);
        Game.Host.IsFocused.Value = true;
        Game.Wait(5);
        Assert.IsType<AccountLevelLayout>(TopScreen);
    }

    [Fact]
    public void A_step_ends_without_an_error_when_a_popup_leads_to_another_screen()
    {
        StartInMenu(level: 3);
        SkipTutorials(false);
        Db.Instance.SyncUser();
        Game.Wait(1);
        var ui = Game.Get<UiController>();
        ui.LoadLayout<SettingsLayout, SettingsLayout.Data>(new(Game.Get<INotificationsService>()));
        Game.Wait(1);
        // The popup takes the overlay away, and going on to the garage must not bring it back.
        // Returning to the main menu resumes the step with the play button as its target.
        Assert.Null(Overlay);
        ui.ShowGarage();
        Game.Wait(1);
        Assert.Null(Overlay);

        Game.Press(Game.MenuButton(MenuButtonType.Main));
        Assert.Same(Game.Find<MainLayout>()!.PlayButton, Overlay!.Targets[0]);
    }

    [Fact]
    public void The_hand_is_not_cut_off_at_the_edge_of_a_wide_window()
    {
        StartInMenu(level: 3);
        Game.Resize(1366, 768);
        SkipTutorials(false);
        Db.Instance.SyncUser();
        Game.Wait(1);
        var (tip, window) = (Overlay!.Hand.Transform.AnchoredPosition, Overlay.Transform.Rect);
        // Keeps 150 units free on both sides. In a window reaching from -600 to 600 the tip may
        // lie between -450 and 450.
        Assert.InRange(tip.X, window.Left + 150, window.Right - 150);
    }

    [Fact]
    public void Supplies_that_end_while_their_welcome_screen_is_open_leave_a_usable_menu()
    {
        StartInMenu(level: 23);
        SkipTutorials(false);
        Start();
        using var interruptions = AllowAllInterruptions();
        new CampaignPlayer(Game).DismissScreensUntil(() => Game.Find<FrontLineSuppliesWelcomeLayout>() != null);
        MoveClock(TimeSpan.FromDays(8));
        // The welcome screen may have closed when the event ended. If it is still open, its button
        // must not lead into supplies that no longer exist.
        if (Game.Find<FrontLineSuppliesWelcomeLayout>() is { } welcome) Game.Press(welcome.ContinueButton);
        Game.Wait(1);
        Assert.Null(Game.Find<FrontLineSuppliesLayout>());
        new CampaignPlayer(Game).ReturnToMenu();
    }

    /// <summary>The tutorials begin with the next start of the game.</summary>
    private void StartInMenuWithCompletedQuests()
    {
        StartInMenu(level: 13);
        var daily = Game.Service<IQuestsService>().QuestsManagers.Values.First();
        // Completed while tutorials are still skipped, so the hand finds the rewards waiting at
        // the next start.
        foreach (var quest in daily.Quests.Values.Take(4)) Game.Host.Broker.Publish(new DebugCompleteQuestData(quest.Id));
        SkipTutorials(false);
    }

    /// <summary>Completes the earlier tutorials. The one that the level unlocks begins with the next start of the game.</summary>
    private void UnlockTutorial(int level)
    {
        StartInMenu(level);
        SkipTutorials(false);
        Restart();
        // Skipping is on while the battle is won, so the tutorial unlocked by that win cannot
        // begin on the way back to the menu. Switching it off last leaves the tutorial to the
        // caller's next start.
        SkipTutorials(true);
        WinBattle();
        SkipTutorials(false);
    }

    /// <summary>Completes the tutorials that would come first.</summary>
    private void RaiseAccountLevel()
    {
        // The shop and arena tutorials are marked as done before skipping is turned off; otherwise
        // they could take the turn of the account level.
        MetaFlags.Save(IS_SHOP_TUTORIAL_SHOWED_KEY, true);
        Game.Get<ICommonRepository>().IsArenaTutorialComplete = true;
        SkipTutorials(false);
        Game.Get<IRewardsService>().Receive([new AccountLevelExpReward(100)], "test");
        Db.Instance.SyncUser();
    }

    private bool IsSet(string flag) => Game.Get<IMetaRepositoryService>().Load<bool>(flag);

    /// <summary>Returns true if a tutorial is shown after that many presses.</summary>
    private bool StartAndFollowHand(int presses)
    {
        Start();
        Game.Wait(4);
        // Closes up to five startup screens, but stops at a tutorial or at the main menu, where a
        // further Escape could skip what the caller wants to see.
        for (var i = 0; i < 5 && !IsTutorialShown && TopScreen is not MainLayout; i++)
        {
            Game.PressEscape();
            Game.Wait(2);
        }
        // Ends early once the hand is gone: with three presses asked for and a hand that leaves
        // after one, a single press is made.
        for (var i = 0; i < presses && Overlay is { Hand.IsActive: true }; i++) PressHand();
        return IsTutorialShown;
    }

    /// <summary>
    /// Requires an overlay. The tap goes to the position of the hand, not to its target, so a
    /// misplaced hand makes the step fail. The wait lets the next step settle before callers read
    /// the overlay.
    /// </summary>
    private void PressHand()
    {
        Game.Tap(Overlay!.Hand);
        Game.Wait(1.5);
    }
}
