/*
 * Runs the life of a growth fund: activation, purchase, then claiming its steps one by one. All
 * holds the configured funds, and Active follows the activities service through its events. Buying
 * goes through the offers service, whose reward marks the fund as bought, while TakeReward grants
 * a step and then records it in the repository. Funds are addressed by activity id and steps by
 * their index.
 */
using Skirmish.AdsAnalytics.Features;
using Skirmish.Data;
using Skirmish.Framework.Conditions;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Rewards;
using Skirmish.Offers.Common;

namespace Skirmish.Offers.GrowthFunds;

public sealed class GrowthFundsService : IGrowthFundsService
{
    private readonly IActivitiesService activitiesService;
    private readonly IConditionsService conditionsService;
    private readonly IOffersService offersService;
    private readonly IRewardsService rewardsService;
    private readonly IGrowthFundRepository repository;
    private readonly IOffersAnalytics offersAnalytics;

    public GrowthFundsService(
        IEnumerable<IGrowthFundActivity> activities, IActivitiesService activitiesService, IConditionsService conditionsService,
        IOffersService offersService, IRewardsService rewardsService, IGrowthFundRepository repository,
        IOffersAnalytics offersAnalytics)
    {
        this.activitiesService = activitiesService;
        this.conditionsService = conditionsService;
        this.offersService = offersService;
        this.rewardsService = rewardsService;
        this.repository = repository;
        this.offersAnalytics = offersAnalytics;

        // Two funds with the same id make this throw.
        All = activities.ToDictionary(activity => activity.Id);
        // Activities that became active before the subscription below raise no event here, so they
        // are added by hand.
        foreach (var activity in activitiesService.ActiveActivities.Values) OnActivated(activity);
        activitiesService.ActivityActivated += OnActivated;
        activitiesService.ActivityDeactivated += activity => Active.Remove(activity.Id);
    }

    public IReadOnlyDictionary<string, IGrowthFundActivity> All { get; }
    public ReactiveDictionary<string, IGrowthFundActivity> Active { get; } = new();

    public bool CanActivate(string id) =>
        All.TryGetValue(id, out var activity) && !Active.ContainsKey(id) && activitiesService.CanActivate(activity);

    public void Activate(string id)
    {
        activitiesService.Activate(All[id]);
        // Puts the configured fund into Active directly; if the event has already added it, the
        // entry is just replaced.
        Active[id] = All[id];
    }

    public bool IsBought(string id) => repository.IsBought(id);

    /// <summary>
    /// Returns false if the offer fails, but throws if the fund is already bought or has no
    /// activity.
    /// </summary>
    public async Task<bool> Buy(string id, string placement)
    {
        if (IsBought(id)) throw new InvalidOperationException($"Growth Fund {id} already bought");

        offersAnalytics.TrackOfferPurchaseAttempt(id, placement, 0);
        // The price is paid for a single reward that records the purchase, so nothing has to be
        // marked here afterwards.
        var offer = new CommonOffer(id, All[id].GrowthFund.Price, new GrowthFundBuyReward(id));
        var isBought = await offersService.ReceiveAsync(offer, placement) is OfferResultSuccess;
        if (isBought) offersAnalytics.TrackOfferPurchaseSuccess(id, placement, 0);
        else offersAnalytics.TrackOfferPurchaseFailed(id, placement, 0);
        return isBought;
    }

    public bool IsRewardTaken(string id, int index) => repository.IsRewardTaken(id, index);

    /// <summary>
    /// Gives false for an inactive fund or an index outside the list, which lets callers count
    /// upwards until it fails. The purchase is not part of this check; TakeReward tests it
    /// separately.
    /// </summary>
    public bool CanTakeReward(string id, int index) =>
        Active.GetValueOrDefault(id)?.GrowthFund.Rewards.ElementAtOrDefault(index) is { } step
        && !IsRewardTaken(id, index)
        && rewardsService.CanReceive(step.Reward, IOffersService.PROBE_PLACEMENT)
        && conditionsService.Check(step.Condition);

    /// <summary>
    /// Throws where CanTakeReward would return false, so callers should check first. An inactive
    /// fund or an index out of range already fails at the first line.
    /// </summary>
    public IEnumerable<IReward> TakeReward(string id, int index, string placement)
    {
        var step = Active[id].GrowthFund.Rewards[index];
        if (!IsBought(id)) throw new InvalidOperationException($"Growth Fund {id} is not bought");
        if (IsRewardTaken(id, index)) throw new InvalidOperationException("Reward already claimed");
        if (!conditionsService.Check(step.Condition))
            throw new InvalidOperationException($"Can't trigger condition: {step.Condition}");
        if (rewardsService.Receive(step.Reward, placement) is not RewardResultSuccess success)
            throw new InvalidOperationException("Rewards didn't receive");

        // Recorded only after the reward has been granted, so a failed grant leaves the step open
        // for another try.
        repository.SetTakenReward(id, index);
        return success.ReceivedRewards;
    }

    private void OnActivated(IActivity activity)
    {
        // The event covers activities of other kinds too, which are ignored.
        if (activity is IGrowthFundActivity fund) Active[fund.Id] = fund;
    }
}
