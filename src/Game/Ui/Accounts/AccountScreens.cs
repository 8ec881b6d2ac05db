/*
 * Opens the account screens and turns each one into a task that ends with the answer of the player
 * or developer. The methods push a screen that is released when hidden, then await the result it
 * exposes. ShowAccount does more first: it uploads the save if the sync is active, waits until no
 * other screen is open, and gathers the profile from the user service, the platform and the sync
 * metadata.
 */
using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Data.Users;
using Skirmish.Storage;
using Skirmish.Ui.Accounts.CloudSave;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Ui.Accounts;

public sealed class AccountScreens(
    INavigation navigation, IUserService userService, IRemoteServices remoteServices, ICloudSaveService cloudSave,
    IStorageService storageService) : IAccountScreens
{
    private const double MaxUploadSeconds = 1;

    public async Task<IRemoteServicesConnection> ShowDebugConnection(
        IRemoteServicesConnection proposed, IReadOnlyList<IRemoteServicesConnection> available)
    {
        var screen = await navigation.PushSafe<IRemoteServicesDefineConnectionScreen, RemoteServicesDefineConnectionScreenData>(
            new(proposed, available), releaseOnHide: true);
        return await screen.AwaitResult;
    }

    public async Task ShowDebugAuth() =>
        await (await navigation.PushSafe<IRemoteServicesDefineAuthScreen>(releaseOnHide: true)).AwaitResult;

    public async Task<bool> ShowAccount()
    {
        // Without an active sync there is nothing to upload, so only a running activation can
        // still delay the screen. A failed upload also counts as completed and does not hold the
        // screen back.
        var upload = storageService.IsSyncActive ? cloudSave.Save() : Task.CompletedTask;
        // One deadline covers both the upload and the activation. If the wait starts at 100.0, it
        // ends in the first frame at or after 101.0, and an unfinished upload goes on in the
        // background.
        var due = RealTime.Now + MaxUploadSeconds;
        // While the sync is activating, it can still find out that the player has to choose between two saves.
        await Frames.Until(() => upload.IsCompleted && !storageService.IsSyncActivating || RealTime.Now >= due);
        // Below this screen, the question could not be answered, and a sign-out would wait for it forever.
        await Frames.Until(() => navigation.CurrentScreen == null);
        // The game restarts at the end of this frame.
        if (cloudSave.IsProgressReplaced) return false;
        var profile = userService.ProfileManager;
        var platform = remoteServices.AuthProviderPlatform;
        var metadata = new StorageSyncMetadata();
        // Without a local provider, the metadata keeps its initial values.
        if (cloudSave.StorageProviderLocal is { } local) await local.Load([metadata]);
        // An e-mail address is passed on even while the player is signed out, but the name at
        // another platform only while logged in there.
        var screen = await navigation.PushSafe<IRemoteServicesAuthScreen, AccountProfile>(
            new(remoteServices.IsPlatformLoggedIn || platform is RemoteServicesAuthProviderEmail ? platform!.UserName : "",
                profile.Nickname ?? "", profile.Icon.Icon,
                userService.Me().AccountLevelData.Level, SavedProgress.GetDisplayTime(DateTime.Now, GetSyncTime(metadata)))
            {
                // The sync status is decided in order: a refused save outranks a failed sync, and
                // both outrank Synced. Synced needs a recorded upload, an active sync and no sync
                // in progress; everything else is Pending.
                IsEmail = platform is RemoteServicesAuthProviderEmail,
                SyncStatus = storageService.IsSaveRefused ? SyncStatus.Refused
                    : storageService.SyncState == StorageSyncState.Failed ? SyncStatus.Failed
                    : metadata.IsUploaded && storageService is { IsSyncActive: true, SyncState: not StorageSyncState.Syncing }
                        ? SyncStatus.Synced : SyncStatus.Pending,
            },
            releaseOnHide: true);
        return await screen.Result;
    }

    public async Task<bool> ShowLoggedOut() =>
        await (await navigation.PushSafe<IRemoteServicesLoggedOutScreen>(releaseOnHide: true)).Result;

    public async Task<bool> ConfirmNewLogin() => await (await navigation.PushSafe<ILostLoginScreen>(releaseOnHide: true)).Result;

    /// <summary>
    /// LastSync counts Unix seconds, which are UTC. The result must be local because the caller
    /// compares it with DateTime.Now; otherwise the age would be wrong by the offset of the time
    /// zone.
    /// </summary>
    private static DateTime GetSyncTime(StorageSyncMetadata metadata) =>
        DateTimeOffset.FromUnixTimeSeconds(metadata.LastSync).LocalDateTime;
}
