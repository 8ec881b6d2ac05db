namespace Skirmish.Engine.Physics;

/// <summary>
/// One side of a contact: the receiver of the events and the other collider. It is reference counted, because several colliders
/// of a body can overlap the same collider.
/// </summary>
internal sealed class Touch
{
    private Tangible receiver = null!;
    private Collider other = null!;
    private bool hasEntered;

    public (int Receiver, int Other) Lives { get; private set; }
    public int Parts { get; set; }

    /// <summary>False once either side has been deactivated since the contact began.</summary>
    public bool IsLasting => Lives == (receiver.Life, other.Life);

    public Collider Other => other;

    public Touch Begin(Tangible receiver, Collider other)
    {
        (this.receiver, this.other) = (receiver, other);
        Lives = (receiver.Life, other.Life);
        hasEntered = false;
        return this;
    }

    public void Tell()
    {
        if (Parts == 0)
        {
            if (hasEntered) receiver.Exit(other);
        }
        // An earlier handler in this step may have deactivated one side; the next step ends the contact.
        else if (!IsLasting) return;
        else if (hasEntered) receiver.Stay(other);
        else
        {
            hasEntered = true;
            receiver.Enter(other);
        }
    }

    /// <summary>Clears the references, so a pooled contact keeps no object alive.</summary>
    public void End() => (receiver, other) = (null!, null!);
}
