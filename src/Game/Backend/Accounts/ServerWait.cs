namespace Skirmish.Backend.Accounts;

/// <summary>A timeout shared by several consecutive server requests.</summary>
/// <param name="seconds">The timeout. Time in which the game waits for the player's input does not count.</param>
/// <param name="isAskingPlayer">Whether the game is waiting for the player's input.</param>
internal sealed class ServerWait(double seconds, Func<bool> isAskingPlayer)
{
    public double Remaining { get; private set; } = seconds;

    /// <summary>Returns whether the task has completed within the limit.</summary>
    public async Task<bool> For(Task task)
    {
        await Frames.Until(() => task.IsCompleted || !HasTimeLeft());
        return task.IsCompleted;
    }

    private bool HasTimeLeft()
    {
        if (!isAskingPlayer()) Remaining = Math.Max(0, Remaining - RealTime.Delta);
        return Remaining > 0;
    }
}
