namespace Skirmish.LiveOps;

/// <summary>
/// Allows one interruption between two battles: a popup, a tutorial or an ad that the player has not asked for. Whatever opens one
/// must call <see cref="TryInterrupt"/> first, and wait for the next break if the result is false.
/// </summary>
public sealed class InterruptionLimit
{
    private object? current;

    public bool IsReached => current != null;

    /// <param name="source">May interrupt again in the same break, for example to continue a tutorial.</param>
    public bool TryInterrupt(object source) => (current ??= source) == source;

    /// <summary>Must be called at the end of a battle. A campaign battle that was left does not count.</summary>
    public void StartBreak() => current = null;
}
