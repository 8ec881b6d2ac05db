namespace Skirmish.Backend.Services;

/// <summary>
/// Optional settings of one call. Without a retry configuration, only the methods of <see cref="GameServerClient"/> itself repeat
/// a failed request.
/// </summary>
public readonly record struct CallOptions(CancellationToken Canceller = default, RetryConfiguration? Retry = null)
{
    public static implicit operator CallOptions(CancellationToken canceller) => new(canceller);
}

/// <summary>How often a request is sent when the server cannot be reached. The first attempt counts.</summary>
public sealed record RetryConfiguration(int BaseDelayMs, int MaxAttempts)
{
    private const double MaxDelaySeconds = 60;

    /// <summary>A random time below a limit that doubles with every failure, so that clients do not return all at once.</summary>
    public double GetDelaySeconds(int failures) =>
        Math.Min(BaseDelayMs / 1000.0 * Math.Pow(2, failures - 1), MaxDelaySeconds) * Random.Shared.NextDouble();
}
