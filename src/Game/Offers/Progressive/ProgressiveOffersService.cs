/*
 * Sells the steps of progressive offer chains in order and tracks which chains are active. Buy
 * does not record a step: it wraps the rewards in a ProgressiveOfferReward, and when that is
 * granted its processor calls ReceiveReward, which records the step, ends a finished chain and
 * notifies subscribers. Initialize must run first, because it fills All and attaches the activity
 * events that keep Active up to date. The bought steps themselves are stored with the activity
 * through the repository.
 */
using System.Reactive.Subjects;
using Skirmish.AdsAnalytics.Features;
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Offers;
using Skirmish.Offers.Activities;
using Skirmish.Offers.Common;

namespace Skirmish.Offers.Progressive;

public sealed class ProgressiveOffersService(
    IOffersService offersService, IActivitiesService activitiesService, IProgressiveOfferRepository repository,
    IProgressiveOfferAnalytics analytics) : IProgressiveOffersService, IProgressiveOffersRewardReceiver, IDisposable
{
    private readonly Subject<ProgressiveOfferRewardClaimed> claimed = new();

    public IReadOnlyDictionary<string, IProgressiveOfferActivity> All { get; private set; } =
        new Dictionary<string, IProgressiveOfferActivity>();

    public ReactiveDictionary<string, IProgressiveOfferActivity> Active { get; } = new();

    public void Initialize(IEnumerable<IProgressiveOfferActivity> all)
    {
        // A duplicate id throws here, before any event handler is attached.
        All = all.ToDictionary(activity => activity.Id);
        // Chains that were activated before the handlers are attached raise no event here, so they
        // are copied in directly, without an analytics event.
        foreach (var chain in activitiesService.ActiveActivities.Values.OfType<IProgressiveOfferActivity>())
            Active[chain.Id] = chain;
        activitiesService.ActivityActivated += OnActivated;
        activitiesService.ActivityDeactivated += OnDeactivated;
    }

    public IDisposable Subscribe(IObserver<ProgressiveOfferRewardClaimed> observer) => claimed.Subscribe(observer);

    public void SendOpenLayout(string id, string layoutName) => analytics.SendOpenLayout(id, layoutName);

    public bool CanClaimAny(string id) =>
        All[id].ProgressiveOffer.Offers.Any(offer => IsNext(id, offer) && offer.Price is FreePrice);

    /// <summary>
    /// The range is empty for step 0, so the first step can be bought at once; step 2 needs steps 0
    /// and 1.
    /// </summary>
    public bool CanBuy(string id, IOffer offer) =>
        Enumerable.Range(0, GetOfferIndex(id, offer)).All(index => repository.IsBought(id, index));

    public bool IsBought(string id, IOffer offer) => repository.IsBought(id, GetOfferIndex(id, offer));

    public async Task<IOfferResult> Buy(string id, IOffer offer, string placement, params IParameter[] parameters)
    {
        if (!IsNext(id, offer))
            return new OfferResultFail(offer, placement, $"Offer {offer.Id} is not the next step of {id}", -1);

        // Sent before the payment, so a purchase that then fails has also been counted as started.
        analytics.SendStart(id);
        // The offer is rebuilt with the same id and price around the wrapped reward. Passing the
        // plain rewards on would grant them without recording the step.
        var reward = new ProgressiveOfferReward(id, GetOfferIndex(id, offer), offer.Rewards);
        return await offersService.ReceiveAsync(new CommonOffer(offer.Id, offer.Price, reward), placement, parameters);
    }

    public void ReceiveReward(ProgressiveOfferReward reward)
    {
        analytics.SendMilestone(reward.ProgressiveId, reward.OfferIndex);
        // With steps 0 and 1 bought the count is 2, so a reward for step 2 is recorded, while one
        // for step 3 returns early and leaves no gap in the chain. The reward processor still
        // grants the rewards in that case. A chain that is not active skips the test.
        var chain = Active.GetValueOrDefault(reward.ProgressiveId);
        // A delayed store payment can arrive after the chain has restarted.
        if (chain != null && GetBoughtCount(chain) < reward.OfferIndex) return;

        // Must precede the test for a finished chain, which counts the recorded steps. If no
        // activity has this id it throws, and neither the deactivation nor the notification
        // follows.
        repository.Buy(reward.ProgressiveId, reward.OfferIndex);
        if (chain != null && IsFullyBought(chain)) activitiesService.Deactivate(chain);
        claimed.OnNext(new ProgressiveOfferRewardClaimed());
    }

    public void Dispose()
    {
        activitiesService.ActivityActivated -= OnActivated;
        activitiesService.ActivityDeactivated -= OnDeactivated;
    }

    /// <summary>
    /// Counts only indexes within the current list, so a stored index beyond the end of a shortened
    /// chain is ignored.
    /// </summary>
    private static int GetBoughtCount(IProgressiveOfferActivity chain) =>
        Enumerable.Range(0, chain.ProgressiveOffer.Offers.Count).Count(index => chain.HasBoughtIndex(index));

    private static bool IsFullyBought(IProgressiveOfferActivity chain) =>
        GetBoughtCount(chain) == chain.ProgressiveOffer.Offers.Count;

    private bool IsNext(string id, IOffer offer) => CanBuy(id, offer) && !IsBought(id, offer);

    /// <summary>
    /// Steps are matched by offer id, not by reference, so a rebuilt offer is found too; if two
    /// steps share an id, the first one wins.
    /// </summary>
    private int GetOfferIndex(string id, IOffer offer) =>
        All[id].ProgressiveOffer.Offers.ToList().FindIndex(step => step.Id == offer.Id) is >= 0 and var index
            ? index
            : throw new ArgumentException($"Not found offer {offer} for progressive offer: {id}");

    private void OnActivated(IActivity activity)
    {
        // A chain without offers counts as fully bought, 0 of 0, and is not made active here
        // either.
        if (activity is not IProgressiveOfferActivity chain || IsFullyBought(chain)) return;
        Active[chain.Id] = chain;
        analytics.SendAvailable(chain.Id);
    }

    private void OnDeactivated(IActivity activity)
    {
        // A chain that was skipped on activation is not in Active, so it sends no end event.
        if (activity is not IProgressiveOfferActivity chain || !Active.ContainsKey(chain.Id)) return;
        analytics.SendEnd(chain.Id, GetBoughtCount(chain), IsFullyBought(chain));
        Active.Remove(chain.Id);
    }
}
