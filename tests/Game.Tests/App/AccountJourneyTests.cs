using Microsoft.AspNetCore.Http;
using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Backend.Services;
using Skirmish.Data.Events;
using Skirmish.Debug.Console;
using Skirmish.Debug.Startup;
using Skirmish.GameServer;
using Skirmish.Playtest;
using Skirmish.Publisher;
using Skirmish.Publisher.Kit;
using Skirmish.Storage;
using Skirmish.Ui.Accounts;
using Skirmish.Ui.Battle;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens.Chrome;

namespace Skirmish.Game.Tests.App;

public sealed class AccountJourneyTests : MenuJourneyTest, IDisposable
{
    private readonly LocalGameServer server;
    private string profile = "first";
    private bool isOnline = true, isDeveloper, isEditor;
    private volatile bool refusesUploads;

    public AccountJourneyTests() => server = new LocalGameServer(new ServerOptions { Intercept = Intercept });

    void IDisposable.Dispose()
    {
        base.Dispose();
        server.Dispose();
    }

    [Fact]
    public void Progress_follows_the_player_and_two_saves_are_never_mixed()
    {
        StartInMenu(level: 8);
        var badge = Game.Find<TopPanelBehaviour>()!.SettingsButtonNotification;
        Assert.True(badge.IsActive);
        SignIn();
        Assert.True(Game.Get<IRemoteServicesManager>().IsPlatformAuthenticated);
        Assert.False(badge.IsActive);
        WaitForUpload();

        profile = "second";
        StartInMenu(level: 3);
        WaitForUpload();
        SignIn();
        WaitFor(() => Game.Find<MainLayout>() != null);
        Assert.Equal(8, Me.CurrentLevelIndex);
        WinBattle();
        WaitForUpload();

        (profile, isOnline) = ("first", false);
        Restart();
        WinBattle();
        WinBattle();
        isOnline = true;
        Start();
        var choice = Game.Find<CloudSaveUserChoiceScreen>()!;
        Assert.Equal(("10", "9"), (LevelOf(choice.local), LevelOf(choice.cloud)));
        WaitFor(() => Game.IsReachable(choice.cloud.ActiveButton));
        Game.Press(choice.cloud.ActiveButton);
        Assert.Equal("Level 9, synced now", Game.Find<CloudSaveUserChoiceConfirmScreen>()!.keptText.Text);
        Answer<CloudSaveUserChoiceConfirmScreen>();
        WaitFor(() => Game.Find<MainLayout>() != null);
        Assert.Equal(9, Me.CurrentLevelIndex);
    }

    [Fact]
    public void Progress_that_no_account_has_stored_is_not_replaced_without_a_question()
    {
        StartInMenu(level: 8);
        SignIn();
        WaitForUpload();

        (profile, refusesUploads) = ("second", true);
        StartInMenu(level: 3);
        PressSignIn();
        WaitFor(() => Game.Find<CloudSaveUserChoiceScreen>() is { } screen && Game.IsReachable(screen.local.ActiveButton));
        Game.Press(Game.Find<CloudSaveUserChoiceScreen>()!.local.ActiveButton);
        Answer<CloudSaveUserChoiceConfirmScreen>();
        Answer<AccountMessageScreen>();
        WaitFor(() => Game.IsReachable(Game.Find<SettingsLayout>()!.closeButton));

        Assert.Equal(3, Me.CurrentLevelIndex);
        refusesUploads = false;
        Game.Press(Game.Find<SettingsLayout>()!.closeButton);
        WaitForUpload();
        Assert.All(Game.Errors, error => Assert.Contains(nameof(ApiResponseException), error));
        Game.Errors.Clear();
    }

