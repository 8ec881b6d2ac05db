/*
 * Asks for the offer on each call, so a replaced offer takes effect; the generator is unused.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;

namespace Skirmish.Economy.Purchasing.Rewards;

public sealed class OfferRewardFactory(Func<IOffer> offer) : IProductRewardFactory
{
    public IEnumerable<IClientReward> Rewards(RandomSource random) => offer().Rewards.OfType<IClientReward>();
}
