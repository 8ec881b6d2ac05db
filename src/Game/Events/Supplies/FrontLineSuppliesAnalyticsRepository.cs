using Newtonsoft.Json;
using Skirmish.Storage.Repositories;

namespace Skirmish.Events.Supplies;

/// <param name="LifeTimeNumber">The number of runs that became available.</param>
/// <param name="StartedTime">Timestamp of the player's last start of a run; 0 if there was none.</param>
/// <param name="LastMilestoneTime">Timestamp; 0 if there was none.</param>
public sealed record FrontLineSuppliesAnalyticsData(
    [property: JsonProperty("lifeTimeNumber")] int LifeTimeNumber,
    [property: JsonProperty("startedTime")] long StartedTime,
    [property: JsonProperty("lastMilestoneTime")] long LastMilestoneTime);

public interface IFrontLineSuppliesAnalyticsRepository
{
    FrontLineSuppliesAnalyticsData LoadData(string eventId);
    void SaveData(string eventId, FrontLineSuppliesAnalyticsData data);
}

public sealed class FrontLineSuppliesAnalyticsRepository(IRepositoryService scope) : IFrontLineSuppliesAnalyticsRepository
{
    private readonly IRepositoryService records = scope.Inner("front_line_supplies_analytics").Build();

    public FrontLineSuppliesAnalyticsData LoadData(string eventId) =>
        records.Load<FrontLineSuppliesAnalyticsData>(eventId) ?? new(0, 0, 0);

    public void SaveData(string eventId, FrontLineSuppliesAnalyticsData data) => records.Save(eventId, data);
}
