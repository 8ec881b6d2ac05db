namespace Skirmish.LiveOps;

/// <summary>
/// Allows one interruption between two battles: a popup, a tutorial or an ad that the player has not asked for. Whatever opens one
/// must call <see cref="TryInterrupt"/> first, and wait for the next break if the result is false.
/// </summary>
public sealed class InterruptionLimit
{
    private object? current, previous;

    /// <summary>Counts the breaks since the start of the game.</summary>
    public int BreakNumber { get; private set; }

    /// <summary>
    /// Whether an offer or the announcement of an event may interrupt. They leave at least one break without an interruption after
    /// any other; rewards, tutorials and rating requests do not.
    /// </summary>
    public bool CanAnnounce => current == null && previous == null;

    /// <param name="source">May interrupt again in the same break, for example to continue a tutorial.</param>
    public bool TryInterrupt(object source) => (current ??= source).Equals(source);

    /// <summary>Must be called at the end of a battle. A campaign battle that was left does not count.</summary>
    public void StartBreak()
    {
        previous = current;
        current = null;
        BreakNumber++;
    }
}
