using Skirmish.Backend.Accounts.Login;
using Skirmish.Framework.Logging;
using Skirmish.Publisher;

namespace Skirmish.Backend.Accounts;

public sealed partial class RemoteServicesManager
{
    private const string SavedConnectionKey = "current_connection";

    private readonly RemoteServicesStorage storage;
    private RemoteServicesConnection? connection;

    public RemoteServicesConfig Config { get; }
    public RemoteServicesConnection? CurrentConnection => connection ?? Config.GetDefaultConnection();

    public async Task Initialize(RemoteServicesAuthParams authParams)
    {
        var isDeveloper = GameSettings.Current.HasDeveloperScreens;
        connection = isDeveloper && Config.Connections.Length > 1 ? await ShowDebugConnection() : Config.GetDefaultConnection();
        if (connection == null) throw new InvalidOperationException("No game server is configured.");
        remoteServices.Initialize(connection.ConnectionParams, authParams);
        isPlatformAuthAllowed = authParams.AllowPlatformAuth;
        DevLog.Log(RemoteServices.Tag, $"Defined {connection.Id} connection");
        if (isDeveloper) await ShowDebugAuth();
        await cloudSave.Initialize();
    }

    private async Task<RemoteServicesConnection> ShowDebugConnection()
    {
        var chosen = await screens.ShowDebugConnection(GetDebugConnection(), Config.Connections);
        Host.Current.Preferences.SetString(SavedConnectionKey, chosen.Id);
        return chosen;
    }

    private RemoteServicesConnection GetDebugConnection()
    {
        var saved = Host.Current.Preferences.GetString(SavedConnectionKey);
        return Config.Connections.FirstOrDefault(known => known.Id == saved) ?? Config.GetDefaultDebugConnection()!;
    }

    private async Task ShowDebugAuth()
    {
        await storage.LoadSecrets();
        await screens.ShowDebugAuth();
    }
}
