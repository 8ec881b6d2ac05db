namespace Skirmish.Publisher;

/// <summary>A class, because a record would print the key.</summary>
public sealed class GameServerSettings(Uri address, string key)
{
    public Uri Address => address;

    /// <summary>Secret; it comes from the environment and is never stored.</summary>
    public string Key => key;

    /// <summary>The server counts as unreachable after this many seconds without an answer; 0 means no limit.</summary>
    public int ProbeTimeout { get; init; } = 1;
}
