using Skirmish.Backend.Accounts.Login;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Parameters.Exact;
using Skirmish.Storage;

namespace Skirmish.Backend.Accounts.CloudSave;

public partial class CloudSaveService
{
    internal const string NotLoadedMessage = "Your progress could not be loaded from the game server. "
        + "You continue with the progress on this computer, and the game will try again.";

    private CancellationTokenSource? needCancellationTokenSource;
    private Activation activation = new() { IsOver = true };
    private bool isUpdateShown, isActivatingSilent, isActivatingSync, hasBought;

    public event Action? DataSynced;
    public event Action? UserSelect;
    public event Action<int>? UserSelected;

    public bool IsProgressReplaced { get; private set; }
    public bool IsAnswerMissing => activation.IsAnswerMissing;
    public bool IsServerUnavailable => !activation.IsOver || activation.HasLostConnection && !IsLoginRefused;

    /// <summary>Whether a question must wait. After a purchase, it must not cover the shop.</summary>
    private bool IsSilent => isActivatingSilent || hasBought && !screens.IsMenuIdle;

    private Task ActivateSync(string placement, IParameter[] parameters)
    {
        // The game restarts soon after its progress was replaced.
        if (IsProgressReplaced || IsLocalOnly) return Task.CompletedTask;
        if (!remoteServices.IsLoggedIn)
        {
            Log($"Cloud Save | {placement} | Activation failed: Cloud storage provider not ready.");
            return Task.CompletedTask;
        }
        return Guarded(placement, parameters, () => Synchronize(parameters));
    }

    private Task Synchronize(IParameter[] parameters)
    {
        // The activation uploads what was played.
        lastSync = RealTime.Now;
        return storageService.ActivateSync([.. parameters,
            new ForceSyncActivationParameter(), new SaveOwnerParameter(GetOwner(remoteServices.CurrentAuthProvider))]);
    }

    /// <summary>Logs an exception of the sync, so that the game continues with the local progress.</summary>
    private async Task Guarded(string placement, IParameter[] parameters, Func<Task> synchronize)
    {
        try { await AskDuring(synchronize); }
        catch (OperationCanceledException) { }
        catch (Exception error)
        {
            activation.Error = error;
            // The open menu repeats a question that could not be loaded.
            mayBeOutdated |= activation.HasLostConnection && storageService.IsSyncActivating;
            Log($"Cloud Save | {placement} | Activation failed: {error.Message}");
            DevLog.LogException(error);
            if (parameters.ContainParameter<CloudSyncSelectedParameter>()) host.Preferences.ReportError(NotLoadedMessage);
        }
    }

    private async Task AskDuring(Func<Task> synchronize)
    {
        activation = new Activation();
        try
        {
            await synchronize();
            // Another device can replace the cloud save again before the answer.
            while (!storageService.IsSyncActive && activation.Conflict is var (local, cloud))
            {
                activation.Conflict = null;
                await Ask(canceller => Choose(local, cloud, canceller));
            }
            if (activation.NeededVersion is { } version && !isUpdateShown) await Ask(_ => ShowAppUpdate(version));
        }
        finally
        {
            activation.IsOver = true;
            // The question of an earlier activation is still open if this one has ended before the sync.
            activation.IsAnswerMissing =
                storageService.IsSyncActivating || activation.IsAnswerMissing && !storageService.IsSyncActive;
            // Also after an error, because the game must restart when its progress was replaced.
            if (activation.IsChoiceApplied || IsProgressReplaced) DataSynced?.Invoke();
        }
    }

    /// <summary>
    /// The strategy also starts the sync again by itself, when another device has replaced the cloud save. An activation that is
    /// already running asks the question.
    /// </summary>
    private void OnQuestion(Action remember)
    {
        if (activation.IsOver && !ignoresQuestions && activatingTask.IsCompleted)
            activatingTask = Guarded("REPLACED", [], Remember);
        else Remember();

        Task Remember()
        {
            remember();
            activation.IsAnswerMissing = true;
            return Task.CompletedTask;
        }
    }

    private async Task Ask(Func<CancellationToken, Task> show)
    {
        using var cancellation = needCancellationTokenSource =
            CancellationTokenSource.CreateLinkedTokenSource(globalCancellationTokenSource.Token);
        try
        {
            if (IsSilent) await Frames.Until(() => !IsSilent, cancellation.Token);
            await show(cancellation.Token);
        }
        finally { (needCancellationTokenSource, isActivatingSync) = (null, false); }
    }

    // Once in a run, because every visit of the main menu starts the sync again.
    private Task ShowAppUpdate(string version)
    {
        isUpdateShown = isActivatingSync = true;
        return screens.ShowAppUpdate(new CloudSaveAppUpdateScreenData(version));
    }

