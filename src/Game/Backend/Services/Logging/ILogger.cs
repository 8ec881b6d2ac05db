namespace Skirmish.Backend.Services.Logging;

/// <summary>Where the server's client logs. It never gets a secret.</summary>
public interface ILogger
{
    /// <summary>Whether debug messages are written, so that costly ones need not be created.</summary>
    bool IsDebugEnabled => true;

    void LogDebug(string message);
    void LogInfo(string message);
    void LogWarning(string message);
    void LogError(string message);
    void LogException(Exception exception);
}

public sealed class NullLogger : ILogger
{
    public bool IsDebugEnabled => false;

    public void LogDebug(string message) { }
    public void LogInfo(string message) { }
    public void LogWarning(string message) { }
    public void LogError(string message) { }
    public void LogException(Exception exception) { }
}
