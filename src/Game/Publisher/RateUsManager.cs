/*
 * Passes the rating prompts to the given provider, but opens the store page through the host, with
 * the URL from the game settings.
 */
using Skirmish.Publisher.Providers;

namespace Skirmish.Publisher;

public sealed class RateUsManager(IRateUsProvider provider) : IRateUsManager
{
    public bool ShowRateUs(int minStars) => provider.ShowRateUs(minStars);
    public bool ShowCustomRateUs(int rate) => provider.ShowCustomRateUs(rate);
    public void ShowRateUsAgain() => provider.ShowRateUsAgain();
    public void OpenAndroidMarket() => Host.Current.DeviceInfo.Open(GameSettings.Current.StoreUrl);
}
