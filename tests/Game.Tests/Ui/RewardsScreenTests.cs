using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Gallery.Screens;
using Skirmish.Ui.Rewards;

namespace Skirmish.Game.Tests.Ui;

public sealed class RewardsScreenTests : ScreenTest
{
    [Fact]
    public void A_level_chest_without_fixed_rewards_is_drawn_from_the_loot_box()
    {
        MenuScreens.AddChest(Game, 10);
        var menu = MenuScreens.OpenMenu(Game, level: 11);
        using var controller = new LevelChestController(menu, Ui.CommonUiData);
        Click(menu.progressionMap.AvailableLevelChests[0]);
        Game.Wait(1);

        Assert.IsType<RewardsLayout>(Ui.GetTopLayout());
        Assert.Empty(Db.Instance.User.Value.AvailableLevelChests.LevelChests);
    }

    [Fact]
    public void Extra_rewards_are_bought_once_and_leave_with_the_others()
    {
        var (shown, prices) = (RecordShownRewards(), 0);
        Game.Host.Broker.Receive<ApplyPriceData>().Subscribe(_ => prices++);
        var screen = RewardScreens.Open(Game, "epic_chest");
        Click(screen.openImmediatelyButton);
        Game.Wait(2);

        var button = screen.extraRewardButtonContainer.Object.Children.Last().GetComponent<RewardsLayoutPriceView>()!;
        Click(button);
        Click(button);
        Game.Wait(1);

        Assert.True(screen.IsClosed);
        Assert.Equal(1, prices);
        Assert.Equal([2400, 1200], shown.OfType<CoinReward>().Select(reward => reward.Amount));
    }

    [Fact]
    public void A_missing_chest_template_leads_straight_to_the_result()
    {
        var screen = RewardScreens.Open(Game, "unknown_chest");
        Game.Wait(2);
        ExpectError("cannot be revealed");
        Click(screen.skipButton);
        Assert.True(screen.IsClosed);
    }

    private List<IClientReward> RecordShownRewards()
    {
        var shown = new List<IClientReward>();
        Game.Host.Broker.Receive<ApplyRewardData>().Subscribe(data => shown.Add(data.Reward));
        return shown;
    }
}
