/*
 * Calls the offer services directly, without screens, and checks balances, results and logged
 * errors after purchases, restarts and clock moves. A test with its own configuration writes it
 * with SetSection before the Start or Restart that is to use it, pays the player with Grant and
 * runs asynchronous purchases to their end with Finish. Restart replaces the services, so they are
 * fetched again through Get. Time passes through MoveClock, which shifts the offset of the game's
 * own clock.
 */
using Newtonsoft.Json.Linq;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Values;
using Skirmish.Game.Tests.Economy;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Activities.Conditions;
using Skirmish.LiveOps.Activities.Parameters;
using Skirmish.LiveOps.Offers;
using Skirmish.Offers.GrowthFunds;
using Skirmish.Offers.Periodic;
using Skirmish.Offers.Progressive;
using Skirmish.Offers.RelicSummon;
using Skirmish.Offers.Vips;
using Skirmish.Publisher;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.Offers;

/// <summary>The rules of growth funds, progressive offers, relic summons and VIP, on small configurations.</summary>
public sealed class DealRulesTests : EconomyTest
{
    /// <summary>
    /// VipReward and MoveClock both count in seconds. Where a fraction is needed, the
    /// multiplication comes first: Day * 7 / 2 gives 302,400, which is three and a half days.
    /// </summary>
    private const long Day = 86400;
    /// <summary>
    /// As an activation condition, this lets an activity start whenever it is not running, so it
    /// can also start again after it has ended.
    /// </summary>
    private const string NotActive = """{ "key": "not", "condition": { "key": "is_active" } }""";

    /// <summary>
    /// Fetched at each use, so it is the service of the current game after a restart too.
    /// </summary>
    private IActivitiesService Activities => Get<IActivitiesService>();

    [Fact]
    public void Fund_pays_each_step_once_and_only_after_the_purchase()
    {
        // Steps 0 and 1 need level 9, which the player has passed, and step 2 needs level 30. The
        // negative amount in step 1 is what makes its grant fail.
        SetSection("growth_funds", $$"""
            { "activities": [{ "key": "growth_fund", "id": "fund", "activateConditions": [{{NotActive}}],
              "growthFund": { "key": "level_growth_fund", "price": { "key": "diamonds_price", "value": 10 }, "rewards": [
                { "reward": { "key": "coin", "amount": 5 }, "condition": { "key": "after_level", "level": 9 } },
                { "reward": { "key": "summon_spark", "amount": -1 }, "condition": { "key": "after_level", "level": 9 } },
                { "reward": { "key": "coin", "amount": 7 }, "condition": { "key": "after_level", "level": 30 } }] } }] }
            """);
        Start();
        SetCompletedLevels(10);
        var funds = Get<IGrowthFundsService>();
        var coins = Me.Coins;
        funds.Activate("fund");
        Assert.Throws<InvalidOperationException>(() => funds.TakeReward("fund", 0, "test"));

        // Empties the balance, so the first purchase is refused for lack of diamonds. With 20, the
        // fund costs 10 once; the third attempt throws although the remaining 10 would pay for it.
        Grant(new DiamondReward(-Me.Diamonds));
        Assert.False(Finish(funds.Buy("fund", "test")));
        Grant(new DiamondReward(20));
        Assert.True(Finish(funds.Buy("fund", "test")));
        Assert.Throws<InvalidOperationException>(() => Finish(funds.Buy("fund", "test")));
        funds.TakeReward("fund", 0, "test");

        // What was bought and taken has to come from the save from here on.
        Restart();
        funds = Get<IGrowthFundsService>();
        // Claimed already, a grant that fails, and a level that has not been reached.
        Assert.All([0, 1, 2], step => Assert.Throws<InvalidOperationException>(() => funds.TakeReward("fund", step, "test")));
        // A grant that failed must not mark its step as taken.
        Assert.Equal([true, false, false], Enumerable.Range(0, 3).Select(step => funds.IsRewardTaken("fund", step)));
        Assert.Equal((coins + 5, 10, true), (Me.Coins, Me.Diamonds, funds.IsBought("fund")));
    }

