/*
 * Taps through the offer screens and compares balances and visible buttons with what the offers
 * promise. A test begins with StartAt at a level where its offer runs, answers the store with
 * AnswerStoreAndCloseNotice and empties reward screens with CollectRewards. DoubleClick stands
 * where a hasty second tap could buy or claim twice. Expected amounts start from a balance noted
 * earlier in the test. Restart replaces the game, so layouts, buttons and services have to be
 * looked up again after it.
 */
using Skirmish.Data.Levels;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.Economy.Repositories;
using Skirmish.Game.Tests.App;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Rewards;
using Skirmish.Offers.Progressive;
using Skirmish.Offers.Vips;
using Skirmish.Playtest;
using Skirmish.Ui.Battle.Results;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Offers.Buttons;
using Skirmish.Ui.Offers.GrowthFunds;
using Skirmish.Ui.Offers.Progressive;
using Skirmish.Ui.Offers.RelicSummon;
using Skirmish.Ui.Offers.Vips;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Counters;
using Skirmish.Ui.Screens.Prices;
using Skirmish.Ui.Shop;
using Skirmish.Ui.Shop.Payments;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Game.Tests.Offers;

/// <summary>Growth fund, progressive offer, VIP and relic summon, played by pointer with the shipped content.</summary>
public sealed class DealJourneyTests : MenuJourneyTest
{
    private int Sparks => Game.Get<IRewardRepositoriesService>().GetBalance<SummonSparkReward>();

    // The store creates its offer cards again whenever it is shown.
    private RelicSummonShopOffer SummonCard => Game.Find<RelicSummonShopOffer>()!;

    /// <summary>
    /// Looked up at each use because the card may have been replaced. This is the button for a
    /// single summon; the one for the batch has InnerComponentRole.Unknown.
    /// </summary>
    private Button SingleSummon =>
        SummonCard.view.GetInnerComponent(InnerComponentRole.BuyButton).GetButton(ButtonRole.Buy).Button;

    [Fact]
    public void Fund_is_bought_from_a_milestone_and_claimed_to_its_end()
    {
        StartAt(220);
        WinBattle();
        var diamonds = Me.Diamonds;
        Assert.False(Game.Find<GrowthFundOfferButton>()!.notification.IsActive);
        Game.Press(Game.Find<GrowthFundOfferButton>()!.Button);
        var fund = Game.Find<GrowthFundOfferLayout>()!;
        Game.Press(fund.buyButton);
        // Cancelling in the store must leave the fund for sale, so the buy button can still be
        // reached.
        AnswerStoreAndCloseNotice(store => store.cancelButton);
        Assert.True(Game.IsReachable(fund.buyButton));

        Assert.True(fund.Rows[0].lockImage.IsActive);
        // Claiming from a fund that is not bought pays nothing and opens a popup that sells the
        // fund.
        Game.Press(fund.Rows[0].claimButton);
        Assert.Equal(diamonds, Me.Diamonds);
        DoubleClick(Game.Find<GrowthFundPopUpLayout>()!.buyButton);
        AnswerStoreAndCloseNotice(store => store.payButton);
        Assert.Null(Game.Find<GrowthFundPopUpLayout>());
        Assert.False(fund.buyButton.IsActive || fund.Rows[0].lockImage.IsActive);

        foreach (var row in fund.Rows)
        {
            Game.ScrollTo(row.claimButton);
            DoubleClick(row.claimButton);
        }
        // The total on the screen is the measure for the rows claimed above. If the second tap of
        // a double click had paid again, the balance would have grown by more than this number.
        Assert.Equal($"{Me.Diamonds - diamonds}", fund.totalRewardCountText.Text);
        Game.Close(fund);
        Assert.Null(Game.Find<GrowthFundOfferButton>());
        // The button could be hidden just for this session, so its absence is checked once more
        // from the save.
        Restart();
        Assert.Null(Game.Find<GrowthFundOfferButton>());
    }

