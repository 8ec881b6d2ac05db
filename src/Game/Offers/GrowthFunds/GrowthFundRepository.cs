/*
 * Reads and changes the purchase and the claimed steps of a fund through its registered activity,
 * so the fund needs no save data of its own.
 */
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities;
using Skirmish.Offers.Activities;

namespace Skirmish.Offers.GrowthFunds;

public interface IGrowthFundRepository
{
    void SetBought(string id);

    /// <summary>Throws if no activity is registered under the id.</summary>
    bool IsBought(string id);

    void SetTakenReward(string id, int index);
    bool IsRewardTaken(string id, int index);
}

/// <summary>Stores a fund's state in the parameters of its activity.</summary>
public sealed class GrowthFundRepository(IActivitiesServiceExtended activitiesService, IActivitiesRepository activitiesRepository)
    : IGrowthFundRepository
{
    public void SetBought(string id) => Change(id, activity => activity.SetParameter(new IsBoughtParameter(true)));

    /// <summary>
    /// An activity without the parameter counts as not bought.
    /// </summary>
    public bool IsBought(string id) => activitiesService.Activities[id].GetParameter<IsBoughtParameter>() is { Value: true };

    public void SetTakenReward(string id, int index) => Change(id, activity => activity.AddBoughtIndex(index));

    /// <summary>
    /// The lookup itself does not throw for an unregistered id, unlike the one in IsBought.
    /// </summary>
    public bool IsRewardTaken(string id, int index) => activitiesService.Activities.GetValueOrDefault(id).HasBoughtIndex(index);

    private void Change(string id, Action<IActivity> change)
    {
        var activity = activitiesService.Activities[id];
        change(activity);
        // Hands the changed activity to the activities repository; without this, only the
        // registered object would be changed.
        activitiesRepository.Activities[id] = activity;
    }
}
