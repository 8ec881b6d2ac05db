using Skirmish.Economy.Subscriptions;

namespace Skirmish.AdsAnalytics.Ads;

public sealed class AdsServiceFactory(IAdsAdapter adsAdapter, ISubscriptionService subscriptionService)
{
    public CustomAdsService Create() => new(new AdsService(adsAdapter), subscriptionService);
}
