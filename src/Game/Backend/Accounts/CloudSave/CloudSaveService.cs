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
    private readonly CompositeDisposable subscriptions = [];
    private Task activatingTask = Task.CompletedTask;
    private bool isActivateForce, ignoresQuestions;
    private double lastSync = double.NegativeInfinity;

    public IStorageProvider? StorageProviderLocal { get; private set; }
    public IStorageProvider? StorageProviderCloud { get; private set; }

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
        await storageService.Initialize(cloudSaveConfig.StorageStrategy, [.. all]);
        GameTime.Every(1).Subscribe(_ => SaveWhenDue()).AddTo(subscriptions);
        host.Leaving += SaveFinally;
    }

    public virtual async Task Startup(params IParameter[] parameters)
    {
        activatingTask = Guarded("INIT", () => Synchronize(parameters));
        await WaitForActivation("INIT", parameters, cloudSaveConfig.AwaitTimeStart);
        isActivatingSilent = true;
    }

    public virtual async Task Activate(params IParameter[] parameters)
    {
        var (wasSilent, isForced) = (isActivatingSilent, parameters.ContainParameter<ForceSyncActivationParameter>());
        isActivatingSilent = parameters.ContainParameter<CloudSaveActivateSilentParameter>();
        if (!IsConnected || isForced) StartActivation(parameters);
        if (isActivatingSilent)
        {
            await activatingTask.ForAwaiter();
            return;
        }
        await WaitForActivation("ACTIVATE", parameters, cloudSaveConfig.AwaitTimeRepeat);
        // The player can also sign in during a battle.
        if (isForced) isActivatingSilent = wasSilent;
    }

    public async Task Interrupt()
    {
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
        await storageService.Clear();
        StorageSyncMetadata[] metadata = [new()];
        foreach (var provider in new[] { StorageProviderLocal, StorageProviderCloud })
            if (provider != null) await provider.Remove(metadata);
    }

    public virtual void Dispose()
    {
        subscriptions.Dispose();
        host.Leaving -= SaveFinally;
        needCancellationTokenSource?.Cancel();
        storageService.NeedUserChose -= OnNeedUserChose;
        storageService.NeedAppUpdate -= OnNeedAppUpdate;
        storageService.CloudSaveLoaded -= OnCloudSaveLoaded;
    }

    private Task SaveFinally()
    {
        ignoresQuestions = true;
        if (!IsConnected) return Task.CompletedTask;
        // A running upload may be awaiting a frame, and no more frames run.
        return storageService.SyncState == StorageSyncState.Syncing ? storageService.SaveAll() : storageService.Save();
    }

    private void StartActivation(IParameter[] parameters)
    {
        if (activatingTask.IsCompleted) activatingTask = Guarded("ACTIVATE", () => ActivateCloudSave(parameters));
    }

    private async Task ActivateCloudSave(IParameter[] parameters)
    {
        var isForced = parameters.ContainParameter<ForceSyncActivationParameter>();
        // The player has just signed in or out.
        if (!isForced || !remoteServices.IsLoggedIn)
        {
            var createAccount = isForced || isActivateForce || conditionsService.CheckAll(cloudSaveConfig.ActivateConditions);
            await remoteServices.Login(createAccount, forceNativeLogin: false, breakOnAccountChange: true);
        }
        await Synchronize(parameters);
    }

    /// <summary>The game goes on with the progress on this computer if the sync fails.</summary>
    private static async Task Guarded(string placement, Func<Task> activate)
    {
        try { await activate(); }
        catch (OperationCanceledException) { }
        catch (Exception error)
        {
            Log($"Cloud Save | {placement} | Activation failed: {error.Message}");
            DevLog.LogException(error);
        }
    }

    /// <summary>The activation continues after the time has passed, but a question must be answered.</summary>
    private async Task WaitForActivation(string placement, IParameter[] parameters, double defaultSeconds)
    {
        if (activatingTask.IsCompleted) return;
        var maxSeconds = parameters.GetParameter<AwaitMaxTimeParameter>()?.value ?? defaultSeconds;
        Log($"Cloud Save | {placement} | Awaiting for max time: {maxSeconds}");
        var due = RealTime.Now + maxSeconds;
        await Frames.Until(() => activatingTask.IsCompleted || RealTime.Now >= due && !isActivatingSync);
    }

    private void SaveWhenDue()
    {
        if (!Host.Current.IsFocused.Value || cloudSaveConfig is not { SaveToCloudDelay: > 0, SaveToCloudRetryDelay: > 0 }
            || !activatingTask.IsCompleted
            || storageService is not { IsSyncActive: true, SyncState: not StorageSyncState.Syncing })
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
        Log($"{purchase} | {(IsConnected ? "Sync is active. Saving data..." : "Try to activate cloud save.")}");
        await Save();
    }

    private static void Log(string message) => DevLog.Log(ICloudSaveService.TAG, message);
}
