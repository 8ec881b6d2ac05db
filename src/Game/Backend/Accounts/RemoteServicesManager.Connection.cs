/*
 * Chooses the game server and prepares the services that depend on it. Initialize takes the
 * configured default, lets a developer replace it, and hands the choice to the remote services
 * before it initializes the cloud save.
 */
using Skirmish.Backend.Accounts.Login;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Parameters;
using Skirmish.Publisher;

namespace Skirmish.Backend.Accounts;

public sealed partial class RemoteServicesManager
{
    private const string SAVED_CONNECTION_KEY = "current_connection";

    private readonly IRemoteServicesStorage storage;
    private IRemoteServicesConnection? remoteServicesConnection;

    public IRemoteServicesConfig Config { get; }
    /// <summary>
    /// Before Initialize has run, this already gives the configured default.
    /// </summary>
    public IRemoteServicesConnection? CurrentConnection => remoteServicesConnection ?? Config.GetDefaultConnection();

    public async Task Initialize(IRemoteServicesAuthParams newAuthParams, params IParameter[] parameters)
    {
        authParams = newAuthParams;
        // Checked before the developer screen opens, so GetDebugConnection can count on at least
        // one connection.
        remoteServicesConnection =
            Config.GetDefaultConnection() ?? throw new InvalidOperationException("No game server is configured.");
        var hasDeveloperScreens = GameSettings.Current.HasDeveloperScreens;
        if (hasDeveloperScreens) remoteServicesConnection = await ShowDebugConnection();
        remoteServices.Initialize(remoteServicesConnection.ConnectionParams, authParams);
        DevLog.Log(RemoteServices.Tag, $"Defined {remoteServicesConnection.Id} connection");
        // The screen saves log-ins, which would overwrite the stored ones if they cannot be read.
        if (hasDeveloperScreens && remoteServices.IsInitialized && await IsDone(storage.LoadSecrets()))
            await screens.ShowDebugAuth();
        await cloudSave.Initialize(parameters);
    }

    private async Task<IRemoteServicesConnection> ShowDebugConnection()
    {
        var chosen = await screens.ShowDebugConnection(GetDebugConnection(), Config.Connections);
        // The choice is offered first at the next start.
        Host.Current.Preferences.SetString(SAVED_CONNECTION_KEY, chosen.Id);
        return chosen;
    }

    private IRemoteServicesConnection GetDebugConnection()
    {
        var saved = Host.Current.Preferences.GetString(SAVED_CONNECTION_KEY);
        // A saved id that is no longer configured falls back to the debug default, which is not
        // null because Initialize has found a connection.
        return Config.Connections.FirstOrDefault(known => known.Id == saved) ?? Config.GetDefaultDebugConnection()!;
    }
}
