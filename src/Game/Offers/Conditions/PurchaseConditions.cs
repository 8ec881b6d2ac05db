/*
 * Answers conditions about past purchases. One reads the no-ads flag of the user, the other
 * searches the stored in-app transactions for the product of the activity's offer.
 */
using Skirmish.Data.Prices;
using Skirmish.Data.Users;
using Skirmish.Economy.InApp;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Activities.Conditions;
using Skirmish.Offers.Activities;

namespace Skirmish.Offers.Conditions;

public sealed class HasNoAdsRewardCondition() : BaseActivityCondition("has_noads"), IUserConditionUpdater;

public sealed class HasNoAdsRewardConditionProcessor(IUserService userService)
    : IActivityConditionProcessor<HasNoAdsRewardCondition>
{
    /// <summary>
    /// The activity plays no part, so the answer depends on the user alone.
    /// </summary>
    public bool Check(IActivity activity, HasNoAdsRewardCondition condition) => userService.Me().HasNoAds;
}

/// <summary>True if the store product of the activity's offer has ever been bought. Throws before the first activation.</summary>
public sealed class IsInappBoughtCondition() : BaseActivityCondition("is_inapp_bought"), IUserConditionUpdater;

public sealed class IsInappBoughtConditionProcessor(IInAppStorage inAppStorage)
    : IActivityConditionProcessor<IsInappBoughtCondition>
{
    public bool Check(IActivity activity, IsInappBoughtCondition condition)
    {
        if (activity is not IOfferActivity offerActivity) throw new ArgumentException("Can trigger only on IOfferActivity");
        // An offer with another kind of price gives false without a search. One transaction with
        // the same product id is enough, whichever offer it was made for.
        return offerActivity.Offer.Price is InAppPrice price
            && inAppStorage.Transactions.Any(transaction => transaction.ProductId == price.ProductId);
    }
}
