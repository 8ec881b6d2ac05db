using Skirmish.Data;

namespace Skirmish.Offers.GrowthFunds;

/// <summary>Funds are addressed by the id of their activity, steps by their index from 0.</summary>
public interface IGrowthFundsService
{
    IReadOnlyDictionary<string, IGrowthFundActivity> All { get; }

    /// <summary>The active funds. Callers must not modify the dictionary.</summary>
    ReactiveDictionary<string, IGrowthFundActivity> Active { get; }

    bool CanActivate(string id);

    /// <summary>Check <see cref="CanActivate"/> first.</summary>
    void Activate(string id);

    bool IsBought(string id);

    /// <summary>Returns whether the fund was bought. Throws if it is bought already.</summary>
    Task<bool> Buy(string id, string placement);

    bool IsRewardTaken(string id, int index);

    /// <summary>Does not check whether the fund is bought.</summary>
    bool CanTakeReward(string id, int index);

    /// <summary>Returns the received rewards. Throws, and records nothing, if the step cannot be claimed.</summary>
    IEnumerable<IReward> TakeReward(string id, int index, string placement);
}

public static class GrowthFundsServiceExtensions
{
    public static bool CanTakeAnyReward(this IGrowthFundsService service, string id) =>
        service.Active.TryGetValue(id, out var activity)
        && Enumerable.Range(0, activity.GrowthFund.Rewards.Length).Any(index => service.CanTakeReward(id, index));
}
