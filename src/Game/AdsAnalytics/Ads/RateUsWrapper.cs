using Skirmish.Data.Events;
using Skirmish.Data.Repositories;
using Skirmish.Publisher;

namespace Skirmish.AdsAnalytics.Ads;

/// <summary>Asks for a rating at most once per run, and never again once the player has rated the game.</summary>
public static class RateUsWrapper
{
    private const int MinStars = 4;

    private static readonly HostLocal<bool> isShown = new(() => false);

    /// <summary>Returns true if a rating request was shown.</summary>
    public static async Task<bool> ShowRateUs(ICommonRepository commonRepository)
    {
        await Frames.Next();
        if (isShown.Value || commonRepository.IsRateUsShownCompletely) return false;
        // Without a subscriber that opens the popup, no answer would arrive and the battle could not end.
        var isCustom = TarnWrapper.ConfigManager.GetConfig().show_custom_rate_us == 1
            && Host.Current.Broker.HasSubscribers<ShowCustomRateUsData>();
        return isCustom ? await ShowCustomRateUs(commonRepository) : ShowWrapperRateUs();
    }

    /// <summary>Opens the game's own popup, which must publish <see cref="CustomRateUsShown"/> however it is closed.</summary>
    public static async Task<bool> ShowCustomRateUs(ICommonRepository commonRepository)
    {
        isShown.Value = true;
        var answer = Host.Current.Broker.Receive<CustomRateUsShown>().WaitForValue();
        Host.Current.Broker.Publish(new ShowCustomRateUsData());
        var rate = (await answer).Rate;
        if (rate >= 1) commonRepository.IsRateUsShownCompletely = true;
        TarnWrapper.RateUsManager.ShowCustomRateUs(rate);
        return true;
    }

    public static bool ShowWrapperRateUs() => TarnWrapper.RateUsManager.ShowRateUs(MinStars);
}
