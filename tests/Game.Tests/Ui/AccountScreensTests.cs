/*
 * Drives the account and cloud save screens as a player would, by clicking the buttons of
 * whichever screen the navigation currently shows. A flow is posted to the host and left running,
 * because its task completes only after the clicks; StartChoice does this for the choice of
 * progress. Answer then clicks one screen and Choose a whole sequence of them, with a frame
 * between steps for the next screen to appear. Tests end by running the host until the flow's task
 * yields its result, and many also check that no screen is left open.
 */
using Skirmish.App;
using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Data.Purchase;
using Skirmish.Economy.InApp;
using Skirmish.Economy.Prices;
using Skirmish.Framework.Parameters;
using Skirmish.Storage;
using Skirmish.Ui.Accounts;
using Skirmish.Ui.Accounts.CloudSave;
using Skirmish.Ui.Shop.Payments;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Toolkit.Widgets;

namespace Skirmish.Game.Tests.Ui;

public sealed class AccountScreensTests : ScreenTest
{
    [Fact]
    public void Without_the_server_only_the_save_on_this_computer_leads_back_to_the_game()
    {
        var choice = StartChoice();
        Choose(screen => screen.cloudButton);
        // Without a server the cloud save cannot be applied, so after the error screen the player
        // is back at the choice and the task stays open.
        Assert.False(choice.IsCompleted);
        Choose(screen => screen.localButton);
        Assert.IsType<LocalSyncSelectedParameter>(Game.Host.Run(() => choice));
        Assert.Null(Game.Get<INavigation>().CurrentScreen);
    }

