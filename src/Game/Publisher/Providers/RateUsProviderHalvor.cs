/*
 * Shows Halvor's rating popups; asking again also tracks an event before the popup opens.
 */
using Skirmish.Publisher.Kit;

namespace Skirmish.Publisher.Providers;

public sealed class RateUsProviderHalvor : IRateUsProvider
{
    /// <summary>
    /// The popup takes no threshold, so minStars has no effect.
    /// </summary>
    public bool ShowRateUs(int minStars) => Halvor.showRateAppPopup();
    public bool ShowCustomRateUs(int rate) => Halvor.showCustomRateAppPopup(rate);

    public void ShowRateUsAgain()
    {
        Halvor.trackEvent("rate_app_again");
        Halvor.showRateAppPopup();
    }
}
