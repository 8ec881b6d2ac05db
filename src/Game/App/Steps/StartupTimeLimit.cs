namespace Skirmish.App.Steps;

internal static class StartupTimeLimit
{
    private const int Seconds = 30;

    /// <summary>
    /// Throws if the task does not end in time, so that the player gets the error card instead of an endless wait.
    /// </summary>
    public static async Task WithStartupTimeLimit(this Task task, string name)
    {
        var deadline = RealTime.Now + Seconds;
        if (!task.IsCompleted) await Frames.Until(() => task.IsCompleted || RealTime.Now >= deadline);
        if (!task.IsCompleted) throw new TimeoutException($"{name} was not ready after {Seconds} seconds.");
        await task;
    }
}