    [Fact]
    public void New_fund_reward_is_reported_once_per_reached_step()
    {
        Start();
        var steps = Get<IGrowthFundsService>().All["growth_fund_offer"].GrowthFund.Rewards;
        var condition = new HasNewGrowthFundRewardCondition("growth_fund_offer");
        // The levels of step 1 are reached, but the fund is not active yet, so there is nothing to
        // report. That check must not use up the report which follows the activation.
        Assert.Equal([false, false], CheckTwiceAtStep(1));
        Get<IGrowthFundsService>().Activate("growth_fund_offer");
        Assert.Equal([true, false], CheckTwiceAtStep(1));
        Assert.Equal([true, false], CheckTwiceAtStep(2));

        bool[] CheckTwiceAtStep(int step)
        {
            // Takes the level from the step's own condition, so the test follows the configured
            // fund.
            SetCompletedLevels(((ActivityAfterLevelCondition)steps[step].Condition).Level!.Value);
            // The elements are evaluated in order. The first check uses the report up, so the
            // second one sees nothing new.
            return [Check(condition), Check(condition)];
        }
    }

    [Fact]
    public void Chain_sells_only_its_next_step_and_restarts_with_each_activation()
    {
        SetSection("progressive_offers", $$"""
            { "activities": [{ "key": "progressive_offer", "id": "chain", "activateConditions": [{{NotActive}}],
              "deactivateConditions": [{ "key": "is_progressive_offer_bought" }],
              "progressiveOffer": { "key": "progressive_offer", "offers": [
                { "key": "offer", "id": "a", "price": { "key": "free" }, "rewards": [{ "key": "diamond", "amount": 10 }] },
                { "key": "offer", "id": "b", "price": { "key": "diamonds_price", "value": 4 }, "rewards": [] },
                { "key": "offer", "id": "c", "price": { "key": "free" }, "rewards": [{ "key": "diamond", "amount": 100 }] }
              ] } }] }
            """);
        Start();
        var diamonds = Me.Diamonds;
        Activities.Activate(Activities.Activities["chain"]);
        // The calls run from left to right: c and b are refused because a comes first, then a is
        // sold, and a second try at a fails.
        Assert.Equal([false, false, true, false], [Buy(2), Buy(1), Buy(0), Buy(0)]);
        // The next step costs 4 diamonds. The player can afford it, but it is not a free claim.
        Assert.False(Chains().CanClaimAny("chain"));

        Restart();
        Assert.True(Buy(1));
        Assert.True(Chains().CanClaimAny("chain"));
        Assert.True(Buy(2));
        // Adds 10 for a, takes 4 for b and adds 100 for c, which makes 106. With the last step
        // bought, the chain is deactivated.
        Assert.Equal(diamonds + 106, Me.Diamonds);
        Assert.Empty(Chains().Active);

        Activities.Activate(Activities.Activities["chain"]);
        // A new activation begins at the first step, so b is refused again although it was bought
        // the last time.
        Assert.Equal([false, true], [Buy(1), Buy(0)]);

        IProgressiveOffersService Chains() => Get<IProgressiveOffersService>();

        // Reports whether the step was sold; any other result of the service counts as false.
        bool Buy(int step) =>
            Finish(Chains().Buy("chain", Chains().All["chain"].ProgressiveOffer.Offers[step], "test")) is OfferResultSuccess;
    }

