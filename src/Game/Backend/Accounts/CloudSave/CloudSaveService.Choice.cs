using Skirmish.Framework.Parameters;
using Skirmish.Storage;

namespace Skirmish.Backend.Accounts.CloudSave;

public partial class CloudSaveService
{
    private const string SyncedAccountKey = "cloud_save_account_id";

    private CancellationTokenSource? question;
    private (IStorageMetadata Local, IStorageMetadata Cloud)? conflict;
    private bool isUpdateNeeded, isUpdateShown, isSilent, isAsking;

    public event Action? UserSelect;
    public event Action<int>? UserSelected;
    public event Action? DataSynced;

    /// <summary>The account that has a copy of the progress on this computer.</summary>
    private static string SyncedAccountId
    {
        get => Host.Current.Preferences.GetString(SyncedAccountKey);
        set => Host.Current.Preferences.SetString(SyncedAccountKey, value);
    }

    private async Task Synchronize(bool isProgressStored)
    {
        if (!cloudProvider.IsReady || config.StorageStrategy is LocalOnlyStorageSyncStrategy) return;
        (conflict, isUpdateNeeded) = (null, false);
        // An upload for the previous account would replace the progress of this one.
        await storageService.DeactivateSync();
        cloudProvider.AccountId = remoteServices.CurrentAccountId;
        // Without an earlier account there is no progress to lose.
        if (remoteServices.IsAccountChanged(SyncedAccountId)) await TakeOver(isProgressStored || SyncedAccountId.Length == 0);
        else await storageService.ActivateSync(new ForceSyncActivationParameter());

        if (conflict is var (local, cloud)) await Ask(() => Choose(local, cloud));
        else if (isUpdateNeeded && !isUpdateShown) await Ask(ShowAppUpdate);
        if (storageService.IsSyncActive) SyncedAccountId = cloudProvider.AccountId;
    }

    private async Task TakeOver(bool isProgressStored)
    {
        StorageSyncMetadata local = new(), cloud = new();
        await localProvider.Load([local]);
        await cloudProvider.Load([cloud]);
        if (!StorageExtensions.VerifyAppVersion(local, cloud, out _)) isUpdateNeeded = true;
        // A new account has no progress that could replace this one.
        else if (cloud.LastSync == 0) await Apply(isCloud: false);
        else if (isProgressStored) await Apply(isCloud: true);
        else conflict = (local, cloud);
    }

    private async Task Ask(Func<Task> show)
    {
        using var cancellation = question = CancellationTokenSource.CreateLinkedTokenSource(Host.Current.Token);
        try
        {
            if (isSilent) await Frames.Until(() => !isSilent, cancellation.Token);
            isAsking = true;
            await show();
        }
        finally { (question, isAsking) = (null, false); }
    }

    // Once in a run, because every visit of the main menu starts the sync again.
    private Task ShowAppUpdate()
    {
        isUpdateShown = true;
        return screens.ShowAppUpdate();
    }

    private async Task Choose(IStorageMetadata localMetadata, IStorageMetadata cloudMetadata)
    {
        // The question can wait for a whole battle. Without a log-in, the cloud save would look empty.
        if (!cloudProvider.IsReady) return;
        var (dataLocal, dataCloud) =
            (remoteServices.Provider.GetRequiredStorages(), remoteServices.Provider.GetRequiredStorages());
        await localProvider.Load(dataLocal);
        await cloudProvider.Load(dataCloud);
        Log($"Need user choice | Is Activating silent: {isSilent}. Local: {localMetadata}, Cloud: {cloudMetadata}. ");
        UserSelect?.Invoke();
        var isCloud = await screens.ChooseProgress(
            SavedProgress.From(dataLocal, localMetadata), SavedProgress.From(dataCloud, cloudMetadata), Apply);
        UserSelected?.Invoke(isCloud ? 1 : 0);
    }

    private async Task Apply(bool isCloud)
    {
        if (isCloud && !await reachability.CheckInternetReachability())
            throw new OfflineException();
        IParameter choice = isCloud ? new CloudSyncSelectedParameter() : new LocalSyncSelectedParameter();
        await storageService.ActivateSync(new ForceSyncActivationParameter(), choice);
        if (!storageService.IsSyncActive) throw new InvalidOperationException("Storage sync is not active");
    }

    private void OnNeedUserChose(IStorageMetadata local, IStorageMetadata cloud) => conflict = (local, cloud);
    private void OnNeedAppUpdate(string version) => isUpdateNeeded = true;

    private void OnCloudSaveLoaded()
    {
        storageService.StopSaving();
        DataSynced?.Invoke();
    }

    private sealed class OfflineException() : InvalidOperationException("Internet is not available"), ITemporaryError;
}
