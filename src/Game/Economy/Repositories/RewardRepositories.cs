/*
 * Stores three currencies and the profile icons. A currency claim replaces the saved record with a
 * merged one, while an icon claim appends to the saved list. Each Key names the saved entry, so
 * changing one would detach the existing save.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Storage.Repositories;

namespace Skirmish.Economy.Repositories;

/// <summary>Keeps one record with the running total.</summary>
public abstract class BaseCurrencyRewardRepository<T>(IRepositoryService root) : BaseRewardRepository<T>(root)
    where T : IClientReward
{
    /// <summary>
    /// With nothing stored the reward itself becomes the total. With 50 stored, a claim of -20
    /// leaves 30.
    /// </summary>
    public override void ClaimReward(T reward) =>
        Save([(GetClaimedRewards() ?? []).OfType<T>().FirstOrDefault() is { } total ? reward.Merge(total) : reward]);
}

public sealed class ArenaCoinsRewardRepository(IRepositoryService root) : BaseCurrencyRewardRepository<ArenaCoinsReward>(root)
{
    protected override string Key => "arena_coins";
}

public sealed class EventCoinsRewardRepository(IRepositoryService root) : BaseCurrencyRewardRepository<EventCoinsReward>(root)
{
    protected override string Key => "event_coins";
}

public sealed class SummonSparkRewardRepository(IRepositoryService root) : BaseCurrencyRewardRepository<SummonSparkReward>(root)
{
    protected override string Key => "summon_spark";
}

public sealed class ProfileIconRewardRepository(IRepositoryService root) : BaseRewardRepository<ProfileIconReward>(root)
{
    protected override string Key => "profile_icons";

    /// <summary>
    /// OfType skips unreadable null elements, which Save restores from storage. Duplicates are not
    /// checked here; ProfileIconRewardProcessor does that before claiming.
    /// </summary>
    public override void ClaimReward(ProfileIconReward reward) =>
        Save([.. GetClaimedRewards()?.OfType<IReward>() ?? [], reward]);
}
