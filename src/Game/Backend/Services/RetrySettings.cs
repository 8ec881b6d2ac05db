namespace Skirmish.Backend.Services;

public interface IRetrySettings
{
    /// <summary>How often a request is sent at most, including the first attempt.</summary>
    int AttemptCount { get; }

    /// <summary>Returns the milliseconds to wait before the next attempt.</summary>
    int GetNextRetryInterval();
}

/// <summary>One wait between two attempts, in milliseconds.</summary>
/// <param name="ExponentialBackoff">The longest possible wait. It doubles with every attempt.</param>
/// <param name="JitterBackoff">The actual wait.</param>
public sealed record RetryRecord(int ExponentialBackoff, int JitterBackoff);

public sealed record RetryConfiguration(int BaseDelayMs, int MaxAttempts)
{
    /// <summary>Chooses a wait from the earlier ones and the longest possible one.</summary>
    public Func<IReadOnlyList<RetryRecord>, int, int> Jitter { get; init; } =
        (_, backoff) => (int)Math.Round(backoff * Random.Shared.NextDouble());

    /// <summary>Called before each wait with its number, which starts at 1.</summary>
    public Action<int, RetryRecord>? RetryListener { get; init; }
}

/// <summary>
/// Waits a random time below a limit that doubles with every attempt, so that clients do not return all at once. Serves one
/// request.
/// </summary>
public sealed class NakamaRetrySettings(RetryConfiguration configuration) : IRetrySettings
{
    private const double MaxDelayMs = 60_000;

    private readonly List<RetryRecord> history = [];

    public int AttemptCount => configuration.MaxAttempts;

    public int GetNextRetryInterval()
    {
        var backoff = (int)Math.Min(configuration.BaseDelayMs * Math.Pow(2, history.Count), MaxDelayMs);
        var retry = new RetryRecord(backoff, configuration.Jitter(history, backoff));
        history.Add(retry);
        configuration.RetryListener?.Invoke(history.Count, retry);
        return retry.JitterBackoff;
    }
}
