namespace Skirmish.Data.Settings;

/// <param name="WinRewardMultiplier">The reward multiplier that the win screen offers for an ad.</param>
public sealed record EconomicSettings(int WinRewardMultiplier);

public sealed record EconomicSettingsRemote
{
    /// <summary>The diamonds paid for each surplus token, indexed by rarity.</summary>
    public IReadOnlyList<int> DiamondsByTokens { get; init; } = [];
}
