namespace Skirmish.Engine.Physics;

/// <summary>
/// Detects contacts and answers spatial queries. A query clears the caller's list and fills it in activation order, using the
/// colliders' current transforms. <c>layers</c> is a bit mask.
/// </summary>
public sealed class Overlaps
{
    // Sensors have a grid of their own, so that a sensor's search for contacts never visits other sensors.
    private readonly ColliderGrid solids = new(), sensors = new();
    private readonly ContactTracker contacts;
    private readonly BodyMover movements = new();
    private readonly List<Collider> stale = [], moved = [], candidates = [];
    private int lastActivationId;

    internal Overlaps() => contacts = new ContactTracker(solids, sensors);

    public void InSphere(Vector3 center, float radius, List<Collider> results, int layers = ~0) =>
        Find(new Shape(center, radius), results, layers);

    public void InBox(Vector3 center, Vector3 size, Quaternion rotation, List<Collider> results, int layers = ~0) =>
        Find(new Shape(center, rotation, size / 2, 0), results, layers);

    public void AtPoint(Vector3 point, List<Collider> results, int layers = ~0) => InSphere(point, 0, results, layers);

    /// <summary>Finds all colliders that the ray hits, nearest first.</summary>
    public void Raycast(Ray ray, List<RayHit> hits, int layers = ~0, float maxDistance = 1000)
    {
        hits.Clear();
        var end = ray.GetPoint(maxDistance);
        FindCandidates(new Bounds(Vector3.Min(ray.Origin, end), Vector3.Max(ray.Origin, end)), layers);
        foreach (var collider in candidates)
            if (collider.Shape.Raycast(ray) is { } distance && distance <= maxDistance)
                hits.Add(new RayHit(collider, ray.GetPoint(distance), distance));
        hits.Sort(static (a, b) => (a.Distance, a.Collider.ActivationId).CompareTo((b.Distance, b.Collider.ActivationId)));
    }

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

    private void Find(in Shape volume, List<Collider> results, int layers)
    {
        results.Clear();
        FindCandidates(volume.Bounds, layers);
        foreach (var collider in candidates)
            if (volume.Intersects(collider.Shape)) results.Add(collider);
        results.Sort(static (a, b) => a.ActivationId.CompareTo(b.ActivationId));
    }

    private void FindCandidates(in Bounds bounds, int layers)
    {
        UpdateStaleColliders();
        candidates.Clear();
        solids.Find(bounds, candidates, layers);
        sensors.Find(bounds, candidates, layers);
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
