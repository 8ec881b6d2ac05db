/*
 * Turns a claim or a bought speed-up into one milestone event with a JSON payload. The income id
 * serves as event name and type, and as the prefix of the last argument.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.AdsAnalytics.Features;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Publisher.Analytics;

namespace Skirmish.AutoBattle.IdleIncomes;

public interface IIdleIncomeAnalytics
{
    /// <inheritdoc cref="IdleIncomeClaimObserver.Claim"/>
    void Claim(string id, bool isAds, IReadOnlyList<IReward> rewards);
}

public sealed class IdleIncomeAnalytics(IAnalyticsManager analyticsManager) : IIdleIncomeAnalytics
{
    public void Claim(string id, bool isAds, IReadOnlyList<IReward> rewards)
    {
        var data = new JObject
        {
            ["event_name"] = id,
            ["event_type"] = id,
            ["type"] = isAds ? "rewarded" : "claim",
            ["rewards"] = JArray.FromObject(
                rewards.OfType<IClientReward>().Select(reward => new Reward(reward.Id, reward.Amount))),
        };
        // Only rewards that implement IClientReward reach the payload, because the others have no
        // id and amount to report here. The list can therefore be empty while the event is still
        // sent.
        analyticsManager.TrackEvent(InGameEventNames.Milestone, 0, 0, data.ToString(), id + "_patrol_rewards");
    }

    public readonly record struct Reward(
        [property: JsonProperty("name")] string Name, [property: JsonProperty("amount")] int Amount);
}
