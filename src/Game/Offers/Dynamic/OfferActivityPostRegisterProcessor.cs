using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.Data.Units;
using Skirmish.Economy.InApp;
using Skirmish.Economy.Presentation;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Activities.Parameters;
using Skirmish.LiveOps.Offers;
using Skirmish.Offers.Activities;

namespace Skirmish.Offers.Dynamic;

/// <summary>Adapts the saved offer of an activity to the current content.</summary>
public sealed class OfferActivityPostRegisterProcessor(
    IUnitUpgradeService unitUpgradeService, IOffersService offersService, IInAppConfig store, IProfitUtil profitUtil)
    : IActivityPostActivateProcessor<OfferActivity>
{
    public void Process(OfferActivity activity)
    {
        if (!IsKnown(activity.GetParameter<OfferParameter>()?.Value)) Replace(activity);
        if (activity.BaseOffer is not NewUnitDynamicOffer) return;
        foreach (var tokens in activity.GetOfferedTokens().Where(tokens => unitUpgradeService.Units.ContainsKey(tokens.Id)))
            tokens.ChangeAmount(unitUpgradeService.GetUnlockTokens(tokens.Id));
    }

    /// <summary>In a damaged save, the offer can be missing or name a product or reward that does not exist.</summary>
    private bool IsKnown(IOffer? offer) => offer != null
        && (offer.Price is not InAppPrice price || store.Products.Any(product => product.ProductId == price.ProductId))
        && offer.Rewards.All(reward => reward is IClientReward { Id: { } id } && profitUtil.ConvertTable.ContainsKey(id));

    private void Replace(OfferActivity activity)
    {
        activity.RemoveParameter<OfferParameter>();
        if (!activity.IsActive()) return;
        var offer = offersService.GetConcreteOffer(activity.BaseOffer);
        // The service returns the template itself if it has no offer for the player.
        if (offer is IDynamicOffer) activity.SetParameter(new ActiveParameter(false));
        else activity.SetParameter(new OfferParameter(offer));
    }
}
