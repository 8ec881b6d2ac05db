using Skirmish.Framework.Parameters;
using Skirmish.Storage;

namespace Skirmish.Backend.Accounts.CloudSave;

public partial class CloudSaveService
{
    private CancellationTokenSource? needCancellationTokenSource;
    private (IStorageMetadata Local, IStorageMetadata Cloud)? conflict;
    private string? neededVersion;
    private bool isUpdateShown, isActivatingSilent, isActivatingSync;

    public event Action? DataSynced;
    public event Action? UserSelect;
    public event Action<int>? UserSelected;

    private async Task Synchronize(IParameter[] parameters)
    {
        if (!remoteServices.IsLoggedIn || cloudSaveConfig.StorageStrategy is LocalOnlyStorageSyncStrategy) return;
        (conflict, neededVersion) = (null, null);
        await storageService.ActivateSync([.. parameters, new ForceSyncActivationParameter()]);
        if (conflict is var (local, cloud)) await Ask(() => Choose(local, cloud));
        else if (neededVersion != null && !isUpdateShown) await Ask(() => ShowAppUpdate(neededVersion));
    }

    private async Task Ask(Func<Task> show)
    {
        using var cancellation = needCancellationTokenSource =
            CancellationTokenSource.CreateLinkedTokenSource(Host.Current.Token);
        try
        {
            if (isActivatingSilent) await Frames.Until(() => !isActivatingSilent, cancellation.Token);
            isActivatingSync = true;
            await show();
        }
        finally { (needCancellationTokenSource, isActivatingSync) = (null, false); }
    }

    // Once in a run, because every visit of the main menu starts the sync again.
    private Task ShowAppUpdate(string version)
    {
        isUpdateShown = true;
        return screens.ShowAppUpdate(new CloudSaveAppUpdateScreenData(version));
    }

    private async Task Choose(IStorageMetadata localMetadata, IStorageMetadata cloudMetadata)
    {
        // The question can wait for a whole battle. Without a log-in, the cloud save would look empty.
        if (!StorageProviderCloud!.IsReady) return;
        var (dataCloud, dataLocal) =
            (remoteServicesProvider.GetRequiredStorages(), remoteServicesProvider.GetRequiredStorages());
        await Task.WhenAll(StorageProviderCloud.Load(dataCloud), StorageProviderLocal!.Load(dataLocal));
        Log($"Need user choice | Is Activating silent: {isActivatingSilent}. Local: {localMetadata}, Cloud: {cloudMetadata}. ");
        UserSelect?.Invoke();
        var choice = await screens.ChooseProgress(new CloudSaveUserChoiceScreenData(
            GetSyncTime(cloudMetadata), GetSyncTime(localMetadata), dataCloud, dataLocal));
        UserSelected?.Invoke(choice is LocalSyncSelectedParameter ? 0 : 1);
    }

    private static DateTime GetSyncTime(IStorageMetadata metadata) =>
        DateTimeOffset.FromUnixTimeSeconds(metadata.LastSync).LocalDateTime;

    private void OnNeedUserChose(IStorageMetadata local, IStorageMetadata cloud) => conflict = (local, cloud);
    private void OnNeedAppUpdate(string version) => neededVersion = version;

    private void OnCloudSaveLoaded()
    {
        storageService.StopSaving();
        DataSynced?.Invoke();
    }
}