    [Fact]
    public void Chain_is_taken_step_by_step_and_returns_after_its_cooldown()
    {
        StartAt(20);
        var diamonds = Me.Diamonds;
        var button = Game.Find<ProgressiveOfferButton>()!;
        var steps = Game.Get<IProgressiveOffersService>().Active["gift_trail"].ProgressiveOffer.Offers;
        Assert.True(button.notification.IsActive);
        Game.Press(button.Button);
        var chain = Game.Find<ProgressiveOfferLayout>()!;
        // The second step is locked until the first is taken, so pressing it must not open the
        // store.
        Game.Press(Row(1).lockedButton);
        Assert.Null(Game.Find<TestStoreScreen>());

        foreach (var (index, step) in steps.Index())
        {
            // For a paid step, the double click must lead to one store screen. That payment is
            // first declined, which has to leave the step for sale, and then made.
            DoubleClick(Price(index));
            if (step.Price is InAppPrice)
            {
                AnswerStoreAndCloseNotice(store => store.declineButton);
                WaitForPurchase();
                Game.Press(Price(index));
                AnswerStoreAndCloseNotice(store => store.payButton);
            }
            // The first wait ends when the rewards screen opens or the list scrolls again. After
            // the rewards are collected, the second wait lasts until the list is free for the next
            // step.
            WaitForPurchase();
            CollectRewards();
            WaitForPurchase();
        }

        // Counts just the diamonds among the rewards. A step that paid twice, or a declined
        // payment that paid, would break the sum.
        var promised = steps.SelectMany(step => step.Rewards).OfType<DiamondReward>().Sum(reward => reward.Amount);
        Assert.Equal(diamonds + promised, Me.Diamonds);
        Game.Close(chain);
        Assert.Null(Game.Find<ProgressiveOfferButton>());
        MoveClock(TimeSpan.FromDays(8));
        Restart();
        // The first win starts another offer.
        WinBattleAndCloseOffers();
        MoveClock(TimeSpan.FromHours(4));
        WinBattleAndCloseOffers();
        Assert.True(Game.Find<ProgressiveOfferButton>()!.notification.IsActive);

        // A purchase takes a write to the disk. Until its end, the list does not scroll and ignores other purchases.
        void WaitForPurchase() => Game.Host.Run(() => Frames.Until(
            () => chain.updatedScroller.ScrollRect.IsVertical || Game.Find<RewardsLayout>() != null));

        ProgressiveOfferChild Row(int index) => (ProgressiveOfferChild)chain.updatedScroller.GetCellViewAtDataIndex(index)!;

        Button Price(int index) => Row(index).Object.FindInChildren<BasePriceView>()!.component.GetButton(ButtonRole.Buy).Button;
    }

    [Fact]
    public void Chain_step_that_is_paid_later_is_recorded_after_a_restart()
    {
        StartAt(20);
        var service = Game.Get<IProgressiveOffersService>();
        var steps = service.Active["gift_trail"].ProgressiveOffer.Offers;
        // The first step has to be finished, since the chain sells the second one after it.
        // Diamonds are noted afterwards, so that they measure the second step alone.
        Game.Host.Run(() => service.Buy("gift_trail", steps[0], "test"));
        var diamonds = Me.Diamonds;
        // Not awaited: the purchase waits for an answer from the store, which is given on the next
        // line.
        service.Buy("gift_trail", steps[1], "test").Forget();
        AnswerStoreAndCloseNotice(store => store.payLaterButton);

        Restart();
        // The payment arrives some time after the start, so the new game is run until its own
        // service reports the step as bought. The service variable above belongs to the game
        // before the restart.
        Game.Host.Run(() => Frames.Until(() => Game.Get<IProgressiveOffersService>().IsBought("gift_trail", steps[1])));
        Assert.Equal(diamonds + steps[1].Rewards.OfType<DiamondReward>().Single().Amount, Me.Diamonds);
    }

