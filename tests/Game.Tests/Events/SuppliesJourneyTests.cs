/*
 * Plays the supplies event, a grid of quests with extra rewards for completed lines, through its
 * screens in a running game. Tests enter the menu at level 23, complete quests by publishing debug
 * messages, and claim through a simulated player or by pressing cells. They then compare the saved
 * quest state, the player's currency and what the cells and the menu button show, also after
 * restarts and jumps of the clock.
 */
using Skirmish.Data.Rewards;
using Skirmish.Events.Quests;
using Skirmish.Events.Supplies;
using Skirmish.Framework.Collections;
using Skirmish.Game.Tests.App;
using Skirmish.LiveOps.Rewards;
using Skirmish.Playtest;
using Skirmish.Playtest.Players;
using Skirmish.Ui.Events.Supplies;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Game.Tests.Events;

public sealed class SuppliesJourneyTests : MenuJourneyTest
{
    /// <summary>
    /// Null means that no event is active. Two active events at once would throw here.
    /// </summary>
    private IFrontLineSupplies? Supplies =>
        Game.Service<IFrontLineSuppliesService>().ActiveFrontLineSuppliesDictionary.Values.SingleOrDefault();

    private IEnumerable<string> ClaimedIds =>
        Supplies!.QuestsGrid.ToRowArray().Where(quest => quest.IsRewardClaimed).Select(quest => quest.Id);

    [Fact]
    public void Player_clears_a_row_and_after_a_restart_the_whole_grid()
    {
        StartInMenu(level: 23);
        // The last entry of the row is left out because it is the reward for the row itself and
        // completes with the other three. Hence four claims follow from three completed quests.
        Complete(Supplies!.QuestsGrid.GetRow(0)[..^1]);
        // The whole row is summed, including its final reward, and the balance is read before the
        // claim.
        var coins = Me.Coins + Supplies.QuestsGrid.GetRow(0).SelectMany(quest => quest.Rewards).OfType<CoinReward>()
            .Sum(reward => reward.Amount);

        Assert.Equal(4, new SuppliesPlayer(Game).ClaimAll());
        Restart();

        Assert.Equal(["a1", "b1", "c1", "row_1"], ClaimedIds);
        Assert.Equal(coins, Me.Coins);
        var screen = new SuppliesPlayer(Game).Open();
        // Claimed cells turn transparent and uncover what lies behind them. The three zeros are
        // the first row of the nine cells.
        Assert.Equal([0, 0, 0, 1, 1, 1, 1, 1, 1], screen.QuestCellViews.Select(cell => cell.canvasGroup.Alpha));
        Game.Close(screen);

        Complete(Supplies.QuestsGrid.GetQuestCells());
        // Six of the nine cells are still unclaimed, so the other six claims are for rewards
        // beyond single cells, as row_1 was.
        Assert.Equal(12, new SuppliesPlayer(Game).ClaimAll());
        Assert.Null(Game.Find<FrontLineSuppliesMainButton>());
    }

    [Fact]
    public void Event_ends_while_a_task_is_open_and_returns_with_an_empty_grid()
    {
        StartInMenu(level: 23);
        Complete(Supplies!.QuestsGrid.GetQuestCells()[..1]);
        new SuppliesPlayer(Game).ClaimAll();
        // The second quest is completed but not claimed, so its open popup offers a reward at the
        // moment the event ends.
        Complete(Supplies.QuestsGrid.GetQuestCells()[1..2]);
        Game.Press(new SuppliesPlayer(Game).Open().QuestCellViews[1].CellButton);
        var diamonds = Me.Diamonds;

        MoveClock(TimeSpan.FromDays(8));
        // Pressing claim after the end must pay nothing and lead back to a usable menu, hence the
        // unchanged diamonds.
        Game.Press(Game.Find<QuestInfoLayout>()!.ClaimButton);

        Assert.Equal((null, diamonds), (Supplies, Me.Diamonds));
        Assert.True(Game.IsReachable(Game.Find<MainLayout>()!.PlayButton));
        Assert.Null(Game.Find<FrontLineSuppliesMainButton>());

        MoveClock(TimeSpan.FromDays(90), waitSeconds: 0);
        Restart();
        Assert.Empty(ClaimedIds);
        Assert.NotNull(Game.Find<FrontLineSuppliesMainButton>());
    }

