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
using Skirmish.Offers.Vips;

namespace Skirmish.Offers.Dynamic;

/// <summary>Adapts the saved offer of an activity to the current content.</summary>
public sealed class OfferActivityPostRegisterProcessor(
    IUnitUpgradeService unitUpgradeService, IOffersService offersService, IInAppConfig store, IProfitUtil profitUtil)
    : IActivityPostActivateProcessor<OfferActivity>
{
    public void Process(OfferActivity activity)
    {
        if (!IsKnown(activity.GetParameter<OfferParameter>()?.Value, activity.BaseOffer)) Replace(activity);
        if (activity.BaseOffer is not NewUnitDynamicOffer) return;
        foreach (var tokens in activity.GetOfferedTokens().Where(tokens => unitUpgradeService.Units.ContainsKey(tokens.Id)))
            tokens.ChangeAmount(unitUpgradeService.GetUnlockTokens(tokens.Id));
    }

    /// <summary>In a damaged save, the offer can be missing or name a product or reward that does not exist.</summary>
    private bool IsKnown(IOffer? offer, IOffer baseOffer)
    {
        if (offer == null) return false;
        if (offer.Price is InAppPrice price && store.Products.All(product => product.ProductId != price.ProductId)) return false;
        var configuredIds = GetRewards(baseOffer).OfType<IClientReward>().Select(reward => reward.Id).ToHashSet();
        return GetRewards(offer).All(reward => reward switch
        {
            null => false,
            // Such as those of a unit, a chest or an avatar.
            IClientReward { Id: var id } named when id != named.Key => id != null && (configuredIds.Contains(id)
                || unitUpgradeService.Units.ContainsKey(id) || profitUtil.ConvertTable.ContainsKey(id)),
            _ => true,
        });
    }

    private static IEnumerable<IReward?> GetRewards(IOffer? offer) => (offer?.Rewards ?? [])
        .SelectMany<IReward?, IReward?>(reward => reward is VipReward vip ? [vip, .. vip.Rewards] : [reward]);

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
