namespace Skirmish.Engine.Physics;

/// One side of a contact: who hears of it, and of which other collider. A body can touch the other with several parts.
internal sealed class Touch
{
    private Tangible hearer = null!;
    private Collider other = null!;
    private bool isTold;

    public (int Hearer, int Other) Lives { get; private set; }
    public int Parts { get; set; }

    /// Whether both are still in the life in which they met.
    public bool IsLasting => Lives == (hearer.Life, other.Life);

    public Collider Other => other;

    public Touch Begin(Tangible hearer, Collider other)
    {
        (this.hearer, this.other) = (hearer, other);
        Lives = (hearer.Life, other.Life);
        isTold = false;
        return this;
    }

    public void Tell()
    {
        if (Parts == 0)
        {
            if (isTold) hearer.Exit(other);
        }
        // An earlier callback of this step may have switched one off; the next step sees to that.
        else if (!IsLasting) return;
        else if (isTold) hearer.Stay(other);
        else
        {
            isTold = true;
            hearer.Enter(other);
        }
    }

    /// Lets go of both, so that a spare one keeps nothing alive.
    public void End() => (hearer, other) = (null!, null!);
}
