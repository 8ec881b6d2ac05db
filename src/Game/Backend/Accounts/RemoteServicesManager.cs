using Skirmish.AdsAnalytics.Analytics;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Accounts.Login;

namespace Skirmish.Backend.Accounts;

/// <inheritdoc cref="IRemoteServicesManager"/>
public sealed partial class RemoteServicesManager : IRemoteServicesManager
{
    private readonly IRemoteServices remoteServices;
    private readonly ICloudSaveService cloudSave;
    private readonly IAnalyticsService analytics;
    private readonly IAccountScreens screens;
    private bool isPlatformAuthAllowed, isUserLoggedOut;
    private Task authentication = Task.CompletedTask;

    public RemoteServicesManager(
        RemoteServicesConfig config, RemoteServicesStorage storage, IRemoteServices remoteServices, ICloudSaveService cloudSave,
        IAnalyticsService analytics, IAccountScreens screens)
    {
        (Config, this.storage) = (config, storage);
        (this.remoteServices, this.cloudSave, this.analytics, this.screens) = (remoteServices, cloudSave, analytics, screens);
        remoteServices.LoggedIn += TrackEventLogin;
        remoteServices.LoggedOut += TrackEventLogout;
        remoteServices.AccountChanged += OnAccountChanged;
    }

    public event Action<bool>? AuthSuccess;

    public bool IsLoggingIn { get; private set; }
    public bool IsLoggingOut { get; private set; }
    public bool IsPlatformAuthenticated => remoteServices.AuthProviderPlatform is { IsLoggedIn: true };
    public bool IsPlatformAuthenticationSupported =>
        isPlatformAuthAllowed && remoteServices.AuthProviderPlatform is { IsSupported: true };

    public Task Startup() => cloudSave.Startup(() => remoteServices.LoginAuto());

    public async Task<bool> ActivateAuth()
    {
        if (!isUserLoggedOut) return true;
        isUserLoggedOut = false;
        await ShowScreen(screens.ShowLoggedOut);
        return false;
    }

    // The button can be pressed again while the screen loads.
    public Task Authenticate() =>
        authentication.IsCompleted ? authentication = ShowScreen(screens.ShowAccount) : Task.CompletedTask;

    public Task<bool> LoginManual() => ChangeAccount(isRunning => IsLoggingIn = isRunning, async () =>
        await remoteServices.Login(createAccount: true, forceNativeLogin: true, breakOnAccountChange: false)
            is RemoteServicesLoginResultSuccess);

    public Task<bool> LogoutManual() => ChangeAccount(isRunning => IsLoggingOut = isRunning, async () =>
        await remoteServices.LogoutPlatform() is RemoteServicesLogoutResultSuccess);

    public void Dispose()
    {
        remoteServices.LoggedIn -= TrackEventLogin;
        remoteServices.LoggedOut -= TrackEventLogout;
        remoteServices.AccountChanged -= OnAccountChanged;
    }

    private async Task ShowScreen(Func<Task<bool>> show)
    {
        var previousAccount = remoteServices.CurrentAccountId;
        if (await show()) AuthSuccess?.Invoke(!remoteServices.IsAccountChanged(previousAccount));
    }

    private async Task<bool> ChangeAccount(Action<bool> setRunning, Func<Task<bool>> change)
    {
        setRunning(true);
        try
        {
            var isProgressStored = await cloudSave.SaveAll();
            if (!await change()) return false;
            await cloudSave.SwitchAccount(isProgressStored);
            return true;
        }
        finally { setRunning(false); }
    }

    private void OnAccountChanged() => isUserLoggedOut = true;
}
