/*
 * Stores whether the player has bought the VIP trial, in a nested section of the saved offers
 * data.
 */
using Skirmish.Storage.Repositories;

namespace Skirmish.Offers.Vips;

public interface IVipRepository
{
    void SetBoughtVipTrial(bool isBought);
    bool HasBoughtVipTrial();
}

public sealed class VipRepository(IRepositoryService root) : IVipRepository
{
    /// <summary>
    /// Both strings locate the saved flag, so changing either would leave existing saves unread.
    /// </summary>
    private const string VIP_REPOSITORY_KEY = "vip_repository", HAS_BOUGHT_VIP_TRIAL_OFFER_KEY = "has_bought_vip_trial_offer";

    private readonly IRepositoryService repository = root.Inner("offers_data").Inner(VIP_REPOSITORY_KEY).Build();

    public void SetBoughtVipTrial(bool isBought) => repository.Save(HAS_BOUGHT_VIP_TRIAL_OFFER_KEY, isBought);
    public bool HasBoughtVipTrial() => repository.Load<bool>(HAS_BOUGHT_VIP_TRIAL_OFFER_KEY);
}
