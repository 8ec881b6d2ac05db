namespace Skirmish.Engine.Physics;

/// <summary>Detects contacts between colliders and finds colliders in an area.</summary>
public sealed class Overlaps
{
    // Sensors have a grid of their own, so that a sensor's search for contacts never visits other sensors.
    private readonly ColliderGrid solids = new(), sensors = new();
    private readonly ContactTracker contacts;
    private readonly BodyMover movements = new();
    private readonly List<Collider> stale = [], moved = [], candidates = [];
    private int lastActivationId;

    internal Overlaps() => contacts = new ContactTracker(solids, sensors);

    /// <summary>
    /// Clears the list and fills it in activation order, using the colliders' current transforms. <paramref name="layers"/> is a
    /// bit mask.
    /// </summary>
    public void InSphere(Vector3 center, float radius, List<Collider> results, int layers = ~0) =>
        Find(new Shape(center, radius), results, layers);

    internal int NextActivationId() => ++lastActivationId;

    internal void QueueMove(Body body) => movements.Add(body);

    /// <summary>Queues a changed collider for an update of its grid cells.</summary>
    internal void MarkStale(Collider collider)
    {
        collider.IsStale = true;
        stale.Add(collider);
    }

    internal void ListAllContacts() => contacts.ListAll();

    internal void Remove(Collider collider) => GridOf(collider).Remove(collider);

    internal void Step()
    {
        movements.Step();
        UpdateStaleColliders();
        contacts.Update(moved);
        foreach (var collider in moved) collider.HasMoved = false;
        moved.Clear();
        contacts.PublishEvents();
    }

    internal void InterpolatePoses(float fraction) => movements.Interpolate(fraction);
    internal void RestorePoses() => movements.RestorePoses();

    private void Find(in Shape shape, List<Collider> results, int layers)
    {
        UpdateStaleColliders();
        candidates.Clear();
        solids.Find(shape.Bounds, candidates, layers);
        sensors.Find(shape.Bounds, candidates, layers);
        results.Clear();
        foreach (var collider in candidates)
            if (shape.Intersects(collider.Shape)) results.Add(collider);
        results.Sort(static (a, b) => a.ActivationId.CompareTo(b.ActivationId));
    }

    private ColliderGrid GridOf(Collider collider) => collider.IsSensor ? sensors : solids;

    private void UpdateStaleColliders()
    {
        foreach (var collider in stale)
        {
            collider.IsStale = false;
            if (collider.ActivationId == 0) continue;
            GridOf(collider).AddOrUpdate(collider);
            if (collider.HasMoved) continue;
            collider.HasMoved = true;
            moved.Add(collider);
        }
        stale.Clear();
    }
}
