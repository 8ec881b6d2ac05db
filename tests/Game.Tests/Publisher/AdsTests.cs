/*
 * Runs rewarded ads and interstitials on a bare host and checks their results, their order and
 * their effect on game time. The constructor turns both close events into entries of one list, so
 * a test can compare kinds and order at once. Time passes only through host.Step, and 60 steps are
 * counted as one second.
 */
using Skirmish.Engine.Input;
using Skirmish.Publisher;
using Skirmish.Publisher.Ads;

namespace Skirmish.Game.Tests.Publisher;

public sealed class AdsTests : IDisposable
{
    /// <summary>
    /// Field initializers run in textual order, so the host exists before the ads manager is read
    /// from TarnWrapper.
    /// </summary>
    private readonly Host host = new(new HostOptions { Assemblies = [typeof(AdCard).Assembly] });
    private readonly IAdsManager ads = TarnWrapper.AdsManager;
    /// <summary>
    /// An interstitial adds "closed"; a rewarded ad adds "True" if it was completed and "False" if
    /// it was skipped.
    /// </summary>
    private readonly List<string> results = [];

    public AdsTests()
    {
        ads.OnInterstitialClose += () => results.Add("closed");
        ads.OnRewardedStateClose += isComplete => results.Add($"{isComplete}");
    }

    public void Dispose() => host.Dispose();

    private AdCard Card => host.Scenes.Find<AdCard>()!;

    [Fact]
    public void Rewarded_ad_reports_whether_it_was_completed_or_skipped()
    {
        // A scale other than 1 shows that the ad puts back the earlier value and doesn't just
        // reset it to 1.
        GameTime.Scale = 2;
        ads.ShowRewardedVideo("ad_rewarded_xcoins");
        host.Step(10);
        Assert.Equal(0, GameTime.Scale);
        Card.closeButton.Click();
        // After 10 steps the ad is not complete, so the close button must have no effect yet.
        Assert.Empty(results);
        Card.skipButton.Click();
        // The second click on the skip button must not report a second result.
        Card.skipButton.Click();
        Assert.Equal(["False"], results);
        Assert.Equal(2, GameTime.Scale);

        ads.ShowRewardedVideo("ad_rewarded_xcoins");
        host.Step();
        // A scene load during the ad must neither remove the card nor lose its result.
        host.Scenes.Load("Core").Forget();
        host.Step(60 * 6);
        Card.closeButton.Click();
        host.Step();
        Assert.Equal(["False", "True"], results);
        Assert.Null(host.Scenes.Find<AdCard>());
    }

    [Fact]
    public void Enter_skips_a_rewarded_ad_only_after_the_player_has_moved_the_focus_to_the_button()
    {
        ads.ShowRewardedVideo("ad_rewarded_xcoins");
        // The first Enter must do nothing, Down moves the focus, and only the second Enter skips
        // the ad.
        foreach (var (key, expected) in new (Key, string[])[] { (Key.Enter, []), (Key.Down, []), (Key.Enter, ["False"]) })
        {
            host.Step(60);
            host.Keys.Press(key);
            host.Keys.Release(key);
            host.Step();
            Assert.Equal(expected, results);
        }
    }

    [Fact]
    public void Overlapping_ads_run_in_sequence()
    {
        ads.ShowRewardedVideo("ad_rewarded_xcoins");
        Assert.True(ads.ShowInterstitial("ad_interstitial_win"));
        host.Step(60 * 36);
        // The interstitial was requested second but closes first. Time stays stopped, because the
        // rewarded ad is still to finish.
        Assert.Equal(["closed"], results);
        Assert.Equal(0, GameTime.Scale);
        host.Step(60 * 36);
        Assert.Equal(["closed", "True"], results);
        Assert.Equal(1, GameTime.Scale);
    }

    [Fact]
    public void No_interstitial_is_available_for_the_interval_after_the_start_and_after_any_ad()
    {
        const string placement = "ad_interstitial_win";
        GameSettings.Current = new GameSettings { ShowAds = false, InterstitialIntervalSeconds = 10 };
        // The interval of 10 seconds is probed at 9 and at 11 after the start, an interstitial and
        // a rewarded ad. The refused attempt at 9 must not restart it, or the check at 11 would
        // fail. Each round ends with an interstitial available, which the next one needs.
        Action[] resets = [() => { }, () => Assert.True(ads.ShowInterstitial(placement)), () => ads.ShowRewardedVideo("coins")];
        foreach (var reset in resets)
        {
            reset();
            host.Step(60 * 9);
            Assert.False(ads.IsInterstitialAvailable(placement) || ads.ShowInterstitial(placement));
            host.Step(60 * 2);
            Assert.True(ads.IsInterstitialAvailable(placement));
        }
    }

    [Fact]
    public void Premium_disables_interstitials_but_not_rewarded_ads()
    {
        Assert.True(ads.ShowInterstitial("ad_interstitial_win"));
        host.Step(60 * 60);
        TarnWrapper.PurchasingManager.EnablePremium();
        Assert.False(ads.ShowInterstitial("ad_interstitial_win") || ads.IsInterstitialAvailable("ad_interstitial_win"));
        Assert.True(ads.IsRewardedAvailable("ad_rewarded_xcoins"));
        Assert.Equal(["closed"], results);
    }

    [Fact]
    public void Disabled_ads_complete_synchronously()
    {
        // Disabled ads differ by kind: a rewarded ad counts as completed, while an interstitial
        // returns false and reports nothing. With ads enabled but ShowAds off, the interstitial
        // returns true and closes. No step is made, so the results must arrive within the calls.
        ads.IsRewardedEnable = ads.IsInterstitialEnable = false;
        ads.ShowRewardedVideo("ad_rewarded_xcoins");
        Assert.False(ads.ShowInterstitial("ad_interstitial_win"));
        GameSettings.Current = new GameSettings { ShowAds = false };
        ads.IsRewardedEnable = ads.IsInterstitialEnable = true;
        ads.ShowRewardedVideo("ad_rewarded_xcoins");
        Assert.True(ads.ShowInterstitial("ad_interstitial_win"));
        Assert.Equal(["True", "True", "closed"], results);
    }
}
