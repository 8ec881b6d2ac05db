/*
 * Shows a bubble of reward cards at a target's position. ShowRewardsBubble rebuilds the cards on
 * each call and then shifts only their container sideways, so the bubble itself stays on the
 * target.
 */
using Skirmish.Data.Rewards;
using Skirmish.Framework.SceneObjects;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Views;

namespace Skirmish.Ui.Events.Supplies;

/// <summary>Lists the rewards of a chest above it.</summary>
public sealed class FrontLineSuppliesRewardsBubble : Control
{
    public RewardViews rewardViews = null!;

    /// <summary>Holds the cards. It moves sideways to stay inside the bubble's parent.</summary>
    public Control container = null!;

    public Func<Control> dividerTemplate = null!;

    public void ShowRewardsBubble(IEnumerable<IClientReward> rewards, CommonUiData commonUiData, RectTransform target)
    {
        Object.SetActive(true);
        Transform.Position = target.Position;
        container.Transform.Clear(isImmediate: true);
        foreach (var (index, reward) in rewards.Index())
        {
            // Goes before each card but the first, so three cards get two dividers.
            if (index > 0) container.Has(dividerTemplate());
            rewardViews.CreateViews([new RewardViewData(reward, commonUiData)], container.Transform)[0].DisableClicks();
        }

        // Container.Size is read next and has to include the new cards.
        container.Transform.RebuildLayoutNow();
        // With a parent 1000 wide and cards 400 wide, the limit is 300; a bubble at x 450 then
        // moves its cards by 300 - 450 = -150. Cards wider than the parent give limit 0, which
        // centres them and keeps Clamp's minimum from exceeding its maximum.
        var limit = Math.Max((((RectTransform)Object.Parent!.Transform).Size.X - container.Size.X) / 2, 0);
        var x = Transform.LocalPosition.X;
        container.Transform.AnchoredPosition = container.Transform.AnchoredPosition with { X = Math.Clamp(x, -limit, limit) - x };
    }

    public void HideRewardsBubble() => Object.SetActive(false);
}
