/*
 * Turns arena activity into analytics events. Battles go through the manager's level calls with a
 * dictionary of data, while cycles, refreshes, purchases, rewards and screens go through
 * TrackEvent, mostly with compact JSON. Private helpers build the parts that several events share.
 * State is kept in the repository: a flag that stops the availability event from repeating, and
 * two day numbers that callers read and write through this class.
 */
using Newtonsoft.Json.Linq;
using Skirmish.AdsAnalytics.Analytics;
using Skirmish.Publisher.Analytics;
using Skirmish.Storage.Repositories;
using static Skirmish.Storage.Repositories.ArenaConstants;

namespace Skirmish.AdsAnalytics.Features;

public interface IArenaAnalytics
{
    /// <summary>Sent once per player.</summary>
    void ArenaAvailable();

    /// <summary>The day of the season on which the last daily cycle started.</summary>
    int PreviousStartedDayCycle { get; set; }

    /// <summary>The day of the season whose daily cycle ended last.</summary>
    int PreviousEndedDayCycle { get; set; }

    void StartBattle(int levelNumber, string levelName, string[] playerUnits, string[] enemiesUnits);
    void Win(int levelNumber, string levelName, int seasonNumber, CompleteArenaBattleParams completeParams);
    void Lose(int levelNumber, string levelName, int seasonNumber, CompleteArenaBattleParams completeParams);

    /// <param name="cycleName">A name from <see cref="ArenaConstants"/>.</param>
    void CycleStart(string cycleName, int seasonNumber, int dayNumber);

    /// <inheritdoc cref="CycleStart"/>
    void CycleComplete(string cycleName, int seasonNumber, int dayNumber, ArenaCycleCompleteParams cycleParams);

    void RefreshBattleList(int seasonNumber, int dayNumber, bool isPaidRefresh, ArenaCycleCompleteParams cycleParams);
    void BuyAttempts(int seasonNumber, int dayNumber, ArenaCycleCompleteParams cycleParams, int count, int price);
    /// <summary>
    /// The day comes before the season here, unlike in the neighbouring methods. Both are plain
    /// ints, so the compiler will not catch swapped arguments.
    /// </summary>
    void RewardClaimed(int dayNumber, int seasonNumber, ArenaRewardClaimedParams claimedParams);
    void OpenScreen(int seasonNumber);
}

/// <param name="CommonParams">The data that every battle reports.</param>
public sealed record CompleteArenaBattleParams(
    int UserRank, int EnemyRank, int UserArenaPoints, int EnemyArenaPoints, IReadOnlyDictionary<string, object?> CommonParams);

/// <param name="ActiveTotalDays">Only reported for a season, like <paramref name="ActiveTotalDaysWithFight"/>.</param>
public sealed record ArenaCycleCompleteParams(
    int PlayerRank, int PlayerArenaPoints, int CountFights, int CountWins, int CountRefreshes, int CountPaidAttempts,
    int PlayerCombatPower, int? ActiveTotalDays = null, int? ActiveTotalDaysWithFight = null);

public sealed record ArenaRewardClaimedParams(
    bool IsDaily, IReadOnlyList<ArenaRewards> Rewards, int PlayerRank, int PlayerArenaPoints)
{
    public string RewardType => IsDaily ? "daily" : "season";
}

public sealed record ArenaRewards(int Amount, string Type);

public sealed class ArenaAnalytics(IAnalyticsManager analyticsManager, IArenaAnalyticsRepository repository) : IArenaAnalytics
{
    private const string LEVEL_TYPE = "arena";

    /// <summary>
    /// Passed straight to the repository. CycleStart neither reads nor updates it, so a caller that
    /// wants one start event per day has to compare and set it itself.
    /// </summary>
    public int PreviousStartedDayCycle
    {
        get => repository.PreviousStartedDayCycle;
        set => repository.PreviousStartedDayCycle = value;
    }

    public int PreviousEndedDayCycle
    {
        get => repository.PreviousEndedDayCycle;
        set => repository.PreviousEndedDayCycle = value;
    }

    public void ArenaAvailable()
    {
        // The flag is set after the event has been passed on, so if TrackEvent throws, the next
        // call tries again.
        if (repository.IsAvailableSent) return;
        analyticsManager.TrackEvent("arena_is_available", "");
        repository.IsAvailableSent = true;
    }

    /// <summary>
    /// Reports only the two line-ups; ranks, points and the season are added when the battle ends.
    /// </summary>
    public void StartBattle(int levelNumber, string levelName, string[] playerUnits, string[] enemiesUnits) =>
        analyticsManager.TrackLevelExtraStarted(
            LEVEL_TYPE, levelNumber, levelName, new() { ["units_data"] = playerUnits, ["vs_units_data"] = enemiesUnits });

    public void Win(int levelNumber, string levelName, int seasonNumber, CompleteArenaBattleParams completeParams) =>
        analyticsManager.TrackLevelExtraCompleted(LEVEL_TYPE, levelNumber, levelName, GetData(seasonNumber, completeParams));

