namespace Skirmish.AdsAnalytics.Ads;

public interface IInterstitialManager
{
    /// <summary>
    /// Shows a rating request, an interstitial or nothing at the end of a battle. Completes when the game can continue.
    /// </summary>
    Task ShowInterstitialAsync(string placement);
}
