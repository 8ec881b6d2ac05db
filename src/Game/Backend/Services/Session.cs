using Skirmish.Backend.Nakama;

namespace Skirmish.Backend.Services;

/// <summary>The session that requests carry.</summary>
/// <exception cref="CrvException">A token cannot be read.</exception>
public sealed class Session(string? authToken, string? refreshToken, bool created, DateTime? createtime = null)
    : TokenSession(authToken, refreshToken, created)
{
    public DateTime CreateTime { get; } = createtime ?? DateTime.UtcNow;
}
