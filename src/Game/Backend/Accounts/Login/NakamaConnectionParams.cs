namespace Skirmish.Backend.Accounts.Login;

/// <summary>How to reach a game server.</summary>
/// <param name="ServerKey">Secret; it comes from the environment and is never stored.</param>
public sealed record NakamaConnectionParams(string ServerScheme, string ServerHost, int ServerPort, string ServerKey)
{
    /// <summary>A session is replaced when it expires within this time. Sessions must last longer.</summary>
    public int RefreshTokenExpirySeconds { get; init; } = 60;

    public int GlobalRetryMs { get; init; } = 300;

    /// <summary>The number of attempts, including the first.</summary>
    public int GlobalRetryCount { get; init; } = 5;

    public override string ToString() => $"{ServerScheme}://{ServerHost}:{ServerPort}";
}
