/*
 * Renders rewards into views for the arena's screens: RenderRewards creates the items and hands
 * each to RenderReward, which writes the amount and looks up the icon.
 */
using Skirmish.Data.Rewards;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Arena;

internal static class ArenaRewardViews
{
    /// <summary>
    /// Does not check the amount itself; RenderRewards filters out zero and negative ones before it
    /// calls this.
    /// </summary>
    public static void RenderReward(this StatefulComponent item, IClientReward reward, RewardsViewData looks)
    {
        item.SetText(TextRole.Description, reward.Amount);
        item.SetImage(ImageRole.Icon, looks.GetData(reward).Icon);
    }

    /// <summary>Fills the view's container with the rewards that have an amount.</summary>
    public static void RenderRewards(this StatefulComponent view, IEnumerable<IClientReward> rewards, RewardsViewData looks) =>
        view.GetContainer(ContainerRole.Container).FillWithItems(
            rewards.Where(reward => reward.Amount > 0), (item, reward) => item.RenderReward(reward, looks));
}
