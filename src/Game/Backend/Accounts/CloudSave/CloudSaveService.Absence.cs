using Skirmish.Framework.Parameters;
using Skirmish.Storage;

namespace Skirmish.Backend.Accounts.CloudSave;

// The player can leave the game open and go on at another computer.
public partial class CloudSaveService
{
    /// <summary>Limits the requests of a player who changes windows all the time.</summary>
    private const double MinSecondsBetweenRequests = 10;

    private bool mayBeOutdated;
    private double lastCheck = double.NegativeInfinity;

    private bool IsIdle => activatingTask.IsCompleted && storageService.SyncState != StorageSyncState.Syncing;

    /// <summary>Call it when the player earns something.</summary>
    protected void EndAbsence() => storageService.SetPlayerAway(false).Forget();

    private void ObserveAbsence()
    {
        cloudSaveMonoEvents.ApplicationFocused += hasFocus =>
        {
            if (hasFocus) mayBeOutdated = true;
            else SaveBeforeAbsence().Forget();
        };
        Frames.Every.Where(_ => mayBeOutdated).Subscribe(_ => CheckAfterAbsence()).AddTo(subscriptions);
        host.Pointers.Up.Subscribe(_ => EndAbsence()).AddTo(subscriptions);
        host.Keys.Pressed.Subscribe(_ => EndAbsence()).AddTo(subscriptions);
    }

    private async Task SaveBeforeAbsence()
    {
        // Other services also save when the focus is lost.
        await Frames.Next();
        await Frames.Until(() => cloudSaveMonoEvents.HasFocus || IsIdle && RealTime.Now - lastSync >= MinSecondsBetweenRequests);
        // Nothing has been played since the last absence.
        if (cloudSaveMonoEvents.HasFocus || storageService.IsPlayerAway) return;
        if (IsConnected) await Save();
        if (!cloudSaveMonoEvents.HasFocus && screens.IsMenuIdle) await storageService.SetPlayerAway(true);
    }

    private void CheckAfterAbsence()
    {
        if (!cloudSaveMonoEvents.HasFocus || !IsIdle || !IsConnected || isActivatingSilent || !screens.IsMenuIdle
            || RealTime.Now - lastCheck < MinSecondsBetweenRequests)
            return;
        mayBeOutdated = false;
        lastCheck = RealTime.Now;
        activatingTask = Guarded("FOCUS", [], SynchronizeIfOutdated);
    }

    private async Task SynchronizeIfOutdated()
    {
        var local = new StorageSyncMetadata();
        var cloud = new StorageSyncMetadata();
        await StorageProviderLocal!.Load([local]);
        await StorageProviderCloud!.Load([cloud]);
        if (local.Less(cloud)) await storageService.ActivateSync(new ForceSyncActivationParameter());
    }
}
