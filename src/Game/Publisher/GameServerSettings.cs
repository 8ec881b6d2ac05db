namespace Skirmish.Publisher;

/// <summary>A class, because a record would print the key.</summary>
public sealed class GameServerSettings(Uri? address, string key)
{
    /// <summary>Null for one of the configured servers.</summary>
    public Uri? Address => address;

    /// <summary>Secret; it comes from the environment. If empty, the configured server has its own.</summary>
    public string Key => key;

    /// <summary>Over http, others in the network could read the log-in.</summary>
    public static bool IsSecure(Uri server) =>
        server.Scheme == Uri.UriSchemeHttps || server.Scheme == Uri.UriSchemeHttp && server.IsLoopback;

    /// <summary>
    /// Signing in or out fails after this many seconds in which the player waits for the server; 0 means no limit.
    /// </summary>
    public int SignInTimeout { get; init; } = 15;

    /// <summary>The server counts as unreachable after this many seconds without an answer; 0 means no limit.</summary>
    public int ProbeTimeout { get; init; } = 5;

    /// <summary>How many seconds the start of the game waits for the first answer. The log-in waits longer.</summary>
    public double MaxStartDelay { get; init; } = 1;
}
