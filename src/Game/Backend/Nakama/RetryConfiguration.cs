namespace Skirmish.Backend.Nakama;

/// <summary>One wait between two attempts, in milliseconds.</summary>
/// <param name="ExponentialBackoff">The longest possible wait. It doubles with every attempt.</param>
/// <param name="JitterBackoff">The actual wait.</param>
public sealed record RetryRecord(int ExponentialBackoff, int JitterBackoff);

/// <param name="BaseDelayMs">The longest possible first wait.</param>
/// <param name="MaxAttempts">How often a request is sent at most.</param>
public sealed record RetryConfiguration(int BaseDelayMs, int MaxAttempts)
{
    /// <summary>Chooses a wait from the earlier ones and the longest possible one.</summary>
    public Func<IReadOnlyList<RetryRecord>, int, Random, int> Jitter { get; init; } =
        (_, backoff, random) => (int)Math.Round(backoff * random.NextDouble());

    /// <summary>Called before each wait with its number, which starts at 1.</summary>
    public Action<int, RetryRecord>? RetryListener { get; init; }
}

/// <summary>The waits of one request.</summary>
/// <param name="Identifier">Seeds the random numbers, so that players do not return all at once.</param>
/// <param name="Configuration">The longest waits and their number.</param>
/// <param name="Canceller">Cancels the request.</param>
public sealed record RetryHistory(string Identifier, RetryConfiguration Configuration, CancellationToken Canceller = default)
{
    public List<RetryRecord> Retries { get; } = [];

    public Random Random { get; } = new(Identifier.GetHashCode(StringComparison.Ordinal));

    public override string ToString() => nameof(RetryHistory);
}
