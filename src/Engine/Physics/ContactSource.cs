namespace Skirmish.Engine.Physics;

/// <summary>
/// Base of colliders and bodies. Contact events are published at the end of a fixed step, in the order in which the contacts
/// began. Every enter is followed by exactly one exit, even if either side is deactivated or destroyed.
/// </summary>
public abstract class ContactSource : Component
{
    private IsolatedSubject<Collider>? entered, stayed, exited;

    /// <summary>Emits the other collider in the step in which a contact begins.</summary>
    public IObservable<Collider> Entered => entered ??= new();

    /// <summary>Emits the other collider in every later step of the contact, while <see cref="EmitsStayed"/> is set.</summary>
    public IObservable<Collider> Stayed
    {
        get
        {
            if (stayed != null) return stayed;
            // The existing contacts had no event to publish in every step so far.
            if (ActivationId > 0) Host.Current.Overlaps.ListAllContacts();
            return stayed = new();
        }
    }

    /// <summary>False while <see cref="Stayed"/> is not needed, because the event is expensive with many contacts.</summary>
    public bool EmitsStayed { get; set; } = true;

    /// <summary>
    /// Emits the other collider when a contact ends. That collider may already be destroyed or reused by a pool.
    /// </summary>
    public IObservable<Collider> Exited => exited ??= new();

    /// <summary>Unique for each activation and 0 while inactive, so a reactivated object does not inherit old contacts.</summary>
    internal int ActivationId { get; private set; }

    internal bool HasStayedEvent => stayed != null;

    internal void PublishEnter(Collider other) => entered?.Publish(other);

    internal void PublishStay(Collider other)
    {
        if (EmitsStayed) stayed?.Publish(other);
    }

    internal void PublishExit(Collider other) => exited?.Publish(other);

    internal override void SetRegistered(Host host, bool isOn) => ActivationId = isOn ? host.Overlaps.NextActivationId() : 0;
}
