/*
 * Drives the choice between two saves by clicking through its screens, with a callback that
 * answers with a failed task. The choice stays open as a task on the game's host while the test
 * clicks. Choose walks one round of three screens, and each Answer in it waits for a screen,
 * checks its type and clicks a button.
 */
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Ui.Accounts;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Toolkit.Widgets;

namespace Skirmish.Game.Tests.Ui;

public sealed class CloudSaveScreensTests : ScreenTest
{
    [Fact]
    public void Without_the_server_only_the_save_on_this_computer_leads_back_to_the_game()
    {
        SavedProgress save = new(Level: 1, AccountLevel: 1, Coins: 0, Diamonds: 0, SyncTime: null);
        Task<bool>? choice = null;
        // Posted and kept as a task, because the choice cannot finish before the clicks below have
        // been made.
        Game.Host.Post(() => choice = Game.Get<ICloudSaveScreens>().ChooseProgress(
            save, save, _ => Task.FromException(new IOException("The server does not answer."))));

        Choose(screen => screen.cloud.loadButton);
        // The failed cloud answer must leave the task open and bring the choice screen back, or
        // the second round would find no screen to click.
        Assert.False(choice!.IsCompleted);
        Choose(screen => screen.local.loadButton);
        Assert.False(Game.Host.Run(() => choice));
        Assert.Null(Game.Get<INavigation>().CurrentScreen);
        Game.Errors.Clear();
    }

    private void Choose(Func<CloudSaveUserChoiceScreen, Button> getButton)
    {
        Answer(getButton);
        Answer<CloudSaveUserChoiceConfirmScreen>(screen => screen.yesButton);
        Answer<AccountMessageScreen>(screen => screen.yesButton);
        Game.Wait(1);
    }

    private void Answer<T>(Func<T, Button> getButton)
    {
        // The wait lets the posted call or the previous click bring up its screen before the type
        // is checked.
        Game.Wait(1);
        Click(getButton(Assert.IsType<T>(Game.Get<INavigation>().CurrentScreen)));
    }
}
