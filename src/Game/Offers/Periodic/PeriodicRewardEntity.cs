using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Framework.Serialization;
using Skirmish.Storage.Repositories;

namespace Skirmish.Offers.Periodic;

/// <summary>Rewards that can be collected once per period. Times are in seconds of the game clock.</summary>
public sealed class PeriodicRewardEntity(
    string id, IEnumerable<IReward>? rewards, long period, long endTime, long lastClaimTime = 0)
{
    private const long DefaultPeriod = 24 * 60 * 60;

    [JsonProperty("id")] public string Id => id;
    [JsonProperty("rewards")] public IEnumerable<IReward> Rewards { get; } = [.. rewards?.OfType<IReward>() ?? []];

    /// <summary>Never 0, because the rewards would be due again as soon as they are claimed.</summary>
    [JsonProperty("period")] public long Period { get; } = period > 0 ? period : DefaultPeriod;

    [JsonProperty("endTime"), JsonConverter(typeof(SavedNumberConverter), 1L, 7000 * SavedNumberConverter.SecondsPerYear)]
    public long EndTime { get; private set; } = endTime;

    /// <summary>The start of the current period, or 0 if nothing has been claimed.</summary>
    [JsonProperty("lastClaimTime")] public long LastClaimTime { get; private set; } = lastClaimTime;

    /// <summary>Never moves the end earlier.</summary>
    public void UpdateEndTime(long time) => EndTime = Math.Max(EndTime, time);

    public void UpdateLastClaimTime(long time) => LastClaimTime = time;

    /// <summary>The unclaimed periods that have begun before the end time.</summary>
    public long CountDuePeriods(long now) => LastClaimTime == 0 || LastClaimTime.IsFarAhead(now)
        ? now < EndTime ? 1 : 0
        : Math.Max((Math.Min(now, EndTime - 1) - LastClaimTime) / Period, 0);
}

/// <param name="ClaimCallback">Grants the rewards and records the claim.</param>
public sealed record PeriodicRewardClaim(IReward[] Rewards, Action ClaimCallback);
