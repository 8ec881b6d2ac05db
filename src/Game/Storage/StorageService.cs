/*
 * Connects the records to one replaceable sync strategy, which does the actual loading, saving and
 * uploading. Initialize must succeed before anything is saved; after that, a change notification
 * from a record passes that record to the strategy, while quitting, losing focus and disposal
 * flush to the device. The strategy's events are raised again here, so listeners keep their
 * subscriptions when the strategy is switched. StopSaving blocks further saves, and
 * ExpectReplacement only announces that the records may be replaced.
 */
using System.ComponentModel;
using System.Reactive.Disposables;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Parameters.Exact;

namespace Skirmish.Storage;

public sealed class StorageService : IStorageService
{
    private const string Tag = "Storage";

    private readonly IStorageData[] storagesData;
    /// <summary>
    /// Captured once, so that Dispose removes its handler from the host it was added to, whatever
    /// Host.Current returns by then.
    /// </summary>
    private readonly Host host = Host.Current;
    private readonly IDisposable focusSubscription;
    private IStorageSyncStrategy? strategy;
    private bool isDisposed, isSavingStopped;
    /// <summary>
    /// A count instead of a flag, because expectations can overlap: with two open and one disposed,
    /// 1 is left and IsBeingReplaced stays true.
    /// </summary>
    private int expectedReplacements;

    public StorageService(IEnumerable<IStorageData> storagesData)
    {
        this.storagesData = storagesData.ToArray();
        // Problems are only logged, so a record with an empty or duplicate key is still subscribed
        // and handed to the strategy.
        ValidateKeys(this.storagesData);
        foreach (var data in this.storagesData) data.PropertyChanged += SaveChanged;
        // Flush pending saves on quit, and on focus loss, after which the process may be killed.
        host.Saving += SaveNow;
        focusSubscription = host.IsFocused.Where(isFocused => !isFocused).Subscribe(_ => SaveNow());
    }

    public event Action<string>? NeedAppUpdate;
    public event Action<IStorageMetadata, IStorageMetadata>? NeedUserChose;
    public event Action? CloudSaveLoaded;

    public bool IsInitialized { get; private set; }
    public bool IsInitializing { get; private set; }
    public bool IsSyncActive => strategy?.IsSyncActive ?? false;
    public bool IsSyncActivating => strategy?.IsSyncActivating ?? false;
    public StorageSyncState SyncState => strategy?.SyncState ?? StorageSyncState.None;
    public bool IsSaveRefused => strategy?.IsSaveRefused ?? false;
    public bool IsPlayerAway => strategy?.IsPlayerAway ?? false;
    public bool IsBeingReplaced => expectedReplacements > 0 || isSavingStopped;

    private bool IsReady => IsInitialized && strategy != null;
    /// <summary>
    /// Clear checks IsReady instead, so it still removes the records after StopSaving.
    /// </summary>
    private bool CanSave => IsReady && !isSavingStopped;

    public async Task Initialize(IStorageSyncStrategy storageSyncStrategy, params IParameter[] storageParameters)
    {
        DevLog.Log(Tag, "Service Initialize | START | Initializing...");
        IsInitializing = true;
        try { await SwitchStrategy(storageSyncStrategy, storageParameters); }
        catch (Exception error) when (storageSyncStrategy is not LocalOnlyStorageSyncStrategy)
        {
            // Fall back to local storage: the game can run without the cloud, but not without saving.
            DevLog.LogException(error);
            // The failed strategy is already the current one, so this second switch also detaches
            // its event handlers. If local storage fails too, the exception reaches the caller and
            // IsInitialized is not set.
            await SwitchStrategy(new LocalOnlyStorageSyncStrategy(), storageParameters);
        }
        finally { IsInitializing = false; }
        IsInitialized = true;
        DevLog.Log(Tag, "Service Initialize | SUCCESS | Initialized");
    }

    public async Task ActivateSync(params IParameter[] storageParameters)
    {
        // Activation is also allowed while Initialize is still running, once SwitchStrategy has
        // set the strategy.
        if (strategy == null || !IsInitialized && !IsInitializing) return;
        DevLog.Log(Tag, "Service Activate | START | Activating sync...");
        var canLoadCloudSave = storageParameters.ContainParameter<CloudSyncSelectedParameter>()
            || storageParameters.ContainParameter<ContinueCloudSaveParameter>();
        // Held until the activation ends, even by an exception. Without either parameter it is
        // null, which using accepts.
        using var replacement = canLoadCloudSave ? ExpectReplacement() : null;
        await strategy.ActivateSync(storageParameters);
        DevLog.Log(Tag, $"Service Activate | COMPLETE | Sync Active = {IsSyncActive} | Sync Activating = {IsSyncActivating}");
    }