    private async Task Choose(IStorageMetadata localMetadata, IStorageMetadata cloudMetadata, CancellationToken canceller)
    {
        // The question can wait for a whole battle. Without a log-in, the cloud save would look empty.
        if (StorageProviderCloud is not { IsReady: true } cloudProvider || StorageProviderLocal is not { } localProvider) return;
        if (localMetadata.IsContinuedBy(cloudMetadata) && await TryContinue()) return;
        var (dataCloud, dataLocal) =
            (remoteServicesProvider.GetRequiredStorages(), remoteServicesProvider.GetRequiredStorages());
        // In one request, because the answer may only replace the save that the player sees.
        var shown = new StorageSyncMetadata(cloudMetadata.Key, cloudMetadata.Collection);
        await cloudProvider.Load<IStorageData>([.. dataCloud, shown], canceller);
        if (IsSilent)
        {
            // The player has left the menu in the meantime.
            activation.Conflict ??= (localMetadata, cloudMetadata);
            return;
        }
        // From now on, the start and the menu wait for the answer.
        isActivatingSync = true;
        // What is bought from now on can be missing in both saves that the player sees.
        using var replacement = storageService.ExpectReplacement();
        await storageService.Save();
        await localProvider.Load(dataLocal);
        canceller.ThrowIfCancellationRequested();
        Log($"Need user choice | Is Activating silent: {isActivatingSilent}. Local: {localMetadata}, Cloud: {shown}. ");
        UserSelect?.Invoke();
        var (owner, player) = (localMetadata.Owner, GetOwner(remoteServices.CurrentAuthProvider));
        var areDifferentPlayers = SaveOwner.AreDifferentPlayers(owner, player);
        var choice = await screens.ChooseProgress(
            new CloudSaveUserChoiceScreenData(GetSyncTime(shown), GetSyncTime(localMetadata), dataCloud, dataLocal)
            {
                CloudVersion = shown.Version,
                PlayerCloud = areDifferentPlayers ? player.PlayerName : "",
                PlayerLocal = areDifferentPlayers ? owner!.PlayerName : "",
            });
        activation.IsChoiceApplied = storageService.IsSyncActive;
        UserSelected?.Invoke(choice is LocalSyncSelectedParameter ? 0 : 1);
    }

    /// <summary>
    /// Takes the cloud save without a question if the player has gone on at another computer and has played nothing new here.
    /// </summary>
    private async Task<bool> TryContinue()
    {
        isActivatingSync = true;
        try
        {
            await screens.ShowLoading(() => isActivatingSilent ? Task.CompletedTask : Continue());
        }
        // The player has played on in the meantime.
        catch (OperationCanceledException) { }
        catch
        {
            host.Preferences.ReportError(NotLoadedMessage);
            throw;
        }
        activation.Conflict = null;
        return storageService.IsSyncActive;
    }

    private Task Continue() => Synchronize([new ContinueCloudSaveParameter()]);

    private SaveOwner GetOwner(IRemoteServicesAuthProvider? provider)
    {
        var accountId = remoteServices.CurrentAccountId;
        // After a sign-out, the account of this computer can still be that of a player with an e-mail address.
        if (provider is null or { PlatformType: RemoteServicesPlatformType.Device }
            && remoteServices.Account is { Email: { Length: > 0 } address, User.Id: var id } && id == accountId)
            return CreateOwner(RemoteServicesPlatformType.Email, address.ToLowerInvariant(), address);

        // Other ids than those of a platform change when the server loses the account.
        return provider?.PlatformType switch
        {
            null or RemoteServicesPlatformType.Device => new SaveOwner(accountId, "", ""),
            RemoteServicesPlatformType.GooglePlayGames => CreateOwner(provider.PlatformType, provider.UserId, provider.UserName),
            var type => CreateOwner(type.Value, provider.UserName.ToLowerInvariant(), provider.UserName),
        };

        SaveOwner CreateOwner(RemoteServicesPlatformType type, string player, string name) =>
            player.Length > 0 ? new SaveOwner(accountId, $"{type:D}_{player}", name) : new SaveOwner(accountId, "", "");
    }

    private static DateTime GetSyncTime(IStorageMetadata metadata) =>
        DateTimeOffset.FromUnixTimeSeconds(metadata.LastSync).LocalDateTime;

    private void OnNeedUserChose(IStorageMetadata local, IStorageMetadata cloud) =>
        OnQuestion(() => activation.Conflict = (local, cloud));

    private void OnNeedAppUpdate(string version) => OnQuestion(() => activation.NeededVersion = version);

    private void OnCloudSaveLoaded()
    {
        storageService.StopSaving();
        IsProgressReplaced = true;
    }

    /// <summary>What an activation has found out and what the player has answered.</summary>
    private sealed class Activation
    {
        public (IStorageMetadata Local, IStorageMetadata Cloud)? Conflict { get; set; }

        /// <summary>The version of the game that can read the cloud save.</summary>
        public string? NeededVersion { get; set; }

        public bool IsAnswerMissing { get; set; }
        public bool IsChoiceApplied { get; set; }
        public bool IsOver { get; set; }
        public Exception? Error { get; set; }
        public bool HasLostConnection => Error is ITemporaryError { IsTemporary: true };

        /// <summary>False after an error such as a damaged cloud save, with which the next attempt would fail too.</summary>
        public bool CanRetry => Error == null || HasLostConnection;
    }
}
