/*
 * Plays through what can happen to an account and its cloud save: signing in and out, conflicts
 * between two computers, lost connections, damaged files and purchases in between. One test server
 * lives through all starts of a test, while the profile field picks the user folder, so two
 * profiles act as two computers that share a cloud. Configure reads the fields when a game is set
 * up, so a changed field counts from the next start, whereas server.Fault acts on the running
 * game. The level index tells the saves apart in most checks, and WinOnAnotherComputer raises it
 * in the cloud behind the game's back.
 */
using Skirmish.App;
using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Backend.Services;
using Skirmish.Data.Events;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;
using Skirmish.Debug.Console;
using Skirmish.Debug.Startup;
using Skirmish.Economy.InApp;
using Skirmish.Economy.InApp.Billing;
using Skirmish.Engine.Input;
using Skirmish.Framework.Container;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Messages;
using Skirmish.Game.Tests.Framework;
using Skirmish.LiveOps.Offers;
using Skirmish.Offers.Common;
using Skirmish.Playtest;
using Skirmish.Playtest.Players;
using Skirmish.Publisher;
using Skirmish.Publisher.Kit;
using Skirmish.Storage;
using Skirmish.Ui.Accounts;
using Skirmish.Ui.Accounts.CloudSave;
using Skirmish.Ui.Battle;
using Skirmish.Ui.Events.Race;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Chrome;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Game.Tests.App;

public sealed class AccountJourneyTests : MenuJourneyTest, IDisposable
{
    /// <summary>
    /// StartPurchase and DeliverPurchase have to name the same product, since the delivery is meant
    /// to belong to the transaction begun before.
    /// </summary>
    private const string Product = "diamonds_small";

    /// <summary>
    /// Kept for the whole test and not per game, so that what one profile uploads is there when
    /// another one signs in.
    /// </summary>
    private readonly PlaytestServer server = new();
    /// <summary>
    /// The profile stands for the computer and the platform user for the person at it. Changing one
    /// without the other gives a second computer of the same player, or a second player on the same
    /// computer.
    /// </summary>
    private string profile = "first", platformUser = "Anna";
    private FakeTimeProvider? clock;
    private bool isOnline = true, isServerSlow, isDeveloper, isEditor, isTurnedOff, uploadsEverySecond = true;

    /// <summary>
    /// Made anew at each use, so that it works with the current Game after a restart.
    /// </summary>
    private AccountPlayer Player => new(Game);

    /// <summary>
    /// The class lists IDisposable again, so a call through the interface arrives here. The base
    /// class cleans up first, while the server still exists.
    /// </summary>
    void IDisposable.Dispose()
    {
        base.Dispose();
        server.Dispose();
    }

    /// <summary>
    /// The first computer stores level 8, the second one takes it over and wins, which makes 9 in
    /// the cloud. The first then wins twice without a connection and has 10, so neither save
    /// continues the other and the player has to choose.
    /// </summary>
    [Fact]
    public void Progress_follows_the_player_and_two_saves_are_never_mixed()
    {
        StartInMenu(level: 8);
        var badge = Game.Find<TopPanelBehaviour>()!.SettingsButtonNotification;
        Assert.True(badge.IsActive);
        Player.SignIn();
        Assert.True(Game.Get<IRemoteServicesManager>().IsPlatformAuthenticated);
        // Sent with the analytics events of the cloud save.
        Assert.Equal(Game.Get<IRemoteServices>().CurrentAccountId, TarnWrapper.AnalyticsManager.UserId);
        Assert.False(badge.IsActive);
        Player.WaitForUpload();

        profile = "second";
        StartInMenu(level: 3);
        // Level 3 is stored before the sign-in, so it can be replaced by level 8 without a
        // question. Progress that isn't stored yet leads to a question, as a later test shows.
        Player.WaitForUpload();
        Player.SignIn();
        Player.WaitFor(() => Game.Find<MainLayout>() != null);
        Assert.Equal(8, Me.CurrentLevelIndex);
        WinBattle();
        Player.WaitForUpload();

        (profile, isOnline) = ("first", false);
        // This start has no server, so both wins raise the local level from 8 to 10 and the cloud
        // keeps 9.
        Restart();
        WinBattle();
        WinBattle();
        isOnline = true;
        Start();
        Player.WaitFor(() => Game.Find<CloudSaveUserChoiceScreenLocalized>() != null);
        var choice = Game.Find<CloudSaveUserChoiceScreenLocalized>()!;
        Assert.Equal(("10", "9"), (LevelOf(choice.local), LevelOf(choice.cloud)));
        Player.Press<CloudSaveUserChoiceScreen>(screen => screen.cloudButton);
        // The confirmation has to name the save that was picked, here the cloud's level 9 and not
        // the local 10.
        Assert.Equal("Level 9, synced now", Game.Find<CloudSaveUserChoiceConfirmScreenLocalized>()!.keptText.Text);
        Player.Answer<CloudSaveUserChoiceConfirmScreen>();
        Player.WaitFor(() => Game.Find<MainLayout>() != null);
        Assert.Equal(9, Me.CurrentLevelIndex);
    }

    [Fact]
    public void Damaged_progress_does_not_replace_the_cloud_save()
    {
        StartInMenu(level: 20);
        Player.WaitForUpload();
        // Read while the game runs, because the path comes from its host. The files are changed
        // after Quit, when the game can no longer write over them.
        var folder = Game.Host.Options.UserFolder!;
        Quit();
        var (file, backup) = (Path.Combine(folder, "preferences.json"), Path.Combine(folder, "preferences.previous.json"));
        // Without the previous copy the game can't quietly fall back to an intact save.
        File.Delete(backup);
        var text = File.ReadAllText(file).Replace("""\"levelIndex\":""", """\"levelIndex\":-""");
        File.WriteAllText(file, text[..text.IndexOf("/*")]);

        Start();
        Player.Press<ProgressWarning>(warning => warning.closeButton);
        Player.WaitFor(() => Game.Find<CloudSaveUserChoiceScreen>() != null);
        Assert.Contains(Game.Errors, error => error.Contains("levelIndex"));
        Game.Errors.Clear();
        var choice = Game.Find<CloudSaveUserChoiceScreenLocalized>()!;
        // The local card shows 8 and not the invalid -20, while the cloud still has the 20 that
        // was uploaded before the damage.
        Assert.Equal(("8", "20"), (LevelOf(choice.local), LevelOf(choice.cloud)));
        Player.Press<CloudSaveUserChoiceScreen>(screen => screen.cloudButton);
        Player.Answer<CloudSaveUserChoiceConfirmScreen>();
        Player.WaitFor(() => Game.Find<MainLayout>() != null && Me.CurrentLevelIndex == 20);
    }

