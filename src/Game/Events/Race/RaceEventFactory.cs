/*
 * Builds races around one saved record that outlives each of them. The record is loaded once
 * through PreloadStorageDataAsync, then handed to each race that Create makes, so a new race
 * continues from the stored stage index.
 */
using Skirmish.Events.Progress;
using Skirmish.Events.Race.Analytics;
using Skirmish.Events.Race.Stages;
using Skirmish.Storage;
using Skirmish.Storage.Repositories;

namespace Skirmish.Events.Race;

public interface IRaceEventFactory
{
    IRaceEvent Create(RaceEventConfig config, DateTime startActivityTime, DateTime endActivityTime);
    RaceEventStorageData GetStorageData();
    Task PreloadStorageDataAsync(IStorageProvider storageProvider);
}

public sealed class RaceEventFactory(
    IRaceEventStageFactory stageFactory, ProgressFactory progressFactory,
    IReadOnlyList<IProgressObservable> additionalProgressObservable, IRaceEventAnalyticsWrapper analyticsWrapper)
    : IRaceEventFactory
{
    private readonly RaceEventStorageData storageData = new();

    public IRaceEvent Create(RaceEventConfig config, DateTime startActivityTime, DateTime endActivityTime)
    {
        // The stream of won levels stores nothing.
        var wonLevels = progressFactory.Create(config.WinLevelProgressConfig, new MemoryRepositoryService());
        // The won-levels stream is made anew for each race, while the additional observables are
        // the same objects every time and come first in the list.
        return new RaceEvent(config, storageData, stageFactory, [.. additionalProgressObservable, wonLevels], analyticsWrapper,
            startActivityTime, endActivityTime);
    }

    public RaceEventStorageData GetStorageData() => storageData;

    /// <summary>
    /// Fills the existing record in place, so references from GetStorageData stay valid. Complete
    /// it before Create, or the race starts from default values.
    /// </summary>
    public Task PreloadStorageDataAsync(IStorageProvider storageProvider) => storageProvider.LoadAndAutoSave(storageData);
}
