using Newtonsoft.Json;
using Skirmish.Publisher;
using Skirmish.Publisher.Kit;

namespace Skirmish.Backend.Accounts.Login;

/// <summary>A game server with the name that developers see.</summary>
public interface IRemoteServicesConnection
{
    string Id { get; }
    IRemoteServicesConnectionParams ConnectionParams { get; }
}

public sealed record RemoteServicesConnection(string Id, NakamaConnectionParams ConnectionParams) : IRemoteServicesConnection
{
    IRemoteServicesConnectionParams IRemoteServicesConnection.ConnectionParams => ConnectionParams;
}

/// <summary>The game servers that the game knows. Developers choose one of them.</summary>
public interface IRemoteServicesConfig
{
    IReadOnlyList<IRemoteServicesConnection> Connections { get; }

    /// <summary>Null if there are no connections.</summary>
    IRemoteServicesConnection? GetDefaultConnection();

    /// <summary>What a developer who has not chosen yet is offered first.</summary>
    IRemoteServicesConnection? GetDefaultDebugConnection();
}

/// <inheritdoc cref="IRemoteServicesConfig"/>
[JsonObject(MemberSerialization.OptIn)]
public sealed class RemoteServicesConfig : IRemoteServicesConfig
{
    private const string File = "RemoteServicesConfig.json";

    [JsonProperty] private string defaultConnection = "", defaultConnectionDebug = "";
    [JsonProperty] private RemoteServicesConnection[] connections = [];

    public IReadOnlyList<IRemoteServicesConnection> Connections => connections;

    /// <summary>Contains the given server only, or without an address the configured ones.</summary>
    public static RemoteServicesConfig Read(GameServerSettings server)
    {
        var config = new RemoteServicesConfig();
        if (server.Address is { } address) config.connections = [new(address.Authority, NakamaConnectionParams.Of(address))];
        else ContentReader.Read(File, text => JsonConvert.PopulateObject(text, config));
        config.connections = [.. config.connections.Where(HasValidAddress)];
        if (server.Key.Length > 0) config.connections = [.. config.connections.Select(known => known with
        {
            ConnectionParams = known.ConnectionParams with { ServerKey = server.Key },
        })];
        return config;
    }

    public IRemoteServicesConnection? GetDefaultConnection() => GetConnection(defaultConnection);
    public IRemoteServicesConnection? GetDefaultDebugConnection() => GetConnection(defaultConnectionDebug);

    // A wrong id selects the first connection.
    private RemoteServicesConnection? GetConnection(string id) =>
        connections.FirstOrDefault(connection => connection.Id == id) ?? connections.FirstOrDefault();

    private static bool HasValidAddress(RemoteServicesConnection connection)
    {
        if (connection.ConnectionParams is { ServerPort: > 0 and <= ushort.MaxValue } server
            && Uri.CheckSchemeName(server.ServerScheme) && Uri.CheckHostName(server.ServerHost) != UriHostNameType.Unknown)
            return true;
        Host.Current.Log.Error($"{File}: the connection \"{connection.Id}\" has no valid scheme, host and port.");
        return false;
    }
}
