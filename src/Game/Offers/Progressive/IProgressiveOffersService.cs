using Skirmish.Data;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Offers;

namespace Skirmish.Offers.Progressive;

public sealed record ProgressiveOfferRewardClaimed;

/// <summary>Chains are addressed by the id of their activity. An unknown id or offer throws.</summary>
public interface IProgressiveOffersService : IObservable<ProgressiveOfferRewardClaimed>
{
    IReadOnlyDictionary<string, IProgressiveOfferActivity> All { get; }

    /// <summary>The active chains. Callers must not modify the dictionary.</summary>
    ReactiveDictionary<string, IProgressiveOfferActivity> Active { get; }

    void Initialize(IEnumerable<IProgressiveOfferActivity> all);
    void SendOpenLayout(string progressiveOfferActivityId, string layoutName);

    /// <summary>Whether the next step is free.</summary>
    bool CanClaimAny(string progressiveOfferActivityId);

    /// <summary>Whether all earlier steps are bought. Also true for a bought step.</summary>
    bool CanBuy(string progressiveOfferActivityId, IOffer offer);

    bool IsBought(string id, IOffer offer);

    /// <summary>Fails without a payment unless the offer is the next step.</summary>
    Task<IOfferResult> Buy(string id, IOffer offer, string placement, params IParameter[] parameters);
}
