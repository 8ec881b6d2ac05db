using Skirmish.AdsAnalytics.Analytics;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Parameters.Exact;
using Skirmish.Publisher;
using Skirmish.Storage;

namespace Skirmish.Backend.Accounts;

/// <inheritdoc cref="IRemoteServicesManager"/>
public sealed partial class RemoteServicesManager : IRemoteServicesManager
{
    /// <summary>
    /// Stores the account that the player is leaving, until the sync with the new one has ended. If the game is closed before, the
    /// next start completes the sync.
    /// </summary>
    private const string LEFT_ACCOUNT_KEY = "auth_left_account";

    private readonly IRemoteServices remoteServices;
    private readonly IStorageService storageService;
    private readonly ICloudSaveService cloudSave;
    private readonly ICloudSaveConfig cloudSaveConfig;
    private readonly IAnalyticsService analytics;
    private readonly IAccountScreens screens;
    private readonly string leftAccountId = Host.Current.Preferences.GetString(LEFT_ACCOUNT_KEY);
    private IRemoteServicesAuthParams? authParams;
    private bool isUserLoggedOut;
    private Task authentication = Task.CompletedTask;

    public RemoteServicesManager(
        IRemoteServicesConfig config, IRemoteServicesStorage storage, IRemoteServices remoteServices,
        IStorageService storageService, ICloudSaveService cloudSave, ICloudSaveConfig cloudSaveConfig,
        IAnalyticsService analytics, IAccountScreens screens)
    {
        Config = config;
        this.storage = storage;
        this.remoteServices = remoteServices;
        this.storageService = storageService;
        this.cloudSave = cloudSave;
        this.cloudSaveConfig = cloudSaveConfig;
        this.analytics = analytics;
        this.screens = screens;
        // Without a server, Startup does not run. The player continues with this progress, and no later start may replace it.
        Host.Current.Preferences.Delete(LEFT_ACCOUNT_KEY);
        remoteServices.LoggedIn += TrackEventLogin;
        remoteServices.LoggedOut += TrackEventLogout;
        remoteServices.AccountChanged += OnAccountChanged;
    }

    public event Action<bool>? AuthSuccess;

    public bool IsLoggingIn { get; private set; }
    public bool IsLoggingOut { get; private set; }
    public bool IsPlatformAuthenticated => remoteServices.IsPlatformLoggedIn;
    public bool NeedsPassword => remoteServices.AuthProviderPlatform is RemoteServicesAuthProviderEmail { NeedsPassword: true };
    public bool IsPlatformAuthenticationSupported =>
        authParams is { AllowPlatformAuth: true } && remoteServices.AuthProviderPlatform is { IsSupported: true };

    // The account that was read last can be the previous one.
    public bool IsAccountOfComputer => storage.AreSecretsLoaded
        && remoteServices.Account is { User.Id: var id, Devices: { } devices } && id == remoteServices.CurrentAccountId
        && devices.Any(device => device.Id == storage.GetOrCreateDeviceId());

    private bool HasLeftAccount => leftAccountId.Length > 0;

    public async Task Startup(params IParameter[] parameters)
    {
        // Stored again, because this start can be interrupted too.
        if (HasLeftAccount) Host.Current.Preferences.SetString(LEFT_ACCOUNT_KEY, leftAccountId);
        try { await LoginAndSynchronize(parameters); }
        finally { Host.Current.Preferences.Delete(LEFT_ACCOUNT_KEY); }
    }

    public async Task<bool> ActivateAuth()
    {
        if (isUserLoggedOut)
        {
            isUserLoggedOut = false;
            await ShowScreen(screens.ShowLoggedOut);
            return false;
        }
        // The cloud save logs in only if the player may get an account.
        if (!IsKnown(remoteServices.AuthProviderDevice) && !IsKnown(remoteServices.AuthProviderPlatform))
            await remoteServices.Login(createAccount: false, forceNativeLogin: false, breakOnAccountChange: false);
        return true;

        static bool IsKnown(IRemoteServicesAuthProvider? provider) => provider is { IsLoggedIn: true } or { IsIdentified: true };
    }

    // The button can be pressed again while the screen loads.
    public Task Authenticate() =>
        authentication.IsCompleted ? authentication = ShowScreen(ShowAccount) : Task.CompletedTask;

    public Task<bool> LoginManual() => LoginManual(async () =>
        await remoteServices.Login(createAccount: true, forceNativeLogin: true, breakOnAccountChange: false)
            is RemoteServicesLoginResultSuccess);

    public async Task<EmailLoginResult> LoginEmail(EmailCredentials credentials)
    {
        var result = EmailLoginResult.NoConnection;
        await LoginManual(async () =>
            (result = await remoteServices.LoginEmail(credentials)) == EmailLoginResult.Success);
        return storage.AreSecretsLoaded ? result : EmailLoginResult.LockedKeyStore;
    }

    public async Task<bool> LogoutManual()
    {
        IsLoggingOut = true;
        try
        {
            return await ChangeAccount(async () =>
                await remoteServices.LogoutPlatform() is RemoteServicesLogoutResultSuccess);
        }
        finally { IsLoggingOut = false; }
    }

    public void Dispose()
    {
        remoteServices.LoggedIn -= TrackEventLogin;
        remoteServices.LoggedOut -= TrackEventLogout;
        remoteServices.AccountChanged -= OnAccountChanged;
    }

