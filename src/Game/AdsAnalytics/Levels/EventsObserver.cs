/*
 * Subscribes to broker messages in the constructor and forwards them to the analytics manager
 * until it is disposed. The level handlers share one stored record of a level index and its fail
 * count: starting a different level or winning resets it, a loss or restart raises it.
 * GetCompleteLevelData uses none of this state, so ArenaPipeline can build its reports with it
 * too.
 */
using System.Reactive.Disposables;
using Newtonsoft.Json;
using Skirmish.AdsAnalytics.Analytics;
using Skirmish.Data.Events;
using Skirmish.Data.Levels;
using Skirmish.Data.Purchase;
using Skirmish.Data.Units;
using Skirmish.Publisher.Analytics;
using Skirmish.Storage.Repositories;

namespace Skirmish.AdsAnalytics.Levels;

/// <summary>
/// Has no members, because the constructor of the class does the subscribing and nothing needs to
/// be called afterwards.
/// </summary>
public interface IEventsObserver;

/// <summary>Turns broker messages about levels, offers and purchases into analytics events.</summary>
public sealed class EventsObserver : IEventsObserver, IDisposable
{
    private const string LEVEL_FAIL_DATA = "analytic_level_fail_data";
    private const string FAIL = "fail", RESTART = "restart";

    private readonly IAnalyticsManager analytics;
    private readonly IRepositoryService analyticsRepository;
    private readonly CompositeDisposable disposable;
    /// <summary>
    /// Null until FailData is first read.
    /// </summary>
    private AnalyticLevelFailData? failData;

    public EventsObserver(IRepositoryService rootRepository, IAnalyticsManager analytics)
    {
        this.analytics = analytics;
        analyticsRepository = rootRepository.Analytics();
        var broker = Host.Current.Broker;
        // Held together so that Dispose ends all the subscriptions at once. Take(1) lets only the
        // first ApplicationLoaded through, so a repeated message is not counted as another launch.
        disposable =
        [
            broker.Receive<ApplicationLoaded>().Take(1).Subscribe(_ => analytics.TrackApplicationLoaded()),
            broker.Receive<StartLevelData>().Subscribe(OnLevelStarted),
            broker.Receive<CompleteLevelEventData>().Subscribe(OnLevelEnded),
            broker.Receive<RewardedOffer>().Subscribe(offer => analytics.TrackRewardedOffer(offer.Placement)),
            broker.Receive<DynamicComplexityChanged>().Subscribe(OnComplexityChanged),
            broker.Receive<UnitRentedData>().Subscribe(OnUnitRented),
            broker.Receive<EventsOfferList>().Subscribe(list => analytics.TrackOfferList([.. list.Offers])),
            broker.Receive<PurchaseEventData>()
                .Subscribe(data => analytics.TrackPurchase(data.PurchaseEventArgs, data.Placement)),
        ];
    }

    // Loaded on first use: this class is constructed before the save is read.
    private AnalyticLevelFailData FailData
    {
        // The loaded record stays in the field, even a default one after a failed read, so the
        // repository is read once. Only the setter writes to it.
        get => failData ??= LoadFailData();
        set
        {
            failData = value;
            analyticsRepository.Save(LEVEL_FAIL_DATA, value);
        }
    }

    /// <summary>
    /// Builds the fields that won and lost levels have in common. The result is a new dictionary
    /// that the caller may extend, as OnLevelEnded does with "fail_type". Enemy powers are sent
    /// without their owners, while each enemy unit keeps its owner as a prefix.
    /// </summary>
    public static Dictionary<string, object?> GetCompleteLevelData(int failsCount, CompleteLevelEventData data) => new()
    {
        ["account_level"] = data.AccountLevel,
        ["all_swipes_count"] = data.LevelAnalyticsData.SwipesCount,
        ["right_connection_count"] = data.LevelAnalyticsData.CorrectSwipesCount,
        ["zero_connection_count"] = data.LevelAnalyticsData.FailedSwipesCount,
        ["advanced_connection_count"] = data.LevelAnalyticsData.MultipleSwipesCount,
        ["boost_count"] = data.LevelAnalyticsData.UseAbilityCount,
        ["fails_count"] = failsCount,
        ["game_difficulty_past"] = data.PreviousDynamicDifficulty,
        ["game_difficulty_new"] = data.CurrentDynamicDifficulty,
        ["adaptive_ai_past"] = data.PreviousAiComplexityType.ToString(),
        ["adaptive_ai_new"] = data.CurrentAiComplexityType.ToString(),
        ["combat_power"] = data.PlayerCombatPower,
        ["vs_combat_power"] = data.EnemiesCombatPower.Values.ToArray(),
        ["units_data"] = data.PlayerUnits.Select(Describe).ToArray(),
        ["vs_units_data"] = data.EnemiesUnits.SelectMany(enemy => Describe(enemy.Key, enemy.Value)).ToArray(),
    };

