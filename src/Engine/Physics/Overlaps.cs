namespace Skirmish.Engine.Physics;

/// <summary>
/// Detects contacts and answers spatial queries. A query clears the caller's list and fills it in activation order, using the
/// colliders' current transforms. <c>layers</c> is a bit mask.
/// </summary>
public sealed class Overlaps
{
    private readonly GroundSquares grid = new();
    private readonly Contacts contacts;
    private readonly Movements movements = new();
    private readonly List<Collider> stale = [], moved = [], candidates = [];
    private int lastActivationId;

    internal Overlaps() => contacts = new Contacts(grid);

    public void InSphere(Vector3 center, float radius, List<Collider> results, int layers = ~0) =>
        Find(new Shape(center, radius), results, layers);

    public void InBox(Vector3 center, Vector3 size, Quaternion rotation, List<Collider> results, int layers = ~0) =>
        Find(new Shape(center, rotation, size / 2, 0), results, layers);

    public void At(Vector3 point, List<Collider> results, int layers = ~0) => InSphere(point, 0, results, layers);

    /// <summary>Finds all colliders that the ray hits, nearest first.</summary>
    public void Along(Ray ray, List<RayHit> hits, int layers = ~0, float reach = 1000)
    {
        hits.Clear();
        var end = ray.At(reach);
        FindCandidates(new Bounds(Vector3.Min(ray.Origin, end), Vector3.Max(ray.Origin, end)), layers);
        foreach (var collider in candidates)
            if (collider.Shape.Entry(ray) is { } distance && distance <= reach)
                hits.Add(new RayHit(collider, ray.At(distance), distance));
        hits.Sort(static (a, b) => (a.Distance, a.Collider.Life).CompareTo((b.Distance, b.Collider.Life)));
    }

    internal int BeginLife() => ++lastActivationId;

    internal void Move(Body body) => movements.Add(body);

    /// <summary>Queues a changed collider for an update of its grid cells.</summary>
    internal void MarkStale(Collider collider)
    {
        collider.IsStale = true;
        stale.Add(collider);
    }

    internal void Remove(Collider collider) => grid.Remove(collider);

    internal void Step()
    {
        movements.Step();
        UpdateStaleColliders();
        contacts.Update(moved);
        foreach (var collider in moved) collider.HasMoved = false;
        moved.Clear();
        contacts.Tell();
    }

    internal void ShowBetweenSteps(float fraction) => movements.Show(fraction);
    internal void ShowAtSteps() => movements.Hide();

    private void Find(in Shape volume, List<Collider> results, int layers)
    {
        results.Clear();
        FindCandidates(volume.Bounds, layers);
        foreach (var collider in candidates)
            if (volume.Touches(collider.Shape)) results.Add(collider);
        results.Sort(static (a, b) => a.Life.CompareTo(b.Life));
    }

    private void FindCandidates(in Bounds bounds, int layers)
    {
        UpdateStaleColliders();
        candidates.Clear();
        grid.Find(bounds, candidates, layers);
    }

    private void UpdateStaleColliders()
    {
        foreach (var collider in stale)
        {
            collider.IsStale = false;
            if (collider.Life == 0) continue;
            grid.Put(collider);
            if (collider.HasMoved) continue;
            collider.HasMoved = true;
            moved.Add(collider);
        }
        stale.Clear();
    }
}
