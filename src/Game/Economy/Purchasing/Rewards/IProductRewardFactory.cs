using Skirmish.Data.Rewards;

namespace Skirmish.Economy.Purchasing.Rewards;

/// <summary>Produces the rewards of one loot pack.</summary>
public interface IProductRewardFactory
{
    IEnumerable<IClientReward> Rewards(RandomSource random);
}

public interface IScrollableRewardFactory : IProductRewardFactory
{
    /// <summary>Advances the generator by the draws that <see cref="IProductRewardFactory.Rewards"/> would make.</summary>
    void Scroll(RandomSource random);
}
