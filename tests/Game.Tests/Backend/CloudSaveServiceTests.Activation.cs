/*
 * Checks when the cloud save logs in, asks, uploads and loads while the player moves between menu,
 * battle, shop, other windows and other computers. The tests set the switches that the fake
 * screens and the server read, such as isMenuIdle, isBroken and answeredRequests, and then run
 * frames through Host. Many begin with StartUp and WaitForUpload, so that later changes meet a
 * finished first sync. Results are read from the server with ReadCloud, or from EventLog, to which
 * the fake screens add the questions they are asked.
 */
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.AdsAnalytics.Analytics;
using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Data.Purchase;
using Skirmish.Economy.InApp;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Parameters.Exact;
using Skirmish.Storage;

namespace Skirmish.Game.Tests.Backend;

public sealed partial class CloudSaveServiceTests
{
    [Fact]
    public void Without_the_conditions_only_a_player_with_an_account_or_a_purchase_is_logged_in()
    {
        // A condition without members is not met, so the first visit of the menu must leave the
        // player logged out.
        config.ActivateConditions = [new OrCondition()];
        var manager = CreateManager();
        VisitMenu();
        Assert.False(remoteServices.IsLoggedIn);

        config.ActivateAfterPurchase = true;
        Buy();
        Host.Run(() => Frames.Until(() => remoteServices.IsLoggedIn));
        WaitForUpload();

        // Switches the forced activation off and resets the device's log-in, so the last visit has
        // to log in anew without another purchase.
        cloudSave.SetForceActivate(false);
        remoteServices.AuthProviderDevice!.Reset();
        VisitMenu();
        Assert.True(remoteServices.IsLoggedIn);

        // Awaits the three steps in turn: a silent activation, the manager's log-in and the
        // activation of the visible menu.
        void VisitMenu()
        {
            Host.Run(() => cloudSave.Activate(new CloudSaveActivateSilentParameter()));
            Assert.True(Host.Run(manager.ActivateAuth));
            Host.Run(() => cloudSave.Activate());
        }
    }

    [Theory]
    [InlineData(false, "goes to the menu")]
    [InlineData(true, "goes to the menu")]
    [InlineData(true, "goes to the menu without a connection")]
    [InlineData(true, "changes the account")]
    public void A_purchase_opens_no_question_in_the_shop(bool isSyncActive, string nextStep)
    {
        choice = new LocalSyncSelectedParameter();
        LogIn(remoteServices);
        if (isSyncActive)
        {
            Host.Run(() => cloudSave.Activate());
            WaitForUpload();
        }
        // isAnyScreenOpen is still true, so the fake screens now report a battle or shop instead
        // of an idle menu.
        isMenuIdle = false;
        // Goes to the server past the game's storage, so the upload that the purchase starts meets
        // metadata it does not know and raises NeedUserChose.
        WriteToCloud(CreateMetadata("1.0"));
        var hasConflict = false;
        storage.NeedUserChose += (_, _) => hasConflict = true;
        user.Save(new JObject { ["value"] = 2 });
        Buy();
        Host.Run(() => Frames.Until(() => hasConflict));
        // The menu's log-in can last until the player is in the shop.
        if (!isSyncActive) Host.Run(() => cloudSave.Activate(new AwaitMaxTimeParameter(0)));
        // The question would first load the cloud save.
        for (var i = 0; i < 3; i++) ReadCloud();
        Assert.Empty(EventLog);

        // Each way out of the shop must lead to the question: a forced sync, or a menu that
        // becomes idle.
        if (nextStep == "changes the account") Host.Run(() => cloudSave.Activate(new ForceSyncActivationParameter()));
        else isMenuIdle = true;
        if (nextStep.EndsWith("without a connection"))
        {
            // The save fails against the broken server and must still end without an exception.
            // The question then has to come from a later attempt.
            isBroken = true;
            Host.Run(cloudSave.Save);
            isBroken = false;
        }
        Host.Run(() => Frames.Until(() => EventLog.Count > 0));
        WaitForUpload();
        Assert.Equal(["question"], EventLog);
    }

