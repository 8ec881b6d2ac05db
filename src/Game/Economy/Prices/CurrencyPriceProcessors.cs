/*
 * Pays prices in arena coins, event coins and summon sparks through the rewards service. Each
 * subclass only turns its price into a reward with a negated amount, so a price of 30 becomes a
 * reward of -30. The base class passes that reward to the service twice, first to ask whether it
 * can be received and then to receive it, while ImmediatePriceProcessor orders the two steps and
 * raises the result.
 */
using System.Globalization;
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.Economy.Prices;

/// <summary>Charges a currency that is kept in a reward repository by granting a negative reward.</summary>
public abstract class CurrencyPriceProcessor<T>(IRewardsService rewardsService) : ImmediatePriceProcessor<T>
    where T : CurrencyPrice<T>
{
    public override bool CanPurchase(T price, string placement, params IParameter[] parameters) =>
        rewardsService.CanReceive(GetRewardAsPrice(price), placement);

    public override string GetPriceAsString(T price, params IParameter[] parameters) =>
        price.Value.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// May still refuse after CanPurchase has agreed; the purchase then ends as a failure with
    /// GetFailureMessage.
    /// </summary>
    protected override bool TryCharge(T price, string placement) =>
        rewardsService.TryReceive(GetRewardAsPrice(price), placement, out _);

    protected override string GetFailureMessage(T price) =>
        $"Failed to reduce currency of type {typeof(T)}";

    /// <summary>
    /// The amount must be negative, because a positive one would grant the currency instead of
    /// charging it.
    /// </summary>
    protected abstract IReward GetRewardAsPrice(T price);
}

public sealed class ArenaCoinsPriceProcessor(IRewardsService rewards) : CurrencyPriceProcessor<ArenaCoinsPrice>(rewards)
{
    protected override IReward GetRewardAsPrice(ArenaCoinsPrice price) => new ArenaCoinsReward(-price.Value);
}

public sealed class EventCoinsPriceProcessor(IRewardsService rewards) : CurrencyPriceProcessor<EventCoinsPrice>(rewards)
{
    protected override IReward GetRewardAsPrice(EventCoinsPrice price) => new EventCoinsReward(-price.Value);
}

public sealed class SummonSparkPriceProcessor(IRewardsService rewards) : CurrencyPriceProcessor<SummonSparkPrice>(rewards)
{
    protected override IReward GetRewardAsPrice(SummonSparkPrice price) => new SummonSparkReward(-price.Value);
}
