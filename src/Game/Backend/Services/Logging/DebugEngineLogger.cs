/*
 * Passes ILogger calls to the engine's log, with debug messages written at info level.
 */
namespace Skirmish.Backend.Services.Logging;

/// <summary>Writes to the engine's log.</summary>
public sealed class DebugEngineLogger : ILogger
{
    /// <summary>
    /// Looked up on each call, so the logger holds no particular host's log.
    /// </summary>
    private static Log Log => Host.Current.Log;

    public void LogDebug(string message) => Log.Info(message);
    public void LogInfo(string message) => Log.Info(message);
    public void LogWarning(string message) => Log.Warning(message);
    public void LogError(string message) => Log.Error(message);
    public void LogException(Exception exception) => Log.Exception(exception);
}