    public void Lose(int levelNumber, string levelName, int seasonNumber, CompleteArenaBattleParams completeParams)
    {
        var data = GetData(seasonNumber, completeParams);
        // GetData returns a new dictionary, so this entry does not leak into the caller's
        // CommonParams. The indexer also overwrites a fail_type that came with CommonParams, where
        // Add would throw.
        data["fail_type"] = "fail";
        analyticsManager.TrackLevelExtraFailed(LEVEL_TYPE, levelNumber, levelName, data);
    }

    /// <summary>
    /// A daily cycle gives arena_day_started and a weekly one arena_season_started. An unknown name
    /// throws in GetPeriod before anything is sent.
    /// </summary>
    public void CycleStart(string cycleName, int seasonNumber, int dayNumber) =>
        analyticsManager.TrackEvent($"arena_{GetPeriod(cycleName)}_started", seasonNumber, dayNumber, "", "");

    public void CycleComplete(string cycleName, int seasonNumber, int dayNumber, ArenaCycleCompleteParams cycleParams) =>
        analyticsManager.TrackEvent($"arena_{GetPeriod(cycleName)}_completed", seasonNumber, dayNumber, GetJson(cycleParams));

    public void RefreshBattleList(
        int seasonNumber, int dayNumber, bool isPaidRefresh, ArenaCycleCompleteParams cycleParams) =>
        analyticsManager.TrackEvent(
            "arena_refresh", seasonNumber, dayNumber, GetJson(cycleParams), isPaidRefresh ? "gems" : "free");

    /// <summary>
    /// Sends two JSON strings: the player's standing from GetJson, then the purchase, with count
    /// and price as given.
    /// </summary>
    public void BuyAttempts(int seasonNumber, int dayNumber, ArenaCycleCompleteParams cycleParams, int count, int price)
    {
        var purchase = new JObject { ["attempts"] = count, ["price"] = price };
        analyticsManager.TrackEvent("arena_attempts", seasonNumber, dayNumber, GetJson(cycleParams), purchase.ToCompactJson());
    }

    public void RewardClaimed(int dayNumber, int seasonNumber, ArenaRewardClaimedParams claimedParams)
    {
        var place = new JObject { ["rank"] = claimedParams.PlayerRank, ["arena_points"] = claimedParams.PlayerArenaPoints };
        // Each reward becomes one type/amount string, so 50 of type gold gives gold/50. An empty
        // reward list gives an empty loot array.
        var reward = new JObject
        {
            ["reward_type"] = claimedParams.RewardType,
            ["loot"] = new JArray(claimedParams.Rewards.Select(reward => $"{reward.Type}/{reward.Amount}")),
        };
        analyticsManager.TrackEvent(
            "arena_reward_claim", seasonNumber, dayNumber, place.ToCompactJson(), reward.ToCompactJson());
    }

    public void OpenScreen(int seasonNumber)
    {
        // Season 3 is reported as arena_3. The number arguments stay 0, so the season appears only
        // in this JSON.
        var data = new JObject { ["event_name"] = $"arena_{seasonNumber}", ["event_type"] = "arena" };
        analyticsManager.TrackEvent(InGameEventNames.ScreenOpen, 0, 0, data.ToCompactJson(), "arena_layout");
    }

    /// <summary>
    /// Maps a cycle name to the word used in event names. The weekly cycle is reported as a season,
    /// and a name without a mapping throws instead of reaching the event name.
    /// </summary>
    private static string GetPeriod(string cycleName) => cycleName switch
    {
        DAILY_CYCLE_NAME => "day",
        WEEKLY_CYCLE_NAME => "season",
        _ => throw new ArgumentOutOfRangeException(nameof(cycleName), cycleName, null),
    };

    private static Dictionary<string, object?> GetData(int seasonNumber, CompleteArenaBattleParams completeParams)
    {
        var data = new Dictionary<string, object?>
        {
            ["arena_rank"] = completeParams.UserRank,
            ["vs_arena_rank"] = completeParams.EnemyRank,
            ["arena_points"] = completeParams.UserArenaPoints,
            ["vs_arena_points"] = completeParams.EnemyArenaPoints,
            ["season_number"] = seasonNumber,
        };
        // Add throws on a key that is already present, so CommonParams must not contain
        // season_number or one of the four arena keys set above.
        foreach (var (key, value) in completeParams.CommonParams) data.Add(key, value);
        return data;
    }

    /// <summary>
    /// Shared by cycle completion, refreshes and attempt purchases, so a key changed here changes
    /// all three events.
    /// </summary>
    private static string GetJson(ArenaCycleCompleteParams cycleParams)
    {
        var json = new JObject
        {
            ["rank"] = cycleParams.PlayerRank,
            ["arena_points"] = cycleParams.PlayerArenaPoints,
            ["attempts"] = cycleParams.CountFights,
            ["wins"] = cycleParams.CountWins,
            ["refreshes"] = cycleParams.CountRefreshes,
            ["attempts_paid"] = cycleParams.CountPaidAttempts,
            ["power"] = cycleParams.PlayerCombatPower,
        };
        // Null leaves the key out, while 0 is still written, so a missing count can be told from a
        // season with no active days.
        if (cycleParams.ActiveTotalDays is { } days) json["active_days_total"] = days;
        if (cycleParams.ActiveTotalDaysWithFight is { } daysWithFight) json["active_days_real"] = daysWithFight;
        return json.ToCompactJson();
    }
}
