using System.Runtime.InteropServices;

namespace Skirmish.Engine.Physics;

/// <summary>Tracks which colliders are in contact across fixed steps.</summary>
internal sealed class ContactTracker(ColliderGrid solids, ColliderGrid sensors)
{
    private readonly List<Pair> pairs = [];
    private readonly List<(Collider, Collider)> newPairs = [];
    private readonly List<Collider> candidates = [];
    private readonly Dictionary<ContactIds, Contact> contactsByIds = [];

    // Contacts with an event in this step, in the order in which they began. Most contacts are only listed when they end.
    private readonly List<Contact> ordered = [], relisted = [], ended = [];
    private bool mustListAll;
    private long contactCount;

    private readonly Stack<Contact> pool = [];

    /// <summary>Detects new and ended contacts. Only colliders that moved need to be tested.</summary>
    public void Update(List<Collider> moved)
    {
        if (mustListAll) ListAllContacts();
        EndPairs();
        foreach (var collider in moved)
            if (collider.ActivationId > 0) FindNewPairs(collider);

        newPairs.Sort(static (a, b) =>
            (a.Item1.ActivationId, a.Item2.ActivationId).CompareTo((b.Item1.ActivationId, b.Item2.ActivationId)));
        foreach (var (a, b) in newPairs)
        {
            var ids = new ContactIds(a.ActivationId, b.ActivationId);
            pairs.Add(new Pair(a, b, ids, Begin(a, b), Begin(b, a), Begin(a.Body, b), Begin(b.Body, a)));
        }
        newPairs.Clear();
    }

    /// <summary>Call when a collider or body gets its first subscriber to an event that is repeated in every step.</summary>
    public void ListAll() => mustListAll = true;

    /// <summary>Publishes the contact events. Changes made by event handlers are detected in the next step.</summary>
    public void PublishEvents()
    {
        MergeRelisted();
        var kept = 0;
        for (int i = 0, count = ordered.Count; i < count; i++)
        {
            var contact = ordered[i];
            contact.PublishEvent();
            if (contact.ReferenceCount == 0) ended.Add(contact);
            else if (contact.HasStayedEvent) ordered[kept++] = contact;
            else contact.IsListed = false;
        }
        ordered.RemoveRange(kept, ordered.Count - kept);
        if (ended.Count == 0) return;
        foreach (var contact in ended)
        {
            contactsByIds.Remove(contact.ActivationIds);
            contact.Clear();
            pool.Push(contact);
        }
        ended.Clear();
    }

    private void ListAllContacts()
    {
        mustListAll = false;
        foreach (var contact in contactsByIds.Values) List(contact);
    }

    private void List(Contact contact)
    {
        if (contact.IsListed) return;
        contact.IsListed = true;
        relisted.Add(contact);
    }

    // Usually a handful, so they are sorted on their own and then merged from the back.
    private void MergeRelisted()
    {
        relisted.Sort(static (a, b) => a.Number.CompareTo(b.Number));
        var (from, next) = (ordered.Count - 1, relisted.Count - 1);
        ordered.AddRange(relisted);
        for (var to = ordered.Count - 1; next >= 0; to--)
            ordered[to] = from >= 0 && ordered[from].Number > relisted[next].Number ? ordered[from--] : relisted[next--];
        relisted.Clear();
    }

    private void EndPairs()
    {
        var kept = 0;
        var all = CollectionsMarshal.AsSpan(pairs);
        foreach (ref readonly var pair in all)
        {
            if (!pair.HasEnded) all[kept++] = pair;
            else
            {
                Release(pair.First);
                Release(pair.Second);
                Release(pair.FirstBody);
                Release(pair.SecondBody);
            }
        }
        pairs.RemoveRange(kept, pairs.Count - kept);
    }

    private void Release(Contact? contact)
    {
        if (contact != null && --contact.ReferenceCount == 0) List(contact);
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
            if (collider.Body != null && collider.Body == other.Body) continue;
            if (!collider.Shape.Intersects(other.Shape)) continue;
            var (receiver, reported) = other.IsSensor ? (other, collider) : (collider, other);
            if (contactsByIds.ContainsKey(new(receiver.ActivationId, reported.ActivationId))) continue;
            newPairs.Add(collider.ActivationId < other.ActivationId ? (collider, other) : (other, collider));
        }
    }

    private Contact? Begin(ContactSource? receiver, Collider other)
    {
        if (receiver is not { ActivationId: > 0 } || other.IsSensor) return null;
        if (!contactsByIds.TryGetValue(new(receiver.ActivationId, other.ActivationId), out var contact))
        {
            contact = (pool.Count > 0 ? pool.Pop() : new Contact()).Begin(receiver, other, ++contactCount);
            contactsByIds.Add(contact.ActivationIds, contact);
            ordered.Add(contact);
        }
        contact.ReferenceCount++;
        return contact;
    }

    /// <summary>Two overlapping colliders: the contact of each collider and of each collider's body.</summary>
    private readonly record struct Pair(
        Collider A, Collider B, ContactIds Ids, Contact? First, Contact? Second, Contact? FirstBody, Contact? SecondBody)
    {
        /// <summary>Whether the colliders have separated or one was deactivated.</summary>
        public bool HasEnded =>
            Ids != new ContactIds(A.ActivationId, B.ActivationId) || (A.HasMoved || B.HasMoved) && !A.Shape.Intersects(B.Shape);
    }
}
