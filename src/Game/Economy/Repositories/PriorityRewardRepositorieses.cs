/*
 * Maps each offer id to one PriorityRewardRepository and forwards the calls to it. The repository
 * is created when its id is first requested and then kept, so later callers share the same live
 * dictionary.
 */
using Skirmish.Data;
using Skirmish.Framework.Serialization;
using Skirmish.Storage.Repositories;

namespace Skirmish.Economy.Repositories;

/// <summary>The stored rotations of dynamic offers, by offer id.</summary>
public interface IPriorityRewardRepositories
{
    int GetPriority(string id);

    void SetPriority(string id, int value);

    /// <summary>The live dictionary: changes are saved.</summary>
    ReactiveDictionary<UnitType, int> GetTypeIndexes(string id);
}

public sealed class PriorityRewardRepositorieses(IRepositoryService repositoryService) : IPriorityRewardRepositories
{
    private readonly Dictionary<string, PriorityRewardRepository> repositories = [];

    public int GetPriority(string id) => GetRepository(id).Priority;

    public void SetPriority(string id, int value) => GetRepository(id).Priority = value;

    public ReactiveDictionary<UnitType, int> GetTypeIndexes(string id) => GetRepository(id).TypeIndexes;

    /// <summary>
    /// Must return the same instance for an id: a second one would hold its own copy of the type
    /// indexes, and each save would overwrite the other's changes.
    /// </summary>
    private PriorityRewardRepository GetRepository(string id) =>
        repositories.GetValueOrDefault(id)
            ?? (repositories[id] = new PriorityRewardRepository(repositoryService.Inner(id, new SavedCountConverter()).Build()));
}
