using System.Diagnostics.CodeAnalysis;

namespace Skirmish.AutoBattle.Simulation.Entities;

/// <summary>
/// Stores entities, which are integer ids, and their components. Ids are used again after a deletion. An entity without
/// components is deleted.
/// </summary>
public sealed class World
{
    /// <summary>The number of bits in a component mask.</summary>
    private const int MaxComponentTypes = 64;

    private readonly Dictionary<Type, IComponentPool> poolsByType = [];
    private readonly List<IComponentPool> pools = [];
    private readonly Dictionary<(ulong Included, ulong Excluded), Filter> filters = [];
    private readonly List<Filter> allFilters = [];

    // The filters that include or exclude each component type, by the position of its bit.
    private readonly List<Filter>[] filtersByComponent = new List<Filter>[MaxComponentTypes];
    private readonly Stack<int> freeIds = new();
    private readonly List<int> deletedIds = [];
    private ulong[] masks = new ulong[64];

    // Odd while the entity is alive.
    private int[] generations = new int[64];
    private int usedIds;
    private int openIterations;
    private EcsListener? listener;

    /// <summary>No entity of a destroyed world is alive.</summary>
    public bool IsDestroyed { get; private set; }

    /// <summary>The interpolation factor between the last two steps, from 0 to 1. Views use it for their poses.</summary>
    public float StepProgress { get; set; } = 1;

    public int EntityCount => usedIds - freeIds.Count - deletedIds.Count;

    /// <summary>The entity is kept until its last component is deleted, so add a component to it.</summary>
    public int CreateEntity()
    {
        if (!freeIds.TryPop(out var entity)) entity = usedIds++;
        if (entity == masks.Length) Grow();
        generations[entity]++;
        listener?.OnEntityCreated(entity);
        return entity;
    }

    public void DeleteEntity(int entity)
    {
        if (!IsAlive(entity)) throw new InvalidOperationException($"Entity {entity} is not alive.");
        var mask = masks[entity];
        masks[entity] = 0;
        generations[entity]++;
        for (var i = 0; i < pools.Count; i++)
            if ((mask & (1ul << i)) != 0) pools[i].Clear(entity);
        foreach (var filter in allFilters)
            if (filter.DependsOn(mask)) filter.Update(entity, 0);
        // An id must not be used again while an iteration may still visit the deleted entity.
        if (openIterations > 0) deletedIds.Add(entity);
        else freeIds.Push(entity);
        listener?.OnEntityDestroyed(entity);
    }

    public void AddEventListener(EcsListener worldListener) => listener = worldListener;

    public void Destroy()
    {
        IsDestroyed = true;
        listener?.OnWorldDestroyed();
    }

    public PackedEntity Pack(int entity) => new(entity, generations[entity]);

    public bool IsAlive(PackedEntity packed) => TryUnpack(packed, out _);

    public bool TryUnpack(PackedEntity packed, out int entity)
    {
        entity = packed.Id;
        return !IsDestroyed && (packed.Generation & 1) != 0 && packed.Id < usedIds && generations[packed.Id] == packed.Generation;
    }

    public ComponentPool<T> GetPool<T>() where T : struct
    {
        if (poolsByType.TryGetValue(typeof(T), out var existing)) return (ComponentPool<T>)existing;
        if (pools.Count == MaxComponentTypes)
            throw new InvalidOperationException($"A world can store {MaxComponentTypes} component types.");
        var pool = new ComponentPool<T>(this, 1ul << pools.Count, masks.Length);
        poolsByType.Add(typeof(T), pool);
        pools.Add(pool);
        return pool;
    }

    /// <summary>Starts the description of a filter: <c>world.With&lt;A>().Without&lt;B>().ToFilter()</c>.</summary>
    public FilterBuilder With<T>() where T : struct => new FilterBuilder(this, 0, 0).With<T>();

    internal Filter GetFilter(ulong included, ulong excluded)
    {
        if (filters.TryGetValue((included, excluded), out var filter)) return filter;
        filter = new Filter(this, included, excluded, masks.Length);
        for (var entity = 0; entity < usedIds; entity++) filter.Update(entity, masks[entity]);
        filters.Add((included, excluded), filter);
        allFilters.Add(filter);
        for (var i = 0; i < MaxComponentTypes; i++)
            if (filter.DependsOn(1ul << i)) (filtersByComponent[i] ??= []).Add(filter);
        listener?.OnFilterCreated(filter);
        return filter;
    }

    internal ulong GetMask(int entity) => masks[entity];

    internal void SetComponent(int entity, ulong bit)
    {
        if (!IsAlive(entity)) throw new InvalidOperationException($"Entity {entity} is not alive.");
        masks[entity] |= bit;
        UpdateFiltersOf(bit, entity);
        listener?.OnEntityChanged(entity);
    }

    internal void RemoveComponent(int entity, ulong bit)
    {
        if (masks[entity] == bit)
        {
            DeleteEntity(entity);
            return;
        }
        masks[entity] &= ~bit;
        UpdateFiltersOf(bit, entity);
        listener?.OnEntityChanged(entity);
    }

    internal void BeginIteration() => openIterations++;

    internal void EndIteration()
    {
        if (--openIterations > 0) return;
        foreach (var entity in deletedIds) freeIds.Push(entity);
        deletedIds.Clear();
    }

    [DoesNotReturn]
    internal static void ThrowMissing(int entity, Type component) =>
        throw new InvalidOperationException($"Entity {entity} has no {component.Name}.");

    private bool IsAlive(int entity) => (uint)entity < usedIds && (generations[entity] & 1) != 0;

    private void UpdateFiltersOf(ulong component, int entity)
    {
        if (filtersByComponent[BitOperations.TrailingZeroCount(component)] is not { } filters) return;
        foreach (var filter in filters) filter.Update(entity, masks[entity]);
    }

    private void Grow()
    {
        var capacity = masks.Length * 2;
        Array.Resize(ref masks, capacity);
        Array.Resize(ref generations, capacity);
        foreach (var pool in pools) pool.Resize(capacity);
        foreach (var filter in allFilters) filter.Resize(capacity);
        listener?.OnWorldResized(capacity);
    }
}
