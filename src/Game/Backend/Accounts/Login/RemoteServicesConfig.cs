using Newtonsoft.Json;
using Skirmish.Publisher;
using Skirmish.Publisher.Kit;

namespace Skirmish.Backend.Accounts.Login;

public sealed record RemoteServicesConnection(string Id, NakamaConnectionParams ConnectionParams);

/// <summary>The game servers that the game knows. Developers choose one of them.</summary>
public sealed record RemoteServicesConfig
{
    private const string File = "RemoteServicesConfig.json";

    [JsonProperty("connections")] public RemoteServicesConnection[] Connections { get; init; } = [];

    [JsonProperty] private string defaultConnection = "", defaultConnectionDebug = "";

    /// <summary>Contains the given server only, or without an address the configured ones.</summary>
    public static RemoteServicesConfig Read(GameServerSettings server)
    {
        var config = new RemoteServicesConfig();
        if (server.Address is { } address)
            config = new() { Connections = [new(address.Authority, NakamaConnectionParams.Of(address))] };
        else ContentReader.Read(File, text => JsonConvert.PopulateObject(text, config));
        var valid = config.Connections.Where(HasValidHost).Select(connection => AddKey(connection, server.Key));
        return config with { Connections = [.. valid] };
    }

    /// <summary>Null if there are no connections.</summary>
    public RemoteServicesConnection? GetDefaultConnection() => GetConnection(defaultConnection);

    /// <summary>What a developer who has not chosen yet is offered first.</summary>
    public RemoteServicesConnection? GetDefaultDebugConnection() => GetConnection(defaultConnectionDebug);

    // A wrong id selects the first connection.
    private RemoteServicesConnection? GetConnection(string id) =>
        Connections.FirstOrDefault(connection => connection.Id == id) ?? Connections.FirstOrDefault();

    private static bool HasValidHost(RemoteServicesConnection connection)
    {
        if (Uri.CheckHostName(connection.ConnectionParams?.ServerHost) != UriHostNameType.Unknown) return true;
        Host.Current.Log.Error($"{File}: the connection \"{connection.Id}\" has no valid host.");
        return false;
    }

    private static RemoteServicesConnection AddKey(RemoteServicesConnection connection, string key) =>
        connection with { ConnectionParams = connection.ConnectionParams with { ServerKey = key } };
}
