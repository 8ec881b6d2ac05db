/*
 * Represents a number of summons as a reward and turns it into drawn rewards on receipt. The
 * processor takes the draws from the progress service and passes them to the rewards service with
 * the same placement and parameters.
 */
using Newtonsoft.Json;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Parameters.Exact;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.Offers.RelicSummon;

/// <summary>A number of summons.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class SummonReward(int amount) : IMutableReward
{
    [JsonProperty("key")] public string Key => "summon_reward";
    [JsonProperty("amount")] public int Amount { get; private set; } = amount;

    public string Id => Key;
    public ProductType Type => ProductType.Summon;

    public void ChangeAmount(int value) => Amount = value;
    /// <summary>
    /// A new object, so a later ChangeAmount on one leaves the other as it was.
    /// </summary>
    public IClientReward Copy() => new SummonReward(Amount);
    public IClientReward Merge(IClientReward other) => new SummonReward(Amount + other.Amount);
}

/// <summary>Draws the rewards and grants them.</summary>
public sealed class SummonRewardProcessor(IRelicSummonProgressService progressService, IRewardsService rewardsService)
    : IRewardProcessor<SummonReward>
{
    public bool CanReceive(SummonReward reward, string placement, params IParameter[] parameters) => progressService.CanDraw();

    public IRewardResult Receive(SummonReward reward, string placement, params IParameter[] parameters)
    {
        // Checked before drawing, since ExecuteSummons moves the saved counters.
        if (!CanReceive(reward, placement, parameters))
            return new RewardResultFail(reward, placement, "The summon has no rewards to draw.", -1) { IsTemporary = true };

        // The offer lets the progress service prefer the event that sells it when several are
        // active.
        var offer = parameters.GetParameter<OfferTransactionParameter>().Offer;
        var results = rewardsService.Receive(progressService.ExecuteSummons(reward.Amount, offer), placement, parameters);
        // The result lists the rewards that were drawn and granted.
        return new RewardResultSuccess(reward, placement, [.. results.GetReceivedRewards()]);
    }
}
