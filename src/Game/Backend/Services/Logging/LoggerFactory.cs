namespace Skirmish.Backend.Services.Logging;

public static class LoggerFactory
{
    /// <summary>Returns the client's logger with the name of a class before each message.</summary>
    public static ILogger GetServiceLogger(Type service) =>
        CorvaneAppInfo.Instance.Logger is { } logger ? new ServiceLogger(logger, service) : new NullLogger();

    public static ILogger GetServiceLogger<T>() => GetServiceLogger(typeof(T));
}
