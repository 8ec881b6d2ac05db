/*
 * Holds the quests and chests of the current cycle and reports their events to analytics.
 * Initialize rebuilds both from the configuration and the stored state, either directly for a
 * cycle that is already running or through CycleStart for a new one. Changes of the points are
 * passed to the chests, which then decide whether they are complete. CycleEnd stops the quests and
 * resets chest claims and points.
 */
using System.Reactive.Disposables;
using Skirmish.Data.Users;
using Skirmish.LiveOps.Cycles;
using Skirmish.Publisher;

namespace Skirmish.Events.Quests;

public sealed class CycleQuestsManager(
    string id, string headerKey, string informationKey, QuestProgressFactory chestFactory, IReadOnlyReactiveProperty<User> user,
    QuestsConfig config, IQuestsProgressRepository points, QuestFactory questFactory, IQuestsAnalytics analytics)
    : ICycleQuestsManager
{
    private readonly OrderedDictionary<string, Quest> quests = [];
    private readonly OrderedDictionary<string, QuestProgressReward> chests = [];
    private readonly CompositeDisposable subscriptions = [];
    private int cycleNumber;

    public string Id => id;
    public string Name { get; } = TarnWrapper.LocalizationManager.GetLocalizedString(headerKey);
    public string Information { get; } = TarnWrapper.LocalizationManager.GetLocalizedString(informationKey);
    public bool IsViewEnabled => IsPast(config.EnableViewAfterLevel);
    public bool IsEnabled => IsPast(config.EnableAfterLevel);
    public IReadOnlyReactiveProperty<int> CurrentProgress => points.Progress;
    /// <summary>
    /// Max throws on an empty array, so the configuration needs at least one chest.
    /// </summary>
    public int TargetProgress { get; } = config.Progress.Max(chest => chest.TargetProgress);
    public IReadOnlyDictionary<string, QuestProgressReward> ProgressRewards => chests;
    public IReadOnlyDictionary<string, Quest> Quests => quests;

    public void Initialize(int cycleNumber)
    {
        // Also disposes the previous quests, which AddQuest put in here. Clear, unlike Dispose,
        // leaves the collection usable.
        subscriptions.Clear();
        this.cycleNumber = cycleNumber;

        quests.Clear();
        // With three sets, cycle 4 uses index 4 % 3 = 1, the second set.
        foreach (var quest in config.Quests[cycleNumber % config.Quests.Length]) AddQuest(questFactory.CreateQuest(quest));
        chests.Clear();
        foreach (var chest in config.Progress) AddChest(chestFactory.CreateReward(chest));

        // Subscribed after the chests and their handlers are in place, so that no completion goes
        // unreported.
        CurrentProgress.Subscribe(_ =>
        {
            foreach (var chest in chests.Values) chest.UpdateProgress();
        }).AddTo(subscriptions);
    }

    public void CycleStart(CycleStartData data)
    {
        Initialize(data.CycleNumber);
        foreach (var quest in quests.Values) analytics.QuestAvailable(quest.Id, data.CycleNumber, quest.Points);
    }

    public void CycleEnd(CycleEndData data)
    {
        if (data.IsBeforeEnd) return;
        foreach (var quest in quests.Values) quest.Dispose();
        // Chest claims are stored outside the quests' scope, so clearing that scope does not reset
        // them.
        foreach (var chest in chests.Values) chest.CycleStart();
        points.Progress.Value = 0;
    }

    public void Dispose() => subscriptions.Dispose();

    /// <summary>
    /// The comparison is strict: level 5 is past from index 6 on. -1 needs its own check, as it is
    /// below every valid index.
    /// </summary>
    private bool IsPast(int level) => level != -1 && level < user.Value.CurrentLevelIndex;

    private void AddQuest(Quest quest)
    {
        quests[quest.Id] = quest;
        quest.Completed.Subscribe(_ => ReportCompleted(quest)).AddTo(subscriptions);
        quest.Claimed.Subscribe(_ => analytics.QuestTakeRewards(quest.Id, cycleNumber, quest.Points)).AddTo(subscriptions);
        subscriptions.Add(quest);
    }

    private void AddChest(QuestProgressReward chest)
    {
        chests[chest.Id] = chest;
        var position = Array.FindIndex(config.Progress, entry => entry.Id == chest.Id) + 1;
        chest.Completed.Subscribe(_ => analytics.ProgressChestAvailable(chest.Id, cycleNumber, CurrentProgress.Value, position))
            .AddTo(subscriptions);
        chest.Claimed.Subscribe(_ => analytics.ProgressChestClaimed(chest.Id, cycleNumber, position)).AddTo(subscriptions);
    }

    private void ReportCompleted(Quest quest)
    {
        analytics.QuestComplete(quest.Id, cycleNumber, quest.Points);
        // A quest raises its progress before it publishes, so the last one to finish already
        // counts as completed here.
        if (quests.Values.All(other => other.IsCompleted)) analytics.AllQuestsCompleted(CurrentProgress.Value, cycleNumber);
    }
}
