using Skirmish.Framework.Logging;

namespace Skirmish.Backend.Accounts;

public sealed partial class RemoteServicesManager
{
    /// <summary>
    /// Loads the log-ins of this computer. If they cannot be read, the player decides whether to start with new ones, because the
    /// key store may only be locked at the moment.
    /// </summary>
    private async Task<bool> TryLoadSecrets()
    {
        if (!remoteServices.IsInitialized || await IsDone(storage.LoadSecrets())) return true;
        return await screens.ConfirmNewLogin() && await IsDone(storage.ReplaceSecrets());
    }

    /// <summary>Returns whether the task has succeeded, and logs its exception otherwise.</summary>
    private static async Task<bool> IsDone(Task task)
    {
        try
        {
            await task;
            return true;
        }
        catch (Exception error)
        {
            DevLog.LogException(error);
            return false;
        }
    }
}
