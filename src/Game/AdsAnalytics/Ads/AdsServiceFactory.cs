namespace Skirmish.AdsAnalytics.Ads;

/// <summary>Without a registered <see cref="IVipStatus"/>, no ad is skipped.</summary>
public sealed class AdsServiceFactory(IAdsAdapter adsAdapter, IVipStatus? vipStatus = null)
{
    public CustomAdsService Create() => new(new AdsService(adsAdapter), vipStatus);
}
