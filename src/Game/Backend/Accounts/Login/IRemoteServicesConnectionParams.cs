namespace Skirmish.Backend.Accounts.Login;

/// <summary>How to reach a game server.</summary>
public interface IRemoteServicesConnectionParams
{
    int ServerPort { get; }
    string ServerScheme { get; }
    string ServerHost { get; }

    /// <summary>Authorizes requests that no player is logged in for.</summary>
    string ServerKey { get; }

    /// <summary>A session that expires within this time is replaced. Sessions must last longer.</summary>
    int RefreshTokenExpirySeconds { get; }

    /// <summary>The base delay between two attempts.</summary>
    int GlobalRetryMs { get; }

    /// <summary>The number of attempts, including the first.</summary>
    int GlobalRetryCount { get; }
}

public static class ConnectionParamsExtensions
{
    public static Uri GetAddress(this IRemoteServicesConnectionParams connection) =>
        new UriBuilder(connection.ServerScheme, connection.ServerHost, connection.ServerPort).Uri;

    /// <summary>The server answers requests to this address while it runs.</summary>
    public static string GetProbeUrl(this IRemoteServicesConnectionParams connection) =>
        $"{new Uri(connection.GetAddress(), "healthcheck")}";
}
