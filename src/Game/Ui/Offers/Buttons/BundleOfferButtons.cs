/*
 * Fills in the texts and pictures of three kinds of offer button. Each class overrides
 * RenderInternal, which OfferButton.Initialize calls after it has stored the activity and
 * profitUtil.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Offers.Activities;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Widgets;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Offers.Buttons;

public sealed class NoAdsOfferButton : OfferButton
{
    public Label headerText = null!, descriptionText = null!;

    protected override void RenderInternal(IOfferActivity activity, CommonUiData commonUiData)
    {
        headerText.Text = commonUiData.LocalizationManager.GetLocalizedString(NO_ADS_BONUS);
        descriptionText.Text = commonUiData.LocalizationManager.GetLocalizedString(NO_ADS);
    }
}

public sealed class StarterPackOfferButton : OfferButton
{
    public Label headerText = null!;

    protected override void RenderInternal(IOfferActivity activity, CommonUiData commonUiData) =>
        headerText.Text = commonUiData.LocalizationManager.GetLocalizedString(HEADER_STARTER_PACK);
}

public sealed class SpecialOfferButton : OfferButton
{
    public ProfitView profitView = null!;
    public Image icon = null!;
    public Func<Sprite> epicUnitIcon = null!, legendaryUnitIcon = null!;

    protected override void RenderInternal(IOfferActivity activity, CommonUiData commonUiData)
    {
        // First throws if the offer has no TokenReward. When the button is being created by
        // SideColumns, the error is logged there and the button is left out.
        var unit = Db.Instance.Content.Units[activity.Offer.Rewards.OfType<TokenReward>().First().Id];
        // Any rarity other than Legendary gets the epic icon. The icons are functions, so only the
        // chosen one is requested.
        icon.Sprite = unit.RareType == RareType.Legendary ? legendaryUnitIcon() : epicUnitIcon();
        profitView.Render(profitUtil.GetProfit(activity.Offer));
    }
}
