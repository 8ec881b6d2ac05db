namespace Skirmish.Backend.Services;

public interface IRetrySettings
{
    /// <summary>How often a request is sent at most, including the first attempt.</summary>
    int AttemptCount { get; }

    /// <summary>Returns the milliseconds to wait before the next attempt.</summary>
    int GetNextRetryInterval();
}

public sealed record RetryConfiguration(int BaseDelayMs, int MaxAttempts);

/// <summary>
/// Waits a random time below a limit that doubles with every attempt, so that clients do not return all at once. Serves one
/// request.
/// </summary>
public sealed class NakamaRetrySettings(RetryConfiguration configuration) : IRetrySettings
{
    private const double MaxDelayMs = 60_000;

    private int retries;

    public int AttemptCount => configuration.MaxAttempts;

    public int GetNextRetryInterval() =>
        (int)(Math.Min(configuration.BaseDelayMs * Math.Pow(2, retries++), MaxDelayMs) * Random.Shared.NextDouble());
}
