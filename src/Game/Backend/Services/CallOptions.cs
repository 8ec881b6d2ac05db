namespace Skirmish.Backend.Services;

/// <summary>
/// Optional settings of one call. Without a retry configuration, only the methods of <see cref="GameServerClient"/> itself repeat
/// a failed request.
/// </summary>
public readonly record struct CallOptions(CancellationToken Canceller = default, RetryConfiguration? Retry = null)
{
    public static implicit operator CallOptions(CancellationToken canceller) => new(canceller);
}
