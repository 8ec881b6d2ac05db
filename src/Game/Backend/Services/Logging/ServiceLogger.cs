/*
 * Wraps another logger and prefixes text messages, while exceptions and the debug switch pass
 * through unchanged.
 */
namespace Skirmish.Backend.Services.Logging;

/// <summary>Writes the name of a class before each message.</summary>
public sealed class ServiceLogger(ILogger internalLogger, Type type) : ILogger
{
    /// <summary>
    /// FullName includes the namespace, so HashMiddleware logs as
    /// Skirmish.Backend.Services.Middleware.HashMiddleware.
    /// </summary>
    private readonly string serviceName = type.FullName!;

    public bool IsDebugEnabled => internalLogger.IsDebugEnabled;

    public void LogDebug(string message) => internalLogger.LogDebug($"{serviceName}: {message}");
    public void LogInfo(string message) => internalLogger.LogInfo($"{serviceName}: {message}");
    public void LogWarning(string message) => internalLogger.LogWarning($"{serviceName}: {message}");
    public void LogError(string message) => internalLogger.LogError($"{serviceName}: {message}");
    public void LogException(Exception exception) => internalLogger.LogException(exception);
}
