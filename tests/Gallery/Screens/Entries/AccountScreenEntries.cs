/*
 * Lists the account, login and cloud save screens in the states worth looking at. An entry pairs a
 * name with an action that runs on a prepared game, usually by pushing a screen with made-up data.
 * Some states cannot be reached through that data, so their entries wait for the screen, find it
 * in the scene and set its controls directly. The helpers at the end hold the shared steps:
 * opening a screen, filling a profile and building the two saves that the conflict screens
 * compare.
 */
using Newtonsoft.Json.Linq;
using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Data.Users;
using Skirmish.Publisher;
using Skirmish.Storage;
using Skirmish.Ui.Accounts;
using Skirmish.Ui.Accounts.CloudSave;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Gallery.Screens.Entries;

internal static class AccountScreenEntries
{
    private const string Address = "captain.maple@students.north-island.example.com";

    /// <summary>
    /// The first connection is special: it is the current one on the connection screen, and
    /// ShowDebugAuth initializes the services with it.
    /// </summary>
    private static readonly IRemoteServicesConnection[] connections =
    [
        new RemoteServicesConnection("Local", NakamaConnectionParams.Of(new Uri("http://127.0.0.1:1"))),
        new RemoteServicesConnection("Staging", NakamaConnectionParams.Of(new Uri("https://staging.example.com"))),
    ];

    /// <summary>
    /// Both times are computed on each read, so the screens show the same age whenever they are
    /// opened. The extra half minute leaves room for a delay: the age stays at 5 whole minutes for
    /// another 30 seconds.
    /// </summary>
    private static DateTime LocalTime => DateTime.Now.AddMinutes(-5.5);
    private static DateTime CloudTime => DateTime.Now.AddHours(-22.5);

    /// <summary>
    /// Creating the list opens nothing, as the actions need a game. In the confirmation entries the
    /// first time and save belong to the side that IsCloud names, so swap them together with the
    /// flag. ChoiceOfPlayers passes the saves the other way round, which gives the cloud side the
    /// lower level.
    /// </summary>
    public static IEnumerable<ScreenEntry> All =>
    [
        new("Accounts/SignedOut", game => game.Get<IAccountScreens>().ShowAccount().Forget()),
        new("Accounts/SignedIn", game => ShowSignedIn(game, "Anna").Forget()),
        new("Accounts/SignedInPending", game => ShowSignedIn(game, "Anna", syncStatus: SyncStatus.Pending).Forget()),
        new("Accounts/SignedInFailed", game => ShowSignedIn(game, "Anna", syncStatus: SyncStatus.Failed).Forget()),
        new("Accounts/SignedInRefused", game => ShowSignedIn(game, "Anna", syncStatus: SyncStatus.Refused).Forget()),
        new("Accounts/SignedInByEmail", game => ShowSignedIn(game, Address, isEmail: true).Forget()),
        new("Accounts/Disconnected", game => ShowAccount(game, Address, isEmail: true).Forget()),
        new("Accounts/Email", game => Open<IEmailLoginScreen, string>(game, Address)),
        new("Accounts/EmailError", game => ShowForm(game, form =>
        {
            // The form opens with just an address, so the password is filled in here to show the
            // error on a complete form.
            form.passwordField.Value = "a long password";
            form.ShowError("email_error_address", form.addressField);
        })),
        new("Accounts/EmailTaken", game => ShowForm(game, form => form.ShowError("email_error_taken", form.passwordField))),
        new("Accounts/EmailNew", game => ShowForm(game, form => form.ShowRegistration(isNewGame: false))),
        new("Accounts/EmailNewGame", game => ShowForm(game, form => form.ShowRegistration(isNewGame: true))),
        new("Accounts/Choice", game =>
            game.Get<ICloudSaveScreens>().ChooseProgress(new(CloudTime, LocalTime, CloudSave(), LocalSave())).Forget()),
        new("Accounts/ChoiceOfPlayers", game =>
            game.Get<ICloudSaveScreens>().ChooseProgress(new(CloudTime, LocalTime, LocalSave(), CloudSave())
            {
                PlayerCloud = "ben.mason@example.com",
                PlayerLocal = "Anna",
            }).Forget()),
        new("Accounts/ConfirmOfPlayers", game =>
            Open<ICloudSaveUserChoiceConfirmScreen, CloudSaveUserChoiceConfirmScreenData>(
                game, new(CloudTime, CloudSave(), LocalTime, LocalSave(), IsCloud: true)
                {
                    Player = "ben.mason@example.com",
                    DeletedPlayer = "Anna",
                })),
        new("Accounts/ConfirmCloud", game => Open<ICloudSaveUserChoiceConfirmScreen, CloudSaveUserChoiceConfirmScreenData>(
            game, new(CloudTime, CloudSave(), LocalTime, LocalSave(), IsCloud: true))),
        new("Accounts/ConfirmLocal", game => Open<ICloudSaveUserChoiceConfirmScreen, CloudSaveUserChoiceConfirmScreenData>(
            game, new(LocalTime, LocalSave(), CloudTime, CloudSave(), IsCloud: false))),
        new("Accounts/Update", game => game.Get<ICloudSaveScreens>().ShowAppUpdate(new("2.0")).Forget()),
        new("Accounts/Connection", game => game.Get<IAccountScreens>().ShowDebugConnection(connections[0], connections).Forget()),
        new("Accounts/Developer", ShowDebugAuth),
        new("Accounts/DeveloperResults", game =>
        {
            ShowDebugAuth(game);
            // The push was not awaited, so the screen needs this time to appear. Without it, Find
            // could return null and the next line would throw.
            game.Wait(0.5);
            var screen = game.Host.Scenes.Find<RemoteServicesDefineAuthScreen>()!;
            // The four states are set by hand and no login runs, so busy, success, missing account
            // and failure can be seen side by side.
            screen.buttonLoginAuto.SetState("Logging in...", AuthProviderState.Busy, isInteractable: false);
            screen.buttonCheckDevice.SetState("Has account", AuthProviderState.Success, isInteractable: true);
            screen.buttonCheckPlatform.SetState("No account", AuthProviderState.NoAccount, isInteractable: true);
            screen.buttonDeletePlatform.SetState("Error", AuthProviderState.Failure, isInteractable: true);
        }),
        new("Accounts/DeveloperUpdate", game =>
        {
            // Set before the push, so that the screen already opens with a debug user and a store
            // link. The other settings are copied unchanged.
            GameSettings.Current = GameSettings.Current with { IsDebugUser = true, StoreUrl = "https://example.com" };
            game.Get<ICloudSaveScreens>().ShowAppUpdate(new("2.0")).Forget();
        }),
        new("Accounts/LoginSuccess", game => Open<IRemoteServicesLoginResultScreen, bool>(game, true)),
        new("Accounts/LogoutFailure", game => Open<IRemoteServicesLogoutResultScreen, bool>(game, false)),
        Message<ICloudSaveUserChoiceErrorScreen>("ChoiceError"),
        Message<IRemoteServicesLoggedOutScreen>("LoggedOut"),
        new("Accounts/LogoutConfirmation", game => Open<IRemoteServicesLogoutConfirmationScreen, bool>(game, false)),
        new("Accounts/LogoutSameGame", game => Open<IRemoteServicesLogoutConfirmationScreen, bool>(game, true)),
        Message<ILostLoginScreen>("LostLogin"),
    ];

