using Skirmish.LiveOps.Activities;
using Skirmish.Offers.Activities;

namespace Skirmish.Offers.Progressive;

public interface IProgressiveOfferRepository
{
    bool IsBought(string id, int offerIndex);

    /// <summary>Throws if no activity is registered under the id.</summary>
    void Buy(string id, int offerIndex);
}

/// <summary>Stores the bought steps in the parameters of the chain's activity.</summary>
public sealed class ProgressiveOfferRepository(
    IActivitiesServiceExtended activitiesService, IActivitiesRepository activitiesRepository) : IProgressiveOfferRepository
{
    public bool IsBought(string id, int offerIndex) =>
        activitiesService.Activities.GetValueOrDefault(id).HasBoughtIndex(offerIndex);

    public void Buy(string id, int offerIndex)
    {
        var activity = activitiesService.Activities[id];
        activity.AddBoughtIndex(offerIndex);
        activitiesRepository.Activities[id] = activity;
    }
}
