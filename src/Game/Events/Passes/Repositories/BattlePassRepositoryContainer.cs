/*
 * Bundles the repositories of one pass so that a new season can reset them in one call, while each
 * decides in its own Clear what its reset state is.
 */
namespace Skirmish.Events.Passes.Repositories;

public interface IBattlePassRepository
{
    /// <summary>Resets the data for the pass's next season.</summary>
    void Clear();
}

/// <summary>The stored data of one pass.</summary>
public sealed record BattlePassRepositoryContainer(
    IBattlePassProgressRepository ProgressRepository,
    IBattlePassAvailableColumnsRepository AvailableColumnsRepository,
    IBattlePassCycleRepository CycleRepository,
    IBattlePassRewardsStatusRepository RewardsStatusRepository,
    IBattlePassAnalyticsRepository AnalyticsRepository)
{
    public void ClearAll()
    {
        // A repository added to the record must be listed here too, or its data survives into the
        // next season.
        IBattlePassRepository[] repositories =
            [ProgressRepository, AvailableColumnsRepository, CycleRepository, RewardsStatusRepository, AnalyticsRepository];
        foreach (var repository in repositories) repository.Clear();
    }
}
