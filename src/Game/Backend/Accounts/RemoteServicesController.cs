using Skirmish.Backend.Accounts.CloudSave;

namespace Skirmish.Backend.Accounts;

/// <summary>Restarts the game after a cloud save has replaced the progress, once the account screens have closed.</summary>
public sealed class RemoteServicesController
{
    private readonly Host host = Host.Current;
    private bool isRestartNeeded;

    public RemoteServicesController(ICloudSaveService cloudSave, IRemoteServicesManager manager)
    {
        cloudSave.DataSynced += () =>
        {
            isRestartNeeded = true;
            if (!manager.IsLoggingIn) host.Restart();
        };
        manager.AuthSuccess += () =>
        {
            if (isRestartNeeded) host.Restart();
        };
    }
}
