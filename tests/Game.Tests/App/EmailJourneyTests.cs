/*
 * Plays signing in, registering and signing out through the real screens, against a PlaytestServer
 * that the game reaches through Configure. The field profile selects the user folder, so changing
 * it before a start moves the player to the other computer, while server.Fault breaks and restores
 * the connection during play. CreateAccount is the usual first step and leaves a signed-in player
 * whose progress is uploaded. After that, OpenForm and the typing helpers fill in the form, and
 * FinishChange or WaitForMenu waits until the game has come back with the progress of the other
 * account.
 */
using Skirmish.App;
using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Backend.Services.Endpoints;
using Skirmish.Engine.Canvas.Controls;
using Skirmish.Engine.Input;
using Skirmish.Playtest;
using Skirmish.Playtest.Players;
using Skirmish.Ui.Accounts;
using Skirmish.Ui.Accounts.CloudSave;
using Skirmish.Ui.Battle;
using Skirmish.Ui.Menu;

namespace Skirmish.Game.Tests.App;

/// <summary>A player without a platform account signs in on two computers.</summary>
public sealed class EmailJourneyTests : MenuJourneyTest, IDisposable
{
    private const string Address = "anna@example.com", Password = "a long password";

    /// <summary>
    /// Not read-only, because one test puts a server without any accounts in its place.
    /// </summary>
    private PlaytestServer server = new() { PlatformUser = "" };
    private string profile = "first";

    /// <summary>
    /// These are properties, so each use asks the current Game and none keeps an object of a game
    /// that has ended.
    /// </summary>
    private AccountPlayer Player => new(Game);
    private IRemoteServicesManager Account => Game.Get<IRemoteServicesManager>();
    private EmailLoginScreen Form => Game.Find<EmailLoginScreen>()!;

    /// <summary>
    /// Naming IDisposable again on this class makes a call through the interface end here instead
    /// of in the base class. The game is ended first, while the server it is connected to still
    /// exists.
    /// </summary>
    void IDisposable.Dispose()
    {
        base.Dispose();
        server.Dispose();
    }

    [Fact]
    public void Progress_follows_the_player_to_a_second_computer()
    {
        CreateAccount(level: 8);

        (profile, Game.Host.Display.Clipboard) = ("second", "");
        // The second computer gets progress of its own, at level 3. It is uploaded before the
        // sign-in, so the game can replace it without asking the player to choose.
        StartInMenu(level: 3);
        Player.WaitForUpload();
        OpenForm();
        Type(Form.addressField, Address);
        Type(Form.passwordField, "another password");
        Game.Press(Form.loginButton);
        WaitForMessage("This password is wrong.");
        // The right password is pasted over the wrong one. The log-in below succeeds only if the
        // paste replaces the old text instead of adding to it.
        Game.Host.Display.Clipboard = Password;
        Game.Tap(Form.passwordField);
        Game.Host.Keys.Press(Key.Control);
        PressKey(Key.V);
        Game.Host.Keys.Release(Key.Control);
        Game.Press(Form.loginButton);
        FinishChange();
        Assert.Equal(8, Me.CurrentLevelIndex);

        // The win raises the level from 8 to 9, and the restart shows that both the level and the
        // sign-in were kept.
        WinBattle();
        Player.WaitForUpload();
        Restart();
        Player.WaitForUpload();
        Assert.Equal((9, true), (Me.CurrentLevelIndex, Account.IsPlatformAuthenticated));

        // Signing out gives this computer its own game at level 3 back, which is why the question
        // must speak of another game.
        Assert.Contains("another game", SignOut());
        WaitForMenu();
        Assert.Equal((3, false), (Me.CurrentLevelIndex, Account.IsPlatformAuthenticated));
    }

    [Fact]
    public void Player_goes_on_at_the_other_computer_without_a_question()
    {
        CreateAccount(level: 8);
        profile = "second";
        Start();
        WaitForNewGame();
        // A new profile begins in a battle, without a menu from which to open the account, so the
        // sign-in is started directly. Its task is not awaited, because it goes on while the
        // player answers the screens below.
        Game.Host.Post(() => Account.Authenticate().Forget());
        Player.Press<AuthenticateScreen>(screen => screen.buttonLogin);
        Player.WaitFor(() => Game.Find<EmailLoginScreen>() is { } form && Game.IsReachable(form.loginButton));
        EnterAccount();
        FinishChange();
        // The computers take turns: level 8 is won on the second, level 9 on the first and level
        // 10 on the second again. Each start must find the win of the other computer without
        // showing a choice.
        for (var level = 8; level < 11; level++)
        {
            Assert.Equal(level, Me.CurrentLevelIndex);
            WinBattle();
            profile = profile == "first" ? "second" : "first";
            Start();
            WaitForMenu();
        }
    }

