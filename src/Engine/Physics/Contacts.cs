namespace Skirmish.Engine.Physics;

/// Who touches whom, from one fixed step to the next.
internal sealed class Contacts(GroundSquares ground)
{
    private readonly List<Pair> pairs = [];
    private readonly List<(Collider, Collider)> met = [];
    private readonly List<Collider> near = [];
    private readonly Dictionary<(int Hearer, int Other), Touch> touches = [];
    private readonly List<Touch> inOrder = [], ended = [];
    private readonly Stack<Touch> spare = [];

    /// Finds out what began and what ended. Only what moved can have changed.
    public void Update(List<Collider> moved)
    {
        pairs.RemoveAll(static pair => pair.Part());
        foreach (var collider in moved)
            if (collider.Life > 0) Search(collider);

        met.Sort(static (a, b) => (a.Item1.Life, a.Item2.Life).CompareTo((b.Item1.Life, b.Item2.Life)));
        foreach (var (a, b) in met) pairs.Add(new Pair(Begin(a, b)!, Begin(b, a)!, Begin(a.Body, b), Begin(b.Body, a)));
        met.Clear();
    }

    /// Tells everyone. Whatever the callbacks do is for the next step to find out.
    public void Tell()
    {
        foreach (var touch in inOrder)
        {
            touch.Tell();
            if (touch.Parts == 0) ended.Add(touch);
        }
        if (ended.Count == 0) return;
        inOrder.RemoveAll(static touch => touch.Parts == 0);
        foreach (var touch in ended)
        {
            touches.Remove(touch.Lives);
            touch.End();
            spare.Push(touch);
        }
        ended.Clear();
    }

    private void Search(Collider collider)
    {
        near.Clear();
        ground.Find(collider.Shape.Bounds, near);
        foreach (var other in near)
        {
            // Two that both moved find each other twice: the older one's turn counts.
            if (other == collider || other.HasMoved && other.Life < collider.Life) continue;
            if (!Touch(collider, other) || touches.ContainsKey((collider.Life, other.Life))) continue;
            if (collider.Body is { } body && body == other.Body) continue;
            met.Add(collider.Life < other.Life ? (collider, other) : (other, collider));
        }
    }

    private Touch? Begin(Tangible? hearer, Collider other)
    {
        if (hearer is not { Life: > 0 }) return null;
        if (!touches.TryGetValue((hearer.Life, other.Life), out var touch))
        {
            touch = (spare.Count > 0 ? spare.Pop() : new Touch()).Begin(hearer, other);
            touches.Add(touch.Lives, touch);
            inOrder.Add(touch);
        }
        touch.Parts++;
        return touch;
    }

    private static bool Touch(Collider a, Collider b) => (a.IsTrigger || b.IsTrigger) && a.Shape.Touches(b.Shape);

    /// Two colliders that touch: what each hears, and what the bodies hear that they belong to.
    private readonly record struct Pair(Touch First, Touch Second, Touch? FirstBody, Touch? SecondBody)
    {
        /// Whether it is over.
        public bool Part()
        {
            Collider a = Second.Other, b = First.Other;
            if (First.IsLasting && (!a.HasMoved && !b.HasMoved || Touch(a, b))) return false;
            First.Parts--;
            Second.Parts--;
            if (FirstBody != null) FirstBody.Parts--;
            if (SecondBody != null) SecondBody.Parts--;
            return true;
        }
    }
}
