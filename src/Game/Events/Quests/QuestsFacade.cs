/*
 * Drives a quests list through its time cycle. The constructor restores the running cycle, then a
 * timer calls UpdateCycle, which ends a cycle that is over and starts the next. Starting makes the
 * manager replace its quests, so the facade has to subscribe to the new ones afterwards.
 */
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.LiveOps.Cycles;

namespace Skirmish.Events.Quests;

public sealed class QuestsFacade : IQuestsFacade
{
    private readonly ICycleQuestsManager manager;
    private readonly Subject<QuestStateChangedData> questCompleted = new();
    private readonly IsolatedSubject<QuestFacadeCycleEndedEventData> cycleEnded = new();
    /// <summary>
    /// Assigning a new subscription disposes the previous one, so quests of an old cycle are no
    /// longer forwarded.
    /// </summary>
    private readonly SerialDisposable questSubscriptions = new();
    private readonly IDisposable timer;

    public QuestsFacade(ITimeCycle cycle, ICycleQuestsManager manager)
    {
        Cycle = cycle;
        this.manager = manager;
        // Uses the manager's own IsEnabled, so a hidden list still counts progress.
        if (manager.IsEnabled)
        {
            manager.Initialize(cycle.CycleNumber);
            SubscribeToQuests();
        }
        // Runs after Initialize, so that the manager has the old chests whose claims it must
        // reset. No event is published, as nobody can have subscribed yet.
        if (manager.IsViewEnabled && IsCycleOver) cycle.End();
        UpdateCycle();
        timer = RealTime.Every(1).Subscribe(_ => UpdateCycle());
    }

    public string Id => manager.Id;
    public string Name => manager.Name;
    public string Information => manager.Information;
    public bool IsEnabled => manager.IsViewEnabled;
    public ITimeCycle Cycle { get; }
    public IReadOnlyReactiveProperty<int> CurrentProgress => manager.CurrentProgress;
    public int TargetProgress => manager.TargetProgress;
    public IReadOnlyDictionary<string, QuestProgressReward> ProgressRewards => manager.ProgressRewards;
    public IReadOnlyDictionary<string, Quest> Quests => manager.Quests;

    private bool IsCycleOver => Cycle.IsValid && Cycle.IsCycleEnd;

    public IDisposable Subscribe(IObserver<QuestStateChangedData> observer) => questCompleted.Subscribe(observer);
    public IDisposable Subscribe(IObserver<QuestFacadeCycleEndedEventData> observer) => cycleEnded.Subscribe(observer);

    public void Dispose()
    {
        manager.Dispose();
        questSubscriptions.Dispose();
        timer.Dispose();
    }

    // The next cycle starts in the same tick: between two cycles the old quests read as completed and unclaimed, so an open
    // screen could claim them again.
    private void UpdateCycle()
    {
        if (IsCycleOver)
        {
            Cycle.End();
            cycleEnded.Publish(new QuestFacadeCycleEndedEventData(Id));
        }
        // A hidden list starts no cycle, and one that has already started is left alone.
        if (Cycle.IsCycleStart || !manager.IsViewEnabled) return;
        Cycle.Start();
        SubscribeToQuests();
    }

    /// <summary>
    /// QuestComplete carries no id, so each quest's stream is mapped to its own. Only OnNext is
    /// forwarded, so an empty set, whose merged stream completes at once, does not complete the
    /// facade's subject.
    /// </summary>
    private void SubscribeToQuests() => questSubscriptions.Disposable = Quests.Values
        .Select(quest => quest.Completed.Select(_ => new QuestStateChangedData(quest.Id))).Merge()
        .Subscribe(questCompleted.OnNext);
}
