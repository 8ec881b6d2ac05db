using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Data.Purchase;
using Skirmish.Economy.InApp;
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
        SavedProgress save = new(Level: 1, AccountLevel: 1, Coins: 0, Diamonds: 0, SyncTime: null);
        Task<bool>? choice = null;
        Game.Host.Post(() => choice = Game.Get<ICloudSaveScreens>().ChooseProgress(
            save, save, _ => Task.FromException(new IOException("The server does not answer."))));

        Choose(screen => screen.cloud.ActiveButton);
        Assert.False(choice!.IsCompleted);
        Choose(screen => screen.local.ActiveButton);
        Assert.False(Game.Host.Run(() => choice));
        Assert.Null(Game.Get<INavigation>().CurrentScreen);
        Game.Errors.Clear();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_notice_over_a_choice_that_is_being_applied_does_not_keep_the_game_covered(bool isApplied)
    {
        SavedProgress save = new(Level: 1, AccountLevel: 1, Coins: 0, Diamonds: 0, SyncTime: null);
        var server = new TaskCompletionSource();
        Task<bool>? choice = null;
        Game.Host.Post(() => choice = Game.Get<ICloudSaveScreens>().ChooseProgress(save, save, _ => server.Task));
        Answer<CloudSaveUserChoiceScreen>(screen => screen.local.ActiveButton);
        Answer<CloudSaveUserChoiceConfirmScreen>(screen => screen.yesButton);

        Game.Get<INavigation>().PushSafe<INoPurchaseScreen, InAppPurchaseFail>(
            new(new(), new("", BillingFailureReason.Unknown, ""))).Forget();
        if (isApplied) server.SetResult();
        else server.SetException(new IOException("The server does not answer."));
        Answer<NoPurchaseLayout>(screen => screen.continueButton!);
        if (!isApplied) Answer<CloudSaveUserChoiceErrorScreen>(screen => screen.yesButton);
        Assert.False(Game.Host.Run(() => choice!));
        Assert.Null(Game.Get<INavigation>().CurrentScreen);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Player_who_was_signed_out_can_sign_in_again_or_go_on(bool isSigningIn)
    {
        Task<bool>? answer = null;
        Game.Host.Post(() => answer = Game.Get<IAccountScreens>().ShowLoggedOut());
        Answer<RemoteServicesLoggedOutScreen>(screen => isSigningIn ? screen.yesButton : screen.closeButton);
        // Without a server, signing in fails.
        if (isSigningIn) Answer<RemoteServicesLoginResultScreen>(screen => screen.yesButton);
        Assert.False(Game.Host.Run(() => answer!));
        Assert.Null(Game.Get<INavigation>().CurrentScreen);
    }

    [Fact]
    public void Developer_chooses_a_game_server()
    {
        RemoteServicesConnection[] connections =
            [.. new[] { "http://127.0.0.1:7350/", "https://example.com/" }.Select(address =>
                new RemoteServicesConnection(address, NakamaConnectionParams.Of(new Uri(address))))];
        Task<RemoteServicesConnection>? choice = null;
        Game.Host.Post(() => choice = Game.Get<IAccountScreens>().ShowDebugConnection(connections[0], connections));
        Game.Wait(1);

        var screen = Game.Host.Scenes.Find<RemoteServicesDefineConnectionScreen>()!;
        Click(screen.connectionsDropdown);
        Click(screen.connectionsDropdown.List.Object.FindAllInChildren<Button>().Last());
        Assert.Equal("https://example.com/", screen.currentConnectionText.Text);
        Click(screen.continueButton);
        Assert.Same(connections[1], Game.Host.Run(() => choice!));
    }

    private void Choose(Func<CloudSaveUserChoiceScreen, Button> getButton)
    {
        Answer(getButton);
        Answer<CloudSaveUserChoiceConfirmScreen>(screen => screen.yesButton);
        Answer<CloudSaveUserChoiceErrorScreen>(screen => screen.yesButton);
        Game.Wait(1);
    }

    private void Answer<T>(Func<T, Button> getButton)
    {
        Game.Wait(1);
        Click(getButton(Assert.IsType<T>((Game.Get<INavigation>().CurrentScreen as IScreenController)?.ScreenView)));
    }
}
