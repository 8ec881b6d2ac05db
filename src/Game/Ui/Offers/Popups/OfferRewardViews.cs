/*
 * Draws the reward cards of offer popups. Fill is called on a template, which it copies once per
 * reward, and Render then sets up each copy. The subclasses add no behaviour; they give the popups
 * separate types for their template fields.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Framework.SceneObjects;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Units;
using Skirmish.Ui.Toolkit.Widgets;

namespace Skirmish.Ui.Offers.Popups;

/// <summary>The card of one reward in a bundle.</summary>
public abstract class OfferRewardView : Control
{
    public RewardCard card = null!;
    public RewardsViewData data = null!;
    public UnitRaritiesData unitRaritiesData = null!;

    public void Render(IClientReward reward)
    {
        var (icon, description) = data.GetData(reward);
        card.Picture.Sprite = icon;
        card.Amount.Text = description ?? "";
        // Tokens of a unit that the content does not know keep the background of the template.
        if (reward is TokenReward && Db.Instance.Content.Units.TryGetValue(reward.Id, out var unit))
            card.Background = unitRaritiesData.Get(unit.RareType).IconFrame;
    }

    /// <summary>Replaces the children of <paramref name="parent"/> with one copy of this template for each reward.</summary>
    public void Fill(Control parent, IEnumerable<IClientReward> rewards)
    {
        parent.Transform.Clear(isImmediate: true);
        foreach (var reward in rewards) this.Instantiate(parent.Object).Render(reward);
    }
}

public sealed class StarterPackRewardBehaviour : OfferRewardView;

public sealed class NoAdsRewardComponent : OfferRewardView;
