namespace Skirmish.Engine.Physics;

/// <summary>Tracks which colliders are in contact across fixed steps.</summary>
internal sealed class ContactTracker(ColliderGrid solids, ColliderGrid sensors)
{
    private readonly List<Pair> pairs = [];
    private readonly List<(Collider, Collider)> newPairs = [];
    private readonly List<Collider> candidates = [];
    private readonly Dictionary<(int Receiver, int Other), Contact> contactsByIds = [];
    private readonly List<Contact> ordered = [], ended = [];
    private readonly Stack<Contact> pool = [];

    /// <summary>Detects new and ended contacts. Only colliders that moved need to be tested.</summary>
    public void Update(List<Collider> moved)
    {
        pairs.RemoveAll(static pair => pair.TryEnd());
        foreach (var collider in moved)
            if (collider.ActivationId > 0) FindNewPairs(collider);

        newPairs.Sort(static (a, b) =>
            (a.Item1.ActivationId, a.Item2.ActivationId).CompareTo((b.Item1.ActivationId, b.Item2.ActivationId)));
        foreach (var (a, b) in newPairs) pairs.Add(new Pair(Begin(a, b)!, Begin(b, a)!, Begin(a.Body, b), Begin(b.Body, a)));
        newPairs.Clear();
    }

    /// <summary>Publishes the contact events. Changes made by event handlers are detected in the next step.</summary>
    public void PublishEvents()
    {
        foreach (var contact in ordered)
        {
            contact.PublishEvent();
            if (contact.ReferenceCount == 0) ended.Add(contact);
        }
        if (ended.Count == 0) return;
        ordered.RemoveAll(static contact => contact.ReferenceCount == 0);
        foreach (var contact in ended)
        {
            contactsByIds.Remove(contact.ActivationIds);
            contact.Clear();
            pool.Push(contact);
        }
        ended.Clear();
    }

    private void FindNewPairs(Collider collider)
    {
        candidates.Clear();
        solids.Find(collider.Shape.Bounds, candidates);
        if (!collider.IsSensor) sensors.Find(collider.Shape.Bounds, candidates);
        foreach (var other in candidates)
        {
            // If both moved, the pair is found twice: only the collider activated first adds it.
            if (other == collider || other.HasMoved && other.ActivationId < collider.ActivationId) continue;
            if (!AreInContact(collider, other) || contactsByIds.ContainsKey((collider.ActivationId, other.ActivationId)))
                continue;
            if (collider.Body is { } body && body == other.Body) continue;
            newPairs.Add(collider.ActivationId < other.ActivationId ? (collider, other) : (other, collider));
        }
    }

    private Contact? Begin(ContactSource? receiver, Collider other)
    {
        if (receiver is not { ActivationId: > 0 }) return null;
        if (!contactsByIds.TryGetValue((receiver.ActivationId, other.ActivationId), out var contact))
        {
            contact = (pool.Count > 0 ? pool.Pop() : new Contact()).Begin(receiver, other);
            contactsByIds.Add(contact.ActivationIds, contact);
            ordered.Add(contact);
        }
        contact.ReferenceCount++;
        return contact;
    }

    private static bool AreInContact(Collider a, Collider b) => (a.IsTrigger || b.IsTrigger) && a.Shape.Intersects(b.Shape);

    /// <summary>Two overlapping colliders: the contact of each collider and of each collider's body.</summary>
    private readonly record struct Pair(Contact First, Contact Second, Contact? FirstBody, Contact? SecondBody)
    {
        /// <summary>Releases the contacts and returns true if the colliders have separated or one was deactivated.</summary>
        public bool TryEnd()
        {
            Collider a = Second.Other, b = First.Other;
            if (First.IsValid && (!a.HasMoved && !b.HasMoved || AreInContact(a, b))) return false;
            First.ReferenceCount--;
            Second.ReferenceCount--;
            if (FirstBody != null) FirstBody.ReferenceCount--;
            if (SecondBody != null) SecondBody.ReferenceCount--;
            return true;
        }
    }
}