    public void Dispose() => disposable.Dispose();

    private void OnLevelStarted(StartLevelData data)
    {
        analytics.TrackLevelStarted(data.LevelIndex, data.Level.Name, new()
        {
            ["vs_units_data"] = data.EnemyUnits?.SelectMany(enemy => Describe(enemy.Key, enemy.Value.Values)).ToArray() ?? [],
            ["units_data"] = data.CurrentUnits.Values.Select(Describe).ToArray(),
        });
        // Starting the same level again keeps the count: after two losses on level 5, another
        // start of 5 leaves it at 2, and a start of 6 sets it to 0.
        if (data.LevelIndex != FailData.LevelIndex) FailData = new(data.LevelIndex, 0);
    }

    private void OnLevelEnded(CompleteLevelEventData data)
    {
        // The record is a struct, so this is a copy. The increment below reaches the field and the
        // repository only through the assignment at the end.
        var record = FailData;
        switch (data.LevelCompletionType)
        {
            case LevelCompletionType.Win:
                record = new(data.LevelIndex, 0);
                analytics.TrackLevelCompleted(data.LevelIndex, data.LevelName, GetCompleteLevelData(0, data));
                break;
            case LevelCompletionType.Lose or LevelCompletionType.LoseRestart or LevelCompletionType.Restart:
                // Raised before the report is built, so the event includes the attempt that has
                // just ended: the first loss after a win sends 1.
                var extraData = GetCompleteLevelData(++record.BeforeFailsCount, data);
                // LoseRestart is reported as a failure; only a plain Restart counts as a restart.
                extraData["fail_type"] = data.LevelCompletionType == LevelCompletionType.Restart ? RESTART : FAIL;
                analytics.TrackLevelFailed(data.LevelIndex, data.LevelName, extraData);
                break;
        }
        FailData = record;
    }

    /// <summary>
    /// The powers are sent as text, and both "diff_koeff" fields are filled with the enemy's power,
    /// before and after the change.
    /// </summary>
    private void OnComplexityChanged(DynamicComplexityChanged change) =>
        analytics.TrackEvent("difficulty_changed", "", 0, 0, new()
        {
            ["movement"] = change.IsIncrease ? "increase" : "decrease",
            ["reason"] = change.Reason.ToString(),
            ["power"] = $"{change.PreviousPlayerPower}",
            ["diff_koeff_prev"] = $"{change.PreviousEnemyPower}",
            ["diff_koeff_current"] = $"{change.CurrentEnemyPower}",
        });

    /// <summary>
    /// The number is 1 if the unit was bought and 0 if not.
    /// </summary>
    private void OnUnitRented(UnitRentedData rent) =>
        analytics.TrackEvent("rent_offer_result", "", rent.IsBought ? 1 : 0, 0, new()
        {
            ["rarity"] = rent.RareType.ToString(),
            ["unit_id"] = rent.Id,
            ["rarity_step"] = rent.RarityStep,
            ["level_step"] = rent.LevelStep,
            ["offer_frequency"] = rent.OfferFrequency,
        });

    private AnalyticLevelFailData LoadFailData()
    {
        try
        {
            // A stored index below 1 is raised to 1 and its count kept. With nothing stored, or
            // with JSON that cannot be read, the result is index 0 with no failures.
            if (analyticsRepository.Load<AnalyticLevelFailData?>(LEVEL_FAIL_DATA) is { } stored)
                return stored with { LevelIndex = Math.Max(stored.LevelIndex, 1) };
        }
        catch (JsonException error) { Host.Current.Log.Exception(error, LEVEL_FAIL_DATA); }
        return default;
    }

    private static string Describe(UpgradedUnitData unit) => $"{unit.Id}/{unit.RareType}/{unit.Level}";

    /// <summary>
    /// Puts the owner before the id, rarity and level, as in "owner/id/rarity/level". The sequence
    /// is lazy, so callers turn it into an array before sending it.
    /// </summary>
    private static IEnumerable<string> Describe(string owner, IEnumerable<UpgradedUnitData> units) =>
        units.Select(unit => $"{owner}/{Describe(unit)}");
}
