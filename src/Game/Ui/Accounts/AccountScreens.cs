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
        var screen = await navigation.PushSafe<IRemoteServicesDefineConnectionScreen, RemoteServicesDefineConnectionScreenData>(
            new(proposed, available), releaseOnHide: true);
        return await screen.AwaitResult;
    }

    public async Task ShowDebugAuth() =>
        await (await navigation.PushSafe<IRemoteServicesDefineAuthScreen>(releaseOnHide: true)).AwaitResult;

    public async Task<bool> ShowAccount()
    {
        var profile = userService.ProfileManager;
        var screen = await navigation.PushSafe<IRemoteServicesAuthScreen, AccountProfile>(
            new(remoteServices.AuthProviderPlatform?.UserId ?? "", profile.Nickname ?? "", profile.Icon.Icon,
                userService.Me().AccountLevelData.Level, await cloudSave.GetLastSyncTime()),
            releaseOnHide: true);
        return await screen.Result;
    }

    public async Task<bool> ShowLoggedOut() =>
        await (await navigation.PushSafe<IRemoteServicesLoggedOutScreen>(releaseOnHide: true)).Result;
}
