using System.Reactive.Disposables;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Backend.Services;
using Skirmish.Data.Purchase;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Parameters.ByKind;
using Skirmish.Storage;

namespace Skirmish.Backend.Accounts.CloudSave;

/// <inheritdoc cref="ICloudSaveService"/>
public partial class CloudSaveService(
    IStorageService storageService, LocalStorageProvider localProvider, RemoteServicesStorageProvider cloudProvider,
    IRemoteServices remoteServices, IInternetReachabilityService reachability, IConditionsService conditionsService,
    ICloudSaveScreens screens, ICloudSaveConfig config) : ICloudSaveService
{
    private readonly CompositeDisposable subscriptions = [];
    private Task activation = Task.CompletedTask;
    private bool isActivationForced;
    private double lastSaveTime = double.NegativeInfinity;

    public IStorageProvider StorageProviderLocal => localProvider;
    public IStorageProvider StorageProviderCloud => cloudProvider;

    // The log-in ends when an expired session cannot be renewed.
    private bool IsConnected => storageService.IsSyncActive && cloudProvider.IsReady;

    public virtual async Task Initialize()
    {
        storageService.NeedUserChose += OnNeedUserChose;
        storageService.NeedAppUpdate += OnNeedAppUpdate;
        storageService.CloudSaveLoaded += OnCloudSaveLoaded;
        remoteServices.LoggedIn += OnLoggedIn;
        await storageService.Initialize(
            config.StorageStrategy, new LocalStorageProviderParameter(localProvider),
            new CloudProviderStorageParameter(cloudProvider));
        GameTime.Every(1).Subscribe(_ => SaveWhenDue()).AddTo(subscriptions);
    }

    public async Task Startup(Func<Task> logIn)
    {
        activation = Guarded(() => ActivateCloudSave(logIn));
        await WaitForActivation("INIT", config.AwaitTimeStart);
        isSilent = true;
    }

    public async Task Activate(params IParameter[] parameters)
    {
        isSilent = parameters.ContainsParameter<CloudSaveActivateSilentParameter>();
        if (activation.IsCompleted && !IsConnected) activation = Guarded(() => ActivateCloudSave(LogIn));
        if (isSilent) return;
        await WaitForActivation("ACTIVATE", config.AwaitTimeRepeat);
        // The player may be in a battle when the answer arrives later.
        isSilent = true;
    }

    public async Task SwitchAccount(bool isProgressStored)
    {
        await Interrupt();
        activation = Guarded(() => Synchronize(isProgressStored));
        await activation.ForAwaiter();
    }

    public async Task Interrupt()
    {
        // The activation may find its question only later. It then waits unseen until it is cancelled.
        isSilent = true;
        while (!activation.IsCompleted)
        {
            question?.Cancel();
            await Frames.Next();
        }
        isSilent = false;
    }

    public void SetForceActivate(bool value) => isActivationForced = value;

    public void PurchaseSuccess(BillingProduct product, string placement)
    {
        if (!config.ActivateAfterPurchase) return;
        SetForceActivate(true);
        SavePurchase($"Purchase success - {product.Id} | {placement}").Forget();
    }

    public Task Save()
    {
        lastSaveTime = RealTime.Now;
        return IsConnected ? storageService.Save() : Activate(new CloudSaveActivateSilentParameter());
    }

    public async Task<bool> SaveAll()
    {
        if (!IsConnected) return false;
        await storageService.SaveAll();
        return storageService.SyncState == StorageSyncState.Success;
    }

    public async Task<DateTime?> GetLastSyncTime()
    {
        var metadata = new StorageSyncMetadata();
        await localProvider.Load([metadata]);
        return SavedProgress.GetSyncTime(metadata);
    }

    public async Task Reset()
    {
        // No sync has set it yet if the cloud save is turned off.
        cloudProvider.AccountId = remoteServices.CurrentAccountId;
        await storageService.Clear();
        StorageSyncMetadata[] metadata = [new()];
        await localProvider.Remove(metadata);
        await cloudProvider.Remove(metadata);
    }

    public virtual void Dispose()
    {
        subscriptions.Dispose();
        question?.Cancel();
        storageService.NeedUserChose -= OnNeedUserChose;
        storageService.NeedAppUpdate -= OnNeedAppUpdate;
        storageService.CloudSaveLoaded -= OnCloudSaveLoaded;
        remoteServices.LoggedIn -= OnLoggedIn;
    }

    private Task LogIn()
    {
        var createAccount = isActivationForced || conditionsService.CheckAll(config.ActivateConditions);
        return remoteServices.Login(createAccount, forceNativeLogin: false, breakOnAccountChange: true);
    }

    private async Task ActivateCloudSave(Func<Task> logIn)
    {
        await logIn();
        await Synchronize(isProgressStored: false);
    }

    /// <summary>The game goes on with the progress on this computer if the sync fails.</summary>
    private static async Task Guarded(Func<Task> activate)
    {
        try { await activate(); }
        catch (OperationCanceledException) { }
        catch (Exception error) { DevLog.LogException(error); }
    }

    /// <summary>The activation continues after the time has passed, but a question must be answered.</summary>
    private async Task WaitForActivation(string placement, double maxSeconds)
    {
        if (activation.IsCompleted) return;
        Log($"Cloud Save | {placement} | Awaiting for max time: {maxSeconds}");
        var due = RealTime.Now + maxSeconds;
        await Frames.Until(() => activation.IsCompleted || RealTime.Now >= due && !isAsking);
    }

    private void SaveWhenDue()
    {
        if (!Host.Current.IsFocused.Value || config is not { SaveToCloudDelay: > 0, SaveToCloudRetryDelay: > 0 }
            || !activation.IsCompleted || storageService is not { IsSyncActive: true, SyncState: not StorageSyncState.Syncing })
            return;
        var isFailed = storageService.SyncState == StorageSyncState.Failed;
        var delay = isFailed ? config.SaveToCloudRetryDelay : config.SaveToCloudDelay;
        var delta = RealTime.Now - lastSaveTime;
        if (delta < delay) return;
        Log($"Save to cloud | Delta: {delta:F0} | Delay: {delay} | SyncState: {storageService.SyncState}");
        Save().Forget();
    }

    // The next activation asks whether the progress belongs to this account.
    private void OnLoggedIn(IRemoteServicesLoginResult result)
    {
        if (remoteServices.CurrentAccountId != cloudProvider.AccountId) storageService.DeactivateSync().Forget();
    }

    private async Task SavePurchase(string purchase)
    {
        // The purchase is granted in this frame.
        await Frames.Next();
        Log($"{purchase} | {(IsConnected ? "Sync is active. Saving data..." : "Try to activate cloud save.")}");
        await Save();
    }

    private static void Log(string message) => DevLog.Log(ICloudSaveService.TAG, message);
}
