namespace Skirmish.AdsAnalytics.Common;

/// <summary>Published by a screen that offers the player a rewarded ad.</summary>
public sealed record RewardedOfferData(string Placement);

/// <summary>The placements of all rewarded-ad offers.</summary>
public sealed class RewardedOfferObservable(IEnumerable<IObservable<RewardedOfferData>> observables) : IObservable<string>
{
    public IDisposable Subscribe(IObserver<string> observer) =>
        observables.Merge().Select(offer => offer.Placement).Subscribe(observer);
}