    [Fact]
    public void Each_further_player_on_a_computer_gets_a_new_game_and_the_first_can_return()
    {
        CreateAccount(level: 8);
        // This computer's own game belongs to the account, so signing out changes no progress.
        // Later, the further player signs out at level 3 and the first player's level 8 returns.
        Assert.Contains("the same game", SignOut());
        RegisterFurtherPlayer("bob@example.com");
        StartInMenu(level: 3);
        Player.WaitForUpload();
        Assert.Contains("another game", SignOut());
        WaitForMenu();
        Assert.Equal(8, Me.CurrentLevelIndex);
        RegisterFurtherPlayer("carla@example.com");
    }

    [Fact]
    public void Progress_that_only_another_server_has_is_not_replaced_without_a_question()
    {
        CreateAccount(level: 8);
        // The game quits before its server goes away. The new server knows no account, but the
        // user folder still holds the progress of level 8.
        Quit();
        server.Dispose();
        server = new PlaytestServer { PlatformUser = "" };
        Start();
        WaitForMenu();
        // The account is new to this server, yet the form must not promise a new game, since the
        // local progress has no copy there and may be kept.
        Register("bob@example.com", isNewGame: false);
        Player.Press<CloudSaveUserChoiceScreen>(screen => screen.localButton);
        Player.Answer<CloudSaveUserChoiceConfirmScreen>();
        Player.Answer<LoginResultScreen>();
        Player.CheckCloudSave();
        Assert.Equal((8, true), (Me.CurrentLevelIndex, Account.IsPlatformAuthenticated));
    }

    /// <summary>For example, the computer has just resumed from sleep and is not online yet.</summary>
    [Fact]
    public void Next_player_is_not_asked_about_stored_progress_after_a_start_without_a_connection()
    {
        CreateAccount(level: 8);
        SignOut();
        Player.WaitForUpload();
        Quit();
        // The connection is cut before the start, so the game cannot ask the server whether the
        // stored progress is up to date.
        server.Fault = ServerFault.NoConnection;
        Start();
        WaitForMenu();
        server.Fault = ServerFault.None;
        // This helper expects the result screen and then a new game. It has no step that would
        // answer a choice between two kinds of progress.
        RegisterFurtherPlayer("bob@example.com");
    }

    [Fact]
    public void Player_chooses_if_the_second_computer_has_progress_that_is_not_stored()
    {
        CreateAccount(level: 8);
        (profile, server.Fault) = ("second", ServerFault.NoConnection);
        // Without a connection, level 3 exists on this computer alone. Replacing it would lose it,
        // hence the choice below.
        StartInMenu(level: 3);
        server.Fault = ServerFault.None;
        SignIn();
        Player.Press<CloudSaveUserChoiceScreen>(screen => screen.cloudButton);
        Player.Answer<CloudSaveUserChoiceConfirmScreen>();
        FinishChange();
        Assert.Equal((8, true), (Me.CurrentLevelIndex, Account.IsPlatformAuthenticated));

        // Without an account of its own, this computer has no other progress.
        SignOut();
        WaitForNewGame();
        Assert.False(Account.IsPlatformAuthenticated);
    }

    [Fact]
    public void Next_start_loads_the_progress_that_the_server_has_not_sent_after_a_sign_out()
    {
        CreateAccount(level: 8);
        profile = "second";
        StartInMenu(level: 3);
        Player.WaitForUpload();
        SignIn();
        FinishChange();
        Assert.Equal(8, Me.CurrentLevelIndex);

        // The connection breaks at the moment the log-out is done. Breaking it earlier would
        // disturb the log-out itself instead of the loading that follows it.
        Game.Get<IRemoteServices>().LoggedOut += _ => server.Fault = ServerFault.NoConnection;
        Player.OpenAccount();
        Player.Press<AuthenticateScreen>(screen => screen.buttonLogout);
        Player.Answer<LogoutConfirmationScreen>();
        Player.Press<ProgressWarning>(warning => warning.closeButton);
        Assert.Contains("could not be loaded", Assert.Single(Game.Errors));
        // The expected error is removed, so a later look at the list finds new errors alone.
        Game.Errors.Clear();
        // The connection must be back before the last screen is answered, because the next start
        // then loads level 3 from the server.
        server.Fault = ServerFault.None;
        Player.Answer<LogoutResultScreen>();
        WaitForMenu();
        Assert.Equal((3, false), (Me.CurrentLevelIndex, Account.IsPlatformAuthenticated));
    }

