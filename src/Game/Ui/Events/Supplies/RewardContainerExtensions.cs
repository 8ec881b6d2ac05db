/*
 * Swaps the cards in a reward container for new ones built from the given templates; an empty
 * reward list just leaves the container cleared.
 */
using Skirmish.Data.Rewards;
using Skirmish.Framework.SceneObjects;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Views;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Events.Supplies;

internal static class RewardContainerExtensions
{
    /// <summary>Replaces the container's children by one card per reward.</summary>
    public static List<RewardView> FillWithRewards(
        this ContainerView container, IEnumerable<IClientReward> rewards, RewardViews templates, CommonUiData ui)
    {
        container.Root.Clear(isImmediate: true);
        return templates.CreateViews(rewards.Select(reward => new RewardViewData(reward, ui)), container.Root);
    }
}
