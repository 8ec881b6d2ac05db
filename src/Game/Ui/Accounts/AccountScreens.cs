using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Data.Users;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Ui.Accounts;

public sealed class AccountScreens(
    INavigation navigation, IUserService userService, IRemoteServices remoteServices, ICloudSaveService cloudSave)
        : IAccountScreens
{
    public async Task<RemoteServicesConnection> ShowDebugConnection(
        RemoteServicesConnection proposed, IReadOnlyList<RemoteServicesConnection> available)
    {
        var screen = await navigation.PushSafe<RemoteServicesDefineConnectionScreen, RemoteServicesDefineConnectionScreenData>(
            new(proposed, available));
        await screen.Result;
        return screen.CurrentConnection;
    }

    public async Task ShowDebugAuth()
    {
        await navigation.PushSafe<RemoteServicesDefineAuthScreenController>();
        await navigation.WaitHideAndReleaseLazy<RemoteServicesDefineAuthScreenController>();
    }

    public async Task<bool> ShowAccount(IRemoteServicesManager manager)
    {
        while (await navigation.Ask<AuthenticateScreen, AuthenticateScreenData>(
            await CreateData(manager.IsPlatformAuthenticated)))
        {
            if (!manager.IsPlatformAuthenticated) return await Login(manager);
            if (await navigation.Ask<LogoutConfirmationScreen>()) return await Logout(manager);
        }
        return false;
    }

    public async Task<bool> ShowLoggedOut(IRemoteServicesManager manager) =>
        await navigation.Ask<LoggedOutScreen>() && await Login(manager);

    private async Task<AuthenticateScreenData> CreateData(bool isAuthenticated)
    {
        var profile = userService.ProfileManager;
        return new AuthenticateScreenData(
            isAuthenticated, remoteServices.AuthProviderPlatform?.UserId ?? "", profile.Nickname ?? "", profile.Icon.Icon,
            userService.Me().AccountLevelData.Level, await cloudSave.GetLastSyncTime());
    }

    private async Task<bool> Login(IRemoteServicesManager manager)
    {
        var isLoggedIn = await navigation.WithOverlay(manager.LoginManual);
        await navigation.Ask<LoginResultScreen, bool>(isLoggedIn);
        return isLoggedIn;
    }

    private async Task<bool> Logout(IRemoteServicesManager manager)
    {
        var isLoggedOut = await navigation.WithOverlay(manager.LogoutManual);
        await navigation.Ask<LogoutResultScreen, bool>(isLoggedOut);
        return isLoggedOut;
    }
}