    [Fact]
    public void Game_plays_on_and_asks_for_the_password_after_the_server_has_refused_the_log_in()
    {
        CreateAccount(level: 8);
        var account = Game.Get<IRemoteServices>().CurrentAccountId;
        // This takes the log-in away from the account on the server, so the restart below is
        // refused.
        Game.Host.Run(() => Game.Get<IRemoteServices>().AuthProviderPlatform!.Unlink());
        Restart();
        WinBattle();
        // The account is still remembered although nobody is logged in, and the win was played in
        // that state.
        Assert.Equal((account, false), (Game.Get<IRemoteServices>().CurrentAccountId, Game.Get<IRemoteServices>().IsLoggedIn));

        OpenForm();
        Assert.Equal(Address, Form.addressField.Value);
        // The text goes to the field with the focus, so the form must open with the address filled
        // in and the password field ready.
        TypeText(Password);
        PressKey(Key.Enter);
        Player.Answer<LoginResultScreen>();
        Player.CheckCloudSave();
        // Level 8 plus the win that was played while logged out: the sign-in must not bring back
        // the older progress.
        Assert.Equal(9, Me.CurrentLevelIndex);
    }

    [Fact]
    public void Player_who_started_without_a_connection_needs_no_password_later()
    {
        CreateAccount(level: 8);
        server.Fault = ServerFault.NoConnection;
        Restart();
        Player.OpenAccount();
        Player.WaitFor(() => Game.Find<AuthenticateScreen>() != null);
        Assert.Contains(Address, Game.Find<AuthenticateScreen>()!.descriptionText.Text);
        server.Fault = ServerFault.None;
        // The result screen must follow at once. No step here fills in the form, as the stored
        // log-in has to be enough.
        Player.Press<AuthenticateScreen>(screen => screen.buttonLogin);
        Player.Answer<LoginResultScreen>();
        Assert.True(Account.IsPlatformAuthenticated);
    }

    [Fact]
    public void Account_screen_offers_to_sign_in_only_after_the_server_has_refused_to_renew_the_session()
    {
        CreateAccount(level: 8);
        var services = Game.Get<IRemoteServices>();
        // Without the link to this device, the server has to refuse the renewal of the session.
        // The missing replies set next hold that refusal back, so the state before it can be
        // checked.
        Game.Host.Run(() => services.Client!.UnlinkDeviceAsync(
            services.CurrentAuthProvider!.Session!, Game.Get<IRemoteServicesStorage>().EmailDeviceId));
        (server.Fault, RemoteServices.SessionIsAlwaysInvalid) = (ServerFault.NoReplies, true);
        Game.Host.Post(() => services.GetSession().Forget());
        Player.OpenAccount();
        Player.WaitFor(() => Game.Find<AuthenticateScreen>() != null);
        var screen = Game.Find<AuthenticateScreen>()!;
        // While the answer is outstanding, the player still counts as signed in and may sign out.
        Assert.Equal((true, false), (screen.buttonLogout.IsActive, screen.buttonLogin.IsActive));

        server.Fault = ServerFault.None;
        Player.WaitFor(() => screen.buttonLogin.IsActive);
        Assert.Contains(Address, screen.descriptionText.Text);
    }

    [Fact]
    public void Player_who_keeps_a_log_in_that_cannot_be_read_is_told_why_the_sign_in_fails()
    {
        StartInMenu(level: 8);
        Player.WaitForUpload();
        RestartWithUnreadableLogin();
        SignIn();
        // This answer keeps the stored log-in instead of giving it up, so the sign-in runs into
        // the unreadable store again.
        Player.Press<LostLoginScreen>(screen => screen.noButton);
        WaitForMessage("The password store of this computer does not answer.");
        Assert.All(Game.Errors, error => Assert.Contains("store", error));
        Game.Errors.Clear();
    }