    /// <summary>
    /// Nothing is called after the failed activation, so the wait ends only if the open menu logs
    /// in and uploads by itself.
    /// </summary>
    [Fact]
    public void New_player_without_a_connection_gets_an_account_as_soon_as_the_open_menu_has_one()
    {
        isBroken = true;
        Host.Run(() => cloudSave.Activate());
        isBroken = false;
        WaitForUpload();
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void A_chosen_cloud_save_is_loaded_before_the_game_goes_on_and_the_player_learns_if_it_fails(
        bool isBroken, bool isSilent)
    {
        LogIn(remoteServices);
        // Must be stored before the server is broken or silenced, because this write needs a
        // working reply too.
        WriteToCloud(new("user_data", "user_data", """{"data":{"value":5}}"""), CreateMetadata("1.0"));
        (this.isBroken, answeredRequests) = (isBroken, isSilent ? 0 : int.MaxValue);
        // A silent server neither answers nor refuses, so the load ends only by this limit. It is
        // short to keep the test fast.
        if (isSilent) ((LocalFirstStorageSyncStrategy)config.StorageStrategy).MaxLoadTime = TimeSpan.FromSeconds(0.1);
        Host.Run(() => cloudSave.Activate(
            new ForceSyncActivationParameter(), new CloudSyncSelectedParameter(), new AwaitMaxTimeParameter(0)));
        var isLoaded = !isBroken && !isSilent;
        // In the first case the save is loaded, which gives (true, 5). In the other two nothing
        // may be replaced, which gives (false, null), and the player must see the message.
        Assert.Equal((isLoaded, isLoaded ? 5 : null), (cloudSave.IsProgressReplaced, (int?)user.Data["value"]));
        Assert.Equal(!isLoaded, Host.Preferences.ErrorMessages.Any(message => message.Contains("could not be loaded")));
    }

    [Fact]
    public void An_exception_of_the_log_in_reaches_every_caller()
    {
        remoteServices.LoggedIn += _ => throw new InvalidOperationException("broken");
        // Task.FromResult wraps the activation, so Host.Run returns the running task instead of
        // waiting for it. The second call then joins a log-in that is still under way.
        var menu = Host.Run(() => Task.FromResult(cloudSave.Activate(new CloudSaveActivateSilentParameter())));
        Assert.Throws<InvalidOperationException>(() => Host.Run(() => cloudSave.Activate()));
        Assert.Throws<InvalidOperationException>(() => Host.Run(() => menu));
    }

    [Fact]
    public void A_second_activation_leaves_a_running_one_alone()
    {
        // The message that the test looks for is written under this tag, which therefore has to be
        // switched on first.
        DevLog.Tags[ICloudSaveService.TAG] = true;
        Host.Log.Written += entry => EventLog.Add(entry.Text);
        LogIn(remoteServices);
        Host.Run(async () =>
        {
            // Started but not awaited, so the next activation comes while this one is running.
            var running = storage.ActivateSync();
            await cloudSave.Activate();
            // Shows that the second call returned without waiting for the first one.
            Assert.False(storage.IsSyncActive);
            await running;
        });
        Assert.True(storage.IsSyncActive);
        Assert.Contains("CloudSave: Cloud save is already activating. Please wait for it to finish.", EventLog);
        WaitForUpload();
    }

    [Fact]
    public void A_save_during_the_start_asks_no_second_question()
    {
        choice = new LocalSyncSelectedParameter();
        LogIn(remoteServices);
        WriteToCloud(CreateMetadata("1.0"));
        // Both calls start before either has ended, and both find the foreign metadata. They must
        // share one question.
        Host.Run(() => Task.WhenAll(cloudSave.Save(), cloudSave.Startup()));
        WaitForUpload();
        Assert.Equal(["question"], EventLog);
    }

    [Fact]
    public void The_start_does_not_wait_for_a_question_that_the_server_prevents()
    {
        LogIn(remoteServices);
        WriteToCloud(CreateMetadata("1.0"));
        // The first request lowers the counter from 1 to 0 and is answered. The second lowers it
        // to -1 and hangs.
        answeredRequests = 1;
        // Enough frames for the first request.
        const int seconds = 5_000;
        // Leaves one second more than the activation may wait: 60 * 5001 = 300060 frames.
        Host.Run(() => cloudSave.Startup(new AwaitMaxTimeParameter(seconds)), maxFrames: 60 * (seconds + 1));
        Assert.Empty(EventLog);
    }

    [Fact]
    public void Periodic_uploads_wait_until_the_player_is_back()
    {
        // From the start, because an idle menu uploads nothing without a click.
        isMenuIdle = false;
        StartUp();
        WaitForUpload();
        // Runs with the long delays still in place, so the short ones below count from a state
        // that is already saved.
        Host.Run(cloudSave.Save);
        config.SaveToCloudDelay = config.SaveToCloudRetryDelay = 1;
        var isUploading = false;
        // Looks at the state in each frame, because an upload can begin and end between two checks
        // of the test.
        using var uploading = Frames.Every.Subscribe(_ => isUploading |= storage.SyncState == StorageSyncState.Syncing);
        Host.IsFocused.Value = false;
        // 150 frames are 2.5 seconds, more than the delay of 1, so a periodic upload would have
        // become due.
        Host.Step(150);
        user.Save(new JObject { ["value"] = 1 });
        Host.Step(150);
        Assert.False(isUploading);
        // The change saved during the absence is still waiting, so the return alone must lead to
        // an upload.
        Host.IsFocused.Value = true;
        Host.Run(() => Frames.Until(() => isUploading && storage.SyncState == StorageSyncState.Success));
    }

    [Fact]
    public void Leaving_the_window_uploads_once_what_was_played()
    {
        StartUp();
        WaitForUpload();
        Host.Run(() => cloudSave.Activate());
        Play(2);
        ChangeWindows(times: 1);
        Assert.Equal(2, (int)ReadCloud().Data["value"]!);

        // The counter falls by one per answered request, so the difference below is the number of
        // requests that the 20 changes of the window cost.
        var requests = answeredRequests;
        ChangeWindows(times: 20);
        // At most one request per change is allowed: the clock's saves alter the record, but
        // nothing was played that would justify an upload as well.
        Assert.InRange(requests - answeredRequests, 0, 20);
        Play(3);
        ChangeWindows(times: 1);
        Assert.Equal(3, (int)ReadCloud().Data["value"]!);

        void ChangeWindows(int times)
        {
            for (var i = 0; i < times; i++)
            {
                Host.IsFocused.Value = false;
                // As the game's clock does.
                user.Save(new JObject(user.Data) { ["time"] = i });
                // The player counts as away only some frames after the focus is lost. Without this
                // wait the focus would return before the game has reacted.
                Host.Run(() => Frames.Until(() => storage.IsPlayerAway));
                Host.IsFocused.Value = true;
                Host.Step(5);
            }
        }
    }

    [Fact]
    public void Battle_that_is_won_long_after_the_last_input_is_uploaded()
    {
        StartUp();
        WaitForUpload();
        (config.SaveToCloudDelay, config.SaveToCloudRetryDelay, isMenuIdle) = (300, 60, false);
        Play(2);
        // Moves the clock on without any input, so the player seems to have been idle for two
        // minutes.
        clock.Advance(seconds: 120);
        Host.Step(600);
        // Lets an upload of the first value end, so that it cannot be mistaken for the one with
        // the new value.
        Host.Run(() => Frames.Until(() => storage.SyncState != StorageSyncState.Syncing));
        // Saved without a click, unlike in Play, as a battle does that ends by itself.
        user.Save(new JObject(user.Data) { ["value"] = 3 });
        // 310 seconds of frames exceed the delay of 300, so the periodic upload has become due by
        // the end.
        Host.Step(60 * 310);
        Host.Run(() => Frames.Until(() => storage.SyncState != StorageSyncState.Syncing));
        Assert.Equal(3, (int)ReadCloud().Data["value"]!);
    }

    /// <summary>The screen of a battle closes one frame before the rewards are granted.</summary>
    [Fact]
    public void Battle_whose_rewards_are_granted_while_no_screen_is_open_is_uploaded()
    {
        StartUp();
        WaitForUpload();
        isMenuIdle = false;
        Host.Step(120);
        // The fake screens now report neither a battle nor an idle menu, and the record is saved
        // in exactly this gap.
        isAnyScreenOpen = false;
        Host.Step(60);
        user.Save(new JObject { ["value"] = 3 });
        isAnyScreenOpen = isMenuIdle = true;
        // No periodic upload is due with the long default delay, so the value can reach the server
        // only because the menu is open again.
        Host.Run(() => Frames.Until(() => storage.IsPlayerAway));
        Assert.Equal(3, (int?)ReadCloud().Data["value"]);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Menu_uploads_what_was_played_without_waiting_for_a_change_of_the_window(bool hasFocus)
    {
        StartUp();
        WaitForUpload();
        isMenuIdle = false;
        Play(2);
        Host.IsFocused.Value = hasFocus;
        // One minute of play, far below the default delay of 1e6, so the upload has to come from
        // the menu and not from the timer.
        Host.Step(3600);
        isMenuIdle = true;
        Host.Run(() => Frames.Until(() => storage.IsPlayerAway));
        Assert.Equal(2, (int)ReadCloud().Data["value"]!);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Failed_upload_is_repeated_after_the_player_has_left(bool isInMenu)
    {
        StartUp();
        WaitForUpload();
        (config.SaveToCloudDelay, config.SaveToCloudRetryDelay, isMenuIdle) = (300, 120, isInMenu);
        isBroken = true;
        Play(2);
        // Outside the menu the next periodic upload is 300 seconds away, so leaving the window is
        // what starts the failing one. An idle menu starts it by itself.
        if (!isInMenu) Host.IsFocused.Value = false;
        Host.Run(() => Frames.Until(() => storage.SyncState == StorageSyncState.Failed));
        Host.IsFocused.Value = false;
        isBroken = false;
        // 130 seconds lie between the retry delay of 120 and the normal delay of 300, so the
        // upload succeeds only if the shorter one applies.
        Host.Step(60 * 130);
        Host.Run(() => Frames.Until(() => storage.SyncState != StorageSyncState.Syncing));
        Assert.Equal(2, (int?)ReadCloud().Data["value"]);
    }

    /// <summary>The player is often back before the connection.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Computer_that_wakes_up_without_a_connection_looks_again_for_newer_progress(bool isSessionExpired)
    {
        StartUp();
        WaitForUpload();
        Host.Run(() => cloudSave.Activate());
        PlayOnAnotherComputer(value: 5, isSameBranch: true);
        var hasFailed = false;
        cloud.ReadError += _ => hasFailed = true;
        (isBroken, RemoteServices.SessionIsAlwaysInvalid) = (true, isSessionExpired);
        // Jumps an hour ahead without running frames, as a sleeping computer does. The pointer's
        // move is then the first sign of the player.
        clock.Advance(seconds: 3600);
        Host.Pointers.Move(0, new Vector2(100));
        // A valid session shows the lost connection as a failed read, an expired one as a lost
        // log-in.
        Host.Run(() => Frames.Until(() => hasFailed || !remoteServices.IsLoggedIn));

        isBroken = RemoteServices.SessionIsAlwaysInvalid = false;
        // The test makes no further input, so the game has to repeat the look at the cloud by
        // itself.
        Host.Run(() => Frames.Until(() => cloudSave.IsProgressReplaced));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Open_menu_does_not_repeat_a_log_in_that_the_server_has_refused(bool hasAddress)
    {
        if (hasAddress)
        {
            // Removing the address right after the sign-in leaves a game that expects an account
            // which the server no longer knows by it.
            SignInByEmail();
            Host.Run(() => remoteServices.AuthProviderPlatform!.Unlink());
        }
        // The player has no account and gets none yet.
        config.ActivateConditions = [new OrCondition()];
        cloudSave.SetForceActivate(hasAddress);
        remoteServices.LoggedIn += _ => EventLog.Add("log-in");
        Host.Run(() => cloudSave.Activate());
        Host.Run(() => Frames.Until(() => EventLog.Count > 0));
        // 20 seconds in which a repeated log-in would add a second entry.
        Host.Step(1200);
        // Waits for a log-in that may be running.
        Host.Run(cloudSave.Interrupt);
        Assert.Single(EventLog);
    }

    /// <summary>What is bought would otherwise exist only on this computer until the next battle.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    [InlineData(false, true)]
    public void Open_menu_starts_the_sync_also_after_a_purchase_without_a_connection(bool hasAccount, bool wasRefused = false)
    {
        // With createAccount false the log-in is refused for a player who has no account, which is
        // the third case. The first case logs in properly.
        if (hasAccount || wasRefused) LogIn(remoteServices, createAccount: hasAccount);
        (isBroken, isMenuIdle, Reachability.IsInternetReachable) = (true, false, !wasRefused);
        Host.Run(() => cloudSave.Activate());
        Buy();
        // Lets the game react to the purchase while there is still no connection.
        Host.Step(2);
        // Waits for the activation that the purchase has started.
        Host.Run(cloudSave.Save);
        (isBroken, isMenuIdle, Reachability.IsInternetReachable) = (false, true, true);
        // No activation is requested after the connection is back, so the idle menu has to start
        // the sync.
        WaitForUpload();
    }

    [Theory]
    [InlineData("it fails again", 3)]
    [InlineData("there is no connection", 2)]
    [InlineData("the player opens another screen", 2)]
    [InlineData("the sign-in page of a hotel is gone", 2)]
    [InlineData("the cloud save is damaged", 1)]
    public void Open_menu_repeats_a_question_that_failed_to_load_unless_the_cloud_save_is_damaged(
        string nextAttempt, int expectedQuestions)
    {
        var (opensScreen, isDamaged) = (nextAttempt.EndsWith("screen"), nextAttempt.EndsWith("damaged"));
        choice = new LocalSyncSelectedParameter();
        LogIn(remoteServices);
        WriteToCloud(CreateMetadata("1.0"), new("user_data", "user_data", isDamaged ? """{"data":1}""" : """{"data":{}}"""));
        var questions = 0;
        // Breaks the server as soon as a question is raised, so its save cannot be loaded. With
        // three expected questions the first two fail and the third finds a working server. A
        // damaged save expects one question, which fails by its content alone. In the hotel case
        // the server replies with a page instead of an error.
        storage.NeedUserChose += (_, _) =>
        {
            isBroken = ++questions < expectedQuestions;
            if (isBroken && nextAttempt.Contains("hotel")) (isBroken, senselessReply) = (false, "<html>");
        };
        // Repairs the server after the failed read, so whether the next attempt fails depends on
        // the handler above alone.
        cloud.ReadError += _ => (isBroken, senselessReply) = (false, null);
        Host.Run(() => cloudSave.Activate());

        Reachability.IsInternetReachable = !nextAttempt.EndsWith("connection");
        // Reads opensScreen when the log-in happens, so resetting the variable further down also
        // changes what later log-ins do.
        remoteServices.LoggedIn += _ => isMenuIdle = !opensScreen;
        if (opensScreen) Host.Run(() => Frames.Until(() => !isMenuIdle));
        // 12 seconds in which the open menu may repeat the question, unless the connection or the
        // other screen holds it back.
        Host.Step(60 * 12);
        (opensScreen, isMenuIdle, Reachability.IsInternetReachable) = (false, true, true);
        // A damaged save is neither loaded nor replaced here, so waiting for an upload would not
        // end.
        if (!isDamaged) WaitForUpload();
        // Gives a surplus question time to appear. The loads below add three round trips to the
        // server, so that slow requests can end as well.
        Host.Step(60 * 20);
        for (var i = 0; i < 3; i++) Host.Run(() => cloud.Load([new StorageSyncMetadata()]));
        Assert.Equal(expectedQuestions, questions);
    }

    [Fact]
    public void Player_can_sign_out_after_a_lost_connection_and_a_refused_log_in()
    {
        SignInByEmail();
        WriteToCloud(CreateMetadata("1.0"));
        // Cuts the connection at the moment of the question, which leaves the sync unfinished.
        storage.NeedUserChose += (_, _) => isBroken = true;
        Host.Run(() => cloudSave.Activate());
        // The open menu would try again.
        isBroken = isMenuIdle = false;
        // Takes the address away from the account, so the activation below is refused. The log-out
        // must work after both failures.
        Host.Run(() => remoteServices.AuthProviderPlatform!.Unlink());
        Host.Run(() => cloudSave.Activate());
        Assert.True(Host.Run(CreateManager().LogoutManual));
    }

    /// <summary>
    /// The value 5 means that the other computer's progress was taken without a question. Otherwise
    /// one question is asked and the local choice keeps what this computer has: 2 if something was
    /// played, bought or earned, and still 1 on another branch.
    /// </summary>
    [Theory]
    [InlineData("", 5, 0)]
    [InlineData("a new day", 5, 0)]
    [InlineData("something played before the upload", 2, 1)]
    [InlineData("something played after the return", 2, 1)]
    [InlineData("a delivered purchase", 2, 1)]
    [InlineData("a reward for an ad that closed itself", 2, 1)]
    [InlineData("another branch", 1, 1)]
    public void A_game_that_was_left_open_goes_on_with_the_progress_of_another_computer(
        string change, int expectedValue, int expectedQuestions)
    {
        choice = new LocalSyncSelectedParameter();
        // Comes before the first sync, so the first upload already holds the value 1.
        Play(1);
        StartUp();
        WaitForUpload();
        Host.Run(() => cloudSave.Activate());
        isBroken = change == "something played before the upload";
        // The server is broken at this point, so the value 2 stays on this computer.
        if (isBroken) Play(2);
        Host.IsFocused.Value = false;
        Host.Step(700);
        Host.Run(() => Frames.Until(() => storage.SyncState != StorageSyncState.Syncing));
        isBroken = false;

        PlayOnAnotherComputer(value: 5, isSameBranch: change != "another branch");
        // Copies the record and changes nothing but the day, without a click. This must not count
        // as progress, so 5 is still taken.
        if (change == "a new day") user.Save(new JObject(user.Data) { ["day"] = 2 });
        // Calls the handlers that the game has added to the fake ads, without any input of the
        // player.
        if (change.StartsWith("a reward")) ((Ads)ads).RewardedResult("shop", true);
        if (change.StartsWith("a reward") || change == "a delivered purchase") user.Save(new JObject { ["value"] = 2 });
        if (change == "a delivered purchase") Buy();
        Host.Step(10);
        Host.IsFocused.Value = true;
        if (change == "something played after the return") Play(2);
        // Ends with whichever comes first, the replaced progress or a question, so a wrong outcome
        // fails the comparison instead of hanging.
        Host.Run(() => Frames.Until(() => cloudSave.IsProgressReplaced || EventLog.Count > 0));
        Assert.Equal((expectedValue, expectedQuestions), ((int)user.Data["value"]!, EventLog.Count));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Progress_of_another_computer_interrupts_no_battle_and_no_popup(bool isInBattle)
    {
        StartUp();
        WaitForUpload();
        Host.Run(() => isInBattle ? cloudSave.Activate(new CloudSaveActivateSilentParameter()) : cloudSave.Activate());
        // Leaves one obstacle per case. In the battle the screens report an idle menu and only the
        // silent activation holds the game back. With a popup the activation is the normal one and
        // the screens are busy.
        isMenuIdle = isInBattle;
        Host.IsFocused.Value = false;
        PlayOnAnotherComputer(value: 5, isSameBranch: true);
        Host.IsFocused.Value = true;
        // Each read is a full round trip during which frames run, so the game has had time to load
        // the newer progress by mistake.
        for (var i = 0; i < 5; i++) ReadCloud();
        Assert.False(cloudSave.IsProgressReplaced);
        isMenuIdle = true;
        Host.Run(() => cloudSave.Activate());
        Host.Run(() => Frames.Until(() => cloudSave.IsProgressReplaced));
    }

    [Fact]
    public void Player_learns_that_newer_progress_could_not_be_loaded()
    {
        StartUp();
        WaitForUpload();
        Host.Run(() => cloudSave.Activate());
        PlayOnAnotherComputer(value: 5, isSameBranch: true);
        // ShowLoading calls this just before it loads, so the game still learns of the newer
        // progress and only the load itself fails.
        whileLoading = () => isBroken = true;
        // Losing and regaining the focus makes the game look for newer progress.
        Host.IsFocused.Value = false;
        Host.IsFocused.Value = true;
        Host.Run(() => Frames.Until(() => !Host.Preferences.ErrorMessages.IsEmpty));
        Assert.Contains("could not be loaded", Host.Preferences.ErrorMessages.Single());
    }

    [Fact]
    public void Disposal_ends_the_sync()
    {
        StartUp();
        WaitForUpload();
        cloudSave.Dispose();
        // Runs a frame before the scene is searched for the object that the service had placed
        // there.
        Host.Step();
        Assert.Equal((false, null, null), (storage.IsSyncActive, cloudSave.StorageProviderLocal, cloudSave.StorageProviderCloud));
        Assert.Null(Host.Scenes.Find<CloudSaveMonoEvents>());
    }

    /// <summary>
    /// The screens are null, so the tests may call only what gets by without them.
    /// </summary>
    private RemoteServicesManager CreateManager() => new(
        new RemoteServicesConfig(), remoteServices.Storage, remoteServices, storage, cloudSave, config,
        DispatchProxy.Create<IAnalyticsService, Computer.NoAnalytics>(), screens: null!);

    private void SignInByEmail() => Host.Run(() =>
        remoteServices.LoginEmail(new EmailCredentials("anna@example.com", "a long password", EmailRegistration.Link)));

    /// <summary>
    /// The click before the save is what makes the change count as played. A test that calls
    /// user.Save alone imitates a change without the player.
    /// </summary>
    private void Play(int value)
    {
        Host.Pointers.Press(0, default);
        Host.Pointers.Release(0);
        Host.Step();
        user.Save(new JObject { ["value"] = value });
        Host.Step(5);
    }

    /// <summary>
    /// Loads the stored metadata first, so the new save continues it: after a LastSync of 3 the
    /// other computer writes 4. A different branch makes the two saves rivals instead of
    /// successors.
    /// </summary>
    private void PlayOnAnotherComputer(int value, bool isSameBranch)
    {
        var metadata = new StorageSyncMetadata();
        Host.Run(() => cloud.Load([metadata]));
        metadata.Update(metadata.LastSync + 1, "another");
        if (!isSameBranch) metadata.Branch = "another";
        // Three dollar signs make three braces the placeholder, so the JSON's own double braces
        // stay text. The value 5 gives {"data":{"value":5}}.
        WriteToCloud(new("user_data", "user_data", $$$"""{"data":{"value":{{{value}}}}}"""),
            new(metadata.Collection, metadata.Key, JsonConvert.SerializeObject(metadata)));
    }

    /// <summary>
    /// Hands a successful purchase to the handlers that the game has added to the fake store. It
    /// saves no record, so a test that needs changed progress saves it separately.
    /// </summary>
    private void Buy()
    {
        var product = new BillingProduct("coins", BillingProductKind.Consumable, new BillingProductMetadata("", "", "", "", 1));
        ((Store)store).PurchaseResult(new InAppPurchaseSuccess(product, new InAppTransaction(product.Id, "shop", [])));
    }
}