    [Fact]
    public void Chain_goes_on_after_a_reward_that_the_player_owns()
    {
        const string icon = """{ "key": "profile_icon", "id": "owned" }""";
        SetSection("progressive_offers", $$"""
            { "activities": [{ "key": "progressive_offer", "id": "chain",
              "progressiveOffer": { "key": "progressive_offer", "offers": [
                { "key": "offer", "id": "a", "price": { "key": "free" }, "rewards": [{{icon}}] },
                { "key": "offer", "id": "b", "price": { "key": "diamonds_price", "value": 4 }, "rewards": [{{icon}}, { "key": "coin", "amount": 7 }] }
              ] } }] }
            """);
        Start();
        // The player owns the icon before the chain hands it out in both steps.
        Grant(new ProfileIconReward { Id = "owned" });
        Grant(new DiamondReward(4));
        var chains = Get<IProgressiveOffersService>();
        var coins = Me.Coins;
        foreach (var step in chains.All["chain"].ProgressiveOffer.Offers)
            Assert.IsType<OfferResultSuccess>(Finish(chains.Buy("chain", step, "test")));
        // In the second step the owned icon stands before the coins, so it must not keep them from
        // being paid.
        Assert.Equal(coins + 7, Me.Coins);
    }

    [Fact]
    public void Chain_does_not_sell_tokens_of_a_unit_that_only_a_newer_version_has()
    {
        SetSection("progressive_offers", """
            { "activities": [{ "key": "progressive_offer", "id": "chain",
              "progressiveOffer": { "key": "progressive_offer", "offers": [
                { "key": "offer", "id": "a", "price": { "key": "diamonds_price", "value": 4 },
                  "rewards": [{ "key": "coin", "amount": 7 }, { "key": "token", "id": "Zeppelin", "amount": 5 }] }
              ] } }] }
            """);
        Start();
        // Makes sure that the price can be paid, so the failure below comes from the reward.
        Grant(new DiamondReward(4));
        var diamonds = Me.Diamonds;
        var chains = Get<IProgressiveOffersService>();
        // One unknown unit stops the whole step, although the coins listed before it are known,
        // and the price is not taken.
        Assert.IsType<OfferResultFail>(Finish(chains.Buy("chain", chains.All["chain"].ProgressiveOffer.Offers[0], "test")));
        Assert.Equal(diamonds, Me.Diamonds);
    }

    [Fact]
    public void Summons_loop_through_both_lists_and_keep_their_progress_in_the_next_event()
    {
        SetSection("relic_summon", $$"""
            { "activity_id_queue": ["one", "two"], "guaranteedCount": 3, "guaranteedIndexes": [2, 4],
              "rewardsSequence": [{ "rewards": [{{Coins(1)}}] }, { "rewards": [{{Coins(2)}}] }],
              "activities": [{{Event("one", 100)}}, {{Event("two", 200)}}] }
            """);
        Start();
        // Without sparks the purchase fails, and the amounts below show that it has not moved the
        // sequence on.
        Assert.False(Purchase("one").IsSuccess);
        Grant(new SummonSparkReward(2));
        var coins = Me.Coins;
        // One spark buys five summons. The featured reward comes after gaps of 2 and 4 summons in
        // turn, so here it is the second, and after it the plain list 1, 2 starts over.
        Assert.Equal([1, 100, 1, 2, 1], Amounts(Purchase("one")));

        // The event lasts 3600 seconds, so after a day it has ended and the second event in the
        // queue is active.
        MoveClock(Day);
        Restart();
        // Three summons have passed since the featured one.
        Assert.Equal(3, Get<IRelicSummonProgressService>().GetCurrentProgress());
        // The gap of 4 started in the first event ends with the first summon here, then the gap of
        // 2 ends with the third. They pay the featured reward of this event.
        Assert.Equal([200, 1, 200, 1, 2], Amounts(Purchase("two")));
        // The first purchase pays 1 + 100 + 1 + 2 + 1 = 105 and the second 200 + 1 + 200 + 1 + 2 =
        // 404.
        Assert.Equal(coins + 105 + 404, Me.Coins);
        Assert.Empty(Errors);

        SummonPurchaseResult Purchase(string id) => Finish(Get<IRelicSummonProgressService>()
            .PurchaseAsync(((IRelicSummonActivity)Activities.ActiveActivities[id]).Offers[0], "test"));

        static IEnumerable<int> Amounts(SummonPurchaseResult result) =>
            result.ReceivedRewards.Cast<CoinReward>().Select(reward => reward.Amount);

        static string Coins(int amount) => $$"""{ "key": "coin", "amount": {{amount}} }""";

        static string Event(string id, int featuredCoins) => $$"""
            { "id": "{{id}}", "parameters": [{ "key": "duration", "value": 3600 }], "rewards": [{{Coins(featuredCoins)}}],
              "activateConditions": [{ "key": "is_enabled" }, {{NotActive}}], "deactivateConditions": [{ "key": "is_ended" }],
              "offers": [{ "key": "offer", "id": "{{id}}", "price": { "key": "summon_spark_price", "value": 1 },
                "rewards": [{ "key": "summon_reward", "amount": 5 }] }] }
            """;
    }

