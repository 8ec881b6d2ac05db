using Skirmish.Publisher.Kit;

namespace Skirmish.Publisher;

public sealed class RateUsManager : IRateUsManager
{
    public bool ShowRateUs(int minStars) => Halvor.showRateAppPopup();
    public bool ShowCustomRateUs(int rate) => Halvor.showCustomRateAppPopup(rate);

    public void ShowRateUsAgain()
    {
        TarnWrapper.AnalyticsManager.TrackEvent("rate_app_again", "");
        Halvor.showRateAppPopup();
    }

    public void OpenAndroidMarket() => Host.Current.DeviceInfo.Open(GameSettings.Current.StoreUrl);
}
