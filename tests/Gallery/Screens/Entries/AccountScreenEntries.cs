using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Data.Users;
using Skirmish.Publisher;
using Skirmish.Ui.Accounts;
using Skirmish.Ui.Accounts.CloudSave;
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
        new("Accounts/SignedOut", game => game.Get<IAccountScreens>().ShowAccount().Forget()),
        new("Accounts/SignedIn", game => ShowSignedIn(game).Forget()),
        new("Accounts/Choice", game =>
            game.Get<ICloudSaveScreens>().ChooseProgress(local, cloud, _ => Task.CompletedTask).Forget()),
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
        new("Accounts/DeveloperUpdate", game =>
        {
            GameSettings.Current = GameSettings.Current with { IsDebugUser = true, StoreUrl = "https://example.com" };
            game.Get<ICloudSaveScreens>().ShowAppUpdate().Forget();
        }),
        new("Accounts/LoginSuccess", game => Open<IRemoteServicesLoginResultScreen, bool>(game, true)),
        new("Accounts/LogoutFailure", game => Open<IRemoteServicesLogoutResultScreen, bool>(game, false)),
        Message<ICloudSaveUserChoiceErrorScreen>("ChoiceError"),
        Message<IRemoteServicesLoggedOutScreen>("LoggedOut"),
        Message<IRemoteServicesLogoutConfirmationScreen>("LogoutConfirmation"),
    ];

    private static async Task ShowSignedIn(PreparedGame game)
    {
        await game.Get<INavigation>().PushSafe<IRemoteServicesAuthScreen, AccountProfile>(new(
            "Anna", "CaptainMaple", game.Get<IUserService>().ProfileManager.Icon.Icon, 12, DateTime.UtcNow.AddMinutes(-2.5)));
        game.Host.Scenes.Find<AuthenticateScreen>()!.Setup(isAuthenticated: true);
    }

    private static void Confirm(PreparedGame game, SavedProgress kept, SavedProgress deleted, bool isCloudKept) =>
        Open<ICloudSaveUserChoiceConfirmScreen, CloudSaveUserChoiceConfirmScreenData>(game, new(kept, deleted, isCloudKept));

    private static ScreenEntry Message<TScreen>(string name) where TScreen : IScreen =>
        new($"Accounts/{name}", game => game.Get<INavigation>().PushSafe<TScreen>().Forget());

    private static void Open<TScreen, TData>(PreparedGame game, TData data) where TScreen : IScreen =>
        game.Get<INavigation>().PushSafe<TScreen, TData>(data).Forget();
}
