using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Ui.Accounts;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Gallery.Screens.Entries;

internal static class AccountScreenEntries
{
    private static readonly SavedProgress
        local = new(17, 5, 3480, 120, DateTime.UtcNow.AddMinutes(-5.5)),
        cloud = new(42, 12, 12480, 345, DateTime.UtcNow.AddHours(-22.5));

    private static readonly RemoteServicesConnection[] connections =
    [
        new("Local", NakamaConnectionParams.Of(new Uri("http://127.0.0.1:1"))),
        new("Staging", NakamaConnectionParams.Of(new Uri("https://staging.example.com"))),
    ];

    public static IEnumerable<ScreenEntry> All =>
    [
        new("Accounts/SignedOut", game => game.Get<IAccountScreens>().ShowAccount(game.Get<IRemoteServicesManager>()).Forget()),
        new("Accounts/SignedIn", game => Open<AuthenticateScreen, AuthenticateScreenData>(game, new(
            IsAuthenticated: true, "Anna", "CaptainMaple", game.Get<Data.Users.IUserService>().ProfileManager.Icon.Icon, 12,
            DateTime.UtcNow.AddMinutes(-2.5)))),
        new("Accounts/Choice", game => Open<CloudSaveUserChoiceScreen, CloudSaveUserChoiceScreenData>(game, new(local, cloud))),
        new("Accounts/ConfirmCloud", game => Confirm(game, cloud, local, isCloudKept: true)),
        new("Accounts/ConfirmLocal", game => Confirm(game, local, cloud, isCloudKept: false)),
        new("Accounts/Update", game => game.Get<ICloudSaveScreens>().ShowAppUpdate().Forget()),
        new("Accounts/Connection", game => game.Get<IAccountScreens>().ShowDebugConnection(connections[0], connections).Forget()),
        new("Accounts/Developer", game =>
        {
            var remoteServices = game.Get<IRemoteServices>();
            remoteServices.Initialize(connections[0].ConnectionParams, new(true, false, false));
            game.Get<IAccountScreens>().ShowDebugAuth().Forget();
        }),
        new("Accounts/DeveloperUpdate", game => Open<CloudSaveAppUpdateScreen, CloudSaveAppUpdateScreenData>(
            game, new(HasStorePage: true, DeleteAccount: () => { }))),
        new("Accounts/LoginSuccess", game => Open<LoginResultScreen, bool>(game, true)),
        new("Accounts/LogoutFailure", game => Open<LogoutResultScreen, bool>(game, false)),
        Message<CloudSaveUserChoiceErrorScreen>(),
        Message<LoggedOutScreen>(),
        Message<LogoutConfirmationScreen>(),
    ];

    private static void Confirm(PreparedGame game, SavedProgress kept, SavedProgress deleted, bool isCloudKept) =>
        Open<CloudSaveUserChoiceConfirmScreen, CloudSaveUserChoiceConfirmScreenData>(game, new(kept, deleted, isCloudKept));

    private static ScreenEntry Message<TScreen>() where TScreen : IScreen =>
        new($"Accounts/{typeof(TScreen).Name}", game => game.Get<INavigation>().PushSafe<TScreen>().Forget());

    private static void Open<TScreen, TData>(PreparedGame game, TData data) where TScreen : IScreen =>
        game.Get<INavigation>().PushSafe<TScreen, TData>(data).Forget();
}