    public Task DeactivateSync() => strategy?.DeactivateSync() ?? Task.CompletedTask;
    public Task SetPlayerAway(bool isAway) => CanSave ? strategy!.SetPlayerAway(isAway) : Task.CompletedTask;

    public Task ForgetUpload() => CanSave ? strategy!.ForgetUpload() : Task.CompletedTask;

    public Task Save() => CanSave ? strategy!.Save(Array.Empty<IStorageData>(), forceSave: true) : Task.CompletedTask;

    public Task SaveAll()
    {
        if (!CanSave) return Task.CompletedTask;
        strategy!.ClearCache();
        return strategy.Save(storagesData, forceSave: true);
    }

    public Task Clear()
    {
        if (!IsReady) return Task.CompletedTask;
        strategy!.ClearCache();
        return strategy.Remove(storagesData);
    }

    public IDisposable ExpectReplacement()
    {
        expectedReplacements++;
        // Disposable.Create runs its action at most once, so disposing the handle twice lowers the
        // count only once.
        return Disposable.Create(() => expectedReplacements--);
    }

    /// <summary>
    /// Nothing in this class resets the flag, so IsBeingReplaced stays true from here on as well.
    /// </summary>
    public void StopSaving() => isSavingStopped = true;

    public void Dispose()
    {
        if (isDisposed) return;
        isDisposed = true;
        host.Saving -= SaveNow;
        focusSubscription.Dispose();
        // Once the host is cancelled, the final flush and the deactivation are skipped. Otherwise
        // the flush starts before the deactivation. The records' PropertyChanged handlers stay
        // attached, so that late changes are still saved.
        if (strategy == null || host.Token.IsCancellationRequested) return;
        SaveNow();
        strategy.DeactivateSync().Forget();
        Unsubscribe(strategy);
    }

    private static void ValidateKeys(IStorageData[] storagesData)
    {
        var keys = new HashSet<string>();
        foreach (var data in storagesData)
        {
            if (string.IsNullOrEmpty(data.Key)) DevLog.LogException(new ArgumentException("Storage data key is empty"));
            if (string.IsNullOrEmpty(data.Collection))
                DevLog.LogException(new ArgumentException("Storage data collection is empty"));
            // Add returns false for a key already seen, so the second of two equal keys is the one
            // reported.
            if (!keys.Add(data.Key)) DevLog.LogException(new ArgumentException("Storage data key is duplicate"));
        }
    }

    /// <summary>
    /// A failed flush is logged and does not prevent the switch. On the first call CanSave is
    /// false, so nothing is flushed.
    /// </summary>
    private async Task SwitchStrategy(IStorageSyncStrategy next, IParameter[] storageParameters)
    {
        // Flush the old strategy first, so that the new one loads the latest data.
        try { await SaveToDevice(); }
        catch (Exception error) { DevLog.LogException(error); }
        if (strategy != null) Unsubscribe(strategy);
        strategy = next;
        next.NeedAppUpdate += OnNeedAppUpdate;
        next.NeedUserChose += OnNeedUserChose;
        next.CloudSaveLoaded += OnCloudSaveLoaded;
        // Runs after the subscriptions, so that events raised during initialization, such as a
        // required app update, already reach the listeners.
        await next.Initialize(storagesData, storageParameters);
    }

    private void Unsubscribe(IStorageSyncStrategy old)
    {
        old.NeedAppUpdate -= OnNeedAppUpdate;
        old.NeedUserChose -= OnNeedUserChose;
        old.CloudSaveLoaded -= OnCloudSaveLoaded;
    }

    private void OnNeedAppUpdate(string version) => NeedAppUpdate?.Invoke(version);
    private void OnNeedUserChose(IStorageMetadata local, IStorageMetadata cloud) => NeedUserChose?.Invoke(local, cloud);

    private void OnCloudSaveLoaded() => CloudSaveLoaded?.Invoke();

    private Task SaveToDevice() => CanSave ? strategy!.SaveToDevice() : Task.CompletedTask;
    private void SaveNow() => SaveToDevice().Forget();

    /// <summary>
    /// Changes made before the first successful Initialize are not passed to a strategy; those made
    /// after StopSaving are only logged.
    /// </summary>
    private void SaveChanged(object? sender, PropertyChangedEventArgs args)
    {
        if (sender is not IStorageData data) DevLog.LogException(new ArgumentException("Sender is not IStorageData"));
        // Services that are disposed later can still change their records when no frame is left for a batch.
        else if (CanSave) strategy!.Save([data], forceSave: isDisposed).Forget();
        else if (isSavingStopped) DevLog.Log(IStorageSyncStrategy.TAG, "Sync Save | LOCKED | Save is locked.");
    }
}
