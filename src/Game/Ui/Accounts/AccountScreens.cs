using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Data.Users;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Accounts;

/// <summary>Outside Android, the texts for iOS apply.</summary>
public sealed class AccountScreens(
    INavigation navigation, IUserService userService, IRemoteServices remoteServices, ICloudSaveService cloudSave)
        : IAccountScreens
{
    public async Task<RemoteServicesConnection> ChooseConnection(
        RemoteServicesConnection proposed, IReadOnlyList<RemoteServicesConnection> available)
    {
        var screen = await navigation.PushSafe<RemoteServicesDefineConnectionScreen, RemoteServicesDefineConnectionScreenData>(
            new(proposed, available));
        await screen.Result;
        return screen.CurrentConnection;
    }

    public Task ShowProviders(IRemoteServices services) =>
        navigation.Ask<RemoteServicesDefineAuthScreen, IRemoteServices>(services);

    public async Task<bool> ShowAccount(IRemoteServicesManager manager)
    {
        while (await navigation.Ask<AuthenticateScreen, AuthenticateScreenData>(
            await CreateData(manager.IsPlatformAuthenticated)))
        {
            if (!manager.IsPlatformAuthenticated) return await LogIn(manager);
            if (await navigation.Ask(new AccountMessage(LOGOUT_CONFIRMATION_HEADER_TEXT, LOGOUT_CONFIRMATION_IOS_DESCRIPTION_TEXT,
                StateRole.Idle, AUTHENTICATION_LOGOUT_BUTTON_TEXT, CONFIRMATION_BUTTON_CANCEL))) return await LogOut(manager);
        }
        return false;
    }

    public async Task<bool> ShowLoggedOut(IRemoteServicesManager manager) =>
        await navigation.Ask(new AccountMessage(AUTHENTICATION_LOGGED_OUT_HEADER, AUTHENTICATION_LOGGED_OUT_DESCRIPTION,
            StateRole.Idle, AUTHENTICATION_LOGGED_OUT_BUTTON)) && await LogIn(manager);

    private async Task<AuthenticateScreenData> CreateData(bool isAuthenticated)
    {
        var profile = userService.ProfileManager;
        return new AuthenticateScreenData(
            isAuthenticated, remoteServices.AuthProviderPlatform?.UserId ?? "", profile.Nickname ?? "", profile.Icon.Icon,
            userService.Me().AccountLevelData.Level, await cloudSave.GetLastSyncTime());
    }

    private Task<bool> LogIn(IRemoteServicesManager manager) => Change(
        manager.LoginManual, LOGIN_IOS_SUCCESS_DESCRIPTION_TEXT, LOGIN_IOS_FAIL_DESCRIPTION_TEXT);

    private Task<bool> LogOut(IRemoteServicesManager manager) => Change(
        manager.LogoutManual, LOGOUT_IOS_SUCCESS_DESCRIPTION_TEXT, LOGOUT_IOS_FAIL_DESCRIPTION_TEXT);

    private async Task<bool> Change(Func<Task<bool>> change, string successText, string failureText)
    {
        var isChanged = await navigation.WithOverlay(change);
        await navigation.Ask(isChanged
            ? new AccountMessage(SUCCESS_TEXT, successText, StateRole.ResultWin, BUTTON_CONTINUE)
            : new AccountMessage(FAIL_TEXT, failureText, StateRole.ResultLose, BUTTON_CONTINUE));
        return isChanged;
    }
}
