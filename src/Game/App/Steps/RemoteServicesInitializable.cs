using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Backend.Services;
using Skirmish.Framework.Logging;
using Skirmish.Publisher;

namespace Skirmish.App.Steps;

/// <summary>
/// Logs in to the game server, if there is one, and starts the cloud save. The game starts without them if they fail.
/// </summary>
public sealed class RemoteServicesInitializable(
    RemoteServicesConfig config, RemoteServicesStorage storage, IRemoteServices remoteServices, ICloudSaveService cloudSave,
    IRemoteServicesManager manager, IAccountScreens screens, AuthenticationConfig authentication,
    IInternetReachabilityService reachability, InternetReachabilityConfig reachabilityConfig) : StartupStep
{
    private const string ChosenConnectionKey = "current_connection";

    protected override async Task Run()
    {
        if (GameSettings.Current.Server == null) return;
        await Guarded(Connect);
        await Guarded(cloudSave.Initialize);
        await Guarded(manager.Startup);
    }

    private static async Task Guarded(Func<Task> step)
    {
        try { await step(); }
        catch (Exception error) { DevLog.LogException(error); }
    }

    private async Task Connect()
    {
        var connection = config.DefaultConnection ?? throw new InvalidOperationException("No game server is configured.");
        var isDeveloper = GameSettings.Current.HasDeveloperScreens;
        if (isDeveloper && config.Connections.Length > 1) connection = await ShowDebugConnection();
        remoteServices.Initialize(connection, authentication.ToParams());
        if (!isDeveloper) return;
        await storage.LoadSecrets();
        await screens.ShowDebugAuth(remoteServices);
    }

    private async Task<RemoteServicesConnection> ShowDebugConnection()
    {
        var preferences = Host.Current.Preferences;
        var proposed = config.Find(preferences.GetString(ChosenConnectionKey)) ?? config.DefaultConnectionDebug!;
        var chosen = await screens.ShowDebugConnection(proposed, config.Connections);
        preferences.SetString(ChosenConnectionKey, chosen.Id);
        reachabilityConfig.CheckUrl = chosen.ConnectionParams.ProbeUrl;
        await reachability.CheckInternetReachability();
        return chosen;
    }
}
