/*
 * Keeps one-time flags as separate booleans in the "common_data" repository. Every read of a
 * property loads its key and every write saves it at once, so this class holds no copy of its own.
 * Saved flags are found only by these key strings: after a key is renamed, a flag that was already
 * set reads as false.
 */
using Skirmish.Storage.Repositories;

namespace Skirmish.Data.Repositories;

public sealed class CommonRepository(IRepositoryService repositoryService) : ICommonRepository
{
    private readonly IRepositoryService repository = repositoryService.Inner("common_data").Build();

    public bool IsFirstLaunch
    {
        get => repository.Load<bool>("isFirstLaunch");
        set => repository.Save("isFirstLaunch", value);
    }

    public bool IsFirstChestOpen
    {
        get => repository.Load<bool>("isFirstChestOpen");
        set => repository.Save("isFirstChestOpen", value);
    }

    public bool IsRateUsShownCompletely
    {
        get => repository.Load<bool>("isRateUsShownCompletely");
        set => repository.Save("isRateUsShownCompletely", value);
    }

    public bool IsUpgradeCardTutorialComplete
    {
        get => repository.Load<bool>("isUpgradeCardTutorialComplete");
        set => repository.Save("isUpgradeCardTutorialComplete", value);
    }

    public bool IsUseCardTutorialComplete
    {
        get => repository.Load<bool>("isUseCardTutorialComplete");
        set => repository.Save("isUseCardTutorialComplete", value);
    }

    /// <summary>
    /// The key ends in "completed" and uses underscores, unlike the property name. Keep it as it
    /// is, or finished tutorials start again.
    /// </summary>
    public bool IsArenaTutorialComplete
    {
        get => repository.Load<bool>("is_arena_tutorial_completed");
        set => repository.Save("is_arena_tutorial_completed", value);
    }

    /// <summary>
    /// As with the arena tutorial, the saved key does not follow the property name.
    /// </summary>
    public bool IsLevelUpTutorialComplete
    {
        get => repository.Load<bool>("is_level_up_tutorial_completed");
        set => repository.Save("is_level_up_tutorial_completed", value);
    }

    public bool IsArenaRewardsShown
    {
        get => repository.Load<bool>("isArenaRewardsShown");
        set => repository.Save("isArenaRewardsShown", value);
    }
}
