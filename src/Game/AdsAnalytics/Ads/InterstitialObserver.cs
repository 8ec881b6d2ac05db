using Skirmish.Data;
using Skirmish.Data.Repositories;
using Skirmish.Data.Users;
using Skirmish.Framework.Tools;
using Skirmish.Publisher;

namespace Skirmish.AdsAnalytics.Ads;

public sealed class InterstitialObserver : IInterstitialManager
{
    private static readonly TimeSpan maxCloseWait = TimeSpan.FromSeconds(2);
    private static readonly string[] validRateUsPlacements =
        [Constants.AdPlacements.LEVEL_END, Constants.AdPlacements.LEVEL_FAILED];

    private readonly IUserService userService;
    private readonly ICommonRepository commonRepository;

    public InterstitialObserver(IUserService userService, ICommonRepository commonRepository)
    {
        this.userService = userService;
        this.commonRepository = commonRepository;
        TarnWrapper.AdsManager.IsInterstitialEnable = TarnWrapper.ConfigManager.GetConfig().show_inter_after_level != 0;
    }

    public async Task ShowInterstitialAsync(string placement)
    {
        var level = Db.Instance.User.Value.CurrentLevelIndex;
        var config = TarnWrapper.ConfigManager.GetConfig();

        var isRatingDue = validRateUsPlacements.Contains(placement)
            && config.show_rateus_after_level != 0 && config.show_rateus_after_level < level;
        if (isRatingDue && await RateUsWrapper.ShowRateUs(commonRepository)) return;

        var isAdDue = config.show_inter_after_level < level && !userService.Me().HasNoAds;
        if (isAdDue && TarnWrapper.AdsManager.IsInterstitialAvailable(placement)) await ShowAd(placement);
    }

    // The limit is in game time, which is paused while an ad is open.
    private static async Task ShowAd(string placement)
    {
        var ads = TarnWrapper.AdsManager;
        var closed = new TaskCompletionSource();
        ads.OnInterstitialClose += OnClose;
        try
        {
            if (ads.ShowInterstitial(placement)) await closed.Task.WaitMax(maxCloseWait);
        }
        finally { ads.OnInterstitialClose -= OnClose; }

        void OnClose() => closed.TrySetResult();
    }
}
