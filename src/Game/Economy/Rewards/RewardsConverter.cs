/*
 * Replaces rewards the player cannot take with diamonds. Convert gathers the refused ones by
 * probing the rewards service, and ToDiamonds prices each from the table that Initialize loads, so
 * Initialize must run first.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Settings;
using Skirmish.Framework.Startup;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Rewards;
using Skirmish.Storage.Configs;

namespace Skirmish.Economy.Rewards;

public interface IRewardsConverter
{
    /// <summary>Replaces the convertible rewards that cannot be received with diamonds, which come last.</summary>
    IReadOnlyList<IReward> Convert(IReadOnlyList<IReward> rewards);
}

public sealed class RewardsConverter(IRewardsService rewardsService, IConfigDataService configDataService)
    : IRewardsConverter, IInitializable
{
    private ProfitSettings profitSettings = new();

    public void Initialize() =>
        profitSettings = configDataService.GetOrDefault<ProfitSettings>(Constants.ConfigConstants.PROFIT_CONFIG) ?? new();

    public IReadOnlyList<IReward> Convert(IReadOnlyList<IReward> rewards)
    {
        // Rewards that are not convertible stay in the list even if they cannot be received.
        var refused = rewards.OfType<IClientReward>()
            .Where(reward => reward is IConvertibleReward && !rewardsService.CanReceive(reward, IOffersService.PROBE_PLACEMENT))
            .ToArray();
        return [.. rewards.Except(refused), .. refused.Select(ToDiamonds)];
    }

    private DiamondReward ToDiamonds(IClientReward reward)
    {
        // Each convertible reward needs a row with its key; a missing row throws, so the loss does
        // not go unnoticed.
        var row = profitSettings.ConvertTable.FirstOrDefault(row => row.ProductId == reward.Key)
            ?? throw new KeyNotFoundException($"Convert config for {reward.Key} not found");
        // Amounts below 1 count as 1: with CountDiamonds 5, an amount of 3 gives 15 and 0 gives 5.
        // The cast cuts off any fraction.
        return new DiamondReward((int)(row.CountDiamonds * Math.Max(reward.Amount, 1)));
    }
}
