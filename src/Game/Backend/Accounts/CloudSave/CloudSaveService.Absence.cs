using Skirmish.Backend.Accounts.Login;
using Skirmish.Framework.Datetime;
using Skirmish.Storage;

namespace Skirmish.Backend.Accounts.CloudSave;

// The player can leave the game open and go on at another computer.
public partial class CloudSaveService
{
    /// <summary>Limits the requests of a player who clicks or changes windows all the time.</summary>
    private const double MinSecondsBetweenRequests = 10;

    /// <summary>By then, the player's last click has had its effect.</summary>
    private const double SecondsAfterClick = 3;

    /// <summary>After this time without input, the player may have played at another computer.</summary>
    private const double MinSecondsOfAbsence = 15;

    /// <summary>After this time without input, the player has probably left, also during a battle.</summary>
    private const double MaxSecondsOfPause = 60;

    // The game's time stands still while the computer sleeps.
    private readonly TimeProvider clock = SteadyClock.ComputerClock.Value;

    private bool mayBeOutdated, hasClicked;
    private double lastCheck = double.NegativeInfinity, lastClick = double.NegativeInfinity;
    private DateTimeOffset lastInput;
    private Vector2 lastMousePosition;

    private bool IsIdle => activatingTask.IsCompleted && storageService.SyncState != StorageSyncState.Syncing;

    /// <summary>A player who goes to another computer does not always change the window.</summary>
    private bool IsPlayerHere => cloudSaveMonoEvents.HasFocus && SecondsWithoutInput <= MaxSecondsOfPause;

    // The computer's clock can be set back.
    private double SecondsWithoutInput => Math.Abs((clock.GetUtcNow() - lastInput).TotalSeconds);
    private bool IsClickOver => host.Pointers.Fingers.Count == 0 && RealTime.Now - lastClick >= SecondsAfterClick;

    // The periodic upload, which also repeats a failed one, waits until the player is back.
    private bool IsRetryDue => storageService.SyncState == StorageSyncState.Failed
        && RealTime.Now - lastSync >= cloudSaveConfig.SaveToCloudRetryDelay;

    // The player could otherwise change the progress on the way to the menu, for example by closing offers.
    private bool CanLoad =>
        screens.IsMenuIdle ? !isActivatingSilent : screens.IsClosableOpen && storageService.IsPlayerAway;

    /// <summary>
    /// Whether the open menu may start the sync, because there was no connection when it opened or when it loaded a question.
    /// </summary>
    private bool CanActivate => SavesRegularly && screens.IsMenuIdle
        && (!storageService.IsSyncActivating || IsAnswerMissing && activation.CanRetry);

    // The next log-in can create an account, but not one with an e-mail address.
    private bool IsLoginRefused => remoteServices.CurrentAuthProvider is { IsIdentified: true, IsLoggedIn: false } refused
        && (!MayCreateAccount || refused.PlatformType == RemoteServicesPlatformType.Email);

    /// <summary>Call it when the player earns something.</summary>
    protected void EndAbsence()
    {
        (lastClick, hasClicked) = (RealTime.Now, true);
        storageService.SetPlayerAway(false).Forget();
    }

    private void ObserveAbsence()
    {
        if (IsLocalOnly) return;
        lastInput = clock.GetUtcNow();
        cloudSaveMonoEvents.ApplicationFocused += hasFocus =>
        {
            if (!hasFocus) return;
            OnInput();
            mayBeOutdated = true;
        };
        Frames.Every.Subscribe(_ =>
        {
            if (host.Pointers.MousePosition != lastMousePosition) OnInput();
            if (mayBeOutdated) CheckAfterAbsence();
        }).AddTo(subscriptions);
        host.Pointers.Down.Subscribe(_ => OnClick()).AddTo(subscriptions);
        host.Pointers.Up.Subscribe(_ => OnClick()).AddTo(subscriptions);
        host.Keys.Pressed.Subscribe(_ => OnClick()).AddTo(subscriptions);
        RealTime.Every(1).Subscribe(_ => SaveBeforeAbsence().Forget()).AddTo(subscriptions);
    }

    private void OnClick()
    {
        OnInput();
        // A click on the loading screen earns nothing, but the services change the progress after it.
        if (screens.IsAnyOpen) EndAbsence();
    }

    private void OnInput()
    {
        mayBeOutdated |= SecondsWithoutInput > MinSecondsOfAbsence;
        (lastInput, lastMousePosition) = (clock.GetUtcNow(), host.Pointers.MousePosition);
    }

    /// <summary>
    /// Uploads what was played. The menu does not wait until the player is gone, because a closed lid ends the connection.
    /// </summary>
    private async Task SaveBeforeAbsence()
    {
        var isSaveDue = lastClick > lastSync || IsRetryDue;
        if (screens.IsInBattle)
        {
            // The player can also win without a click. The periodic upload contains that.
            if (storageService.IsPlayerAway) await storageService.SetPlayerAway(false);
            if (IsPlayerHere) return;
        }
        // No screen is open between the end of a battle and its rewards, which would otherwise count as changed by time.
        else if (screens.IsAnyOpen && !storageService.IsPlayerAway && (IsConnected || hasClicked))
        {
            if (!IsClickOver || !isSaveDue && storageService.SyncState == StorageSyncState.Failed) return;
            // Without a connection, this is checked once after each click.
            hasClicked = false;
            await storageService.SetPlayerAway(true);
            isSaveDue |= !storageService.IsPlayerAway;
        }
        if (isSaveDue && SavesRegularly && IsConnected && IsIdle && RealTime.Now - lastSync >= MinSecondsBetweenRequests)
            await Save();
    }

    private void CheckAfterAbsence()
    {
        if (RealTime.Now - lastCheck < MinSecondsBetweenRequests || !CanLoad || !IsPlayerHere || !IsIdle || IsLoginRefused
            || !storageService.IsSyncActive && !CanActivate)
            return;
        lastCheck = RealTime.Now;
        activatingTask = Guarded("FOCUS", [], SynchronizeIfOutdated);
    }

    /// <summary>Until it has succeeded, a later frame tries again.</summary>
    private async Task SynchronizeIfOutdated()
    {
        // The session expires while the computer sleeps, and cannot be renewed before the connection is back.
        if (!IsConnected)
        {
            var login = await remoteServices.Login(MayCreateAccount, forceNativeLogin: false, breakOnAccountChange: true);
            if (login is not RemoteServicesLoginResultSuccess) return;
        }
        if (!storageService.IsSyncActive || await IsCloudSaveNewer())
        {
            // The player can have opened another screen in the meantime.
            if (!CanLoad) return;
            // In the menu, the player can be asked.
            if (screens.IsMenuIdle) await Synchronize([]);
            else await screens.ShowLoading(Continue);
        }
        mayBeOutdated = false;
    }

    private async Task<bool> IsCloudSaveNewer()
    {
        var local = new StorageSyncMetadata();
        var cloud = new StorageSyncMetadata();
        await StorageProviderLocal!.Load([local]);
        await StorageProviderCloud!.Load([cloud]);
        return local.Less(cloud);
    }
}
