/*
 * Keeps the lists by id and merges their completed quests into one stream. Initialize must run
 * before a list can be found or its events arrive here.
 */
using System.Reactive.Disposables;
using System.Reactive.Subjects;

namespace Skirmish.Events.Quests;

/// <summary>The registry of quests lists. It forwards their completed quests; for cycle ends, subscribe to each list.</summary>
public interface IQuestsService : IObservable<QuestStateChangedData>, IObservable<QuestFacadeCycleEndedEventData>
{
    IReadOnlyDictionary<string, IQuestsFacade> QuestsManagers { get; }

    void Initialize(IQuestsFacade[] facades);
}

public sealed class QuestsService : IQuestsService
{
    private readonly OrderedDictionary<string, IQuestsFacade> lists = [];
    private readonly Subject<QuestStateChangedData> questCompleted = new();

    public IReadOnlyDictionary<string, IQuestsFacade> QuestsManagers => lists;

    public void Initialize(IQuestsFacade[] facades)
    {
        foreach (var facade in facades)
        {
            // Throws on an id that is already registered, which includes passing the same facade
            // twice.
            lists.Add(facade.Id, facade);
            // The type argument is needed because a facade is observable for two event types.
            facade.Subscribe<QuestStateChangedData>(questCompleted.OnNext);
        }
    }

    public IDisposable Subscribe(IObserver<QuestStateChangedData> observer) => questCompleted.Subscribe(observer);
    /// <summary>
    /// The observer is not kept and receives nothing, not even a completion.
    /// </summary>
    public IDisposable Subscribe(IObserver<QuestFacadeCycleEndedEventData> observer) => Disposable.Empty;
}
