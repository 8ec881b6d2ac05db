using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens.Rewards;

namespace Skirmish.Ui.Screens.Extensions;

/// <summary>The two ways to show rewards that the player has just received.</summary>
public static class RewardFlightExtensions
{
    /// <summary>Updates the counters for rewards that were just granted. With a control, icons fly from it.</summary>
    /// <param name="canTempShow">A hidden counter appears until the icons have arrived.</param>
    public static void FlyToCounters(this IEnumerable<IReward> rewards, RectTransform? from, bool canTempShow = false)
    {
        Db.Instance.SyncUser();
        foreach (var reward in rewards.OfType<IClientReward>())
            Host.Current.Broker.Publish(new ApplyRewardData(reward, from, IsReverse: false, canTempShow));
    }

    /// <summary>
    /// Updates the counters for rewards that were just granted, and shows them on the rewards screen. Completes when it has closed.
    /// </summary>
    public static async Task ShowRewards(this IEnumerable<IReward> rewards, CommonUiData ui, bool isSimpleView = false)
    {
        Db.Instance.SyncUser();
        var data = new RewardsData(ui.UnitViewsStorage, [.. rewards.OfType<IClientReward>()], isSimpleView, null);
        if (data.Rewards.Count > 0 && await ui.UiController.LoadLayoutAsync<RewardsLayout, RewardsData>(data) is { } screen)
            await screen.CloseToTask();
    }
}
