/*
 * Persists a priority number and a map from unit type to index. The priority goes to storage at
 * each read and write, whereas the map is loaded once in the constructor and then written back
 * whole after each change.
 */
using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Storage.Repositories;

namespace Skirmish.Economy.Repositories;

/// <summary>The stored rotation of one dynamic offer. Every change is saved at once.</summary>
public sealed class PriorityRewardRepository
{
    private const string PriorityKey = "priority", TypeIndexesKey = "typeIndexes";

    private readonly IRepositoryService repository;

    public PriorityRewardRepository(IRepositoryService repository)
    {
        this.repository = repository;
        // Filled before the subscriptions below, so that loading does not trigger a save for each
        // entry.
        foreach (var (index, type) in repository.Load<TypeIndex[]>(TypeIndexesKey) ?? []) TypeIndexes[type] = index;

        TypeIndexes.Added.Subscribe(_ => SaveList());
        TypeIndexes.Removed.Subscribe(_ => SaveList());
        TypeIndexes.Replaced.Subscribe(_ => SaveList());
    }

    public int Priority
    {
        get => repository.Load<int>(PriorityKey);
        set => repository.Save(PriorityKey, value);
    }

    public ReactiveDictionary<UnitType, int> TypeIndexes { get; } = new();

    private void SaveList() =>
        repository.Save(TypeIndexesKey, TypeIndexes.Select(entry => new TypeIndex(entry.Value, entry.Key)).ToArray());

    /// <summary>
    /// The JSON names are part of the save format; renaming them would cut off entries already
    /// stored.
    /// </summary>
    public readonly record struct TypeIndex(
        [property: JsonProperty("index")] int Index, [property: JsonProperty("type")] UnitType Type);
}