    [Fact]
    public void Form_works_without_the_mouse_and_explains_each_mistake()
    {
        StartInMenu(level: 8);
        Player.WaitForUpload();
        OpenForm();
        const string invalidAddress =
            "The server does not accept this address. Please check it. It needs 10 to 255 characters.";
        // The first address is too short with 3 characters. The second is long enough with 14 but
        // is no address, and both must lead to the same message.
        Submit("a@b", Password, invalidAddress);
        Submit("nobody is here", Password, invalidAddress);
        Submit(Address, "short", "A password needs at least 8 characters.");
        // This letter takes two bytes in UTF-8, so the 37 letters make 74 bytes.
        Submit(Address, new string('я', 37), "This password is too long.");
        server.Fault = ServerFault.NoConnection;
        Submit(Address, Password, "The server does not answer. Please try again later.");
        server.Fault = ServerFault.None;
        // The form still holds the address and password of the failed attempt. Enter sends them
        // again, and as the server does not know the address, the form asks for the password a
        // second time.
        Form.passwordField.Focus();
        PressKey(Key.Enter);
        Player.WaitFor(() => Form.repeatField.IsFocused);
        TypeText("another password");
        PressKey(Key.Enter);
        WaitForMessage("The two passwords are different.");
        PressKey(Key.Escape);
        PressKey(Key.Escape);
        Assert.True(Form.loginButton.IsActive);

        PressKey(Key.Enter);
        Player.WaitFor(() => Form.repeatField.IsFocused);
        // Someone else takes the address while the form waits for the repeated password, so the
        // creation below comes too late.
        RegisterOnAnotherComputer();
        TypeText(Password);
        PressKey(Key.Enter);
        WaitForMessage("This address is already taken. If the account is yours, type its password.");
        Assert.True(Form.passwordField.IsFocused && Game.IsReachable(Form.loginButton));
        PressKey(Key.Escape);
        PressKey(Key.Escape);
        Player.WaitFor(() => Game.Find<EmailLoginScreen>() == null);
        Assert.False(Account.IsPlatformAuthenticated);
        Assert.NotNull(Game.Find<AuthenticateScreen>());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Server_that_never_answers_ends_the_change_of_the_account(bool isSigningIn)
    {
        // Set before the start, because Configure connects the game to the server then.
        server.SignInTimeout = 60;
        if (isSigningIn)
        {
            StartInMenu(level: 8);
            Player.WaitForUpload();
        }
        else CreateAccount(level: 8);
        // Neither a sign-in nor a sign-out without an answer may change this account.
        var account = Game.Get<IRemoteServices>().CurrentAccountId;
        Player.OpenAccount();
        server.Fault = ServerFault.NoReplies;
        if (isSigningIn)
        {
            Player.Press<AuthenticateScreen>(screen => screen.buttonLogin);
            Player.WaitFor(() => Game.Find<EmailLoginScreen>() != null);
            Submit(Address, Password, "The server does not answer. Please try again later.");
        }
        else
        {
            Player.Press<AuthenticateScreen>(screen => screen.buttonLogout);
            Player.Answer<LogoutConfirmationScreen>();
            Player.Answer<LogoutResultScreen>();
        }
        server.Fault = ServerFault.None;
        // This leaves time, in the game and on the real clock, for work that is still running
        // after the change was given up. The last wait lets the game react to it before the final
        // check.
        Game.Wait(10);
        Thread.Sleep(200);
        Game.Wait(1);
        // A failed sign-in leaves the player signed out, and a failed sign-out leaves the player
        // signed in.
        Assert.Equal((account, !isSigningIn), (Game.Get<IRemoteServices>().CurrentAccountId, Account.IsPlatformAuthenticated));
    }

    /// <summary>
    /// Each profile gets a folder of its own below the folder of the test, which is how one machine
    /// plays two computers.
    /// </summary>
    private protected override HostOptions Configure(HostOptions options) =>
        server.Connect(options with { UserFolder = Path.Combine(options.UserFolder!, profile) }, waitsForSync: true);

    /// <summary>
    /// Uses the keyboard for everything but the last button. The address must be unknown to the
    /// server, because that is what makes the form offer to create an account. The second TypeText
    /// repeats the password.
    /// </summary>
    private void CreateAccount(int level)
    {
        StartInMenu(level);
        Player.WaitForUpload();
        OpenForm();
        TypeText(Address);
        PressKey(Key.Tab);
        TypeText(Password);
        PressKey(Key.Enter);
        Player.WaitFor(() => Form.createButton.IsActive && Game.IsReachable(Form.createButton));
        TypeText(Password);
        Game.Press(Form.createButton);
        Player.Answer<LoginResultScreen>();
        Player.WaitForUpload();
        Assert.Equal((level, true), (Me.CurrentLevelIndex, Account.IsPlatformAuthenticated));
    }

    /// <summary>
    /// Calls the server directly, past the open form. The password differs from the player's, so
    /// the player cannot get into this account by chance.
    /// </summary>
    private void RegisterOnAnotherComputer()
    {
        var client = Game.Get<IRemoteServices>().Client!;
        Game.Host.Run(() => client.AuthenticateEmailAsync(Address, "another password", create: true));
    }

    /// <param name="isNewGame">Whether the form must say that the account begins a new game.</param>
    private void Register(string address, bool isNewGame)
    {
        OpenForm();
        Type(Form.addressField, address);
        Type(Form.passwordField, Password);
        PressKey(Key.Enter);
        Player.WaitFor(() => Form.createButton.IsActive && Game.IsReachable(Form.createButton));
        Assert.Equal(isNewGame, Form.messageText.Text.Contains("new game"));
        TypeText(Password);
        // The method stops here, because the caller knows which screen must follow: a result or a
        // choice between two kinds of progress.
        PressKey(Key.Enter);
    }

    /// <summary>
    /// Needs a computer on which nobody is signed in. It ends in the first battle of the new
    /// player, not in the menu.
    /// </summary>
    private void RegisterFurtherPlayer(string address)
    {
        Register(address, isNewGame: true);
        Player.Answer<LoginResultScreen>();
        WaitForNewGame();
        Assert.True(Account.IsPlatformAuthenticated);
    }

    /// <summary>A new game starts with a battle.</summary>
    private void WaitForNewGame()
    {
        Player.WaitFor(() => Game.Find<CoreLayout>() != null);
        Assert.Equal(1, Me.CurrentLevelIndex);
    }

    private void SignIn()
    {
        OpenForm();
        EnterAccount();
    }

    /// <summary>
    /// Separate from SignIn for the case that the form was opened without the menu.
    /// </summary>
    private void EnterAccount()
    {
        Type(Form.addressField, Address);
        Type(Form.passwordField, Password);
        PressKey(Key.Enter);
    }

    /// <returns>What the player has confirmed.</returns>
    private string SignOut()
    {
        Player.OpenAccount();
        Player.Press<AuthenticateScreen>(screen => screen.buttonLogout);
        Player.WaitFor(() => Game.Find<LogoutConfirmationScreen>() != null);
        // The question has to be read before the answer closes its screen.
        var question = Game.Find<LogoutConfirmationScreen>()!.descriptionText.Text;
        Player.Answer<LogoutConfirmationScreen>();
        Player.Answer<LogoutResultScreen>();
        return question;
    }

    private void OpenForm()
    {
        Player.PressSignIn();
        Player.WaitFor(() => Game.Find<EmailLoginScreen>() is { } form && Game.IsReachable(form.loginButton));
    }

    /// <summary>
    /// Sends the form once and expects exactly this message. The form must be open for signing in.
    /// Enter in the address field moves on to the password field, where the typed text then
    /// arrives.
    /// </summary>
    private void Submit(string address, string password, string message)
    {
        (Form.addressField.Value, Form.passwordField.Value) = (address, "");
        Form.addressField.Focus();
        PressKey(Key.Enter);
        TypeText(password);
        PressKey(Key.Enter);
        WaitForMessage(message);
    }

    /// <summary>
    /// Compares the whole text, and waits until the close button can be reached, so that nothing
    /// covers the form any more.
    /// </summary>
    private void WaitForMessage(string message) =>
        Player.WaitFor(() => Form.messageText.Text == message && Game.IsReachable(Form.closeButton));

    /// <summary>Closes the message, after which the game restarts with the progress of the other account.</summary>
    private void FinishChange()
    {
        Player.Answer<LoginResultScreen>();
        WaitForMenu();
    }

    /// <summary>
    /// A menu behind open settings does not count. Otherwise the old menu could be taken for the
    /// one after the restart.
    /// </summary>
    private void WaitForMenu() =>
        Player.WaitFor(() => Game.Find<MainLayout>() != null && Game.Find<SettingsLayout>() == null);

    private void Type(TextField field, string text)
    {
        Game.Tap(field);
        TypeText(text);
    }

    private void TypeText(string text)
    {
        Game.Host.Keys.Type(text);
        Game.Wait(0.1);
    }

    /// <summary>
    /// The pause lets the focus or the screen change before the next key is pressed.
    /// </summary>
    private void PressKey(Key key)
    {
        Game.PressKey(key);
        Game.Wait(0.5);
    }
}
