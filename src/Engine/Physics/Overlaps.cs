namespace Skirmish.Engine.Physics;

/// Finds out what touches what, and where it is. Searches empty the caller's list, fill it in the order in which the
/// colliders were switched on, and see everything where it stands at that moment. `layers` has a bit for each layer.
public sealed class Overlaps
{
    private readonly GroundSquares ground = new();
    private readonly Contacts contacts;
    private readonly Movements movements = new();
    private readonly List<Collider> stale = [], moved = [], near = [];
    private int lives;

    internal Overlaps() => contacts = new Contacts(ground);

    public void InSphere(Vector3 center, float radius, List<Collider> found, int layers = ~0) =>
        Find(new Shape(center, radius), found, layers);

    public void InBox(Vector3 center, Vector3 size, Quaternion rotation, List<Collider> found, int layers = ~0) =>
        Find(new Shape(center, rotation, size / 2, 0), found, layers);

    public void At(Vector3 point, List<Collider> found, int layers = ~0) => InSphere(point, 0, found, layers);

    /// All that a ray goes through, the nearest first.
    public void Along(Ray ray, List<RayHit> hits, int layers = ~0, float reach = 1000)
    {
        hits.Clear();
        var end = ray.At(reach);
        Gather(new Bounds(Vector3.Min(ray.Origin, end), Vector3.Max(ray.Origin, end)), layers);
        foreach (var collider in near)
            if (collider.Shape.Entry(ray) is { } distance && distance <= reach)
                hits.Add(new RayHit(collider, ray.At(distance), distance));
        hits.Sort(static (a, b) => (a.Distance, a.Collider.Life).CompareTo((b.Distance, b.Collider.Life)));
    }

    internal int BeginLife() => ++lives;

    internal void Move(Body body) => movements.Add(body);

    /// The collider is not where the ground has it.
    internal void MarkStale(Collider collider)
    {
        collider.IsStale = true;
        stale.Add(collider);
    }

    internal void Remove(Collider collider) => ground.Remove(collider);

    internal void Step()
    {
        movements.Step();
        Refresh();
        contacts.Update(moved);
        foreach (var collider in moved) collider.HasMoved = false;
        moved.Clear();
        contacts.Tell();
    }

    internal void ShowBetweenSteps(float part) => movements.Show(part);
    internal void ShowAtSteps() => movements.Hide();

    private void Find(in Shape room, List<Collider> found, int layers)
    {
        found.Clear();
        Gather(room.Bounds, layers);
        foreach (var collider in near)
            if (room.Touches(collider.Shape)) found.Add(collider);
        found.Sort(static (a, b) => a.Life.CompareTo(b.Life));
    }

    private void Gather(in Bounds bounds, int layers)
    {
        Refresh();
        near.Clear();
        ground.Find(bounds, near, layers);
    }

    private void Refresh()
    {
        foreach (var collider in stale)
        {
            collider.IsStale = false;
            if (collider.Life == 0) continue;
            ground.Put(collider);
            if (collider.HasMoved) continue;
            collider.HasMoved = true;
            moved.Add(collider);
        }
        stale.Clear();
    }
}
