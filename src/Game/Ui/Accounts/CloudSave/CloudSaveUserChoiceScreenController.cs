/*
 * Takes the player's pick between the local and the cloud save through a confirmation and then
 * asks the storage service to sync that way. A click leads to ConfirmAction, which waits for the
 * answer and calls TryApply, which works under an overlay and reports a failure as false. Close
 * then yields the picked parameter as the result of the screen. SetData has to come before a
 * click, because the handlers read Data.
 */
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Services;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Parameters;
using Skirmish.Storage;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Accounts.CloudSave;

/// <summary>Applies the choice after a confirmation. If that fails, the player can choose again.</summary>
public class CloudSaveUserChoiceScreenController<T>(
    ICloudSaveService cloudSaveService, IStorageService storageService, IInternetReachabilityService internetReachabilityService)
    : AsyncResultScreenControllerAbstract<T, IParameter>, ICloudSaveUserChoiceScreen where T : CloudSaveUserChoiceScreen
{
    protected CloudSaveUserChoiceScreenData Data { get; private set; } = null!;

    public virtual void SetData(CloudSaveUserChoiceScreenData data) => Data = data;

    public override void OnFocus()
    {
        Screen.LocalButtonClick += OnLocalButtonClick;
        Screen.CloudButtonClick += OnCloudButtonClick;
    }

    public override void OnBlur()
    {
        Screen.LocalButtonClick -= OnLocalButtonClick;
        Screen.CloudButtonClick -= OnCloudButtonClick;
    }

    public override bool BackHandler() => false;

    protected virtual void OnCloudButtonClick() => ConfirmAction(
        new CloudSyncSelectedParameter(), Data.DataCloud, Data.SyncTimeCloud, checkInternet: true).Forget();

    /// <summary>
    /// Needs no internet check, because a failed sync does not keep the player from going on with
    /// the local save.
    /// </summary>
    protected virtual void OnLocalButtonClick() => ConfirmAction(
        new LocalSyncSelectedParameter(Data.CloudVersion), Data.DataLocal, Data.SyncTimeLocal, checkInternet: false).Forget();

    protected virtual async Task ConfirmAction(
        IParameter storageParameter, IStorageData[] data, DateTime syncTime, bool checkInternet)
    {
        // The type of the parameter alone decides the direction. If the cloud save is picked, the
        // local data, time and player are shown as the ones to be deleted, and the other way
        // round.
        var isCloud = storageParameter is CloudSyncSelectedParameter;
        var (deletedTime, deletedData) =
            isCloud ? (Data.SyncTimeLocal, Data.DataLocal) : (Data.SyncTimeCloud, Data.DataCloud);
        var confirmation = await Navigation.PushSafe<ICloudSaveUserChoiceConfirmScreen, CloudSaveUserChoiceConfirmScreenData>(
            new(syncTime, data, deletedTime, deletedData, isCloud)
            {
                Player = isCloud ? Data.PlayerCloud : Data.PlayerLocal,
                DeletedPlayer = isCloud ? Data.PlayerLocal : Data.PlayerCloud,
            },
            releaseOnHide: true);
        // Declining closes nothing here, so the player is back at the choice.
        if (!await confirmation.Result) return;

        if (!await TryApply(storageParameter, checkInternet))
        {
            await Navigation.PushSafe<ICloudSaveUserChoiceErrorScreen>(releaseOnHide: true);
            // Waits until the player has left the error, and only then returns to the choice or
            // closes this screen.
            await Navigation.WaitEvent<ICloudSaveUserChoiceErrorScreen>(ScreenState.Hide);
            // The player can go on without the server, and the next sync asks again.
            if (isCloud) return;
        }
        // Also reached when the local save was picked and TryApply failed, so a result does not
        // prove that the sync is active.
        await Close(storageParameter);
    }

    private async Task<bool> TryApply(IParameter storageParameter, bool checkInternet)
    {
        var overlay = await Navigation.PushSafe<ICloudSaveOverlayScreen>(releaseOnHide: true);
        try
        {
            // The exceptions thrown in this block end in the catch below, which logs them and
            // returns false. A cloud provider that is null passes the second test; only one that
            // exists and is not ready fails it.
            if (checkInternet && !await internetReachabilityService.CheckInternetReachability())
                throw new InvalidOperationException("Internet is not available");
            // Another account can be logged in by now, whose save the player has not seen.
            if (cloudSaveService.StorageProviderCloud is { IsReady: false })
                throw new InvalidOperationException("The cloud save is no longer available");
            // This can return without an active sync, so the flags are read afterwards. Only both
            // being false is a failure: a sync that is still activating passes.
            await storageService.ActivateSync(new ForceSyncActivationParameter(), storageParameter);
            // Another device has replaced the cloud save, so the player is asked again.
            if (storageService is { IsSyncActive: false, IsSyncActivating: false })
                throw new InvalidOperationException("Storage sync is not active");
            return true;
        }
        catch (Exception error)
        {
            DevLog.LogError(ICloudSaveService.TAG, $"Error while activating sync: {error}");
            return false;
        }
        finally { await Navigation.CloseWhenOnTop(overlay); }
    }
}

public sealed class CloudSaveUserChoiceScreenLocalizedController(
    ICloudSaveService cloudSaveService, IStorageService storageService, IInternetReachabilityService internetReachabilityService)
    : CloudSaveUserChoiceScreenController<CloudSaveUserChoiceScreenLocalized>(
        cloudSaveService, storageService, internetReachabilityService)
{
    public override void SetData(CloudSaveUserChoiceScreenData data)
    {
        base.SetData(data);
        // Show also picks the buttons to which the screen subscribes on focus, so SetData has to
        // run before that.
        Screen.Show(SavedProgress.From(data.DataLocal, data.SyncTimeLocal, data.PlayerLocal),
            SavedProgress.From(data.DataCloud, data.SyncTimeCloud, data.PlayerCloud));
    }
}
