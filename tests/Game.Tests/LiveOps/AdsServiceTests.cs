/*
 * Checks rewarded ads, their shortcuts for subscribers, and the choice between a rating request
 * and an interstitial at the end of a level. The tests start the game, request an ad, step frames
 * and press the buttons of the ad card that appears in the scene. What counts is both the result
 * of the task and the moment it completes, because game code waits on it before going on.
 */
using Skirmish.AdsAnalytics.Ads;
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Data.Repositories;
using Skirmish.Data.Rewards;
using Skirmish.Economy.Subscriptions;
using Skirmish.Events.Progress;
using Skirmish.Game.Tests.App;
using Skirmish.LiveOps;
using Skirmish.Publisher;
using Skirmish.Publisher.Ads;

namespace Skirmish.Game.Tests.LiveOps;

public sealed class AdsServiceTests : JourneyTest
{
    private const string Rewarded = "ad_rewarded_xcoins", LevelEnd = "ad_interstitial_level_completed";

    private IAdsService Ads => Get<IAdsService>();
    private AdCard? Card => Host.Scenes.Find<AdCard>();

    [Fact]
    public void Overlapping_requests_share_one_ad_but_a_request_after_it_needs_its_own()
    {
        Start();
        var results = new List<bool>();
        // WatchTwice runs up to its first await, so an ad is already requested when joined asks
        // for one and shares it. Six seconds let the ad play long enough to earn the reward. The
        // second request starts as the first one ends and must open its own card, which is why
        // results holds a single entry until that card is skipped.
        WatchTwice().Forget();
        var joined = Ads.TryShowRewarded(Rewarded);
        Host.Step(60 * 6);
        Card!.closeButton.Click();
        Host.Step(2);
        Assert.True(Host.Run(() => joined));
        Assert.Equal([true], results);

        Card!.skipButton.Click();
        Assert.Equal([true, false], results);
        Assert.False(Ads.IsRewardedInProgress);

        async Task WatchTwice()
        {
            results.Add(await Ads.TryShowRewarded(Rewarded));
            results.Add(await Ads.TryShowRewarded(Rewarded));
        }
    }

    /// <summary>
    /// A skipped ad adds no progress. With the subscription the request returns a task that is
    /// already completed, no frame is stepped, and the view still counts once.
    /// </summary>
    [Fact]
    public void Vip_skips_rewarded_ads_and_they_still_count_as_progress()
    {
        Start();
        var steps = 0;
        new RewardedVideoObservable(TarnWrapper.AdsManager, Ads).Subscribe(step => steps += step);
        Ads.TryShowRewarded(Rewarded).Forget();
        Host.Step(2);
        Card!.skipButton.Click();
        Assert.Equal(0, steps);

        Get<ISubscriptionService>().AddDuration("vip_subscription", TimeSpan.FromDays(1));
        Assert.True(Ads.TryShowRewarded(Rewarded) is { IsCompleted: true, Result: true });
        Assert.Equal(1, steps);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Throwing_subscriber_does_not_lose_the_reward_of_an_ad(bool isVip)
    {
        Start();
        // With ads switched off the request is rewarded without a card, so both cases complete at
        // once. Every handler attached here throws, and none may turn the result into a failure.
        GameSettings.Current = GameSettings.Current with { ShowAds = false };
        TarnWrapper.AdsManager.OnRewardedStateClose += _ => throw new InvalidOperationException();
        ((CustomAdsService)Ads).OnRewardSkipped += _ => throw new InvalidOperationException();
        Ads.OnRewardedRequested += _ => throw new InvalidOperationException();
        Ads.OnRewardedResult += (_, _) => throw new InvalidOperationException();
        if (isVip) Get<ISubscriptionService>().AddDuration("vip_subscription", TimeSpan.FromDays(1));
        Assert.True(Ads.TryShowRewarded(Rewarded) is { IsCompleted: true, Result: true });
    }

    /// <summary>
    /// Seven level ends are recorded: nothing, a rating, the four given in the data, and nothing
    /// once ads are removed. A rating answered with 0 stars is not repeated in the same session;
    /// after the restart it returns at the next ordinary level end, not at the arena one. Five
    /// stars end the requests.
    /// </summary>
    [Theory]
    [InlineData(0, "ad,ad,ad,rating")]
    [InlineData(5, "ad,ad,ad,ad")]
    public void Level_end_asks_for_a_rating_once_and_then_shows_interstitials(int stars, string fromFourthLevel)
    {
        SetSection("plain_values", "{show_rateus_after_level: 2, show_inter_after_level: 3}");
        // Without an interval, ads at consecutive level ends do not hold each other back.
        SetContent("settings.json", "{interstitialIntervalSeconds: 0}");
        Start();
        var shown = new List<string>();
        EndLevel(LevelEnd);
        EndLevel(LevelEnd);
        EndLevel(LevelEnd);
        EndLevel(LevelEnd);
        Restart();
        EndLevel("ad_interstitial_level_arena_completed");
        EndLevel(LevelEnd);
        UserService.AddReward(new NoAdsReward(), "test");
        EndLevel(LevelEnd);
        Assert.Equal($"nothing,rating,{fromFourthLevel},nothing", string.Join(',', shown));

        void EndLevel(string placement)
        {
            UserService.CompleteLevel(isTutorial: true);
            Db.Instance.SyncUser();
            // Assumes that nothing is shown; the popup or the card below overwrites the entry.
            shown.Add("nothing");
            using var popup = Host.Broker.Receive<ShowCustomRateUsData>().Subscribe(_ =>
            {
                shown[^1] = "rating";
                // Answers the popup at once, since the flow waits for the number of stars.
                Host.Broker.Publish(new CustomRateUsShown(stars));
            });
            var flow = Get<IInterstitialManager>().ShowInterstitialAsync(placement);
            Host.Step(3);
            if (Card != null)
            {
                shown[^1] = "ad";
                // The flow has to wait for the ad, which then closes without a click within six
                // seconds. Without a card it must be finished after the three frames above.
                Assert.False(flow.IsCompleted);
                Host.Step(60 * 6);
            }
            Assert.True(flow.IsCompletedSuccessfully);
        }
    }
}
