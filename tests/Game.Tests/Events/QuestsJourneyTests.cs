/*
 * Plays through the quests screen: claiming quests and chests, the menu button with its counter,
 * and the change of quests at midnight. Tests compare what the views show with the quest lists of
 * the running game, and Daily fetches its list at each use, so it is also valid after a restart.
 * Expected balances are computed before a claim changes them.
 */
using Skirmish.Data.Rewards;
using Skirmish.Events.Quests;
using Skirmish.Game.Tests.App;
using Skirmish.LiveOps.Rewards;
using Skirmish.Playtest;
using Skirmish.Playtest.Players;
using Skirmish.Ui.Events.Quests;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens.Chrome;
using Skirmish.Ui.Screens.Popups;

namespace Skirmish.Game.Tests.Events;

public sealed class QuestsJourneyTests : MenuJourneyTest
{
    private IQuestsFacade Daily => Game.Service<IQuestsService>().QuestsManagers["daily_quests"];

    [Fact]
    public void Player_claims_quests_and_a_chest_once_and_finds_them_claimed_after_a_restart()
    {
        StartInMenu(level: 13);
        // Completes the quest for earning coins, so that it can be claimed along with the one for
        // logging in.
        Game.Get<IRewardsService>().Receive(new CoinReward(10_000), "test");
        var claimable = Game.Service<IQuestsService>().QuestsManagers.Values.Sum(list => list.Goals.Count(goal => goal.CanClaim));
        Assert.Equal($"{claimable}", Game.Find<QuestsMainButton>()!.notificationText.Text);

        var screen = new QuestsPlayer(Game).Open();
        var tab = screen.TabViews[Daily.Id];
        // The list is fixed before the loop, because claiming a row changes the CanClaim that
        // selects the rows.
        foreach (var (row, _) in tab.Quests.Where(row => row.Quest.CanClaim).ToList())
        {
            Game.Tap(row.ActionButton);
            // The second hit meets a row that is already claimed. It must not pay again, and it
            // must not leave the screen either, which the checks below confirm.
            Game.Press(row.ActionButton);
        }
        Assert.False(screen.IsClosed);
        Assert.Equal(Daily.Quests["log_in"].Points + Daily.Quests["earn_coins"].Points, Daily.CurrentProgress.Value);

        var chest = Assert.Single(tab.QuestMainProgressView.ProgressViews, view => view.CurrentReward.CanClaim);
        var coins = Me.Coins + chest.CurrentReward.Rewards.OfType<CoinReward>().Single().Amount;
        Game.Tap(chest.ClaimButton);
        Game.Press(chest.ClaimButton);
        Assert.NotNull(Game.Find<RewardsPopup>());
        Assert.Equal($"{coins}", Game.Find<TopPanelBehaviour>()!.CoinCounter.counterText.Text);

        Restart();
        Assert.DoesNotContain(Daily.Goals, goal => goal.CanClaim);
        Assert.Equal(coins, Me.Coins);
    }

    [Fact]
    public void Button_appears_after_level_12_and_a_battle_and_a_shop_chest_count_for_the_quests()
    {
        StartInMenu(level: 12);
        Assert.Null(Game.Find<QuestsMainButton>());

        // This win completes level 12 and so unlocks the quests, yet it must already count as the
        // first won battle.
        WinBattle();

        Assert.Equal(1, Daily.Quests["win_battles"].Progress.Value);
        Assert.True(new QuestsPlayer(Game).ClaimAll() > 0);
        Assert.True(Daily.Quests["open_chest"].IsRewardClaimed);
    }

    [Fact]
    public void Midnight_replaces_the_quests_of_the_open_screen_and_go_leaves_it()
    {
        StartInMenu(level: 13);
        // Completes every quest through the debug message, so the day ends with all of them
        // claimed.
        foreach (var id in Daily.Quests.Keys) Game.Host.Broker.Publish(new DebugCompleteQuestData(id));
        Assert.True(new QuestsPlayer(Game).ClaimAll() >= Daily.Goals.Count());
        var screen = new QuestsPlayer(Game).Open();
        var tab = screen.TabViews[Daily.Id];

        // A whole day crosses midnight exactly once, whatever the hour. The screen and its tab are
        // not reopened, so the rows must be exchanged in place.
        MoveClock(TimeSpan.FromDays(1));

        Assert.Equal(Daily.Quests.Values.ToHashSet(), tab.Quests.Select(row => row.Quest).ToHashSet());
        // Being in the game counts as logging in on the new day, while the other goals start over.
        Assert.Equal(["log_in"], Daily.Goals.Where(goal => goal.CanClaim).Select(goal => goal.Id));
        Assert.Equal("0", tab.QuestMainProgressView.currencyCounter.counterText.Text);

        Game.Press(tab.Quests.Single(row => row.Quest.Id == "win_battles").View.ActionButton);
        Assert.True(Game.IsReachable(Game.Find<MainLayout>()!.PlayButton));
    }

    /// <summary>
    /// Three chests give segments of one third, whatever their distance in points. For 30 points
    /// two segments are full and the third is half full, as 30 lies midway between 20 and 40: 2/3 +
    /// 1/6 = 5/6. Points beyond the last chest leave the bar at 1.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(10, 1 / 3f)]
    [InlineData(30, 5 / 6f)]
    [InlineData(55, 1)]
    public void Points_bar_has_one_equal_segment_per_chest(int points, float fill) =>
        Assert.Equal(fill, QuestMainProgressView.GetFill(points, [10, 20, 40]), tolerance: 0.0001f);
}
