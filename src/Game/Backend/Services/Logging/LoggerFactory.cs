namespace Skirmish.Backend.Services.Logging;

public static class LoggerFactory
{
    /// <summary>Returns the client's logger with the name of a class before each message.</summary>
    public static ILogger GetServiceLogger(Type service) =>
        CorvaneAppInfo.Instance.Logger is { } logger ? new ServiceLogger(logger, service) : new NullLogger();

    public static ILogger GetServiceLogger<T>() => GetServiceLogger(typeof(T));

    private sealed class ServiceLogger(ILogger logger, Type service) : ILogger
    {
        public bool IsDebugEnabled => logger.IsDebugEnabled;

        public void LogDebug(string message) => logger.LogDebug($"{service}: {message}");
        public void LogInfo(string message) => logger.LogInfo($"{service}: {message}");
        public void LogWarning(string message) => logger.LogWarning($"{service}: {message}");
        public void LogError(string message) => logger.LogError($"{service}: {message}");
        public void LogException(Exception exception) => logger.LogException(exception);
    }
}