    private async Task LoginAndSynchronize(IParameter[] parameters)
    {
        var previousAccountId = HasLeftAccount ? leftAccountId : remoteServices.CurrentAccountId;
        var login = remoteServices.LoginAuto();
        // If the server takes longer, the main menu starts the sync.
        var due = RealTime.Now + (parameters.GetParameter<AwaitMaxTimeParameter>()?.value ?? cloudSaveConfig.AwaitTimeStart);
        await Frames.Until(() => login.IsCompleted || RealTime.Now >= due);
        if (login.IsCompleted && await login is RemoteServicesLoginResultSuccess)
            parameters = UpdateCloudSaveParameters(previousAccountId, parameters, isProgressStored: HasLeftAccount);
        await cloudSave.Startup([.. parameters, new AwaitMaxTimeParameter((float)Math.Max(due - RealTime.Now, 0))]);
    }

    private async Task<bool> LoginManual(Func<Task<bool>> login)
    {
        IsLoggingIn = true;
        try { return await ChangeAccount(login); }
        finally { IsLoggingIn = false; }
    }

    private async Task<bool> ShowAccount()
    {
        // Without a connection, no log-in has loaded the address that the screen shows.
        if (storage is { AreSecretsLoaded: false } && storage.HasPlatformUserId(RemoteServicesPlatformType.Email))
            await IsDone(storage.LoadSecrets());
        return await screens.ShowAccount();
    }

    private async Task ShowScreen(Func<Task<bool>> show)
    {
        var previousAccountId = remoteServices.CurrentAccountId;
        // A cloud save can replace the progress while the player's change of the account fails.
        if (await show() || cloudSave.IsProgressReplaced) AuthSuccess?.Invoke(!IsAccountChanged(previousAccountId));
    }

    private async Task<bool> ChangeAccount(Func<Task<bool>> change)
    {
        if (IsLoggingIn && !await TryLoadSecrets()) return false;
        using var replacement = storageService.ExpectReplacement();
        var previousAccountId = remoteServices.CurrentAccountId;
        var wait = new ServerWait(
            GameSettings.Current.Server is { SignInTimeout: > 0 and var limit } ? limit : double.PositiveInfinity,
            () => remoteServices.IsAskingPlayer);
        var isStored = await SaveAll(wait);
        if (cloudSave.IsAnswerMissing || IsLoggingOut && !storageService.IsSyncActive)
        {
            // Another computer can have replaced the cloud save. After the change, the player could only choose between this progress
            // and that of the other account.
            await cloudSave.Activate(
                new ForceSyncActivationParameter(), new AwaitMaxTimeParameter((float)wait.Remaining));
            if (cloudSave.IsServerUnavailable) return false;
            isStored = cloudSave.IsProgressReplaced ? true : await SaveAll(wait);
        }
        if (isStored is not { } isProgressStored) return false;
        if (isProgressStored) Host.Current.Preferences.SetString(LEFT_ACCOUNT_KEY, previousAccountId);
        // If the server has lost the account, this is the only copy of the progress, and another player can sign in. Stored before
        // the change, because the game can be closed during it.
        else if (remoteServices.CurrentAuthProvider is { IsIdentified: true, IsLoggedIn: false }) await storageService.ForgetUpload();
        var isSyncDue = false;
        try
        {
            if (!await TryChange(change(), wait)) return false;
            // If the server does not answer any more, the next start synchronizes the progress.
            if (await wait.For(cloudSave.Interrupt()))
                await cloudSave.Activate(UpdateCloudSaveParameters(
                    previousAccountId, [new AwaitMaxTimeParameter((float)wait.Remaining)], isProgressStored));
            isSyncDue = IsAccountChanged(previousAccountId) && !storageService.IsSyncActive;
            // The game restarts soon, and replaces the progress then.
            if (isSyncDue) storageService.ExpectReplacement();
            return true;
        }
        finally
        {
            if (!isSyncDue) Host.Current.Preferences.Delete(LEFT_ACCOUNT_KEY);
        }
    }

    /// <summary>Returns whether the account contains all progress, or null if the server does not answer.</summary>
    private async Task<bool?> SaveAll(ServerWait wait)
    {
        // A sync that is activating can still find out that another computer has replaced the cloud save.
        if (!await wait.For(Frames.Until(() => !storageService.IsSyncActivating || cloudSave.IsAnswerMissing))) return null;
        var saving = cloudSave.SaveAll();
        if (await wait.For(saving)) return await saving;
        saving.Forget();
        return null;
    }

    private async Task<bool> TryChange(Task<bool> change, ServerWait wait)
    {
        if (!await wait.For(change)) remoteServices.CancelLogin();
        try { return await change; }
        catch (OperationCanceledException) { return false; }
    }

    /// <summary>
    /// Lets the sync start again. The progress of another account replaces this one without a question, unless that would lose
    /// progress.
    /// </summary>
    private IParameter[] UpdateCloudSaveParameters(string previousAccountId, IParameter[] parameters, bool isProgressStored)
    {
        List<IParameter> updated = [.. parameters];
        if (!updated.ContainParameter<ForceSyncActivationParameter>()) updated.Add(new ForceSyncActivationParameter());
        var isChanged = IsAccountChanged(previousAccountId);
        // A new computer has no previous account.
        if (isChanged && isProgressStored || (isChanged || IsLoggingIn) && !remoteServices.Provider.HasUserProgress())
            updated.Add(new CloudSyncSelectedParameter(isProgressStored));
        return [.. updated];
    }

    private bool IsAccountChanged(string previousAccountId) =>
        !IsSameAccount(previousAccountId) || IsAutoDetectedAccount(previousAccountId);

    private bool IsSameAccount(string previousAccountId) =>
        string.IsNullOrWhiteSpace(previousAccountId) || previousAccountId == remoteServices.CurrentAccountId;

    private bool IsAutoDetectedAccount(string previousAccountId) => authParams is { AutoDetectAccount: true }
        && string.IsNullOrWhiteSpace(previousAccountId) && remoteServices.CurrentAuthProvider?.Session is not { Created: true };

    private void OnAccountChanged() => isUserLoggedOut = true;
}
