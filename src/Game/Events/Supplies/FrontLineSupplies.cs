/*
 * Represents one supplies event: a grid of quests with their rewards, tied to an activity. Each
 * quest's completed and claimed signals are passed on as event-level messages and also reported to
 * analytics, with a final result once the whole event is completed. The first-launch flag is
 * stored in the given scope. The object owns its quests and ends them together with its
 * subscriptions in Dispose.
 */
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Newtonsoft.Json;
using Skirmish.Data.Rewards;
using Skirmish.Events.Quests;
using Skirmish.LiveOps.Activities;
using Skirmish.Storage.Repositories;

namespace Skirmish.Events.Supplies;

public sealed record FrontLineRepositoryData
{
    [JsonProperty("isFirstLaunch")] public bool IsFirstLaunch { get; init; } = true;
}

public sealed class FrontLineSupplies : IFrontLineSupplies
{
    private const string DataKey = "data";

    private readonly IRepositoryService scope;
    private readonly Subject<FrontLineSuppliesQuestCompleted> questCompleted = new();
    private readonly Subject<FrontLineSuppliesQuestClaimed> questClaimed = new();
    /// <summary>
    /// Holds the signal subscriptions and the quests themselves, so one Dispose releases both.
    /// </summary>
    private readonly CompositeDisposable subscriptions = [];

    public FrontLineSupplies(
        string id, IRepositoryService scope, IActivity activity, Quest[,] grid, IFrontLineSuppliesAnalyticsWrapper analytics)
    {
        Id = id;
        this.scope = scope;
        Activity = activity;
        QuestsGrid = grid;
        AnalyticsWrapper = analytics;
        foreach (var quest in grid)
        {
            // The lambda captures the quest of this iteration, so the handler knows which cell
            // fired.
            quest.Completed.Subscribe(_ => OnCompleted(quest)).AddTo(subscriptions);
            quest.Claimed.Subscribe(_ => OnClaimed(quest)).AddTo(subscriptions);
            subscriptions.Add(quest);
        }
    }

    public string Id { get; }
    public Quest[,] QuestsGrid { get; }
    public IActivity Activity { get; }
    public IFrontLineSuppliesAnalyticsWrapper AnalyticsWrapper { get; }

    public bool CanClaimReward(Quest quest) => quest.CanClaim;

    /// <summary>
    /// Callers should check CanClaimReward first: a quest that can't be claimed throws rather than
    /// returning an empty list.
    /// </summary>
    public IReadOnlyList<IClientReward> ClaimRewards(Quest quest, string placement) => CanClaimReward(quest)
        ? quest.ClaimRewards(placement)
        : throw new InvalidOperationException($"Can't claim rewards from quest with id {quest.Id}");

    /// <summary>
    /// With no saved record it counts as a first launch.
    /// </summary>
    public bool GetIsFirstLaunch() => scope.Load<FrontLineRepositoryData>(DataKey)?.IsFirstLaunch ?? true;

    public void SetIsFirstLaunch(bool isFirstLaunch) =>
        scope.Save(DataKey, new FrontLineRepositoryData { IsFirstLaunch = isFirstLaunch });

    public void TryResetData()
    {
        // A run in progress keeps its data. Otherwise all quests are reset and the first-launch
        // flag is raised again for the next run.
        if (Activity.IsRunInProgress()) return;
        foreach (var quest in QuestsGrid) quest.Reset();
        SetIsFirstLaunch(true);
    }

    public IDisposable Subscribe(IObserver<FrontLineSuppliesQuestCompleted> observer) => questCompleted.Subscribe(observer);
    public IDisposable Subscribe(IObserver<FrontLineSuppliesQuestClaimed> observer) => questClaimed.Subscribe(observer);
    public void Dispose() => subscriptions.Dispose();

    private void OnCompleted(Quest quest)
    {
        // Subscribers are told before analytics, so the reported grid state includes anything they
        // change synchronously.
        questCompleted.OnNext(new FrontLineSuppliesQuestCompleted(quest));
        AnalyticsWrapper.TrackQuestCompleted(Id, QuestsGrid, quest.Id);
    }

    private void OnClaimed(Quest quest)
    {
        questClaimed.OnNext(new FrontLineSuppliesQuestClaimed(quest));
        AnalyticsWrapper.TrackQuestClaimed(Id, QuestsGrid, quest.Id);
        // Tested on every claim, after the claim's own milestone, so the result follows the last
        // milestone of the event.
        if (this.IsEventCompleted()) AnalyticsWrapper.TrackResult(Id, FrontLineSuppliesCompletion.Complete, QuestsGrid);
    }
}
