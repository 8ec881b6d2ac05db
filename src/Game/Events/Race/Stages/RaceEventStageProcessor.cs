/*
 * Runs one stage from start to reward on top of the shared saved record. SetData comes first,
 * since it supplies the parameters, members and conditions that the other calls use. Then
 * StartStage stamps the time, ChangeProgress stores the player's level, and Refresh moves the bots
 * and checks for an end. A won stage is paid out by ClaimReward. Most state lives in the record,
 * so a stage can continue after a restart.
 */
using Skirmish.Data;
using Skirmish.Events.Race.Members;
using Skirmish.Framework.Datetime;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.Events.Race.Stages;

/// <param name="Conditions">The first one that holds decides the result.</param>
public sealed record RaceEventStageProcessorData(RaceEventStageParameters Parameters, IRaceEventStageCondition[] Conditions);

/// <summary>The stage in play. It ends only in <see cref="Refresh"/>: there is no timer.</summary>
public sealed class RaceEventStageProcessor(
    IDatetimeService datetimeService, RaceEventStageStorageData storageData, RaceEventMembersProcessor membersProcessor,
    IRewardsService rewardsService)
{
    /// <summary>
    /// Used only when asking whether a reward can be received; the actual grant uses RE_WIN_REWARD.
    /// </summary>
    private const string ProbePlacement = "RACE EVENT WRONG PLACEMENT";
    private IRaceEventStageCondition[] conditions = [];

    public event Action<string>? StageStarted;
    public event Action<string, RaceEventResultType>? StageCompleted;
    public event Action? Refreshed, RewardClaimed;

    /// <summary>
    /// Null until SetData has run, and so is MembersContainer; ID and PlayerPlace depend on them.
    /// </summary>
    public RaceEventStageParameters Parameters { get; private set; } = null!;
    public RaceEventMembersContainer MembersContainer { get; private set; } = null!;
    public string ID => Parameters.ID;
    public bool IsStarted => storageData.IsStageStarted;
    public bool IsCompleted => storageData.IsStageCompleted;
    public bool IsWonStage => storageData.IsWonStage;
    public bool IsRewardCollected => storageData.IsStageRewardCollected;
    public int Progress => storageData.PlayerProgress;
    public int PlayerPlace => membersProcessor.GetPlayerPlace(MembersContainer);

    // A reward that nobody can receive, such as tokens of a removed unit, must not hold back the others and the next stage.
    private IEnumerable<(int Index, IReward Reward)> PendingRewards =>
        Parameters.Rewards.Index().Where(reward => reward.Item != null
            && !storageData.GrantedRewardIndexes.Contains(reward.Index)
            && rewardsService.CanReceive(reward.Item, ProbePlacement));

    public void SetData(RaceEventStageProcessorData data)
    {
        (Parameters, conditions) = data;
        // Uses the Parameters assigned just above, so the two statements can't be swapped.
        MembersContainer = new(membersProcessor.CreatePlayer(), membersProcessor.CreateBots(Parameters.BotCount));
    }

    public void StartStage()
    {
        storageData.IsStageStarted = true;
        // The time limit is measured from these ticks, so the stamp is saved at once and elapsed
        // time keeps counting while the game is closed.
        storageData.StartStageTimeTick = datetimeService.Now.Ticks;
        storageData.Save(force: true);
        StageStarted?.Invoke(ID);
    }

    public void ChangeProgress(int newProgress)
    {
        // Keeps progress within 0 and LevelCount: with 5 levels, 7 is stored as 5 and -1 as 0. The
        // stage doesn't end here, even at the last level; the next Refresh finds that out.
        storageData.PlayerProgress = Math.Clamp(newProgress, 0, Parameters.LevelCount);
        storageData.Save(force: true);
    }

    /// <summary>Only for a stage that has started and is not completed.</summary>
    public void Refresh()
    {
        // Members are refreshed and boosted before the conditions are tested, so the result is
        // judged on up-to-date bots.
        membersProcessor.RefreshMemberProgress(MembersContainer.Members);
        membersProcessor.TryBoostBots(Parameters, MembersContainer);
        membersProcessor.TryBoostBotOnSpecificLevel(Parameters, MembersContainer.BotWithMaxDifficultyCoefficient);
        // At most one result is applied per call. StageCompleted is raised before Refreshed, so
        // listeners of Refreshed already see the completed state.
        if (conditions.FirstOrDefault(condition => condition.TryTrigger()) is { } met) Complete(met.ResultType);
        Refreshed?.Invoke();
    }

    public bool CanClaimReward() => IsCompleted && IsWonStage && !IsRewardCollected;

    /// <summary>
    /// Returns the received rewards, or null if a grant failed. The next call then grants only what is missing.
    /// </summary>
    public IReadOnlyList<IReward>? ClaimReward()
    {
        if (!CanClaimReward()) return null;
        var received = new List<IReward>();
        // The copy is needed because PendingRewards is evaluated lazily against
        // GrantedRewardIndexes, which the loop changes.
        foreach (var (index, reward) in PendingRewards.ToList())
        {
            // Rewards are granted one by one so that each success can be recorded separately; a
            // failed one stays pending while the loop goes on.
            if (rewardsService.Receive([reward], Constants.EconomicPlacements.RE_WIN_REWARD) is not [RewardResultSuccess success])
                continue;
            storageData.GrantedRewardIndexes.Add(index);
            received.AddRange(success.ReceivedRewards);
        }
        // Evaluates the pending rewards again. If rewards 0 and 2 succeed and 1 fails, indexes 0
        // and 2 are saved and the method returns null; the next call tries only 1 and returns only
        // what that grant gave. If nothing is pending from the start, the claim succeeds with an
        // empty list.
        storageData.IsStageRewardCollected = !PendingRewards.Any();
        storageData.Save(force: true);
        if (!IsRewardCollected) return null;
        RewardClaimed?.Invoke();
        return received;
    }

    public BotStorageData? GetBotStorageData(string botId) => storageData.BotStorageDatas?.Find(bot => bot.ID == botId);

    public void ClearLocalData() => storageData.Clear();

    private void Complete(RaceEventResultType result)
    {
        // Checked before any change, so an undefined result leaves the record untouched.
        if (!Enum.IsDefined(result)) throw new InvalidOperationException($"Not found case for {result} stage result type");
        // On a timeout the bots are boosted before the state is saved and StageCompleted is
        // raised.
        if (result == RaceEventResultType.TimeOver) membersProcessor.BoostBotsToWin(Parameters.LevelCount, MembersContainer);
        storageData.IsStageCompleted = true;
        storageData.IsWonStage = result == RaceEventResultType.Win;
        storageData.Save(force: true);
        StageCompleted?.Invoke(ID, result);
    }
}