    [Fact]
    public void Vip_delivers_daily_rewards_until_it_ends()
    {
        StartAt(16);
        var diamonds = Me.Diamonds;
        OpenShop();
        var firstPlan = FirstButton(Game.Find<VipShopOffer>()!.view);
        DoubleClick(firstPlan);
        // The first plan is a free trial, so no store screen may open, and its first daily reward
        // arrives at once.
        Assert.Null(Game.Find<TestStoreScreen>());
        var daily = Me.Diamonds - diamonds;
        // With a daily amount of 0, the sums in the loop below would hold whatever was delivered.
        Assert.True(daily > 0);
        Game.Close(Game.Find<PeriodicRewardsLayout>()!);
        Assert.True(Game.Find<VipTimerView>()!.IsActive);

        Game.Press(FirstButton(Game.Find<VipShopOffer>()!.view));
        AnswerStoreAndCloseNotice(store => store.payButton);
        // The reward of this day came with the trial, so the paid week adds time but no second
        // delivery.
        Assert.Null(Game.Find<PeriodicRewardsLayout>());

        // The trial and the week end one hour into the eighth day. Each delivery has all days since the last one.
        foreach (var (days, deliveries) in new[] { (1.01, 2), (0.5, 2), (3, 5), (3.01, 8), (1, 8) })
        {
            // The moves add up to 1.01, 1.51, 4.51, 7.52 and 8.52 days. Half a day more brings
            // nothing, three days bring three deliveries, and after the end the count stays at 8.
            // With waitSeconds at 0, it is left to the next start to deliver.
            MoveClock(TimeSpan.FromDays(days), waitSeconds: 0);
            Restart();
            Assert.Equal(diamonds + deliveries * daily, Me.Diamonds);
        }
        Assert.Null(Game.Find<VipTimerView>());
    }

    [Fact]
    public void Vip_delivers_when_the_day_changes_in_the_open_menu()
    {
        StartAt(16);
        Game.Get<IRewardsService>().Receive([new VipReward(10 * 24 * 60 * 60, [new DiamondReward(3)], 24 * 60 * 60)], "test");
        var diamonds = Me.Diamonds;
        foreach (var (days, deliveries) in new[] { (0, 1), (1, 2), (3, 5) })
        {
            // There is no restart here, so the open menu itself has to notice the new day. The
            // moves reach days 0, 1 and 4, which makes 1, 2 and 5 deliveries in total.
            MoveClock(TimeSpan.FromDays(days));
            Assert.Equal(diamonds + 3 * deliveries, Me.Diamonds);
            Game.Close(Game.Find<PeriodicRewardsLayout>()!);
            // Closing one popup must lead back to the menu, so missed days may not stack up
            // several popups.
            Assert.IsType<MainLayout>(Game.Get<UiController>().GetTopLayout());
        }
    }

    [Fact]
    public void Vip_button_of_the_win_screen_sells_vip_and_disappears()
    {
        StartAt(16);
        var data = new CompleteLevelLayoutData(
            new LevelInfoData(new Level("showcase"), 16, isTutorial: false), [new CoinReward(1), new DiamondReward(0)]);
        // Loads the win screen directly with made-up results, so no battle has to be played.
        Game.Get<UiController>().LoadLayout<WinLayout, CompleteLevelLayoutData>(data);
        Game.Wait(3);
        Game.Press(Game.Find<VipOfferButton>()!.view.GetButton(ButtonRole.Info).Button);
        Game.Press(FirstButton(Game.Find<VipOfferLayout>()!.view));

        Assert.Null(Game.Find<VipOfferLayout>());
        Assert.Null(Game.Find<VipOfferButton>());
        Game.Close(Game.Find<PeriodicRewardsLayout>()!);
        Assert.True(Game.Find<WinLayout>()!.vipContainer.IsActive);
        // The trial bought above is over within a day, so the button offers VIP again.
        MoveClock(TimeSpan.FromDays(1));
        Assert.NotNull(Game.Find<VipOfferButton>());
    }

