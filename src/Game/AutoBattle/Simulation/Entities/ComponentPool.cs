namespace Skirmish.AutoBattle.Simulation.Entities;

/// <summary>
/// Stores the components of one type. A reference to a component is valid until that component is deleted, because components
/// never move.
/// </summary>
public sealed class ComponentPool<T> : IComponentPool where T : struct
{
    private const int PageSize = 64;

    private readonly World world;
    private readonly ulong bit;
    private readonly List<T[]> pages = [];
    private readonly Stack<int> freeSlots = new(PageSize);

    // The slot of each entity's component plus one, or 0.
    private int[] slots;
    private int usedSlots;

    internal ComponentPool(World world, ulong bit, int capacity)
    {
        this.world = world;
        this.bit = bit;
        slots = new int[capacity];
    }

    internal ulong Bit => bit;

    public bool Has(int entity) => slots[entity] != 0;

    public ref T Get(int entity)
    {
        var slot = slots[entity] - 1;
        if (slot < 0) World.ThrowMissing(entity, typeof(T));
        return ref pages[slot / PageSize][slot % PageSize];
    }

    public ref T Add(int entity, T value = default)
    {
        if (Has(entity)) throw new InvalidOperationException($"Entity {entity} already has a {typeof(T).Name}.");
        world.SetComponent(entity, bit);
        if (!freeSlots.TryPop(out var slot)) slot = usedSlots++;
        if (slot / PageSize == pages.Count) pages.Add(new T[PageSize]);
        slots[entity] = slot + 1;
        ref var component = ref Get(entity);
        component = value;
        return ref component;
    }

    /// <summary>Adds the component, or replaces it.</summary>
    public void Set(int entity, T value)
    {
        if (Has(entity)) Get(entity) = value;
        else Add(entity, value);
    }

    /// <summary>Deletes the entity with its last component.</summary>
    public void Delete(int entity)
    {
        if (!Has(entity)) World.ThrowMissing(entity, typeof(T));
        ((IComponentPool)this).Clear(entity);
        world.RemoveComponent(entity, bit);
    }

    void IComponentPool.Add(int entity, object component) => Add(entity, (T)component);

    void IComponentPool.Clear(int entity)
    {
        if (!Has(entity)) return;
        Get(entity) = default;
        freeSlots.Push(slots[entity] - 1);
        slots[entity] = 0;
    }

    void IComponentPool.Resize(int capacity) => Array.Resize(ref slots, capacity);
}

internal interface IComponentPool
{
    void Add(int entity, object component);
    void Clear(int entity);
    void Resize(int capacity);
}
