namespace Skirmish.Engine.Physics;

/// <summary>Tracks which colliders are in contact across fixed steps.</summary>
internal sealed class Contacts(GroundSquares grid)
{
    private readonly List<Pair> pairs = [];
    private readonly List<(Collider, Collider)> newPairs = [];
    private readonly List<Collider> candidates = [];
    private readonly Dictionary<(int Receiver, int Other), Touch> contactsByIds = [];
    private readonly List<Touch> ordered = [], ended = [];
    private readonly Stack<Touch> pool = [];

    /// <summary>Detects new and ended contacts. Only colliders that moved need to be tested.</summary>
    public void Update(List<Collider> moved)
    {
        pairs.RemoveAll(static pair => pair.TryEnd());
        foreach (var collider in moved)
            if (collider.Life > 0) FindNewPairs(collider);

        newPairs.Sort(static (a, b) => (a.Item1.Life, a.Item2.Life).CompareTo((b.Item1.Life, b.Item2.Life)));
        foreach (var (a, b) in newPairs) pairs.Add(new Pair(Begin(a, b)!, Begin(b, a)!, Begin(a.Body, b), Begin(b.Body, a)));
        newPairs.Clear();
    }

    /// <summary>Publishes the contact events. Changes made by event handlers are detected in the next step.</summary>
    public void Tell()
    {
        foreach (var contact in ordered)
        {
            contact.Tell();
            if (contact.Parts == 0) ended.Add(contact);
        }
        if (ended.Count == 0) return;
        ordered.RemoveAll(static contact => contact.Parts == 0);
        foreach (var contact in ended)
        {
            contactsByIds.Remove(contact.Lives);
            contact.End();
            pool.Push(contact);
        }
        ended.Clear();
    }

    private void FindNewPairs(Collider collider)
    {
        candidates.Clear();
        grid.Find(collider.Shape.Bounds, candidates);
        foreach (var other in candidates)
        {
            // If both moved, the pair is found twice: only the collider activated first adds it.
            if (other == collider || other.HasMoved && other.Life < collider.Life) continue;
            if (!AreInContact(collider, other) || contactsByIds.ContainsKey((collider.Life, other.Life))) continue;
            if (collider.Body is { } body && body == other.Body) continue;
            newPairs.Add(collider.Life < other.Life ? (collider, other) : (other, collider));
        }
    }

    private Touch? Begin(Tangible? receiver, Collider other)
    {
        if (receiver is not { Life: > 0 }) return null;
        if (!contactsByIds.TryGetValue((receiver.Life, other.Life), out var contact))
        {
            contact = (pool.Count > 0 ? pool.Pop() : new Touch()).Begin(receiver, other);
            contactsByIds.Add(contact.Lives, contact);
            ordered.Add(contact);
        }
        contact.Parts++;
        return contact;
    }

    private static bool AreInContact(Collider a, Collider b) => (a.IsTrigger || b.IsTrigger) && a.Shape.Touches(b.Shape);

    /// <summary>Two overlapping colliders: the contact of each collider and of each collider's body.</summary>
    private readonly record struct Pair(Touch First, Touch Second, Touch? FirstBody, Touch? SecondBody)
    {
        /// <summary>Releases the contacts and returns true if the colliders have separated or one was deactivated.</summary>
        public bool TryEnd()
        {
            Collider a = Second.Other, b = First.Other;
            if (First.IsLasting && (!a.HasMoved && !b.HasMoved || AreInContact(a, b))) return false;
            First.Parts--;
            Second.Parts--;
            if (FirstBody != null) FirstBody.Parts--;
            if (SecondBody != null) SecondBody.Parts--;
            return true;
        }
    }
}