    [Fact]
    public void Summon_popup_leads_to_the_card_where_the_tenth_summon_gives_tokens_of_the_relic()
    {
        StartAt(66);
        // Single fails unless exactly one plain offer button has a timer, and that one belongs to
        // the summon event.
        Game.Press(Game.Host.Scenes.FindAll<PlainOfferButton>().Single(button => button.timerView != null).Button);
        Game.Press(Game.Find<RelicSummonOfferLayout>()!.view.GetButton(ButtonRole.Buy).Button);
        Game.Wait(1);
        Assert.True(Game.IsReachable(SingleSummon));

        Game.Press(SingleSummon);
        Assert.Null(Game.Find<RewardsLayout>());
        Assert.False(Game.IsReachable(SingleSummon), "Without sparks, the shop scrolls to them.");

        // Enough for both purchases with 2 to spare. One summon costs 5 and leaves 47, even after
        // a double click; the batch of ten costs 45 and leaves 2.
        Game.Get<IRewardsService>().Receive(new SummonSparkReward(52), "test");
        DoubleClick(FirstButton(SummonCard.view));
        CollectRewards();
        Assert.Equal(("1/10", "47"), (SummonCard.progressBar.Label.Text, SummonCard.sparksCounter.counterText.Text));
        Assert.DoesNotContain("Titan", Me.AllUserUnits.Keys);

        var batch = SummonCard.view.GetInnerComponent(InnerComponentRole.Unknown).GetButton(ButtonRole.Buy).Button;
        Game.ScrollTo(batch);
        Game.Press(batch);
        CollectRewards();
        // The batch brings the count to 11 summons. The tenth pays the Titan tokens and the
        // eleventh begins a new round, so the label shows 1/10 again.
        Assert.Equal(("1/10", 2), (SummonCard.progressBar.Label.Text, Sparks));
        Assert.Equal(3, Me.AllUserUnits["Titan"].Tokens);
    }

    [Fact]
    public void Summon_popup_shown_on_entering_the_menu_opens_the_shop_instead_of_the_menu()
    {
        StartAt(66);
        var ui = Game.Get<UiController>();
        var summon = Game.Get<IActivitiesService>().ActiveActivities["summon_titan"];
        // Leaves no layout open, as when the menu is being entered, so the popup below has no menu
        // under it.
        Game.Host.Run(() => ui.HideAllAndClear(isAllUi: false));
        ui.LoadLayout<RelicSummonOfferLayout, ShowActivityLayoutData>(new(summon, "app_launch", IsForceOpen: true));
        Game.Wait(1);
        Game.Press(Game.Find<RelicSummonOfferLayout>()!.view.GetButton(ButtonRole.Buy).Button);
        // Reloading after the press would normally bring up the menu; the shop chosen in the popup
        // must stay on top instead.
        Game.Service<IGamePipelineManager>().ReloadPipeline();
        Game.Wait(5);
        Assert.IsType<ShopLayout>(ui.GetTopLayout());
    }

    // The side buttons slide in after the last popup has closed.
    private void StartAt(int level)
    {
        StartWithOffers(level);
        Game.Wait(2);
    }

    /// <summary>
    /// Scrolls the button into view as well, so the caller can tap it right away.
    /// </summary>
    private Button FirstButton(StatefulComponent view)
    {
        var button = view.GetInnerComponent(InnerComponentRole.BuyButton).GetButton(ButtonRole.Buy).Button;
        Game.ScrollTo(button);
        return button;
    }

    private void OpenShop()
    {
        Game.Tap(Game.MenuButton(MenuButtonType.Shop));
        Game.Wait(1);
    }

    private void DoubleClick(Button button)
    {
        // The position is taken once, before the first tap, so the second tap lands on the same
        // spot even if the button has moved or been covered.
        var point = GameSession.CenterOf(button);
        Game.Tap(point);
        Game.Tap(point);
        Game.Wait(1);
    }

    private void AnswerStoreAndCloseNotice(Func<TestStoreScreen, Button> answer)
    {
        Game.AnswerStore(answer);
        Game.Wait(1);
        // Not each answer brings up a notice. Without the check, Escape could go to the screen
        // below.
        if (Game.Find<NoticeScreen>() != null) Game.PressEscape();
        Game.Wait(1);
    }

    private void CollectRewards()
    {
        for (var taps = 0; Game.Find<RewardsLayout>() is { } rewards; taps++)
        {
            // Stops a screen that never closes after 100 taps, about 50 seconds of waiting,
            // instead of looping without end.
            Assert.True(taps < 100, "The rewards screen does not close.");
            // A new unit covers the rewards with a layout of its own, which is left through the
            // last reachable button. Otherwise a tap on the name of the loot box moves the rewards
            // on.
            if (Game.Find<NewUnitLayout>() != null) Game.Tap(Game.ReachableButtons()[^1]);
            else Game.Tap(rewards.lootBoxNameText);
            Game.Wait(0.5);
        }
        Game.Wait(1);
    }
}