    [Fact]
    public void Message_about_a_damaged_save_precedes_the_question_which_save_to_keep()
    {
        StartInMenu(level: 20);
        Player.WaitForUpload();
        var folder = Game.Host.Options.UserFolder!;
        Quit();
        File.Delete(Path.Combine(folder, "preferences.previous.json"));
        var file = Path.Combine(folder, "preferences.json");
        // Renames the key under which the progress lies, so there is no user to be read. With the
        // previous copy deleted as well, the game starts afresh, and the local card further down
        // shows level 1.
        File.WriteAllText(file, File.ReadAllText(file).Replace("""\"user\":""", """\"uses\":"""));

        Start();
        Player.WaitFor(() => Game.Find<ProgressWarning>() != null);
        // Both screens are due at this start, so the question has to be held back as long as the
        // message is open.
        Assert.Null(Game.Find<CloudSaveUserChoiceScreenLocalized>());
        Player.Press<ProgressWarning>(warning => warning.closeButton);
        Assert.Contains("no intact copy", Assert.Single(Game.Errors));
        Game.Errors.Clear();
        Player.WaitFor(() => Game.Find<CloudSaveUserChoiceScreenLocalized>() != null);
        var choice = Game.Find<CloudSaveUserChoiceScreenLocalized>()!;
        Assert.Equal(("1", "20"), (LevelOf(choice.local), LevelOf(choice.cloud)));
    }

    /// <summary>
    /// Level 3 of the second computer exists nowhere else because its uploads are refused. Signing
    /// in to the account with level 8 would lose it, so the player is asked and keeps the local
    /// save.
    /// </summary>
    [Fact]
    public void Progress_that_no_account_has_stored_is_not_replaced_without_a_question()
    {
        StartInMenu(level: 8);
        Player.SignIn();
        Player.WaitForUpload();

        StartSecondProfileWithRefusedUploads();
        // The game restarts only after a change of the account, so it needs one before.
        Player.WaitFor(() => Game.Get<IRemoteServices>().IsLoggedIn);
        Player.PressSignIn();
        Player.Press<CloudSaveUserChoiceScreen>(screen => screen.localButton);
        Player.Answer<CloudSaveUserChoiceConfirmScreen>();
        // The game restarts after the message, and must not repeat the question although the progress is not stored yet.
        Player.Answer<AccountMessageScreen>();
        // The sign-in began in the settings, so a menu without them belongs to the restarted game.
        // If the question came again, the menu wouldn't appear and the wait would fail.
        Player.WaitFor(() => Game.Find<MainLayout>() is { } menu && Game.Find<SettingsLayout>() == null);

        Assert.Equal(3, Me.CurrentLevelIndex);
        // Lifted after the level was checked, so that check covers a choice that has not reached
        // the server yet.
        server.Fault = ServerFault.None;
        Player.WaitForUpload();
        ExpectRefusals();
    }