    [Fact]
    public void A_message_about_the_progress_does_not_cover_the_choice_that_follows_it()
    {
        var message = Game.Host.Assets.Instantiate<ProgressWarning>("ProgressWarning.prefab");
        StartChoice();
        // The choice has been requested but has to wait until the message is closed. It appears
        // one frame after the click.
        Assert.Null(Game.Get<INavigation>().CurrentScreen);
        Click(message.closeButton);
        Game.Wait(1);
        Assert.IsAssignableFrom<ICloudSaveUserChoiceScreen>(Game.Get<INavigation>().CurrentScreen);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_notice_over_a_choice_that_is_being_applied_does_not_keep_the_game_covered(bool isApplied)
    {
        // The test completes this source by hand, which keeps the provider's answer open while the
        // notice is pushed over the choice.
        var server = new TaskCompletionSource();
        Game.Host.Run(() => Game.Get<IStorageService>().Initialize(new LocalFirstStorageSyncStrategy(),
            new LocalStorageProviderParameter(Game.Get<LocalStorageProvider>()),
            new CloudProviderStorageParameter(new SlowProvider(server.Task))));
        var choice = StartChoice();
        Answer<CloudSaveUserChoiceScreenLocalized>(screen => screen.localButton);
        Answer<CloudSaveUserChoiceConfirmScreenLocalized>(screen => screen.yesButton);

        // Pushed after the player has confirmed, so the notice lies on top while the choice is
        // still waiting for the server.
        Game.Get<INavigation>().PushSafe<INoPurchaseScreen, InAppPurchaseFail>(
            new(new(), new("", BillingFailureReason.Unknown, ""))).Forget();
        if (isApplied) server.SetResult();
        else server.SetException(new IOException("The server does not answer."));
        Answer<NoPurchaseLayout>(screen => screen.continueButton!);
        // Only a failed attempt shows the error screen. In both cases the choice ends with the
        // local save and no screen remains.
        if (!isApplied) Answer<CloudSaveUserChoiceErrorScreenLocalized>(screen => screen.buttonContinue);
        Assert.IsType<LocalSyncSelectedParameter>(Game.Host.Run(() => choice));
        Assert.Null(Game.Get<INavigation>().CurrentScreen);
    }

    [Fact]
    public void A_choice_is_not_applied_to_an_account_that_was_logged_in_meanwhile()
    {
        var cloud = new SlowProvider(Task.CompletedTask);
        Game.Host.Run(() => Game.Get<ICloudSaveService>().Initialize(
            new LocalStorageProviderParameter(Game.Get<LocalStorageProvider>()), new CloudProviderStorageParameter(cloud)));
        var choice = StartChoice();
        // Clearing the flag after the choice has opened imitates a change of account. Applying the
        // choice must then fail, which is why Choose finds an error screen and syncing stays off.
        cloud.IsReady = false;
        Choose(screen => screen.localButton);
        Assert.IsType<LocalSyncSelectedParameter>(Game.Host.Run(() => choice));
        Assert.False(Game.Get<IStorageService>().IsSyncActive);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Player_who_was_signed_out_can_sign_in_again_or_go_on(bool isSigningIn)
    {
        Task<bool>? answer = null;
        Game.Host.Post(() => answer = Game.Get<IAccountScreens>().ShowLoggedOut());
        Answer<LoggedOutScreen>(screen => isSigningIn ? screen.yesButton : screen.closeButton);
        // Without a server, signing in fails.
        if (isSigningIn) Answer<LoginResultScreen>(screen => screen.yesButton);
        // The answer is false on both paths, because the sign-in attempt fails too.
        Assert.False(Game.Host.Run(() => answer!));
        Assert.Null(Game.Get<INavigation>().CurrentScreen);
    }

    [Fact]
    public void Account_screen_keeps_its_next_screens_loaded()
    {
        var navigation = Game.Get<INavigation>();
        Game.Host.Post(() => Game.Get<IAccountScreens>().ShowAccount().Forget());
        Game.Wait(1);
        // The three follow-up screens are loaded as long as the account screen is open and
        // released within a frame after it closes.
        Assert.Equal((true, true, true), GetLoaded());
        Answer<AuthenticateScreen>(screen => screen.buttonClose);
        Game.Wait(1);
        Assert.Equal((false, false, false), GetLoaded());

        (bool, bool, bool) GetLoaded() => (
            navigation.IsScreenWarmedUp<IRemoteServicesLoginResultScreen>(),
            navigation.IsScreenWarmedUp<IRemoteServicesLogoutResultScreen>(),
            navigation.IsScreenWarmedUp<IRemoteServicesLogoutConfirmationScreen>());
    }

    [Fact]
    public void Developer_chooses_a_game_server()
    {
        IRemoteServicesConnection[] connections =
            [.. new[] { "http://127.0.0.1:7350/", "https://example.com/" }.Select(address =>
                new RemoteServicesConnection(address, NakamaConnectionParams.Of(new Uri(address))))];
        Task<IRemoteServicesConnection>? choice = null;
        Game.Host.Post(() => choice = Game.Get<IAccountScreens>().ShowDebugConnection(connections[0], connections));
        Game.Wait(1);

        var screen = Game.Host.Scenes.Find<RemoteServicesDefineConnectionScreen>()!;
        Click(screen.connectionsDropdown);
        // The last button in the opened list belongs to the last connection, as the text check
        // below confirms.
        Click(screen.connectionsDropdown.List.Object.FindAllInChildren<Button>().Last());
        Assert.Equal("https://example.com/", screen.currentConnectionText.Text);
        Click(screen.buttonContinue);
        // The result has to be the very object that was passed in, not an equal one.
        Assert.Same(connections[1], Game.Host.Run(() => choice!));
    }

    /// <summary>
    /// Opens the choice without waiting for an answer. Running the task to its end here would
    /// block, since nobody has clicked yet. The frame lets the posted work start, so choice is
    /// assigned before it is returned.
    /// </summary>
    private Task<IParameter> StartChoice()
    {
        Task<IParameter>? choice = null;
        Game.Host.Post(() => choice = Game.Get<ICloudSaveScreens>().ChooseProgress(new(
            DateTime.UnixEpoch, DateTime.UnixEpoch, [new ChunkStorageData("user_data")], [new ChunkStorageData("user_data")])));
        Game.Wait(1);
        return choice!;
    }

    /// <summary>
    /// Clicks through choice, confirmation and error screen. It fits only when applying the choice
    /// fails; with a working cloud the last step would find no error screen.
    /// </summary>
    private void Choose(Func<CloudSaveUserChoiceScreenLocalized, Button> getButton)
    {
        Answer(getButton);
        Answer<CloudSaveUserChoiceConfirmScreenLocalized>(screen => screen.yesButton);
        Answer<CloudSaveUserChoiceErrorScreenLocalized>(screen => screen.buttonContinue);
        Game.Wait(1);
    }

    private void Answer<T>(Func<T, Button> getButton)
    {
        Game.Wait(1);
        // IsType demands exactly this type, so the test stops here if another screen, or none, is
        // showing.
        Click(getButton(Assert.IsType<T>((Game.Get<INavigation>().CurrentScreen as IScreenController)?.ScreenView)));
    }

    /// <summary>An empty cloud that answers late. Its next initialization makes it ready for another account.</summary>
    private sealed class SlowProvider(Task answer) : IStorageProvider
    {
        public bool IsReady { get; set; } = true;
        public Dictionary<string, string> CachedJson { get; } = [];

        public Task Initialize(IParameter[] storageParameters)
        {
            IsReady = true;
            return Task.CompletedTask;
        }

        public bool Validate(string key, string? value) => true;
        /// <summary>
        /// Save, Load and Remove return the same task, so completing or failing it settles all
        /// pending calls together.
        /// </summary>
        public Task Save<T>(T[] dataArray, bool forceSave, CancellationToken canceller) where T : IStorageData => answer;
        public Task Load<T>(T[] dataArray, CancellationToken canceller) where T : IStorageData => answer;
        public Task Remove<T>(T[] dataArray, CancellationToken canceller) where T : IStorageData => answer;
    }
}
