namespace Skirmish.Backend.Accounts;

/// <summary>Limits how long the player waits for the server, over several steps.</summary>
/// <param name="seconds">The limit, without the time that the player needs for answers.</param>
/// <param name="isAskingPlayer">Whether a step waits for the player at the moment.</param>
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
