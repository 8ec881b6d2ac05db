using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.AdsAnalytics.Features;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Parameters.ByKind;

namespace Skirmish.Economy.Rewards.Analytics;

/// <summary>Reports the source or the purchased product of a shop currency, and the number of the shop's current cycle.</summary>
/// <param name="contentId">The shop's id in the content and the save, if the events name it differently.</param>
public abstract class EventCurrencyAnalyticsExtraDataProvider<T>(
    IShopsAnalytics shopsAnalytics, string shopId, string? contentId = null)
    : IAnalyticsExtraDataProvider<T> where T : IClientReward
{
    public string ShopId => shopId;

    public virtual string Provide(T reward, params IParameter[] parameters)
    {
        var type = reward.Amount switch
        {
            > 0 => parameters.GetParameter<CurrencyIncomeAnalyticsParameter>()?.Source.ToString(),
            < 0 => parameters.GetParameter<CurrencyOutcomeAnalyticsParameter>()?.PurchasedProductId,
            0 => null,
        };
        if (type == null) return "";

        var cycle = shopsAnalytics.LoadAnalyticsData(contentId ?? ShopId).ResetCount + 1;
        return new JObject { ["type"] = type, [$"{ShopId}_number"] = cycle }.ToString(Formatting.None);
    }
}

public sealed class ArenaCoinsAnalyticsExtraDataProvider(IShopsAnalytics shopsAnalytics)
    : EventCurrencyAnalyticsExtraDataProvider<ArenaCoinsReward>(shopsAnalytics, "arena_shop");

public sealed class EventCoinsAnalyticsExtraDataProvider(IShopsAnalytics shopsAnalytics)
    : EventCurrencyAnalyticsExtraDataProvider<EventCoinsReward>(shopsAnalytics, "event_shop", "auto_battler_shop");
