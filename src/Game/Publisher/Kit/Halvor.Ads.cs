using Skirmish.Publisher.Ads;

namespace Skirmish.Publisher.Kit;

public static partial class Halvor
{
    // Real time at which the last ad closed. The start of the game counts as one.
    private static readonly HostLocal<double> lastAdTime = new(() => 0);

    // The desktop build shows no banners.
    public static void showBanner() { }
    public static void hideBanner() { }

    /// <param name="place">The name of the placement.</param>
    /// <param name="countdown">Seconds until the ad would start.</param>
    public static bool isInterstitialAvailable(string place, int countdown) =>
        !isPremium && !HvManager.Instance.Config.disableInterstitial
        && RealTime.Now + countdown - lastAdTime.Value >= GameSettings.Current.InterstitialIntervalSeconds;

    public static bool isRewardedAvailable(string place) => true;

    /// <summary>Returns false if no ad is shown; otherwise the callback runs, possibly before this returns.</summary>
    public static bool showInterstitial(string place, Action onCloseCallback, int countdown)
    {
        if (!isInterstitialAvailable(place, countdown)) return false;
        if (countdown > 0) ShowAfterCountdown().Forget();
        else Show();
        return true;

        void Show() => ShowAd(hasReward: false, _ => onCloseCallback());

        async Task ShowAfterCountdown()
        {
            await RealTime.Delay(countdown);
            Show();
        }
    }

    /// <summary>The callback receives true if the ad was watched to the end.</summary>
    public static void showRewarded(string place, Action<bool> onCloseCallback) => ShowAd(hasReward: true, onCloseCallback);

    private static void ShowAd(bool hasReward, Action<bool> onClosed) => AdCard.Show(hasReward, isComplete =>
    {
        lastAdTime.Value = RealTime.Now;
        onClosed(isComplete);
    });
}