    [Fact]
    public void Summon_event_that_has_left_the_queue_ends_before_the_next_one_starts()
    {
        Start();
        SetCompletedLevels(70);
        Restart();
        var section = JObject.Parse(File.ReadAllText(Path.Combine(Program.Options.ContentFolder!, "config", "relic_summon.json")));
        // Takes the id out of the queue but leaves the activity configured, so the event that is
        // running can still be completed.
        section["activity_id_queue"]![0]!.Remove();
        SetSection("relic_summon", $"{section}");
        Restart();
        // Single rules out both that the running event was dropped and that the next one has
        // started beside it.
        Assert.Equal("summon_titan", Assert.Single(Activities.ActiveActivities.Values.OfType<IRelicSummonActivity>()).Id);
        MoveClock(7 * Day);
        Restart();
        Assert.Equal("summon_phoenix", Assert.Single(Activities.ActiveActivities.Values.OfType<IRelicSummonActivity>()).Id);
    }

    /// <summary>Two events can be active after a start with an older version or another configuration.</summary>
    [Fact]
    public void Summons_pay_the_relic_of_the_event_in_which_they_are_bought()
    {
        Start();
        SetCompletedLevels(70);
        Restart();
        var (service, second) = (Get<IRelicSummonProgressService>(), (IRelicSummonActivity)Activities.Activities["summon_phoenix"]);
        // Enables and activates the second event by hand, next to the one that the start has
        // activated.
        second.SetParameter(new IsEnabledParameter(true));
        Activities.Activate(second);
        Grant(new SummonSparkReward(45));
        // The last of the ten summons is the guaranteed one.
        var relic = Finish(service.PurchaseAsync(second.Offers[1], "test")).ReceivedRewards.Last();
        // The token has to come from the event that owns the offer, not from the other active one.
        Assert.Equal("Phoenix", Assert.IsType<TokenReward>(relic).Id);
    }

    [Fact]
    public void Periodic_rewards_pay_for_missed_periods_and_stay_on_their_schedule()
    {
        Start();
        var reward = new VipReward(10 * Day, [new DiamondReward(3)], Day);
        var diamonds = Me.Diamonds;
        Grant(reward);
        // Fetching a claim pays nothing and does not use it up, as the first Collect below still
        // finds it.
        Assert.Single(Get<IPeriodicRewardService>().CheckAndGetMissedRewardClaims());
        Assert.Equal([1, 0], [Collect(), Collect()]);

        MoveClock(Day * 7 / 2);
        Restart();
        // At day 3.5 the packs of days 1, 2 and 3 are due. The half day is not lost, because the
        // schedule counts from the first purchase.
        Assert.Equal([3, 0], [Collect(), Collect()]);
        Grant(reward);
        Assert.Equal(0, Collect());
        MoveClock(Day / 2 + 60);
        // Day 4 of the first purchase was reached 60 seconds ago. Had the second purchase, at day
        // 3.5, restarted the schedule, nothing would be due yet.
        Assert.Equal(1, Collect());
        // The entry ends 20 days after the second purchase.
        MoveClock(30 * Day);
        Restart();
        // The second purchase came at day 3.5, so the entry ends at day 23.5. The packs of days 5
        // to 23 are left, which is 19.
        Assert.Equal([19, 0], [Collect(), Collect()]);
        // Days 0 to 23 were paid once each: 1 + 3 + 1 + 19 = 24 packs of 3 diamonds.
        Assert.Equal(diamonds + 3 * 24, Me.Diamonds);
        Restart();
        Assert.Empty(Get<IPeriodicRewardRepository>().GetAll());

        // Claims what is due and returns the number of packs, at 3 diamonds each.
        int Collect()
        {
            var before = Me.Diamonds;
            Get<IPeriodicRewardService>().CheckAndGetMissedRewardClaims().ForEach(claim => claim.ClaimCallback());
            return (Me.Diamonds - before) / 3;
        }
    }

