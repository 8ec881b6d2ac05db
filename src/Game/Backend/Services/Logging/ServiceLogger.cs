namespace Skirmish.Backend.Services.Logging;

/// <summary>Writes the name of a class before each message.</summary>
public sealed class ServiceLogger(ILogger internalLogger, Type type) : ILogger
{
    private readonly ILogger _internalLogger = internalLogger;
    private readonly string _serviceName = type.FullName!;

    public bool IsDebugEnabled => _internalLogger.IsDebugEnabled;

    public void LogDebug(string message) => _internalLogger.LogDebug($"{_serviceName}: {message}");
    public void LogInfo(string message) => _internalLogger.LogInfo($"{_serviceName}: {message}");
    public void LogWarning(string message) => _internalLogger.LogWarning($"{_serviceName}: {message}");
    public void LogError(string message) => _internalLogger.LogError($"{_serviceName}: {message}");
    public void LogException(Exception exception) => _internalLogger.LogException(exception);
}
