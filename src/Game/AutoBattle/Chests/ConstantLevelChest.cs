/*
 * Pays out a fixed reward at each multiple of EachLevel, in ascending order. No counter is stored:
 * the next target is the highest claimed target plus EachLevel, so saving a claim is what moves
 * the chest on. CanClaim, Claim and GetProgress all start from that target and compare it with the
 * current level.
 */
using System.Globalization;
using Skirmish.AutoBattle.Levels;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.AutoBattle.Chests;

/// <summary>
/// Can be claimed once for every <see cref="ConstantLevelChestConfig.EachLevel"/> levels. Several targets that were already
/// reached are claimed one after the other.
/// </summary>
public sealed class ConstantLevelChest(
    ConstantLevelChestConfig config, IRewardsService rewardsService, ILevelRepository levelRepository,
    ILevelChestRepository repository) : ILevelChest
{
    public event Action? OnLevelChanged
    {
        add => levelRepository.OnLevelChanged += value;
        remove => levelRepository.OnLevelChanged -= value;
    }

    public string Id => config.Id;

    /// <summary>
    /// With nothing claimed the maximum is 0, so for EachLevel 5 the targets are 5, 10, 15.
    /// </summary>
    public int GetTargetLevel() => repository.GetClaimed().DefaultIfEmpty().Max() + config.EachLevel;

    public (int Levels, int Goal) GetProgress()
    {
        // For EachLevel 5 and level 7 this gives 7, clamped to 5 of 5; once target 5 is claimed it
        // gives 2 of 5.
        var levels = levelRepository.Get() - GetTargetLevel() + config.EachLevel;
        return (Math.Clamp(levels, 0, config.EachLevel), config.EachLevel);
    }

    public IReadOnlyList<IReward> GetCurrentRewards() => config.Rewards;

    public bool CanClaim(string placementFormat)
    {
        var target = GetTargetLevel();
        return levelRepository.Get() >= target && !repository.IsClaimed(target);
    }

    public void Claim(string placementFormat)
    {
        if (!CanClaim(placementFormat)) throw new InvalidOperationException("Can't claim level chest");
        var target = GetTargetLevel();
        var placement = string.Format(CultureInfo.InvariantCulture, placementFormat, target);
        rewardsService.Receive(config.Rewards, placement, new CurrencyIncomeAnalyticsParameter(IncomeSource.free));
        // Must come last, since it changes what GetTargetLevel returns. If granting throws, the
        // target stays claimable.
        repository.SetClaimed(target);
    }
}