    [Fact]
    public void Older_version_leaves_the_periodic_rewards_that_it_does_not_know_due()
    {
        Start();
        // Makes the save look as if a newer version had already used it.
        Host.Preferences.SetString("newest_game_version", "99.0.0");
        Grant(new VipReward(3 * Day, [new CoinReward(7), new DiamondReward(3)], Day));
        // Renaming the key in the stored entry turns the coins into a reward that this version
        // does not know.
        RenameReward("coin", "later");
        Assert.Equal((0, 1), Collect());
        MoveClock(2 * Day);
        Assert.Equal((0, 2), Collect());
        // With a whole day, the entry would pay for one more period if a second has passed since the first purchase.
        Grant(new VipReward(Day - 60, [new DiamondReward(3)], Day));
        Restart();
        Assert.Equal((0, 0), Collect());

        RenameReward("later", "coin");
        // The coin packs of days 0, 1 and 2 were held back and come together once the key is
        // known. Their diamonds were paid before and do not come again.
        Assert.Equal((3, 0), Collect());
        MoveClock(Day);
        Assert.Equal((1, 1), Collect());
        MoveClock(30 * Day);
        // The second purchase, on day 2, moved the end to one minute before day 6. Day 3 has been
        // paid, so days 4 and 5 are left, and both rewards reach six packs in total.
        Assert.Equal((2, 2), Collect());
        Restart();
        Assert.Empty(Get<IPeriodicRewardRepository>().GetAll());

        (int, int) Collect()
        {
            // Returns packs of coins and packs of diamonds separately, as one can be held back
            // while the other is paid.
            var before = (Me.Coins, Me.Diamonds);
            Get<IPeriodicRewardService>().CheckAndGetMissedRewardClaims().ForEach(claim => claim.ClaimCallback());
            return ((Me.Coins - before.Coins) / 7, (Me.Diamonds - before.Diamonds) / 3);
        }

        void RenameReward(string key, string newKey)
        {
            // Edits the stored entries as text and saves them back, without going through the
            // reward classes. Each occurrence of the key is replaced, so it must not appear in the
            // entries with another meaning.
            var repository = Get<IRepositoryService>().Inner("rewards_data").Inner("periodic_reward").Build();
            repository.Save("entries", JArray.Parse($"{repository.Load<JArray>("entries")}".Replace(key, newKey)));
        }
    }

    [Fact]
    public void Vip_with_a_daily_reward_that_only_a_newer_version_knows_pays_the_others()
    {
        // The week has nothing but the unknown reward, while the month has it together with coins.
        // Both must still be sold.
        const string Later = """{ "key": "later", "amount": 1 }""", Coins = """, { "key": "coin", "amount": 7 }""";
        SetSection("vip", $$"""
            { "activities": [{ "key": "vip_activity", "id": "vip", "vip": { "key": "vip_offer",
              "subscriptions": [{ "key": "vip_subscription", "id": "vip", "startTime": 0, "duration": 0 }],
              "offers": [{{Offer("vip_week", Later)}}, {{Offer("vip_month", Later + Coins)}}] } }] }
            """);
        Start();
        // The offers have in-app prices and this test answers no store screen, so this has to be
        // set before they are bought.
        GameSettings.Current = GameSettings.Current with { AutoPay = true };
        var coins = Me.Coins;
        foreach (var id in (string[])["vip_week", "vip_month"])
            Assert.IsType<OfferResultSuccess>(Finish(Get<IOffersService>().ReceiveAsync(id, "shop")));
        Assert.DoesNotContain(Errors, error => error.Contains("damaged"));
        Get<IPeriodicRewardService>().CheckAndGetMissedRewardClaims().ForEach(claim => claim.ClaimCallback());
        Assert.Equal(coins + 7, Me.Coins);

        static string Offer(string id, string rewards) => $$"""
            { "key": "offer", "id": "{{id}}", "price": { "key": "in-app", "productId": "{{id}}" },
              "rewards": [{ "key": "vip_reward", "duration": 86400, "period": 86400, "rewards": [{{rewards}}] }] }
            """;
    }

