using System.Reactive.Disposables;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Data.Migration;
using Skirmish.Data.Purchase;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Parameters.Exact;
using Skirmish.Storage;

namespace Skirmish.Backend.Accounts.CloudSave;

/// <inheritdoc cref="ICloudSaveService"/>
public partial class CloudSaveService(
    ICloudSaveScreens screens, IStorageService storageService, ICloudSaveConfig cloudSaveConfig,
    IConditionsService conditionsService, IRemoteServices remoteServices, IRemoteServicesProvider remoteServicesProvider)
    : ICloudSaveService
{
    private readonly Host host = Host.Current;
    private readonly CloudSaveMonoEvents cloudSaveMonoEvents = CloudSaveMonoEvents.Create();
    private readonly CancellationTokenSource globalCancellationTokenSource = new();
    private readonly CompositeDisposable subscriptions = [];
    private IStorageSyncStrategy? storageSyncStrategy;
    private Task activatingTask = Task.CompletedTask;
    private bool isActivateForce, areConditionsMet, ignoresQuestions;
    private double lastSync = double.NegativeInfinity;

    public IStorageProvider? StorageProviderLocal { get; private set; }
    public IStorageProvider? StorageProviderCloud { get; private set; }

    private bool IsLocalOnly => storageSyncStrategy is null or LocalOnlyStorageSyncStrategy;
    private bool SavesRegularly => cloudSaveConfig is { SaveToCloudDelay: > 0, SaveToCloudRetryDelay: > 0 };

    private bool MayCreateAccount => isActivateForce || areConditionsMet;

    // The log-in ends when an expired session cannot be renewed.
    private bool IsConnected => storageService.IsSyncActive && StorageProviderCloud is { IsReady: true };

    public virtual async Task Initialize(params IParameter[] parameters)
    {
        List<IParameter> all = [.. parameters];
        if (!all.TryGetParameter<LocalStorageProviderParameter>(out var local))
            all.Add(local = new LocalStorageProviderParameter(new LocalStorageProvider()));
        if (!all.TryGetParameter<CloudProviderStorageParameter>(out var cloud))
            all.Add(cloud = new CloudProviderStorageParameter(new RemoteServicesStorageProvider(remoteServices)));
        if (!all.ContainParameter<JsonSerializerSettingsParameter>())
            all.Add(new JsonSerializerSettingsParameter(
                remoteServicesProvider.SettingsSerializing, remoteServicesProvider.SettingsDeserializing));
        all.Add(new SaveOwnerParameter(GetOwner(remoteServices.AuthProviderPlatform)));
        all.Add(new DataVersionParameter(DataMigration.VersionKey, DataMigration.CURRENT_VERSION));
        (StorageProviderLocal, StorageProviderCloud) = (local.value, cloud.cloudStorageProvider);

        storageService.NeedUserChose += OnNeedUserChose;
        storageService.NeedAppUpdate += OnNeedAppUpdate;
        storageService.CloudSaveLoaded += OnCloudSaveLoaded;
        storageSyncStrategy = cloudSaveConfig.StorageStrategy;
        await storageService.Initialize(storageSyncStrategy, [.. all]);
        GameTime.Every(1).Subscribe(_ => SaveWhenDue()).AddTo(subscriptions);
        ObserveAbsence();
        host.Leaving += SaveFinally;
    }

    public virtual async Task Startup(params IParameter[] parameters)
    {
        if (activatingTask.IsCompleted) activatingTask = ActivateSync("INIT", parameters);
        await WaitForActivation("INIT", parameters, cloudSaveConfig.AwaitTimeStart);
        isActivatingSilent = true;
    }

    public virtual async Task Activate(params IParameter[] parameters)
    {
        var (wasSilent, isForced) = (isActivatingSilent, parameters.ContainParameter<ForceSyncActivationParameter>());
        isActivatingSilent = parameters.ContainParameter<CloudSaveActivateSilentParameter>();
        // On the next visit of the menu, and during a change of the account, a question does not wait.
        if (isActivatingSilent || isForced) hasBought = false;
        StartActivation(parameters);
        if (isActivatingSilent)
        {
            await activatingTask.ForAwaiter();
            return;
        }
        try { await WaitForActivation("ACTIVATE", parameters, cloudSaveConfig.AwaitTimeRepeat); }
        // The player can also sign in during a battle.
        finally { if (isForced) isActivatingSilent = wasSilent; }
        // The open menu tries again as soon as there is a connection.
        if (!storageService.IsSyncActive) (mayBeOutdated, lastCheck) = (true, RealTime.Now);
    }

    public async Task Interrupt()
    {
        await storageService.DeactivateSync();
        // The activation may find its question only later. It then waits unseen until it is cancelled.
        var wasSilent = isActivatingSilent;
        isActivatingSilent = true;
        while (!activatingTask.IsCompleted)
        {
            needCancellationTokenSource?.Cancel();
            await Frames.Next();
        }
        isActivatingSilent = wasSilent;
    }

    public virtual void SetForceActivate(bool value) => isActivateForce = value;

    public virtual void PurchaseSuccess(BillingProduct product, string placement)
    {
        if (!cloudSaveConfig.ActivateAfterPurchase) return;
        SetForceActivate(true);
        hasBought = true;
        SavePurchase($"Purchase success - {product.Id} | {placement}").Forget();
    }

    public virtual Task Save()
    {
        lastSync = RealTime.Now;
        if (IsConnected) return storageService.Save();
        StartActivation([]);
        return activatingTask.ForAwaiter();
    }

    public virtual async Task<bool> SaveAll()
    {
        if (!IsConnected) return false;
        ignoresQuestions = true;
        try { await storageService.SaveAll(); }
        finally { ignoresQuestions = false; }
        return IsConnected && storageService.SyncState == StorageSyncState.Success;
    }

    public virtual async Task Reset()
    {
        // No sync has done so yet if the cloud save is turned off.
        if (StorageProviderCloud is { IsReady: false } cloud) await cloud.Initialize([]);
        StorageSyncMetadata[] metadata = [new()];
        // The cloud's metadata first: if a later request fails, the game uploads the local progress again.
        if (StorageProviderCloud != null) await StorageProviderCloud.Remove(metadata);
        await storageService.Clear();
        if (StorageProviderLocal != null) await StorageProviderLocal.Remove(metadata);
    }

    public virtual void Dispose()
    {
        subscriptions.Dispose();
        host.Leaving -= SaveFinally;
        globalCancellationTokenSource.Cancel();
        storageService.DeactivateSync().Forget();
        storageService.NeedUserChose -= OnNeedUserChose;
        storageService.NeedAppUpdate -= OnNeedAppUpdate;
        storageService.CloudSaveLoaded -= OnCloudSaveLoaded;
        (StorageProviderLocal, StorageProviderCloud) = (null, null);
        cloudSaveMonoEvents.Object.Destroy();
    }

    private Task SaveFinally()
    {
        ignoresQuestions = true;
        // The player may be going on at another computer.
        if (!IsConnected || storageService.IsPlayerAway && !IsPlayerHere) return Task.CompletedTask;
        // A running upload may be awaiting a frame, and no more frames run.
        return storageService.SyncState == StorageSyncState.Syncing ? storageService.SaveAll() : storageService.Save();
    }

    private void StartActivation(IParameter[] parameters)
    {
        if (activatingTask.IsCompleted) activatingTask = ActivateCloudSave(parameters);
    }

    private async Task ActivateCloudSave(IParameter[] parameters)
    {
        var isForced = parameters.ContainParameter<ForceSyncActivationParameter>();
        if (IsConnected && !isForced) return;
        // IsSyncActivating also stays true until the player has answered. In that case, this activation asks again.
        if (storageService.IsSyncActivating && !IsAnswerMissing && !isForced)
        {
            DevLog.LogError(ICloudSaveService.TAG, "Cloud save is already activating. Please wait for it to finish.");
            return;
        }
        if (!isForced && !isActivateForce)
            areConditionsMet = conditionsService.CheckAllReadable(cloudSaveConfig.ActivateConditions);
        // A forced activation follows a change of the account, which has logged the player in.
        if (isForced ? !remoteServices.IsLoggedIn : MayCreateAccount)
            await remoteServices.Login(createAccount: true, forceNativeLogin: false, breakOnAccountChange: true);
        await ActivateSync("ACTIVATE", parameters);
    }

    /// <summary>
    /// Awaits the activation, but only for a limited time if it can continue in the background. A question must be answered, and a
    /// chosen save must be loaded before the game restarts with it.
    /// </summary>
    private async Task WaitForActivation(string placement, IParameter[] parameters, double defaultSeconds)
    {
        if (!activatingTask.IsCompleted && !parameters.ContainParameter<CloudSyncSelectedParameter>()
            && !parameters.ContainParameter<LocalSyncSelectedParameter>())
        {
            var maxSeconds = parameters.GetParameter<AwaitMaxTimeParameter>()?.value ?? defaultSeconds;
            Log($"Cloud Save | {placement} | Awaiting for max time: {maxSeconds}");
            var due = RealTime.Now + maxSeconds;
            await Frames.Until(() => activatingTask.IsCompleted || RealTime.Now >= due && !isActivatingSync);
            if (!activatingTask.IsCompleted) return;
        }
        await activatingTask.ForAwaiter();
    }

    private void SaveWhenDue()
    {
        if (!cloudSaveMonoEvents.HasFocus || !SavesRegularly || !activatingTask.IsCompleted
            || storageService is not { IsSyncActive: true, IsPlayerAway: false, SyncState: not StorageSyncState.Syncing })
            return;
        var isFailed = storageService.SyncState == StorageSyncState.Failed;
        var delay = isFailed ? cloudSaveConfig.SaveToCloudRetryDelay : cloudSaveConfig.SaveToCloudDelay;
        var delta = RealTime.Now - lastSync;
        if (delta < delay) return;
        Log($"Save to cloud | Delta: {delta:F0} | Delay: {delay} | SyncState: {storageService.SyncState}");
        Save().Forget();
    }

    private async Task SavePurchase(string purchase)
    {
        // The purchase is granted in this frame.
        await Frames.Next();
        if (IsConnected)
        {
            Log($"{purchase} | Sync is active. Saving data...");
            await Save();
        }
        else if (storageService.IsInitialized && activatingTask.IsCompleted)
        {
            Log($"{purchase} | Try to activate cloud save.");
            StartActivation([]);
        }
        // The connection can end before the player has left the shop. The open menu then tries again.
        await activatingTask.ForAwaiter();
        mayBeOutdated |= !storageService.IsSyncActive;
    }

    private static void Log(string message) => DevLog.Log(ICloudSaveService.TAG, message);
}
