using Skirmish.AdsAnalytics.Features;
using Skirmish.Arena.Cycles;
using Skirmish.Arena.Fights;
using Skirmish.Arena.Leaderboard;
using Skirmish.Arena.Repositories;
using Skirmish.Data.Events;
using Skirmish.Data.Levels;
using Skirmish.Data.Rewards;
using Skirmish.Data.Units;

namespace Skirmish.Arena;

/// <summary>
/// The arena: a ladder of computer opponents with daily and season cycles. Publishes the start and the end of every fight. No
/// cycle changes during a fight.
/// </summary>
public interface IArenaFacade : IObservable<StartArenaFightEvent>, IObservable<CompleteArenaFightEvent>, IDisposable
{
    IAttemptsFacade Attempts { get; }
    ILeaderboardFacade Leaderboard { get; }
    IChallengeListFacade ChallengeListManager { get; }
    IArenaCycleFacade DailyCycle { get; }
    IArenaCycleFacade SeasonCycle { get; }
    IArenaAnalytics Analytics { get; }

    /// <summary>Null while no fight runs.</summary>
    CurrentFightData? CurrentFightData { get; }

    AiComplexityType CurrentComplexityType { get; }

    /// <summary>The leaderboard, the opponents and the times of the cycles can be read only while this is true.</summary>
    bool IsStarted { get; }

    /// <summary>The number of levels to complete before the arena opens.</summary>
    int AfterLevel { get; }

    bool IsEnable { get; }

    /// <summary>The player's id on the leaderboard.</summary>
    string PlayerId { get; }

    string ShopId { get; }

    /// <summary>Starts the arena, or a new season.</summary>
    Task Initialize();

    /// <summary>Ends and starts the cycles that are due.</summary>
    void TryStartCycles();

    bool CanStart();

    void SendStartFightData(
        int levelNumber, string levelName, IEnumerable<UpgradedUnitData> playerUnits,
        IReadOnlyDictionary<string, IReadOnlyList<UpgradedUnitData>> enemiesData);

    /// <param name="id">An opponent from the current challenge list.</param>
    void StartFight(string id);

    /// <summary>Returns the points for a win against the member.</summary>
    int GetWinPoints(string id);

    /// <summary>Returns the points for a loss against the member: 0 or a negative number.</summary>
    int GetLosePoints(string id);

    /// <param name="countBuildings">The buildings that the player holds at the end.</param>
    /// <param name="commonLevelData">The data that every battle reports.</param>
    CompleteArenaBattleData Win(string opponentId, int countBuildings, IReadOnlyDictionary<string, object?> commonLevelData);

    /// <inheritdoc cref="Win"/>
    CompleteArenaBattleData Lose(string opponentId, IReadOnlyDictionary<string, object?> commonLevelData);

    /// <summary>Ends a fight that could not be played: no points change and the attempt is returned.</summary>
    void CancelFight();
}

public sealed record StartArenaFightEvent(string OpponentId);

public sealed record ArenaPointsChangedData(string Id, int PreviousPoints, int CurrentPoints);

/// <param name="Rewards">Already granted. Empty after a loss, like <paramref name="MultipliedRewards"/>.</param>
/// <param name="RewardsMultiplier">0 after a loss.</param>
/// <param name="MultipliedRewards">The rewards times the multiplier.</param>
public sealed record CompleteArenaBattleData(
    ArenaPointsChangedData AttackerData, ArenaPointsChangedData OpponentData, IReadOnlyList<IClientReward> Rewards,
    float RewardsMultiplier, IReadOnlyList<IClientReward> MultipliedRewards);
