/*
 * Fills a starter pack popup with its profit, texts and a card for each client reward;
 * PricedOfferLayout runs the purchase.
 */
using Skirmish.Data;
using Skirmish.Offers.Activities;
using Skirmish.Ui.Screens.Widgets;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Offers.Popups;

public sealed class StarterPackOfferLayout : PricedOfferLayout
{
    public Label headerText = null!, descriptionText = null!;
    public ProfitView profitView = null!;
    public Control rewardsParent = null!;
    public StarterPackRewardBehaviour rewardPrefab = null!;

    protected override void Render(IOffer offer, IOfferActivity? activity)
    {
        profitView.Render(GetProfit(offer));
        rewardPrefab.Fill(rewardsParent, offer.GetClientRewards());
        headerText.Text = Localize(HEADER_POPUP_STARTER_PACK);
        // The two arguments are an opening and a closing colour tag, for the localized text to
        // place around its highlighted part.
        descriptionText.Text = Localize(BODY_POPUP_STARTER_PACK, "<color=#2476d2>", "</color>");
    }
}
