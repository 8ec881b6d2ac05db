using Skirmish.AdsAnalytics.Analytics;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Accounts.Login;

namespace Skirmish.Backend.Accounts;

/// <inheritdoc cref="IRemoteServicesManager"/>
public sealed class RemoteServicesManager : IRemoteServicesManager
{
    private const string None = "none", Manual = "manual", Auto = "auto";

    private readonly IRemoteServices remoteServices;
    private readonly ICloudSaveService cloudSave;
    private readonly IAnalyticsService analytics;
    private readonly IAccountScreens screens;
    private bool isUserLoggedOut;
    private Task authentication = Task.CompletedTask;

    public RemoteServicesManager(
        IRemoteServices remoteServices, ICloudSaveService cloudSave, IAnalyticsService analytics, IAccountScreens screens)
    {
        (this.remoteServices, this.cloudSave, this.analytics, this.screens) = (remoteServices, cloudSave, analytics, screens);
        remoteServices.LoggedIn += TrackEventLogin;
        remoteServices.LoggedOut += TrackEventLogout;
        remoteServices.AccountChanged += OnAccountChanged;
    }

    public event Action? AuthSuccess;

    public bool IsLoggingIn { get; private set; }
    public bool IsPlatformAuthenticated => remoteServices.AuthProviderPlatform is { IsLoggedIn: true };
    public bool IsPlatformAuthenticationSupported => remoteServices.AuthProviderPlatform is { IsSupported: true };

    public Task Startup() => cloudSave.Startup(() => remoteServices.LoginAuto());

    public async Task<bool> ActivateAuth()
    {
        if (!isUserLoggedOut) return true;
        isUserLoggedOut = false;
        if (await screens.ShowLoggedOut(this)) AuthSuccess?.Invoke();
        return false;
    }

    // The button can be pressed again while the screen loads.
    public Task Authenticate() => authentication.IsCompleted ? authentication = ShowAccount() : Task.CompletedTask;

    public Task<bool> LoginManual() => ChangeAccount(async () =>
        await remoteServices.Login(createAccount: true, forceNativeLogin: true, breakOnAccountChange: false)
            is RemoteServicesLoginResultSuccess);

    public Task<bool> LogoutManual() =>
        ChangeAccount(async () => await remoteServices.LogoutPlatform() is RemoteServicesLogoutResultSuccess);

    public void Dispose()
    {
        remoteServices.LoggedIn -= TrackEventLogin;
        remoteServices.LoggedOut -= TrackEventLogout;
        remoteServices.AccountChanged -= OnAccountChanged;
    }

    private async Task ShowAccount()
    {
        if (await screens.ShowAccount(this)) AuthSuccess?.Invoke();
    }

    private async Task<bool> ChangeAccount(Func<Task<bool>> change)
    {
        IsLoggingIn = true;
        try
        {
            var isProgressStored = await cloudSave.SaveAll();
            if (!await change()) return false;
            await cloudSave.SwitchAccount(isProgressStored);
            return true;
        }
        finally { IsLoggingIn = false; }
    }

    private void OnAccountChanged() => isUserLoggedOut = true;

    // A failed log-in that the player did not ask for is not reported.
    private void TrackEventLogin(IRemoteServicesLoginResult result)
    {
        var error = (result as RemoteServicesLoginResultFail)?.Error;
        if (error == null || IsLoggingIn) Track("auth_login_", result.PlatformType, error);
    }

    private void TrackEventLogout(IRemoteServicesLogoutResult result) =>
        Track("auth_logout_", result.PlatformType, (result as RemoteServicesLogoutResultFail)?.Error);

    private void Track(string eventName, RemoteServicesPlatformType platformType, string? error)
    {
        if (platformType == RemoteServicesPlatformType.Unsupported) return;
        analytics.TrackEvent(eventName + (IsLoggingIn ? Manual : Auto), new()
        {
            ["platform_id"] = OrNone(remoteServices.AuthProviderPlatform?.UserId),
            ["device_id"] = OrNone(remoteServices.AuthProviderDevice?.UserId),
            ["crv_id"] = OrNone(remoteServices.Account?.User?.Id),
            ["platform_type"] = platformType.ToString().ToLowerInvariant(),
            ["result"] = error ?? "success",
        });
    }

    private static string OrNone(string? id) => string.IsNullOrEmpty(id) ? None : id;
}
