namespace Skirmish.Data.Rewards;

/// <summary>Published after a price has been paid, so that its counter updates.</summary>
public readonly record struct ApplyPriceData(IPrice Price);

/// <summary>Published after a reward has been granted, so that its counter updates.</summary>
/// <param name="From">The control that icons fly from; without it, only the number changes.</param>
/// <param name="IsReverse">The icons fly from the counter to <paramref name="From"/>.</param>
/// <param name="CanTempShow">A hidden currency counter appears for the length of the animation.</param>
public readonly record struct ApplyRewardData(
    IClientReward Reward, RectTransform? From = null, bool IsReverse = false, bool CanTempShow = false);
