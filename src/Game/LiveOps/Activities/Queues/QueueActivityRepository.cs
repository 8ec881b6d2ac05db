/*
 * Keeps queue positions in memory and writes the whole set to storage as one array, under a single
 * key, whenever an entry is added, removed or replaced.
 */
using Skirmish.Storage.Repositories;

namespace Skirmish.LiveOps.Activities.Queues;

public interface IQueueActivityRepository
{
    /// <summary>Queue positions by id. Every change saves.</summary>
    ReactiveDictionary<string, int> ActivitiesState { get; }
}

public sealed class QueueActivityRepository : IQueueActivityRepository
{
    private const string StatesKey = "states";

    public QueueActivityRepository(IRepositoryService repositoryService)
    {
        foreach (var state in repositoryService.Load<State[]>(StatesKey) ?? []) ActivitiesState[state.Id] = state.Index;
        // Subscribed only after the loop above, so filling the dictionary from storage does not
        // write it back once for each entry.
        ActivitiesState.Added.Subscribe(_ => Save());
        ActivitiesState.Removed.Subscribe(_ => Save());
        ActivitiesState.Replaced.Subscribe(_ => Save());

        void Save() =>
            repositoryService.Save(StatesKey, ActivitiesState.Select(pair => new State(pair.Key, pair.Value)).ToArray());
    }

    public ReactiveDictionary<string, int> ActivitiesState { get; } = new();

    private sealed record State(string Id, int Index);
}
