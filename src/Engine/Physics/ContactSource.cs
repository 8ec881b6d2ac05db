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
            stayed = new();
            if (EmitsStayed) ListContacts();
            return stayed;
        }
    }

    /// <summary>Clear it while nobody needs <see cref="Stayed"/>, which takes much time in a crowd.</summary>
    public bool EmitsStayed
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (value) ListContacts();
        }
    } = true;

    /// <summary>
    /// Emits the other collider when a contact ends. That collider may already be destroyed or reused by a pool.
    /// </summary>
    public IObservable<Collider> Exited => exited ??= new();

    /// <summary>Unique for each activation and 0 while inactive, so a reactivated object does not inherit old contacts.</summary>
    internal int ActivationId { get; private set; }

    internal bool HasStayedEvent => EmitsStayed && stayed != null;

    internal void PublishEnter(Collider other) => entered?.Publish(other);
    internal void PublishStay(Collider other) => stayed?.Publish(other);
    internal void PublishExit(Collider other) => exited?.Publish(other);

    internal override void SetRegistered(Host host, bool isOn) => ActivationId = isOn ? host.Overlaps.NextActivationId() : 0;

    // Contacts that have already begun are not listed without the event.
    private void ListContacts()
    {
        if (ActivationId > 0 && stayed != null) Host.Current.Overlaps.ListAllContacts();
    }
}
