namespace Skirmish.Backend.Nakama;

/// <summary>The session that the client's calls take.</summary>
/// <exception cref="CrvException">A token cannot be read.</exception>
public sealed class NakamaSession(string? authToken, string? refreshToken, bool created)
    : TokenSession(authToken, refreshToken, created)
{
    /// <summary>In Unix seconds.</summary>
    public long CreateTime { get; } = DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    /// <summary>Whether it lasts for this many more seconds and can still be refreshed.</summary>
    public bool IsValidFor(int seconds) => !HasRefreshExpired() && !WillExpire(DateTime.UtcNow.AddSeconds(seconds));
}
