using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Engine.Device;
using Skirmish.Framework.Logging;
using Skirmish.Publisher;

namespace Skirmish.App.Steps;

/// <summary>
/// Logs in to the game server, if there is one, and starts the cloud save. The game starts without them if they fail.
/// </summary>
public sealed class RemoteServicesInitializable(
    SecureStore secrets, IRemoteServices remoteServices, ICloudSaveService cloudSave, IRemoteServicesManager manager,
    IAccountScreens screens, AuthenticationConfig authentication) : StartupStep
{
    protected override async Task Run()
    {
        if (GameSettings.Current.Server is not { } server) return;
        await Guarded(async () =>
        {
            await secrets.Load();
            var address = server.Address;
            remoteServices.Initialize(
                new NakamaConnectionParams(address.Scheme, address.Host, address.Port, server.Key), authentication.ToParams());
        });
        if (GameSettings.Current.IsDebugUser && remoteServices.IsInitialized) await screens.ShowProviders(remoteServices);
        await Guarded(cloudSave.Initialize);
        await Guarded(manager.Startup);
    }

    private static async Task Guarded(Func<Task> step)
    {
        try { await step(); }
        catch (Exception error) { DevLog.LogException(error); }
    }
}
