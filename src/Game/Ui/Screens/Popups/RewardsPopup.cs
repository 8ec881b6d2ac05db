/*
 * Fills the shared tooltip with a card for each reward. Preload must run first, as it stores the
 * data that cards need and loads the template. Show hands Render to the base class, which calls it
 * before it measures and places the popup.
 */
using Skirmish.Data.Rewards;
using Skirmish.Ui.Screens.Rewards;

namespace Skirmish.Ui.Screens.Popups;

/// <summary>A tooltip with reward cards.</summary>
public sealed class RewardsPopup : BasePopup<RewardsPopup>
{
    private const int MaxColumns = 3;

    private static readonly HostLocal<CommonUiData> commonUiData = new(() => null!);

    public Grid contentParent = null!;
    public RewardViews templates = null!;

    public static void Preload(CommonUiData commonUiData)
    {
        RewardsPopup.commonUiData.Value = commonUiData;
        LoadTemplate("RewardsPopup");
    }

    /// <summary>Rewards with an amount below 1 are left out.</summary>
    public static void Show(RectTransform targetRect, IEnumerable<IClientReward> rewards, bool isPreferredUp) =>
        Show(targetRect, isPreferredUp, view => view.Render(rewards));

    private void Render(IEnumerable<IClientReward> rewards)
    {
        // The instance is reused, so the old cards must go at once, or the count below would
        // include them.
        foreach (var child in contentParent.Object.Children.ToList()) child.DestroyNow();
        foreach (var reward in rewards.Where(reward => reward.Amount >= 1))
        {
            var data = new RewardViewData(reward, commonUiData.Value);
            // The first view that accepts the data wins, so the order of the templates matters.
            if (templates.Views.FirstOrDefault(view => view.IsApply(data)) is { } template)
            {
                var card = template.Instantiate(contentParent.Object);
                card.Render(data);
                card.DisableClicks();
            }
            else Host.Current.Log.Error($"Not found view for reward: {reward.GetType().Name}");
        }
        // Two cards give two columns, seven give three, and none still gives one.
        contentParent.Columns = Math.Clamp(contentParent.Object.Children.Count, 1, MaxColumns);
    }
}