    [Fact]
    public void A_developer_can_try_the_log_ins_before_the_game_starts()
    {
        isDeveloper = true;
        Start();
        Answer<DevelopersLogsScreen>();
        WaitFor(() => Game.Find<RemoteServicesDefineAuthScreen>() != null);
        var row = Game.Find<RemoteServicesDefineAuthScreen>()!.device;
        Expect(row.checkButton, "No account");
        Expect(row.loginButton, "Logged in");
        Expect(row.deleteButton, "Deleted");
        Expect(row.deleteButton, "No account");
        Answer<RemoteServicesDefineAuthScreen>();
        Answer<DateTimeOffsetLayout>();
        WaitFor(() => Game.Find<CoreLayout>() != null);

        void Expect(Button button, string text)
        {
            WaitFor(() => Game.IsReachable(button));
            Game.Press(button);
            WaitFor(() => row.stateText.Text == text);
        }
    }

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
        WaitForUpload();
        Game.Host.Broker.Publish(new ToggleDebugAccessEventData());
        DebugConsole.TryShow();
        Game.Wait(0.2);
        Game.Host.Scenes.FindAll<ElementButtonView>().Single(view => view.label.Text == button).button.Click();
        WaitFor(() => Game.Host.Display.IsClosing);
        isOnline = false;
        Start();
        Assert.Equal(levelAfterwards, Me.CurrentLevelIndex);
    }

    [Fact]
    public void A_developer_can_copy_the_ids_and_unlink_the_platform_account()
    {
        isEditor = true;
        StartInMenu(level: 8);
        SignIn();
        Game.Host.Broker.Publish(new ToggleDebugAccessEventData());
        DebugConsole.TryShow();
        Game.Wait(0.2);
        var services = Game.Get<IRemoteServices>();
        var (device, platform) = (services.AuthProviderDevice!, services.AuthProviderPlatform!);
        Assert.Equal(platform.UserId, Copy("Copy\n<b>Platform id</b>"));
        Assert.Equal(platform.Session!.UserId, Copy("Copy Platform\n<b>Account id</b>"));
        Assert.Equal(device.Session?.UserId ?? "", Copy("Copy Device\n<b>Account id</b>"));
        Click("Unlink\n<b>Platform id</b>");
        WaitFor(() => !platform.IsLoggedIn);

        string Copy(string button)
        {
            Click(button);
            return Game.Host.Display.Clipboard;
        }

        void Click(string button) =>
            Game.Host.Scenes.FindAll<ElementButtonView>().Single(view => view.label.Text == button).button.Click();
    }

    private protected override HostOptions Configure(HostOptions options) => options with
    {
        UserFolder = Path.Combine(options.UserFolder!, profile),
        Start = host =>
        {
            TarnWrapper.Initialize();
            // Frames run faster than the server answers.
            Halvor.gameConfig.cloud_save = """{"awaitTimeStart": 1e6, "awaitTimeRepeat": 1e6, "saveToCloudDelay": 1}""";
            GameSettings.Current = GameSettings.Current with
            {
                Server = isOnline ? new GameServerSettings(new Uri(server.Address), server.Key) { ProbeTimeout = 0 } : null,
                PlatformUser = "Anna",
                HasDeveloperScreens = isDeveloper,
                IsEditor = isEditor,
            };
            options.Start!(host);
        },
    };

    private static string LevelOf(SavedProgressCard card) => card.level.Texts.Single().Value;

    private Task Intercept(HttpContext context, Func<Task> answer)
    {
        if (!refusesUploads || context.Request.Method != HttpMethods.Put) return answer();
        context.Response.StatusCode = StatusCodes.Status400BadRequest;
        return Task.CompletedTask;
    }

    private void SignIn()
    {
        PressSignIn();
        Answer<AccountMessageScreen>();
    }

    private void PressSignIn()
    {
        Game.Press(Game.Find<TopPanelBehaviour>()!.SettingsButton);
        Game.Press(Game.Find<SettingsLayout>()!.authorizationButton);
        Answer<AuthenticateScreen>();
    }

    private void Answer<T>() where T : AnswerScreen
    {
        WaitFor(() => Game.Find<T>() is { } screen && Game.IsReachable(screen.yesButton));
        Game.Press(Game.Find<T>()!.yesButton);
    }

    private void WaitForUpload()
    {
        // An upload that began before the last change does not contain it. The next one begins within a second.
        for (var i = 0; i < 2; i++)
        {
            Game.Wait(2);
            WaitFor(() => Game.Get<IStorageService>() is { IsSyncActive: true, SyncState: StorageSyncState.Success });
        }
    }

    // A wait of the host would end with a restart of the game. Only a game that hangs reaches the limit.
    private void WaitFor(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(() =>
    {
        Game.Wait(0.1);
        return condition();
    }, TimeSpan.FromMinutes(10)));
}
