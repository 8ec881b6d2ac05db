namespace Skirmish.Backend.Services;

/// <summary>
/// Logs why the game server cannot be used, for the person who has set it up. Only the first problem of a run is logged, because
/// every log-in meets it again.
/// </summary>
public static class ServerProblems
{
    private static readonly HostLocal<bool> isReported = new(() => false);

    public static void Report(string reason)
    {
        if (isReported.Value) return;
        isReported.Value = true;
        Host.Current.Log.Error($"The game server cannot be used. {reason}");
    }
}