    [Fact]
    public void Welcome_leads_to_the_grid_where_a_closed_chest_toggles_its_rewards()
    {
        StartInMenu(level: 23);
        Game.Get<UiController>().LoadLayout<FrontLineSuppliesWelcomeLayout, FrontLineSuppliesWelcomeLayoutData>(new(Supplies!));
        Game.Wait(1);
        Game.Press(Game.Find<FrontLineSuppliesWelcomeLayout>()!.ContinueButton);

        var screen = Game.Find<FrontLineSuppliesLayout>()!;
        // The first press shows the bubble and the second hides it again.
        foreach (var isShown in new[] { true, false })
        {
            Game.Press(screen.EpicChestView.CellButton);
            Assert.Equal(isShown, screen.rewardsBubble.IsActive);
        }
    }

    [Fact]
    public void Double_click_on_a_cell_opens_one_popup_which_leads_to_the_menu()
    {
        StartInMenu(level: 23);
        Game.Tap(Game.Find<FrontLineSuppliesMainButton>()!.Button);
        // Waits just until the screen exists, so that the taps below can arrive while its
        // animation is still running.
        Game.Host.Run(() => Frames.Until(() => Game.Find<FrontLineSuppliesLayout>() != null));
        // The popup cannot open before the screen's animation has ended.
        var cell = Game.Find<FrontLineSuppliesLayout>()!.Cells.First(cell => cell.Quest.GoToCompletePath == "main").View.CellButton;
        Game.Tap(cell);
        Game.Tap(cell);
        Game.Wait(2);

        // Single fails if the two taps opened two popups. The chosen quest has the path "main", so
        // the button of its popup goes to the menu.
        Game.Press(Assert.Single(Game.Host.Scenes.FindAll<QuestInfoLayout>()).ClaimButton);
        Assert.True(Game.IsReachable(Game.Find<MainLayout>()!.PlayButton));
    }

    [Fact]
    public void Cell_is_marked_when_its_quest_completes_on_the_open_screen()
    {
        StartInMenu(level: 23);
        var (cell, quest) = new SuppliesPlayer(Game).Open().Cells.First();

        // There is no wait after the message, so the open screen has to mark the cell while the
        // message is handled.
        Complete([quest]);

        Assert.True(cell.view.GetObject(ObjectRole.Notification).Object.IsActiveSelf);
    }

    [Fact]
    public void Cell_shows_progress_made_on_the_open_screen()
    {
        StartInMenu(level: 23);
        var cells = new SuppliesPlayer(Game).Open().Cells.ToArray();
        // The array is needed to fix the values now. A lazy query would read them after the reward
        // and find no difference.
        var before = cells.Select(cell => cell.Quest.Progress.Value).ToArray();

        Game.Get<IRewardsService>().Receive([new CoinReward(50)], "test");
        Game.Wait(1);

        // First throws if no quest moved, so the test cannot pass without a change in progress.
        var (view, quest) = cells.Where((cell, i) => cell.Quest.Progress.Value > before[i]).First();
        Assert.False(quest.IsCompleted);
        // The cast prevents integer division, which would give 0 for an unfinished quest: 50 of
        // 200 has to be 0.25.
        Assert.Equal(quest.Progress.Value / (float)quest.TargetProgress, view.progressBar.Value, 0.001f);
    }

    private void Complete(IEnumerable<Quest> quests)
    {
        // Publishing for a quest that is already claimed must do no harm, since one test completes
        // the whole grid after clearing a row.
        foreach (var quest in quests) Game.Host.Broker.Publish(new DebugCompleteQuestData(quest.Id));
    }
}
