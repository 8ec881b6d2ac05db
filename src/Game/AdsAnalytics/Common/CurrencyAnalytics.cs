/*
 * Reports reward changes to the SDK and republishes them to subscribers of
 * CurrencyChangeObservable. The sign of the amount decides between income and outcome, and the
 * configured reward types decide which SDK event is used.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Publisher.Analytics;

namespace Skirmish.AdsAnalytics.Common;

public sealed class CurrencyAnalytics(IAnalyticsManager analyticsManager, CurrencyAnalytics.Config config) : ICurrencyAnalytics
{
    private readonly IsolatedSubject<EventRewardWrapper> currencyChange = new();

    public IObservable<EventRewardWrapper> CurrencyChangeObservable => currencyChange;

    public void TrackCurrency(EventEconomicData data)
    {
        foreach (var change in data.Rewards) TrackCurrency(change);
    }

    public void TrackCurrency(EventRewardWrapper data)
    {
        if (data.Reward is IAnalyticReward currency)
        {
            // A zero change is neither sent nor published.
            if (currency.Amount == 0) return;
            Send(currency, data);
        }
        // Rewards that are not IAnalyticReward skip the SDK but are still published. For the
        // others, publishing follows the SDK call.
        currencyChange.Publish(data);
    }

    private void Send(IAnalyticReward currency, EventRewardWrapper data)
    {
        // Types are compared exactly, so a class derived from a configured type falls through to
        // the generic event.
        var type = currency.GetType();
        var isIncome = currency.Amount > 0;
        var amount = Math.Abs(currency.Amount);
        if (type == config.HardCurrencyRewardType)
        {
            if (isIncome) analyticsManager.TrackHardIncome(data.Placement, "", amount, data.Total);
            else analyticsManager.TrackHardOutcome(data.Placement, "", amount, data.Total);
        }
        else if (type == config.SoftCurrencyRewardType)
        {
            if (isIncome) analyticsManager.TrackSoftIncome(data.Placement, "", amount, data.Total);
            else analyticsManager.TrackSoftOutcome(data.Placement, "", amount, data.Total);
        }
        else
        {
            // Account experience keeps its bare name. For another reward named "key", a change of
            // -3 is sent as "key_outcome" with amount 3.
            var suffix = type == config.AccountLevelExpRewardType ? "" : isIncome ? "_income" : "_outcome";
            analyticsManager.TrackEvent(currency.GetAnalyticName() + suffix, amount, data.Total, data.Placement, data.ExtraData);
        }
    }

    /// <summary>The reward types that have events of their own.</summary>
    public sealed record Config(Type HardCurrencyRewardType, Type SoftCurrencyRewardType, Type AccountLevelExpRewardType);
}