    /// <summary>
    /// The question is left open when the game is closed, and must come back at the next start with
    /// the same local level 3. Answering it then has to work as if the game had not been closed.
    /// </summary>
    [Fact]
    public void Closing_the_game_answers_no_question_about_the_progress()
    {
        StartInMenu(level: 8);
        Player.SignIn();
        Player.WaitForUpload();

        StartSecondProfileWithRefusedUploads();
        Player.PressSignIn();
        Player.WaitFor(() => Game.Find<CloudSaveUserChoiceScreen>() != null);
        // The refusals so far are checked and cleared before the restart; those that follow it are
        // checked at the end.
        ExpectRefusals();
        Start();
        Player.WaitFor(() => Game.Find<CloudSaveUserChoiceScreen>() != null);
        Assert.Equal("3", LevelOf(Game.Find<CloudSaveUserChoiceScreenLocalized>()!.local));
        Player.Press<CloudSaveUserChoiceScreen>(screen => screen.localButton);
        Player.Answer<CloudSaveUserChoiceConfirmScreen>();
        server.Fault = ServerFault.None;
        Player.WaitForUpload();
        Assert.Equal(3, Me.CurrentLevelIndex);
        ExpectRefusals();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_was_played_before_the_game_was_closed_is_in_the_cloud(bool isInBattle)
    {
        // With the long waiting times the upload can't come from the timer, so level 9 reaches the
        // cloud through winning or closing.
        uploadsEverySecond = false;
        StartSignedIn(level: 8);
        // Both cases win the battle and reach level 9. This one closes the game straight after the
        // win, the other after WinBattle has returned.
        if (isInBattle) PlayUntilWin();
        else WinBattle();
        Assert.Equal(9, Me.CurrentLevelIndex);
        Quit();

        profile = "second";
        StartInMenu(level: 3);
        Player.WaitForUpload();
        Player.SignIn();
        Player.WaitFor(() => Game.Find<MainLayout>() != null);
        Assert.Equal(9, Me.CurrentLevelIndex);
    }

    /// <summary>
    /// Both players use the same user folder, and just the platform account changes. Ben must not
    /// inherit Anna's level 8, and Anna must get it back without signing in again.
    /// </summary>
    [Fact]
    public void Next_player_on_a_computer_starts_a_new_game_and_the_last_one_finds_the_old_one()
    {
        StartInMenu(level: 8);
        Player.SignIn();
        Player.WaitForUpload();

        platformUser = "Ben";
        Restart();
        Player.SignIn();
        // A new game leads to CoreLayout at level 1 and not to the menu, so waiting for MainLayout
        // would be wrong here.
        Player.WaitFor(() => Game.Find<CoreLayout>() != null);
        Assert.Equal(1, Me.CurrentLevelIndex);

        platformUser = "Anna";
        Start();
        Player.WaitFor(() => Game.Find<MainLayout>() != null);
        Assert.Equal(8, Me.CurrentLevelIndex);
    }

    [Fact]
    public void Signing_in_works_as_soon_as_the_server_is_back()
    {
        StartInMenu(level: 8);
        server.Fault = ServerFault.NoConnection;
        // Makes the game notice the lost connection now. The fault is lifted later without a
        // second check, so the press of the login button has to find out by itself that the server
        // is back.
        Game.Host.Run(() => Game.Get<IInternetReachabilityService>().CheckInternetReachability());
        Player.OpenAccount();
        server.Fault = ServerFault.None;
        Player.Press<AuthenticateScreen>(screen => screen.buttonLogin);
        Player.Answer<AccountMessageScreen>();
        Assert.True(Game.Get<IRemoteServicesManager>().IsPlatformAuthenticated);
    }

    [Fact]
    public void Player_whose_log_in_cannot_be_read_decides_when_to_start_with_a_new_one()
    {
        StartInMenu(level: 8);
        Player.WaitForUpload();
        // The returned path is that of the file with the log-in, which is read below to see
        // whether the game has touched it.
        var secrets = RestartWithUnreadableLogin();

        Player.PressSignIn();
        Player.Press<LostLoginScreen>(screen => screen.noButton);
        Player.Answer<RemoteServicesLoginResultScreen>();
        // Declining must leave the unreadable log-in as it is, since the player may still be able
        // to recover it. The second attempt accepts, and then a new one is made.
        Assert.Equal("system", File.ReadAllText(secrets));

        Player.PressSignIn();
        Player.Answer<LostLoginScreen>();
        Player.Answer<RemoteServicesLoginResultScreen>();
        Player.WaitForUpload();
        Assert.All(Game.Errors, error => Assert.Contains("store", error));
        Game.Errors.Clear();

        // Starts once more to see that the new log-in can be read back and still belongs to the
        // platform account.
        Start();
        Player.WaitForUpload();
        Assert.Equal((8, true), (Me.CurrentLevelIndex, Game.Get<IRemoteServicesManager>().IsPlatformAuthenticated));
    }

    [Fact]
    public void Game_restarts_with_a_cloud_save_that_was_loaded_during_a_failed_change_of_the_account()
    {
        StartInMenu(level: 8);
        Player.SignIn();
        Player.WaitForUpload();
        Player.OpenAccount();
        Player.WaitFor(() => Game.Find<AuthenticateScreen>() != null);
        // Loads the cloud save by force while the account screen is open. The progress then counts
        // as replaced, and the restart that this requires is still to come.
        Game.Host.Run(() => Game.Get<IStorageService>().ActivateSync(
            new ForceSyncActivationParameter(), new CloudSyncSelectedParameter()));
        Assert.True(Game.Get<ICloudSaveService>().IsProgressReplaced);
        Player.Press<AuthenticateScreen>(screen => screen.buttonClose);
        // Nothing is saved before.
        Player.WaitFor(() => !Game.Get<ICloudSaveService>().IsProgressReplaced);
        Player.WaitFor(() => Game.Find<MainLayout>() != null);
        // Level 9 has to survive another restart, which shows that saving works again after the
        // progress was replaced.
        WinBattle();
        Restart();
        Assert.Equal(9, Me.CurrentLevelIndex);
    }

    [Fact]
    public void Signing_out_needs_a_confirmation()
    {
        StartInMenu(level: 8);
        Player.SignIn();
        Player.OpenAccount();
        Player.Press<AuthenticateScreen>(screen => screen.buttonLogout);
        // Declining leads back to the account screen, which is why the logout button can be
        // pressed again below.
        Player.Press<RemoteServicesLogoutConfirmationScreen>(screen => screen.noButton);
        Assert.True(Game.Get<IRemoteServicesManager>().IsPlatformAuthenticated);

        Player.Press<AuthenticateScreen>(screen => screen.buttonLogout);
        Player.Answer<RemoteServicesLogoutConfirmationScreen>();
        Player.Answer<RemoteServicesLogoutResultScreen>();
        Assert.False(Game.Get<IRemoteServicesManager>().IsPlatformAuthenticated);
        // No screen may be left over the menu, and signing out alone doesn't change the progress.
        Assert.Null(Game.Get<INavigation>().CurrentScreen);
        Assert.Equal(8, Me.CurrentLevelIndex);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Question_which_save_to_keep_is_not_covered_by_the_account_screen(bool keepsLocal)
    {
        // Keeps the timer from uploading, so the conflict isn't discovered before the account
        // screen is asked for.
        uploadsEverySecond = false;
        StartSignedIn(level: 8);
        PlayOnTwoComputers();
        // The server answers before the account screen opens, as in a window.
        using (Frames.Every.Subscribe(_ => Thread.Sleep(5)))
        {
            Player.OpenAccount();
            // Either screen may come first, so the wait accepts both. The press that follows needs
            // the question to be reachable, which fails if the account screen covers it.
            Player.WaitFor(() => Game.Find<AuthenticateScreen>() != null || Game.Find<CloudSaveUserChoiceScreen>() != null);
        }
        Player.Press<CloudSaveUserChoiceScreen>(screen => keepsLocal ? screen.localButton : screen.cloudButton);
        Player.Answer<CloudSaveUserChoiceConfirmScreen>();
        // Keeping the local save needs no restart, so the account screen follows and can be used
        // to sign out: level 8, signed out. Taking the cloud save restarts the game with level 9,
        // still signed in.
        if (keepsLocal)
        {
            Player.Press<AuthenticateScreen>(screen => screen.buttonLogout);
            Player.Answer<LogoutConfirmationScreen>();
            Player.Answer<LogoutResultScreen>();
        }
        else Player.WaitFor(() => Game.Find<MainLayout>() != null && Game.Find<SettingsLayout>() == null);
        Assert.Equal(
            (keepsLocal ? 8 : 9, !keepsLocal), (Me.CurrentLevelIndex, Game.Get<IRemoteServicesManager>().IsPlatformAuthenticated));
    }

    /// <summary>
    /// While the account changes, a reward would go into progress that is about to be replaced. The
    /// game therefore answers Pending, which makes the store deliver the purchase again later.
    /// </summary>
    [Fact]
    public void Store_keeps_a_purchase_that_it_delivers_while_a_change_of_the_account_replaces_the_progress()
    {
        StartOnSecondComputer();
        StartPurchase();
        List<PurchaseProcessingResult> answers = [];
        // Delivers at the moment of the log-in, before the player has seen any message.
        Game.Get<IRemoteServices>().LoggedIn += _ => answers.Add(DeliverPurchase());
        Player.PressSignIn();
        Player.WaitFor(() => Game.Find<AccountMessageScreen>() != null);
        // The game restarts after the message.
        answers.Add(DeliverPurchase());
        Player.Answer<AccountMessageScreen>();
        Player.WaitFor(() => Game.Find<MainLayout>() != null && Me.CurrentLevelIndex == 8);

        Game.Get<IRemoteServices>().LoggedOut += _ => answers.Add(DeliverPurchase());
        Player.OpenAccount();
        Player.Press<AuthenticateScreen>(screen => screen.buttonLogout);
        Player.Answer<LogoutConfirmationScreen>();
        Player.Answer<LogoutResultScreen>();
        // After signing out, the computer returns to its own progress, level 3, in which the
        // purchase was begun.
        Player.WaitFor(() => Game.Find<MainLayout>() != null && Me.CurrentLevelIndex == 3);
        // One answer each comes from the log-in, the open message and the log-out. The count also
        // fails if one of the events did not occur or came twice.
        Assert.Equal(Enumerable.Repeat(PurchaseProcessingResult.Pending, 3), answers);
        CheckPurchase();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Store_keeps_a_purchase_that_it_delivers_while_the_player_chooses_a_save(bool keepsLocal)
    {
        uploadsEverySecond = false;
        StartSignedIn(level: 8);
        PlayOnTwoComputers();
        StartPurchase();
        Player.WaitFor(() => Game.Find<CloudSaveUserChoiceScreen>() != null);
        List<PurchaseProcessingResult> answers = [DeliverPurchase()];
        // Raised when the cloud save is taken over, so this delivery happens in that case alone.
        // It explains the expected counts below: one answer for the local save, two for the cloud
        // save.
        Game.Get<IStorageService>().CloudSaveLoaded += () => answers.Add(DeliverPurchase());
        Player.Press<CloudSaveUserChoiceScreen>(screen => keepsLocal ? screen.localButton : screen.cloudButton);
        Player.Answer<CloudSaveUserChoiceConfirmScreen>();
        // The menu may be there while the progress is still being replaced, and a delivery would
        // then be answered with Pending again.
        Player.WaitFor(() => Game.Find<MainLayout>() != null && !Game.Get<IStorageService>().IsBeingReplaced);
        Assert.Equal(Enumerable.Repeat(PurchaseProcessingResult.Pending, keepsLocal ? 1 : 2), answers);
        CheckPurchase();
    }

    /// <summary>After the sign-out, the player could only choose between this progress and that of the computer's own account.</summary>
    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 0)]
    [InlineData(false, 15)]
    public void Sign_out_waits_until_the_player_has_chosen_between_the_saves_of_two_computers(bool isInBattle, int timeout)
    {
        uploadsEverySecond = false;
        // The number of seconds goes to the server settings for signing out. The cases are no
        // limit in battle, no limit in the menu, and 15 seconds in the menu.
        StartWithSecondComputer(timeout);

        if (isInBattle)
        {
            Game.Press(Game.Find<MainLayout>()!.PlayButton);
            Game.Wait(2);
            Game.PressEscape();
            Game.Wait(1);
            // The battle is paused; it could otherwise be lost before the server answers.
            PlayOnTwoComputers();
            Game.Press(Game.Find<SettingsLayout>()!.authorizationButton);
        }
        else Player.OpenAccount();
        Player.Press<AuthenticateScreen>(screen => screen.buttonLogout);
        if (!isInBattle)
        {
            // With a time limit the other computer also writes a different branch into the
            // metadata of its save.
            PlayOnTwoComputers(timeout > 0 ? "another" : null);
            // The server refuses an upload, but has not yet sent what the question needs.
            server.Fault = ServerFault.NoProgress;
            // Posted and not awaited, because the save can't complete under this fault. The next
            // line waits until the game has given up synchronizing, so the sign-out starts in that
            // state.
            Game.Host.Post(() => Game.Get<ICloudSaveService>().Save().Forget());
            Player.WaitFor(() => !Game.Get<IStorageService>().IsSyncActive);
        }
        Player.Answer<LogoutConfirmationScreen>();
        // Goes one second past the limit, 16 seconds for a limit of 15, while the server still
        // withholds the progress. The sign-out must not use that time to drop the question.
        Game.Wait(timeout + 1);
        server.Fault = ServerFault.None;
        if (timeout > 0) Player.WaitFor(() => !Game.Get<IRemoteServicesManager>().IsLoggingOut);
        CheckChoice();
        // Closing the game answers no question.
        Start();
        CheckChoice();
    }

    [Fact]
    public void Second_sign_out_after_a_lost_connection_waits_for_the_choice_too()
    {
        uploadsEverySecond = false;
        StartWithSecondComputer(timeout: 15);
        // As in the test above, the two saves lie on different branches before the upload is
        // refused.
        PlayOnTwoComputers(branch: "another");
        server.Fault = ServerFault.NoProgress;
        Game.Host.Post(() => Game.Get<ICloudSaveService>().Save().Forget());
        Player.WaitFor(() => !Game.Get<IStorageService>().IsSyncActive);
        // The first sign-out now fails for lack of a connection and ends with a result. What the
        // game knows about the conflict must outlast that, because the second sign-out has to wait
        // for the choice as well.
        server.Fault = ServerFault.NoConnection;
        SignOut();
        Player.WaitFor(() => Game.Find<LogoutResultScreen>() != null);
        server.Fault = ServerFault.None;
        Player.Answer<LogoutResultScreen>();
        Player.WaitFor(() => Game.Find<AuthenticateScreen>() == null);
        SignOut();
        CheckChoice();

        void SignOut()
        {
            // After the first attempt the settings may still be open, and then their button leads
            // to the account without going through the menu.
            if (Game.Find<SettingsLayout>() is { } settings) Game.Press(settings.authorizationButton);
            else Player.OpenAccount();
            Player.Press<AuthenticateScreen>(screen => screen.buttonLogout);
            Player.Answer<LogoutConfirmationScreen>();
        }
    }

    /// <summary>
    /// The account of the device still logs in; what must be missing is the platform sign-in and
    /// any state of synchronization. The win gives the game something it would otherwise upload.
    /// </summary>
    [Fact]
    public void The_configuration_can_turn_off_the_sign_in_and_the_cloud_save()
    {
        isTurnedOff = true;
        StartInMenu(level: 8);
        WinBattle();
        Assert.True(Game.Get<IRemoteServices>().IsLoggedIn);
        Assert.False(Game.Get<IRemoteServicesManager>().IsPlatformAuthenticationSupported);
        Assert.Equal(StorageSyncState.None, Game.Get<IStorageService>().SyncState);
    }

    [Fact]
    public void Progress_made_while_the_server_is_down_is_uploaded_later()
    {
        StartInMenu(level: 8);
        Player.WaitForUpload();
        server.Fault = ServerFault.NoConnection;
        WinBattle();
        // The failure has to be seen before the connection returns, or the first attempt might
        // succeed and nothing would be tested.
        Player.WaitFor(() => Game.Get<IStorageService>().SyncState == StorageSyncState.Failed);
        server.Fault = ServerFault.None;
        Player.CheckCloudSave();
        Assert.Equal(9, Me.CurrentLevelIndex);
    }

    [Fact]
    public void Account_screen_does_not_call_progress_safe_that_is_not_uploaded()
    {
        uploadsEverySecond = false;
        StartSignedIn(level: 8);
        // The server is reached but doesn't answer, so the upload stays open and the screen has to
        // say so instead of reporting success.
        server.Fault = ServerFault.NoReplies;
        WinBattle();
        Player.OpenAccount();
        Player.WaitFor(() => Game.Find<AuthenticateScreen>() != null);
        Assert.Contains("It is not in the cloud yet.", Game.Find<AuthenticateScreen>()!.descriptionText.Text);
        server.Fault = ServerFault.None;
    }

    [Theory]
    [InlineData("menu", true)]
    [InlineData("menu", false)]
    [InlineData("settings", true)]
    [InlineData("settings", false)]
    [InlineData("quests", true)]
    [InlineData("quests", false)]
    [InlineData("shop", true)]
    [InlineData("shop", false)]
    [InlineData("welcome", true)]
    [InlineData("welcome", false)]
    [InlineData("win", true)]
    [InlineData("win", false)]
    public void Game_that_was_left_open_for_a_day_goes_on_with_the_progress_of_another_computer(string screen, bool changesWindow)
    {
        // Made before the start, because Configure hands it to the game there. Advancing it later
        // moves the game's date without waiting.
        clock = new FakeTimeProvider(DateTimeOffset.UtcNow);
        uploadsEverySecond = false;
        StartSignedIn(level: 15);
        if (screen == "settings") Game.Press(Game.Find<TopPanelBehaviour>()!.SettingsButton);
        if (screen == "quests") new QuestsPlayer(Game).Open();
        if (screen == "shop") Game.Press(Game.MenuButton(MenuButtonType.Shop));
        if (screen == "welcome") Game.Press(Game.Find<RaceEventMainButton>()!.Button);
        if (screen == "win") PlayUntilWin();
        // There are two ways to be away: the window loses the focus, or it keeps it and nothing is
        // touched.
        Game.Host.IsFocused.Value = !changesWindow;
        Player.WaitFor(() => Game.Get<IStorageService>().IsPlayerAway);
        Player.WaitForUpload();
        // Read here because the case "win" has already moved from 15 to 16. The other computer
        // then adds one to whatever was uploaded.
        var level = Me.CurrentLevelIndex;
        clock.Advance(TimeSpan.FromDays(1).TotalSeconds);
        Game.Host.Run(WinOnAnotherComputer);
        // As long as the player is away, the newer save must not be loaded, however long that
        // takes.
        Game.Wait(600);
        Assert.Equal(level, Me.CurrentLevelIndex);

        Game.Host.IsFocused.Value = true;
        Game.Host.Pointers.Move(0, new(100, 100));
        // With these screens open the player is in the middle of something, so even after the
        // return the progress waits until they are closed.
        if (screen is "settings" or "quests")
        {
            Game.Wait(12);
            Assert.Equal(level, Me.CurrentLevelIndex);
            Game.PressEscape();
        }
        Player.WaitFor(() => Game.Find<MainLayout>() != null && Me.CurrentLevelIndex == level + 1);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Game_that_was_opened_without_a_connection_goes_on_with_the_progress_of_another_computer(bool isClicked)
    {
        clock = new FakeTimeProvider(DateTimeOffset.UtcNow);
        uploadsEverySecond = false;
        StartSignedIn(level: 15);
        Player.WaitFor(() => Game.Get<IStorageService>().IsPlayerAway);
        Game.Host.Run(WinOnAnotherComputer);
        server.Fault = ServerFault.NoConnection;
        Start();
        Player.WaitFor(() => Game.Find<MainLayout>() != null);
        var messages = new List<string>();
        // Collects what is logged from now on. Half a minute without a connection must not fill
        // the log with repeated failures.
        Game.Host.Log.Written += entry => messages.Add(entry.Text);
        Game.Wait(30);
        Assert.Empty(messages);

        // A tap in the corner hits nothing that changes the progress. It must not count as
        // playing, or the newer save of the other computer would lead to a question.
        if (isClicked) Game.Tap(new Vector2(5, 5));
        Game.Wait(5);
        server.Fault = ServerFault.None;
        // A new day changes the progress, but nothing is played.
        clock.Advance(TimeSpan.FromDays(1).TotalSeconds);
        Game.Host.Pointers.Move(0, new(100, 100));
        Player.WaitFor(() => Game.Find<MainLayout>() != null && Me.CurrentLevelIndex == 16);
    }

    /// <summary>A newer cloud save would lead to a question at another computer where the player goes on.</summary>
    [Fact]
    public void Game_that_is_opened_and_closed_without_playing_uploads_only_the_changes_of_a_new_day()
    {
        clock = new FakeTimeProvider(DateTimeOffset.UtcNow);
        uploadsEverySecond = false;
        StartSignedIn(level: 8);
        Player.WaitFor(() => Game.Get<IStorageService>().IsPlayerAway);
        // The device id in the cloud's metadata serves as the mark of the last upload; if it stays
        // the same, nothing was uploaded in between.
        var lastUpload = ReadLastUpload();
        // Two rounds, so that a close after a mere tap is covered as well as the close after
        // signing in.
        for (var i = 0; i < 2; i++)
        {
            Quit();
            clock.Advance(seconds: 3600);
            Start();
            Player.WaitFor(() => Game.Find<MainLayout>() != null);
            Assert.Equal(lastUpload, ReadLastUpload());
            Game.Tap(new Vector2(5, 5));
            clock.Advance(seconds: 1);
        }
        clock.Advance(TimeSpan.FromDays(1).TotalSeconds);
        Start();
        Player.WaitFor(() => Game.Find<MainLayout>() != null);
        // The first start on the new day makes the changes, and this one closes that game, which
        // gives it the occasion to upload them.
        Start();
        Player.WaitFor(() => Game.Find<MainLayout>() != null);
        Assert.NotEqual(lastUpload, ReadLastUpload());

        string ReadLastUpload()
        {
            var metadata = new StorageSyncMetadata();
            // Loads the metadata chunk alone and into an object of its own, so looking at the
            // cloud doesn't alter the game's state.
            Game.Host.Run(() => Game.Get<RemoteServicesStorageProvider>().Load([metadata]));
            return metadata.LastDeviceId;
        }
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void Game_that_was_left_open_and_then_closed_goes_on_with_the_progress_of_another_computer(
        bool isDayOver, bool isNextStartInterrupted)
    {
        StartSignedIn(level: 8);
        Game.Host.IsFocused.Value = false;
        Game.Wait(12);
        Player.WaitFor(() => Game.Get<IStorageService>().IsPlayerAway);
        if (isDayOver) MoveClock(TimeSpan.FromDays(1));
        Game.Host.Run(WinOnAnotherComputer);

        // Taken before Quit, since InterruptStart needs the options of this game to open the same
        // folder again.
        var options = Game.Host.Options;
        Quit();
        // An interrupted start must not mark the local save as changed, or the next start would
        // see a conflict where there is none.
        if (isNextStartInterrupted) InterruptStart(options);
        Start();
        // Accepts the question too, so that a wrong one fails in the next line with a clear result
        // and not as a timeout.
        Player.WaitFor(() => Game.Find<MainLayout>() != null || Game.Find<CloudSaveUserChoiceScreen>() != null);
        Assert.Null(Game.Find<CloudSaveUserChoiceScreen>());
        Assert.Equal(9, Me.CurrentLevelIndex);
    }

    [Fact]
    public void Message_about_a_restored_save_stays_open_until_the_progress_of_another_computer_may_load()
    {
        StartSignedIn(level: 8);
        Game.Host.IsFocused.Value = false;
        Player.WaitFor(() => Game.Get<IStorageService>().IsPlayerAway);
        Game.Host.Run(WinOnAnotherComputer);
        var folder = Game.Host.Options.UserFolder!;
        Quit();
        var text = File.ReadAllText(Path.Combine(folder, "preferences.json"));
        // The intact text becomes the previous copy, and the main file gets a key that the game
        // doesn't know. The game therefore restores level 8 and says so, while the cloud already
        // has 9.
        File.WriteAllText(Path.Combine(folder, "preferences.previous.json"), text);
        File.WriteAllText(Path.Combine(folder, "preferences.json"), text.Replace("user_data", "uses_data"));

        Start();
        Player.WaitFor(() => Game.Find<ProgressWarning>() != null);
        Game.Errors.Clear();
        // Passes 10 seconds in the game and at least one on the real clock, since the server's
        // answer needs real time to arrive. The restart with level 9 would close the message if it
        // didn't wait.
        for (var i = 0; i < 100; i++)
        {
            Game.Wait(0.1);
            Thread.Sleep(10);
        }
        Assert.NotNull(Game.Find<ProgressWarning>());
        Player.Press<ProgressWarning>(warning => warning.closeButton);
        Player.WaitFor(() => Game.Find<MainLayout>() != null && Me.CurrentLevelIndex == 9);
    }

    [Fact]
    public void Account_screen_says_that_the_server_does_not_accept_the_progress()
    {
        StartSignedIn(level: 8);
        server.Fault = ServerFault.RefusedUploads;
        // Gives the game a change to upload, which the server then refuses; the warning pressed
        // away next is the result.
        EarnCoins();
        Player.Press<ProgressWarning>(warning => warning.closeButton);
        Player.OpenAccount();
        Player.WaitFor(() => Game.Find<AuthenticateScreen>() != null);
        Assert.Contains("does not accept it", Game.Find<AuthenticateScreen>()!.descriptionText.Text);
        server.Fault = ServerFault.None;
        // Leaves time for the upload that is tried every second to succeed before the messages are
        // checked.
        Game.Wait(2);
        ExpectRefusals();
    }

    [Fact]
    public void Game_that_has_started_before_the_server_answers_is_synchronized_later()
    {
        // Both time limits of the start become zero in Configure, so the game goes on without the
        // server's answer.
        isServerSlow = true;
        StartInMenu(level: 8);
        Player.CheckCloudSave();
        Assert.Equal(8, Me.CurrentLevelIndex);
    }

    [Fact]
    public void A_developer_can_try_the_log_ins_before_the_game_starts()
    {
        isDeveloper = true;
        Start();
        Player.Press<DevelopersLogsScreen>(screen => screen.saveButton);
        Player.Press<RemoteServicesDefineConnectionScreen>(screen => screen.buttonContinue);
        Player.WaitFor(() => Game.Find<RemoteServicesDefineAuthScreen>() != null);
        var screen = Game.Find<RemoteServicesDefineAuthScreen>()!;
        // The order matters, as each step builds on the one before. There is no account until the
        // log-in creates one, the first deletion removes it and the second finds none. The
        // automatic log-in then works with the device, so the platform still has no account.
        Expect(screen.buttonCheckDevice, "No account");
        Expect(screen.buttonLoginDevice, "Logged in");
        Expect(screen.buttonDeleteDevice, "Deleted");
        Expect(screen.buttonDeleteDevice, "No account");
        Expect(screen.buttonLoginAuto, "Logged in");
        Expect(screen.buttonCheckPlatform, "No account");
        Player.Press<RemoteServicesDefineAuthScreen>(screen => screen.buttonContinue);
        Player.Press<DateTimeOffsetLayout>(screen => screen.closeButton);
        Player.WaitFor(() => Game.Find<CoreLayout>() != null);

        void Expect(AuthProviderButton view, string text)
        {
            // The button can be out of reach while the previous request runs, so it is pressed
            // when it is free again. The label then shows the result.
            Player.WaitFor(() => Game.IsReachable(view.Button));
            Game.Press(view.Button);
            Player.WaitFor(() => view.Label.Text == text);
        }
    }

    /// <summary>
    /// The labels must match those of the console letter by letter, including their spelling. Those
    /// with a reset lead to level 1, and those that just unlink or delete the account leave the
    /// local level 8.
    /// </summary>
    [Theory]
    [InlineData("Reset and Quite", 1)]
    [InlineData("<b>Unlink Device</b>\nQuite", 8)]
    [InlineData("<b>Unlink Device</b>\nReset and Quite", 1)]
    [InlineData("<b>Delete Account</b>\nQuite", 8)]
    [InlineData("<b>Delete Account</b>\nReset and Quite", 1)]
    public void A_developer_can_start_over_with_the_account_or_this_computer(string button, int levelAfterwards)
    {
        isEditor = true;
        StartInMenu(level: 8);
        Player.WaitForUpload();
        Game.Host.Broker.Publish(new ToggleDebugAccessEventData());
        DebugConsole.TryShow();
        Game.Wait(0.2);
        Game.Host.Scenes.FindAll<ElementButtonView>().Single(view => view.label.Text == button).button.Click();
        Player.WaitFor(() => Game.Host.Display.IsClosing);
        // Without a server the next start shows what is left on this computer; otherwise level 8
        // could come back from the cloud.
        isOnline = false;
        Start();
        Assert.Equal(levelAfterwards, Me.CurrentLevelIndex);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_reset_that_does_not_reach_the_server_keeps_the_progress(bool startsWithoutConnection)
    {
        isEditor = true;
        StartInMenu(level: 8);
        Player.WaitForUpload();
        if (startsWithoutConnection)
        {
            Quit();
            server.Fault = ServerFault.NoConnection;
            Start();
            Player.WaitFor(() => Game.Find<MainLayout>() != null);
        }
        Game.Host.Broker.Publish(new ToggleDebugAccessEventData());
        DebugConsole.TryShow();
        Game.Wait(0.2);
        server.Fault = ServerFault.NoConnection;
        Game.Host.Scenes.FindAll<ElementButtonView>().Single(view => view.label.Text == "Reset and Quite").button.Click();
        // If the game started offline, it has no log-in and fails at once. If the connection
        // breaks afterwards, the request is tried several times before it fails.
        var reason = startsWithoutConnection ? "not logged in" : "retry attempts";
        Player.WaitFor(() => Game.Host.Scenes.FindAll<ExceptionMessageView>().Any(view => view.label.Text.Contains(reason)));
        // The stored progress must still exist after the failure, so the local part may be removed
        // only after the server has answered.
        Assert.True(Game.Host.Preferences.Has("tarn.storage.user_data"));
        server.Fault = ServerFault.None;
        Start();
        Assert.Equal(8, Me.CurrentLevelIndex);
    }

    [Fact]
    public void A_developer_can_delete_the_account_whose_progress_needs_a_newer_version()
    {
        StartInMenu(level: 8);
        Player.WaitForUpload();
        // Shows the screen directly, which spares the test a save that really comes from a newer
        // version.
        Game.Host.Post(() => Game.Get<ICloudSaveScreens>().ShowAppUpdate(new("2.0")).Forget());
        Player.Press<CloudSaveAppUpdateScreenLocalized>(screen => screen.deleteAccountButton);
        Player.WaitFor(() => Game.Host.Display.IsClosing);
        Start();
        // This start is connected, so level 1 means that the progress is gone from the server as
        // well as from the computer.
        Assert.Equal(1, Me.CurrentLevelIndex);
    }

    [Theory]
    [InlineData("", false)]
    [InlineData("https://example.com", true)]
    public void The_player_must_update_if_the_store_has_a_newer_version(string storeUrl, bool isOpenAfterwards)
    {
        StartInMenu(level: 8);
        // Changed in the running game, before the screen opens. With an address the screen has to
        // survive both the button and the Escape key; without one it goes away.
        GameSettings.Current = GameSettings.Current with { StoreUrl = storeUrl };
        Game.Host.Post(() => Game.Get<ICloudSaveScreens>().ShowAppUpdate(new("2.0")).Forget());
        Player.Press<CloudSaveAppUpdateScreen>(screen => screen.button);
        Game.Host.Keys.Press(Key.Escape);
        Game.Wait(1);
        Assert.Equal(isOpenAfterwards, Game.Find<CloudSaveAppUpdateScreen>() != null);
    }

    [Fact]
    public void A_developer_can_copy_the_ids_and_unlink_the_platform_account()
    {
        isEditor = true;
        StartInMenu(level: 8);
        Player.SignIn();
        Game.Host.Broker.Publish(new ToggleDebugAccessEventData());
        DebugConsole.TryShow();
        Game.Wait(0.2);
        var services = Game.Get<IRemoteServices>();
        var (device, platform) = (services.AuthProviderDevice!, services.AuthProviderPlatform!);
        Assert.Equal(platform.UserId, Copy("Copy\n<b>Platform id</b>"));
        Assert.Equal(platform.Session!.UserId, Copy("Copy Platform\n<b>Account id</b>"));
        // The device may have no session after the platform sign-in, and then an empty text is
        // expected on the clipboard.
        Assert.Equal(device.Session?.UserId ?? "", Copy("Copy Device\n<b>Account id</b>"));
        Click("Unlink\n<b>Platform id</b>");
        Player.WaitFor(() => !platform.IsLoggedIn);

        string Copy(string button)
        {
            Click(button);
            // Read straight after the click, as copying finishes within it.
            return Game.Host.Display.Clipboard;
        }

        void Click(string button) =>
            Game.Host.Scenes.FindAll<ElementButtonView>().Single(view => view.label.Text == button).button.Click();
    }

    /// <summary>
    /// Turns the fields of the test into options and settings for the game. The local settings are
    /// applied first, then the server is connected and the start is wrapped.
    /// </summary>
    private protected override HostOptions Configure(HostOptions options)
    {
        options = (options with { UserFolder = Path.Combine(options.UserFolder!, profile) })
            .WithSettings(settings => settings with { HasDeveloperScreens = isDeveloper, IsEditor = isEditor });
        if (isServerSlow)
            options = options.WithSettings(settings => settings with
            {
                Server = new GameServerSettings(settings.Server!.Address, settings.Server.Key) { ProbeTimeout = 0, MaxStartDelay = 0 },
            });
        // Everything below is skipped without a connection, including the clock, the platform user
        // and the cloud save configuration. A test that needs one of them has to stay online and
        // use server.Fault instead.
        if (!isOnline) return options;
        // Kept because the wrapper takes its place. It runs last in there, so the game starts with
        // the values already set.
        var start = options.Start!;
        return server.Connect(options with
        {
            Start = host =>
            {
                if (clock != null) SteadyClock.ComputerClock.Value = clock;
                GameSettings.Current = GameSettings.Current with { PlatformUser = platformUser };
                if (!uploadsEverySecond)
                    Halvor.gameConfig.cloud_save = """{"awaitTimeStart": 1e6, "awaitTimeRepeat": 1e6}""";
                if (isTurnedOff)
                {
                    // Replaces the waiting times that may have been set just above, so turning off
                    // wins over them.
                    Halvor.gameConfig.cloud_save = """{"strategyType": "local_only"}""";
                    Halvor.gameConfig.authentication = """{"isEnable": false}""";
                }
                start(host);
            },
        }, waitsForSync: true);
    }

    /// <summary>Starts in the menu, with progress that the cloud save contains.</summary>
    private void StartSignedIn(int level)
    {
        StartInMenu(level);
        Player.SignIn();
        // Begins a fresh game that is already signed in, and the upload is awaited there, so tests
        // start from equal local and cloud saves.
        Restart();
        Player.WaitForUpload();
    }

    private void InterruptStart(HostOptions options)
    {
        server.Fault = ServerFault.NoReplies;
        // Steps a host of its own until the storage is initialized, and then disposes it. A
        // missing scope root also counts as not ready. The fault lasts until after the disposal,
        // so this game gets no reply at any point.
        using (var host = new Host(options))
            while (host.Scenes.Find<ScopeRoot>()?.Resolver.Resolve<IStorageService>() is not { IsInitialized: true }) host.Step();
        server.Fault = ServerFault.None;
    }

    private Task WinOnAnotherComputer() => WinOnAnotherComputer(branch: null);

    /// <summary>
    /// Uses the log-in of the running game but a storage provider of its own, so the game doesn't
    /// learn of the new save. The level rises by one, from 8 to 9 for instance.
    /// </summary>
    private async Task WinOnAnotherComputer(string? branch)
    {
        var cloud = new RemoteServicesStorageProvider(Game.Get<IRemoteServices>());
        await cloud.Initialize([]);
        // After a refusal both chunks are loaded again, so the level is raised from the newest
        // save and the retry doesn't write over what the game has just uploaded.
        for (var isSaved = false; !isSaved;)
        {
            var user = new ChunkStorageData("user_data");
            var metadata = new StorageSyncMetadata();
            await cloud.Load<IStorageData>([user, metadata]);
            user.Data["user"]!["levelIndex"] = (int)user.Data["user"]!["levelIndex"]! + 1;
            // A higher sync number and another device id make the save look newer and foreign to
            // the game.
            metadata.Update(metadata.LastSync + 1, "another");
            metadata.Branch = branch ?? metadata.Branch;
            try
            {
                await cloud.Save<IStorageData>([user, metadata], forceSave: true);
                isSaved = true;
            }
            // The game has uploaded in the meantime.
            catch (SaveRefusedException) { }
        }
    }

    /// <summary>Signs in on one computer, and starts on another one.</summary>
    private void StartOnSecondComputer()
    {
        StartInMenu(level: 8);
        Player.SignIn();
        Player.WaitForUpload();
        // From here on a different folder is used, so the account holds level 8 while this
        // computer has its own game at level 3.
        profile = "second";
        StartInMenu(level: 3);
        Player.WaitForUpload();
    }

    /// <summary>Signs in on two computers, and goes on at the second one.</summary>
    /// <param name="timeout">Of the next sign-out.</param>
    private void StartWithSecondComputer(int timeout)
    {
        StartOnSecondComputer();
        // Used after the restart that follows.
        server.SignInTimeout = timeout;
        Player.SignIn();
        Player.WaitFor(() => Game.Find<MainLayout>() != null);
        Player.WaitForUpload();
    }

    private void CheckChoice()
    {
        Player.WaitFor(() => Game.Find<CloudSaveUserChoiceScreenLocalized>() != null);
        var choice = Game.Find<CloudSaveUserChoiceScreenLocalized>()!;
        // The levels are fixed, so callers have to start at 8 and let the other computer win
        // exactly once.
        Assert.Equal(("8", "9"), (LevelOf(choice.local), LevelOf(choice.cloud)));
    }

    /// <summary>Wins at another computer, and earns something here.</summary>
    private void PlayOnTwoComputers(string? branch = null)
    {
        // The cloud goes ahead to the next level, and then the local save changes too. One change
        // alone would be no conflict: the newer save could simply be taken over.
        Game.Host.Run(() => WinOnAnotherComputer(branch));
        EarnCoins();
    }

    private void EarnCoins()
    {
        // As after a click.
        Game.Host.Run(() => Game.Get<IStorageService>().SetPlayerAway(false));
        // Coins change the progress but not the level, so the local save can still be recognized
        // by its old number.
        Game.Get<IUserService>().AddReward(new CoinReward(100), "");
    }

    /// <summary>Buys a diamond that the store delivers later.</summary>
    private void StartPurchase()
    {
        var offer = new CommonOffer("test", new InAppPrice(Product), new DiamondReward(1));
        // The transaction has to be stored before the delivery, as it carries the offer whose
        // reward is to be given.
        Game.Get<IInAppStorage>().TransactionInitiate(
            new InAppTransaction(Product, "test", "1", [new OfferTransactionParameter(offer, "1", "test")]));
    }

    /// <summary>
    /// Takes the part of the store. Pending means that the store keeps the purchase and delivers it
    /// again, Complete that it is settled.
    /// </summary>
    private PurchaseProcessingResult DeliverPurchase() =>
        Game.Get<IInAppService>().OnProcessPurchase(new(Game.Get<IInAppService>().GetProduct(Product)!));

    private void CheckPurchase()
    {
        var diamonds = Me.Diamonds;
        // The parts of a tuple are evaluated from left to right, so the delivery happens before
        // the diamonds are read again. The reward is one diamond, hence the difference of one.
        Assert.Equal((PurchaseProcessingResult.Complete, diamonds + 1), (DeliverPurchase(), Me.Diamonds));
    }

    private void StartSecondProfileWithRefusedUploads()
    {
        (profile, isOnline) = ("second", false);
        // Begins without a server, so that level 3 exists on this computer alone. The restart then
        // connects, but the uploads are refused.
        StartInMenu(level: 3);
        (isOnline, server.Fault) = (true, ServerFault.RefusedUploads);
        Restart();
        // The message opens over the menu when the first upload is refused.
        Player.WaitFor(() => Game.Errors.Count > 1);
        Game.Wait(0.2);
        // The warning may be absent, so it is closed if it is there; left open, it would cover the
        // menu that the callers use next.
        if (Game.Find<ProgressWarning>() is { } warning) Game.Press(warning.closeButton);
    }

    /// <summary>The server has refused uploads, which the player is told.</summary>
    private void ExpectRefusals()
    {
        // The number of failed responses depends on timing, so they are left out, and the
        // remaining texts must all be the message to the player. An empty list passes too.
        var messages = Game.Errors.Where(error => !error.Contains(nameof(ApiResponseException)));
        Assert.All(messages, message => Assert.StartsWith("Your progress is saved on this computer only", message));
        Game.Errors.Clear();
    }

    /// <summary>
    /// Single makes the test fail if the card has no text for the level or more than one.
    /// </summary>
    private static string LevelOf(SavedProgressCard card) => card.level.Texts.Single().Value;
}
