/*
 * Tests how rewards are presented, bought and granted: chest screens, the chest overlay, rewards
 * for ads, and the overlay that blocks input during a purchase. The tests click through a screen
 * while game time advances by fixed waits, so those waits decide which animation or time limit a
 * click falls into. Results are read from the screen, from the user's balance and from messages on
 * the broker, which RecordShownRewards collects.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Gallery.Screens.Entries;
using Skirmish.LiveOps.Prices;
using Skirmish.LiveOps.Rewards;
using Skirmish.Publisher.Ads;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Units;
using Skirmish.Ui.Shop.Payments;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Game.Tests.Ui;

public sealed class RewardsScreenTests : ScreenTest
{
    [Fact]
    public void Extra_rewards_are_bought_once_and_leave_with_the_others()
    {
        // Recording has to start before the screen opens, because the subscription receives only
        // later messages.
        var shown = RecordShownRewards();
        var prices = 0;
        Game.Host.Broker.Receive<ApplyPriceData>().Subscribe(_ => prices++);
        var screen = RewardScreens.Open(Game, "epic_chest");
        Click(screen.openImmediatelyButton);
        Game.Wait(2);

        // The price button is the last child of the container, after whatever else it holds.
        var button = screen.extraRewardButtonContainer.Object.Children.Last().GetComponent<RewardsLayoutPriceView>()!;
        Click(button);
        // A second click on the same button must not pay again, so prices stays at 1.
        Click(button);
        Game.Wait(1);

        Assert.True(screen.IsClosed);
        Assert.Equal(1, prices);
        // Other reward types are filtered out; both coin amounts must arrive, 2400 before 1200.
        Assert.Equal([2400, 1200], shown.OfType<CoinReward>().Select(reward => reward.Amount));
    }

    [Fact]
    public void A_double_click_that_opens_the_chest_does_not_buy_the_extra_rewards()
    {
        var diamonds = Db.Instance.User.Value.Diamonds;
        var screen = RewardScreens.Open(Game, "epic_chest");
        Click(screen.openImmediatelyButton);
        // So short that the next click counts as the second half of a double click. The test above
        // waits 2 seconds and its click does buy.
        Game.Wait(0.2);

        Click(screen.extraRewardButtonContainer.Object.Children.Last().GetComponent<RewardsLayoutPriceView>()!);
        Game.Wait(2);

        Assert.Equal((false, diamonds), (screen.IsClosed, Db.Instance.User.Value.Diamonds));
    }

    [Fact]
    public void A_click_cuts_the_drop_of_one_card_short()
    {
        var screen = RewardScreens.Open(Game, "epic_chest");
        // Each click plus 0.4 seconds lowers the counter by one.
        foreach (var cardsLeft in new[] { "3", "2", "1" })
        {
            Click(screen.skipButton);
            Game.Wait(0.4);
            Assert.Equal(cardsLeft, screen.rewardsCounter.Text);
        }
        // The same wait without a click leaves "1", which shows that the clicks, not the elapsed
        // time, moved the counter.
        Game.Wait(0.4);
        Assert.Equal("1", screen.rewardsCounter.Text);
    }

    [Theory]
    [InlineData("")]
    [InlineData("epic_chest")]
    public void Each_new_unit_and_every_relic_is_presented_before_the_result(string chestId)
    {
        GarageScreens.Own(Game, "Titan", "Hovercraft", "Tank");
        // Only Hovercraft stays unmarked and counts as new. The two presentations expected below
        // therefore include one unit that was already shown, the relic case.
        foreach (var known in new[] { "Titan", "Tank" }) Ui.CommonUiData.UnitsViewService.SetUnitRewardShown(known);
        IClientReward[] rewards = [new TokenReward(5, "Tank"), new TokenReward(5, "Titan"), new TokenReward(5, "Hovercraft")];
        var screen = Game.Open<RewardsLayout, RewardsData>(
            new(chestId, "", Game.Get<UnitViewsStorage>(), rewards, IsSimpleView: false, AdditionalRewardsData: null));
        Game.Wait(0.5);
        if (chestId != "") Click(screen.openImmediatelyButton);

        var presented = 0;
        // Looks once a second and gives up after 20, so a sequence that hangs fails the assertion
        // instead of blocking the run.
        for (var seconds = 0; seconds < 20 && !screen.CanContinue; seconds++)
        {
            Game.Wait(1);
            if (Ui.GetTopLayout() is not NewUnitLayout unit) continue;
            presented++;
            // A presentation left open would be counted again in the next second.
            Click(unit.view.GetButton(ButtonRole.Buy).Button);
        }
        Assert.Equal((2, true), (presented, screen.CanContinue));
        // Presented units still get their card in the result, so there are three cards for three
        // rewards.
        Assert.Equal(rewards.Length, screen.completeCardsParent.Object.Children.Count());
    }

    [Fact]
    public void A_missing_chest_template_leads_straight_to_the_result()
    {
        var screen = RewardScreens.Open(Game, "unknown_chest");
        Game.Wait(2);
        ExpectError("cannot be revealed");
        // The skip button closes the screen only because the result is already showing; during a
        // drop it just shortens one card.
        Click(screen.skipButton);
        Assert.True(screen.IsClosed);
    }

    [Fact]
    public void A_unit_card_in_the_result_opens_a_preview_and_the_result_stays()
    {
        var screen = RewardScreens.Open(Game, "");
        Game.Wait(2);
        Click(screen.completeCardsParent.Object.FindInChildren<TokenRewardView>()!);
        Game.Wait(0.5);
        // The preview is the usual card screen, but without a way to upgrade from it.
        Assert.False(Assert.IsType<CardLayout>(Ui.GetTopLayout()).UpgradeButton.Object.IsActive);
        PressEscape();
        Assert.Same(screen, Ui.GetTopLayout());
    }

    [Fact]
    public void The_chest_overlay_reports_its_rewards_in_order_and_closes_itself()
    {
        var shown = RecordShownRewards();
        Game.Host.Broker.Publish(new ChestRewardData(default, [new CoinReward(100), new DiamondReward(5)]));
        Game.Wait(2.5);
        Click(Assert.IsType<ChestOverlay>(Ui.GetTopLayout()).chestGetButton);
        Game.Wait(2);
        Assert.Equal([100, 5], shown.Select(reward => reward.Amount));
        // No menu was opened in this test, so the stack is empty once the overlay has gone.
        Assert.Null(Ui.GetTopLayout());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Rewards_for_an_ad_are_granted_only_if_it_is_watched(bool isWatched)
    {
        var coins = Db.Instance.User.Value.Coins;
        var outcome = "";
        using var command = new AdvertisingBuyRewardCommand("test", Game.Get<IPricesService>(), Game.Get<IRewardsService>());
        // Subscribed before Execute so that no outcome is missed. A skipped ad arrives as an
        // error, not as a value.
        command.Subscribe(_ => outcome = "granted", error => outcome = error.Message);
        command.Execute(new("test", [new CoinReward(70)], null));
        // Ten seconds let the ad run until it can be closed with its reward; after one second it
        // can only be skipped.
        Game.Wait(isWatched ? 10 : 1);
        var ad = Game.Host.Scenes.Find<AdCard>()!;
        Click(isWatched ? ad.closeButton : ad.skipButton);
        Game.Wait(2);
        Assert.Equal(isWatched ? ("granted", coins + 70) : ("Failed to purchase", coins),
            (outcome, Db.Instance.User.Value.Coins));
    }

    [Fact]
    public void After_a_skipped_ad_the_player_can_watch_another()
    {
        var coins = Db.Instance.User.Value.Coins;
        var outcomes = new List<string>();
        using var command = new AdvertisingBuyRewardCommand("test", Game.Get<IPricesService>(), Game.Get<IRewardsService>());
        foreach (var isWatched in new[] { false, true })
        {
            // An error ends an Rx subscription, so the second round needs a new one. Exactly two
            // outcomes also show that no round reports twice.
            command.Subscribe(_ => outcomes.Add("granted"), _ => outcomes.Add("failed"));
            command.Execute(new("test", [new CoinReward(70)], null));
            Game.Wait(isWatched ? 10 : 1);
            var ad = Game.Host.Scenes.Find<AdCard>()!;
            Click(isWatched ? ad.closeButton : ad.skipButton);
            Game.Wait(2);
        }
        Assert.Equal(["failed", "granted"], outcomes);
        Assert.Equal(coins + 70, Db.Instance.User.Value.Coins);
    }

    [Fact]
    public void The_purchase_blocker_disappears_if_the_store_never_answers()
    {
        var blocker = (InAppOverlay)Game.Get<IInAppOverlay>();
        blocker.Show();
        // Still blocking after 30 seconds and gone after 61, so the limit may lie anywhere
        // between.
        Game.Wait(30);
        Assert.True(blocker.Object.IsActive);
        Game.Wait(31);
        Assert.False(blocker.Object.IsActive);
    }

    /// <summary>
    /// The returned list keeps filling after the call, so a test can take it first and read it at
    /// the end.
    /// </summary>
    private List<IClientReward> RecordShownRewards()
    {
        var shown = new List<IClientReward>();
        Game.Host.Broker.Receive<ApplyRewardData>().Subscribe(data => shown.Add(data.Reward));
        return shown;
    }
}
