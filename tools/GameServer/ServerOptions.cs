using Microsoft.AspNetCore.Http;

namespace Skirmish.GameServer;

public sealed record ServerOptions
{
    /// <summary>Accounts and saves are kept here; in memory only if null.</summary>
    public string? StateFile { get; init; }

    /// <summary>0 picks a free port.</summary>
    public int Port { get; init; }

    /// <summary>If null, the key in the state file, or a new one.</summary>
    public string? ServerKey { get; init; }

    public TimeSpan SessionLifetime { get; init; } = TimeSpan.FromHours(2);
    public TimeSpan RefreshLifetime { get; init; } = TimeSpan.FromDays(30);
    public int MaxRequestBytes { get; init; } = 4 << 20;

    /// <summary>Called for every request with the step that answers it, so that tests can cause failures.</summary>
    public Func<HttpContext, Func<Task>, Task> Intercept { get; init; } = (_, answer) => answer();
}
