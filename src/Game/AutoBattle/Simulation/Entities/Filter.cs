namespace Skirmish.AutoBattle.Simulation.Entities;

/// <summary>
/// The entities that have certain components and lack others. Changes during an iteration take effect when it ends, so the
/// iteration visits exactly the entities that were in the filter when it began, deleted ones included.
/// </summary>
public sealed class Filter
{
    private readonly World world;
    private readonly ulong included, excluded;
    private readonly List<int> changed = [];
    private int[] entities;

    // The index of each entity in the array above plus one, or 0.
    private int[] positions;
    private int iterations;

    internal Filter(World world, ulong included, ulong excluded, int capacity)
    {
        this.world = world;
        this.included = included;
        this.excluded = excluded;
        entities = new int[capacity];
        positions = new int[capacity];
    }

    public int Count { get; private set; }

    public Enumerator GetEnumerator() => new(this);

    internal bool DependsOn(ulong components) => (components & (included | excluded)) != 0;

    internal void Update(int entity, ulong mask)
    {
        if (iterations > 0)
        {
            changed.Add(entity);
            return;
        }
        var (isMember, mustBeMember) = (positions[entity] != 0, (mask & included) == included && (mask & excluded) == 0);
        if (isMember == mustBeMember) return;
        if (mustBeMember) Add(entity);
        else Remove(entity);
    }

    internal void Resize(int capacity)
    {
        Array.Resize(ref entities, capacity);
        Array.Resize(ref positions, capacity);
    }

    private void Add(int entity)
    {
        entities[Count++] = entity;
        positions[entity] = Count;
    }

    private void Remove(int entity)
    {
        var index = positions[entity] - 1;
        var last = entities[--Count];
        entities[index] = last;
        positions[last] = index + 1;
        positions[entity] = 0;
    }

    private void Begin()
    {
        iterations++;
        world.BeginIteration();
    }

    private void End()
    {
        if (--iterations == 0)
        {
            foreach (var entity in changed) Update(entity, world.GetMask(entity));
            changed.Clear();
        }
        world.EndIteration();
    }

    public struct Enumerator : IDisposable
    {
        private readonly Filter filter;
        private int index = -1;

        internal Enumerator(Filter filter)
        {
            this.filter = filter;
            filter.Begin();
        }

        public readonly int Current => filter.entities[index];

        public bool MoveNext() => ++index < filter.Count;

        public readonly void Dispose() => filter.End();
    }
}
