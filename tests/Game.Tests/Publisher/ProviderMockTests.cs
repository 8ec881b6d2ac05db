/*
 * Exercises the mock publisher provider that stands in for the SDK: its start, ads, banner,
 * premium purchase and language conversion. Each test gets a new provider with ads shown, and
 * plays the user by clicking the buttons of the MockAds object found in the host's scenes. Event
 * handlers append to a shared list, so one assertion checks both what was reported and in which
 * order.
 */
using Skirmish.Publisher;
using Skirmish.Publisher.Kit;
using Skirmish.Publisher.Languages;
using Skirmish.Publisher.Mocks;

namespace Skirmish.Game.Tests.Publisher;

public sealed class ProviderMockTests : GameTest
{
    private readonly ProviderMock provider;
    private readonly List<string> results = [];

    public ProviderMockTests() => provider = new ProviderMock(showAds: true);

    /// <summary>
    /// Looked up anew on each use, because the object does not exist until an ad or banner has been
    /// shown.
    /// </summary>
    private MockAds Ads => Host.Scenes.Find<MockAds>()!;

    [Fact]
    public void Is_ready_at_once_with_default_values()
    {
        // Subscribed before Initialize, since the event is raised during that call and a later
        // handler would miss it.
        provider.OnInitialized += () => results.Add("ready");
        provider.Initialize();
        provider.AnalyticsManager.TrackScreen("ignored");
        Assert.Equal(["ready"], results);
        Assert.True(provider.IsAvailable());
        Assert.Equal(("1.0.0.0", 10),
            (provider.ConfigManager.GetConfigVersion(), provider.ConfigManager.GetConfig().count_coins_per_building));
        Assert.Equal("no such key", provider.LocalizationManager.GetLocalizedString("no such key"));
    }

    [Fact]
    public void Ads_report_how_they_were_closed_and_delay_the_next_interstitial()
    {
        var ads = provider.AdsManager;
        ads.OnInterstitialClose += () => results.Add("closed");
        ads.OnRewardedStateClose += isComplete => results.Add($"{isComplete}");
        Assert.True(ads.ShowInterstitial("win"));
        Ads.closeButton.Click();
        ads.ShowRewardedVideo("coins");
        Ads.breakButton.Click();
        ads.ShowRewardedVideo("coins");
        Ads.completeButton.Click();
        Assert.Equal(["closed", "False", "True"], results);

        // The ads just shown block the next interstitial until the host has been stepped on.
        // Premium then blocks it again, although the waiting time is over.
        Assert.False(ads.ShowInterstitial("win"));
        Host.Step(60 * 31);
        Assert.True(ads.IsInterstitialAvailable("win"));
        provider.PurchasingManager.EnablePremium();
        Assert.False(ads.ShowInterstitial("win"));
    }

    [Fact]
    public void Banner_waits_for_the_first_rating_request()
    {
        provider.AdsManager.ShowBanner();
        // The first ShowBanner call creates nothing at all; only the call after ShowRateUs brings
        // up the banner.
        Assert.Null(Host.Scenes.Find<MockAds>());
        provider.RateUsManager.ShowRateUs(4);
        provider.AdsManager.ShowBanner();
        Assert.True(Ads.banner.Object.IsActive);
        provider.AdsManager.IsBannerEnable = false;
        Assert.False(Ads.banner.Object.IsActive);
    }

    [Fact]
    public void Sdk_languages_are_converted_by_name() => Assert.All(Enum.GetValues<SystemLanguage>(), language =>
        Assert.Equal($"{language}", $"{language.ToHalvorLanguage()}"));
}
