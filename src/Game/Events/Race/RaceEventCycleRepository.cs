/*
 * Keeps the last known period of the race under one key of the save. The record cannot be changed
 * in place, so callers assign a modified copy.
 */
using Skirmish.Storage.Repositories;

namespace Skirmish.Events.Race;

public interface IRaceEventCycleRepository
{
    RaceEventCycleData CycleData { get; set; }
}

public sealed class RaceEventCycleRepository : IRaceEventCycleRepository
{
    private const string Key = "race_event_cycle_repository";
    private readonly IRepositoryService repository;

    public RaceEventCycleRepository(IRepositoryService repository, long defaultEndTime)
    {
        this.repository = repository;
        // Runs only when nothing is saved. The start time stays 0, so the activity handler takes
        // an activity with any other start as a new period.
        if (repository.Load<RaceEventCycleData>(Key) == null) CycleData = new() { EventEndTime = defaultEndTime };
    }

    public RaceEventCycleData CycleData
    {
        get => repository.Load<RaceEventCycleData>(Key)!;
        set => repository.Save(Key, value);
    }
}