    [Theory]
    [InlineData("coin", true)]
    [InlineData("later", false)]
    public void Dynamic_offer_starts_only_if_this_version_knows_its_rewards(string reward, bool isKnown)
    {
        // The two cases differ in the reward key alone, so nothing else can decide whether the
        // offer may start.
        SetSection("offers", $$"""
            { "activities": [{ "key": "offer", "id": "pack", "offer": {
              "key": "upgrade_unit", "id": "pack", "price": { "key": "free" },
              "coefficientsByRateTypes": [{ "rareType": 0, "increaseLevelMax": 1, "increaseLevelMin": 1 }],
              "rewards": [{ "key": "{{reward}}", "amount": 1 }] } }] }
            """);
        Start();
        Assert.Equal(isKnown, Activities.CanActivate(Activities.Activities["pack"]));
    }

    [Fact]
    public void Rewards_of_endless_vip_survive_a_restart()
    {
        Start();
        // The duration is about 3,170 years in seconds, far beyond the range of a 32-bit integer,
        // and its end has to be read back from the save.
        Grant(new VipReward(99_999_999_999, [new DiamondReward(3)], Day));
        Restart();
        Assert.Empty(Errors);
        Assert.Single(Get<IPeriodicRewardService>().CheckAndGetMissedRewardClaims());
    }

    [Fact]
    public void Claim_that_was_fetched_before_a_purchase_pays_once_and_keeps_the_bought_days()
    {
        Start();
        Grant(new VipReward(Day, [new DiamondReward(3)], Day));
        var claim = Assert.Single(Get<IPeriodicRewardService>().CheckAndGetMissedRewardClaims());
        var diamonds = Me.Diamonds;
        // Changes the stored entry while the claim from before is still held. The claim must work
        // on the entry as it is now, or it would overwrite the 30 days just bought.
        Grant(new VipReward(30 * Day, [new DiamondReward(3)], Day));
        // The second call must find the period already paid, so the two together add 3 diamonds
        // once.
        claim.ClaimCallback();
        claim.ClaimCallback();
        Assert.Equal(diamonds + 3, Me.Diamonds);

        // After the 30 days something is still due, which shows that the old claim has not cut the
        // bought time.
        MoveClock(30 * Day);
        Assert.Single(Get<IPeriodicRewardService>().CheckAndGetMissedRewardClaims());
    }

    [Fact]
    public void Rewards_with_a_damaged_period_are_not_due_again_at_once()
    {
        Start();
        var end = Get<IDatetimeService>().Now.ToTimestamp() + Day;
        // Saved directly in the repository to get a period of 0 into the entry. Adding such a
        // period would never move the next due time on, so the same reward would be due again
        // after each claim.
        Get<IPeriodicRewardRepository>().Save(new PeriodicRewardEntity("vip", [new DiamondReward(3)], period: 0, end));
        Assert.Single(Get<IPeriodicRewardService>().CheckAndGetMissedRewardClaims()).ClaimCallback();
        Assert.Empty(Get<IPeriodicRewardService>().CheckAndGetMissedRewardClaims());
    }

