/*
 * Lets callers read and set persistent flags without knowing the storage keys. The setters also
 * take false, so a flag can be cleared again.
 */
namespace Skirmish.Data.Repositories;

/// <summary>Saved one-time flags; each is false until set.</summary>
public interface ICommonRepository
{
    bool IsFirstLaunch { get; set; }
    bool IsFirstChestOpen { get; set; }
    bool IsRateUsShownCompletely { get; set; }
    bool IsUpgradeCardTutorialComplete { get; set; }
    bool IsUseCardTutorialComplete { get; set; }
    bool IsArenaTutorialComplete { get; set; }
    bool IsLevelUpTutorialComplete { get; set; }
    bool IsArenaRewardsShown { get; set; }
}
