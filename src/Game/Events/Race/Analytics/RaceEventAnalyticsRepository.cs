/*
 * Keeps the analytics counters of the race under one key of the save. A change to the object that
 * the getter returns is lost until that object is assigned back, so Update does the read, the
 * change and the write in one call.
 */
using Skirmish.Storage.Repositories;

namespace Skirmish.Events.Race.Analytics;

public interface IRaceEventAnalyticsRepository
{
    /// <summary>Every read returns a copy.</summary>
    RaceEventAnalyticsData AnalyticsData { get; set; }

    void Update(Action<RaceEventAnalyticsData> change)
    {
        var data = AnalyticsData;
        change(data);
        AnalyticsData = data;
    }
}

public sealed class RaceEventAnalyticsRepository : IRaceEventAnalyticsRepository
{
    private const string Key = "race_event_analitics_data";
    private readonly IRepositoryService repository;

    public RaceEventAnalyticsRepository(IRepositoryService repository)
    {
        this.repository = repository;
        // Seeds an empty record on first use, which lets the getter promise a non-null result.
        if (repository.Load<RaceEventAnalyticsData>(Key) == null) AnalyticsData = new();
    }

    public RaceEventAnalyticsData AnalyticsData
    {
        get => repository.Load<RaceEventAnalyticsData>(Key)!;
        set => repository.Save(Key, value);
    }
}
