/*
 * Listens to the cloud save and the account manager, and decides for each of their events whether
 * the game must restart. A sync that ends during a manual log-in or log-out is passed over here,
 * because the manager raises AuthSuccess later and that handler checks the replaced progress
 * again. Log-in results are only written to the log.
 */
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Framework.Logging;

namespace Skirmish.Backend.Accounts;

/// <summary>
/// Restarts the game after a cloud save has replaced the progress or the account has changed, once the account screens have closed.
/// </summary>
public sealed class RemoteServicesController : IDisposable
{
    private const string Tag = "RemoteServices.Custom";

    private readonly Host host = Host.Current;
    private readonly ICloudSaveService cloudSave;
    private readonly IRemoteServicesManager manager;
    private readonly IRemoteServices remoteServices;

    public RemoteServicesController(
        ICloudSaveService cloudSave, IRemoteServicesManager manager, IRemoteServices remoteServices)
    {
        this.cloudSave = cloudSave;
        this.manager = manager;
        this.remoteServices = remoteServices;
        cloudSave.DataSynced += OnDataSynced;
        manager.AuthSuccess += OnAuthSuccess;
        remoteServices.LoggedIn += LogResult;
    }

    public void Reload() => host.Restart();

    /// <summary>
    /// After this, a late sync or log-in event can no longer restart the game.
    /// </summary>
    public void Dispose()
    {
        cloudSave.DataSynced -= OnDataSynced;
        manager.AuthSuccess -= OnAuthSuccess;
        remoteServices.LoggedIn -= LogResult;
    }

    private void OnDataSynced()
    {
        // Restarting now would interrupt the change of the account before the manager has finished
        // it.
        var isChangingAccount = manager.IsLoggingIn || manager.IsLoggingOut;
        DevLog.Log(Tag, isChangingAccount ? "Cloud Save | RemoteServices is logging in or out. Skip reloading."
            : cloudSave.IsProgressReplaced ? "Cloud Save | Data Synced. Reloading..."
            : "Cloud Save | Local data is selected. Skip reloading.");
        if (!isChangingAccount && cloudSave.IsProgressReplaced) Reload();
    }

    private void OnAuthSuccess(bool isAccountSame)
    {
        // Only the same account with progress that was not replaced continues without a restart.
        // The manager also raises the event when a change has failed but a sync has replaced the
        // progress, so the account alone does not decide.
        var isReloading = !isAccountSame || cloudSave.IsProgressReplaced;
        DevLog.Log(Tag, isReloading ? "Auth Login | Account changed. Reloading..."
            : "Auth Login | Account is the same. Skip reloading.");
        if (isReloading) Reload();
    }

    private static void LogResult(IRemoteServicesLoginResult result)
    {
        // If the server only refused the log-in, Error is empty and the message ends after
        // "Error:".
        if (result is RemoteServicesLoginResultFail failure)
            DevLog.LogError(
                Tag, $"Cloud Save | RemoteServices login error. PlatformType: {failure.PlatformType} Error: {failure.Error}");
        else if (result is RemoteServicesLoginResultSuccess success)
            DevLog.Log(Tag, $"Cloud Save | RemoteServices is logged in success. PlatformType: {success.PlatformType} "
                + $"IsCreated: {success.IsCreated}");
    }
}
