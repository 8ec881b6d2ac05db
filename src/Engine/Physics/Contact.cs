namespace Skirmish.Engine.Physics;

internal readonly record struct ContactIds(int Receiver, int Other)
{
    public override int GetHashCode() => Receiver * -1640531535 + Other;
}

/// <summary>
/// One side of a contact: the receiver of the events and the other collider. It is reference counted, because several colliders
/// of a body can overlap the same collider.
/// </summary>
internal sealed class Contact
{
    private ContactSource receiver = null!;
    private Collider other = null!;
    private bool hasEntered;

    public ContactIds ActivationIds { get; private set; }
    public int ReferenceCount { get; set; }

    /// <summary>Contacts are numbered in the order in which they began.</summary>
    public long Number { get; private set; }

    /// <summary>Whether the contact is in <see cref="ContactTracker"/>'s list of contacts with an event in this step.</summary>
    public bool IsListed { get; set; }

    public bool HasStayedEvent => !hasEntered || receiver.HasStayedEvent;

    /// <summary>False once either side has been deactivated since the contact began.</summary>
    public bool IsValid => ActivationIds == new ContactIds(receiver.ActivationId, other.ActivationId);

    public Contact Begin(ContactSource receiver, Collider other, long number)
    {
        (Number, IsListed) = (number, true);
        (this.receiver, this.other) = (receiver, other);
        ActivationIds = new ContactIds(receiver.ActivationId, other.ActivationId);
        hasEntered = false;
        return this;
    }

    public void PublishEvent()
    {
        if (ReferenceCount == 0)
        {
            if (hasEntered) receiver.PublishExit(other);
        }
        // An earlier handler in this step may have deactivated one side; the next step ends the contact.
        else if (!IsValid) return;
        else if (hasEntered) receiver.PublishStay(other);
        else
        {
            hasEntered = true;
            receiver.PublishEnter(other);
        }
    }

    /// <summary>Clears the references, so a pooled contact keeps no object alive.</summary>
    public void Clear() => (receiver, other) = (null!, null!);
}
