using Skirmish.Publisher;
using Skirmish.Publisher.Ads;

namespace Skirmish.Game.Tests.Publisher;

public sealed class AdsTests : IDisposable
{
    private readonly Host host = new(new HostOptions { Assemblies = [typeof(AdCard).Assembly] });
    private readonly IAdsManager ads = TarnWrapper.AdsManager;
    private readonly List<string> answers = [];

    public AdsTests()
    {
        ads.OnInterstitialClose += () => answers.Add("closed");
        ads.OnRewardedStateClose += isComplete => answers.Add($"{isComplete}");
    }

    public void Dispose() => host.Dispose();

    private AdCard Card => host.Scenes.Find<AdCard>()!;

    [Fact]
    public void A_rewarded_one_is_watched_to_its_end_or_broken_off()
    {
        GameTime.Scale = 2;
        ads.ShowRewardedVideo("ad_rewarded_xcoins");
        host.Step(10);
        Assert.Equal(0, GameTime.Scale);
        Card.complete.Click();
        Assert.Empty(answers);
        Card.breakOff.Click();
        Card.breakOff.Click();
        Assert.Equal(["False"], answers);
        Assert.Equal(2, GameTime.Scale);

        ads.ShowRewardedVideo("ad_rewarded_xcoins");
        host.Step();
        host.Scenes.Load("Core").Forget();
        host.Step(60 * 6);
        Card.complete.Click();
        host.Step();
        Assert.Equal(["False", "True"], answers);
        Assert.Null(host.Scenes.Find<AdCard>());
    }

    [Fact]
    public void Two_at_once_are_watched_one_after_the_other()
    {
        ads.ShowRewardedVideo("ad_rewarded_xcoins");
        Assert.True(ads.ShowInterstitial("ad_interstitial_win"));
        host.Step(60 * 36);
        Assert.Equal(["closed"], answers);
        Assert.Equal(0, GameTime.Scale);
        host.Step(60 * 36);
        Assert.Equal(["closed", "True"], answers);
        Assert.Equal(1, GameTime.Scale);
    }

    [Fact]
    public void Whoever_paid_sees_none_unless_there_is_a_reward()
    {
        Assert.True(ads.ShowInterstitial("ad_interstitial_win"));
        host.Step(60 * 60);
        TarnWrapper.PurchasingManager.EnablePremium();
        Assert.False(ads.ShowInterstitial("ad_interstitial_win") || ads.IsInterstitialAvailable("ad_interstitial_win"));
        Assert.True(ads.IsRewardedAvailable("ad_rewarded_xcoins"));
        Assert.Equal(["closed"], answers);
    }

    [Fact]
    public void Those_that_are_not_shown_are_answered_inside_the_call()
    {
        ads.IsRewardedEnable = ads.IsInterstitialEnable = false;
        ads.ShowRewardedVideo("ad_rewarded_xcoins");
        Assert.False(ads.ShowInterstitial("ad_interstitial_win"));
        GameSettings.Current = new GameSettings { ShowAds = false };
        ads.IsRewardedEnable = ads.IsInterstitialEnable = true;
        ads.ShowRewardedVideo("ad_rewarded_xcoins");
        Assert.True(ads.ShowInterstitial("ad_interstitial_win"));
        Assert.Equal(["True", "True", "closed"], answers);
    }
}