    [Fact]
    public void Daily_packs_survive_a_run_with_the_clock_far_ahead_and_a_late_purchase()
    {
        Start();
        Grant(new VipReward(10 * Day, [new DiamondReward(3)], Day));
        MoveClock(365 * Day);
        Restart();
        // Ten packs of 3 are waiting at the end of the entry. They are counted but not claimed, so
        // they must not be lost when the clock returns.
        Assert.Equal(30, Due());

        MoveClock(-365 * Day);
        Restart();
        // Back on the day of the purchase, just the first pack is due.
        Assert.Equal(3, Due());

        MoveClock(30 * Day);
        // Bought when the first ten days are over and still unpaid. The new day adds one pack to
        // the ten, which makes 33 diamonds.
        Grant(new VipReward(Day, [new DiamondReward(3)], Day));
        Assert.Equal(33, Due());

        // Returns the diamonds that are due without claiming them. Several missed packs are
        // expected as one claim with one summed reward.
        int Due()
        {
            var claim = Assert.Single(Get<IPeriodicRewardService>().CheckAndGetMissedRewardClaims());
            return Assert.IsType<DiamondReward>(Assert.Single(claim.Rewards)).Amount;
        }
    }

    [Fact]
    public void Vip_time_survives_a_clock_that_is_turned_back()
    {
        Start();
        // An empty reward list and a period of 0 leave VIP time and nothing to collect.
        Grant(new VipReward(2 * Day, [], 0));
        MoveClock(-Day / 4);
        Assert.True(Check(new HasVipCondition()));
        // Bought six hours before the time of the first purchase. The two days are added to the
        // end that was already set, so VIP lasts until four days after the first purchase.
        Grant(new VipReward(2 * Day, [], 0));

        // Makes up for the six hours and stops 60 seconds before that end; the next move reaches
        // it exactly, when VIP is over.
        MoveClock(4 * Day + Day / 4 - 60);
        Assert.True(Check(new HasVipCondition()));
        MoveClock(60);
        Assert.False(Check(new HasVipCondition()));
    }

    [Fact]
    public void Vip_conditions_follow_the_remaining_time()
    {
        Start();
        // Without VIP nothing can expire soon, so the third condition holds although there is no
        // time left.
        Assert.Equal((false, false, true), State());
        Grant(new VipReward(2 * Day, [], 0));
        Assert.Equal((true, false, true), State());
        MoveClock(Day * 3 / 2);
        // Half a day remains of the two, which is less than the EndSoonTime of one day.
        Assert.Equal((true, true, false), State());
        MoveClock(Day);
        Assert.Equal((false, false, true), State());

        (bool, bool, bool) State() => (
            Check(new HasVipCondition()), Check(new IsVipExpiringSoonCondition { EndSoonTime = Day }),
            Check(new IsVipNotExpiringSoonCondition { EndSoonTime = Day }));
    }

    [Theory]
    [InlineData("growth_funds", """{ "activities": [{ "key": "growth_fund", "id": "broken" }] }""")]
    [InlineData("progressive_offers", """{ "activities": [{ "key": "progressive_offer", "id": "broken" }] }""")]
    [InlineData("vip", """{ "activities": [{ "key": "vip_activity", "id": "broken", "vip": { "key": "vip_offer" } }] }""")]
    [InlineData("relic_summon", """{ "activity_id_queue": ["broken"], "activities": [{ "id": "broken" }] }""")]
    public void Incomplete_activity_is_logged_and_left_out(string section, string json)
    {
        SetSection(section, json);
        Start();
        // Single also shows that the broken entry is reported once and that the other sections
        // start without an error.
        Assert.Contains(section, Assert.Single(Errors));
        Assert.False(Activities.Activities.ContainsKey("broken"));
    }

    private bool Check(ICondition condition) => Get<IConditionsService>().Check(condition);

    private void MoveClock(long seconds) =>
        Get<IDatetimeService>().SetOffset(Get<IDatetimeService>().Offset + TimeSpan.FromSeconds(seconds));

    /// <summary>
    /// The count includes the tutorial levels, but the stored index starts after them, so they are
    /// subtracted. If the content had 3 of them, a count of 10 would give index 7.
    /// </summary>
    private void SetCompletedLevels(int count) =>
        Host.Run(() => UserService.SetLevelIndex(count - Db.Instance.Content.TutorialLevels.Count, isTutorial: false));
}