    /// <summary>
    /// Opens the account screen and then switches it to its signed-in look. The Disconnected entry
    /// calls ShowAccount alone and so skips that switch.
    /// </summary>
    private static async Task ShowSignedIn(
        PreparedGame game, string name, bool isEmail = false, SyncStatus syncStatus = SyncStatus.Synced)
    {
        // Has to be awaited, because the screen can be found only after it has been pushed.
        await ShowAccount(game, name, isEmail, syncStatus);
        game.Host.Scenes.Find<AuthenticateScreen>()!.Setup(isAuthenticated: true);
    }

    /// <summary>
    /// The name may also be an email address; isEmail tells the screen which of the two it is. The
    /// icon comes from the game's own user profile, and the rest is fixed.
    /// </summary>
    private static Task ShowAccount(
        PreparedGame game, string name, bool isEmail, SyncStatus syncStatus = SyncStatus.Synced) =>
        game.Get<INavigation>().PushSafe<IRemoteServicesAuthScreen, AccountProfile>(new(
            name, "CaptainMaple", game.Get<IUserService>().ProfileManager.Icon.Icon, 12, TimeSpan.FromMinutes(2.5))
        {
            IsEmail = isEmail,
            SyncStatus = syncStatus,
        });

    /// <summary>
    /// Initializes the remote services before the screen opens. Two entries share it, and
    /// DeveloperResults goes on to change the buttons.
    /// </summary>
    private static void ShowDebugAuth(PreparedGame game)
    {
        game.Get<IRemoteServices>().Initialize(
            connections[0].ConnectionParams, new RemoteServicesAuthParams(true, false, false));
        game.Get<IAccountScreens>().ShowDebugAuth().Forget();
    }

    /// <summary>
    /// Opens the email form, gives it half a second to appear, and then hands it to the callback,
    /// which puts it into the wanted state.
    /// </summary>
    private static void ShowForm(PreparedGame game, Action<EmailLoginScreen> show)
    {
        Open<IEmailLoginScreen, string>(game, Address);
        game.Wait(0.5);
        show(game.Host.Scenes.Find<EmailLoginScreen>()!);
    }

    /// <summary>
    /// The local save is recent but at level 17, while the older cloud save is at level 42. Neither
    /// is better in both respects, which makes the choice a real one.
    /// </summary>
    private static IStorageData[] LocalSave() => CreateSave(level: 17, accountLevel: 5, coins: 3480, diamonds: 120);
    private static IStorageData[] CloudSave() => CreateSave(level: 42, accountLevel: 12, coins: 12480, diamonds: 345);

    /// <summary>
    /// Builds a save with a single chunk that holds the user as JSON, so the screens get stored
    /// data and not a ready User object.
    /// </summary>
    private static IStorageData[] CreateSave(int level, int accountLevel, int coins, int diamonds)
    {
        // Levels are counted from 1 in the arguments and from 0 in the index: level 17 is stored
        // as 16.
        var user = new User
        {
            LevelIndex = level - 1,
            AccountLevelData = new(accountLevel, 0),
            Coins = coins,
            Diamonds = diamonds,
        };
        var chunk = new ChunkStorageData("user_data");
        chunk.Save(new JObject { ["user"] = JObject.FromObject(user) });
        return [chunk];
    }

    /// <summary>
    /// For screens that take no data. It adds the Accounts prefix, so pass the bare name.
    /// </summary>
    private static ScreenEntry Message<TScreen>(string name) where TScreen : IScreen =>
        new($"Accounts/{name}", game => game.Get<INavigation>().PushSafe<TScreen>().Forget());

    /// <summary>
    /// Returns before the push has finished. A caller that goes on to use the screen must wait
    /// first, as ShowForm does.
    /// </summary>
    private static void Open<TScreen, TData>(PreparedGame game, TData data) where TScreen : IScreen =>
        game.Get<INavigation>().PushSafe<TScreen, TData>(data).Forget();
}
