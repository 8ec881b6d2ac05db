/*
 * Stores the analytics state of one pass turn: whether its unlock was reported, and its life cycle
 * number.
 */
using Skirmish.Storage.Repositories;

namespace Skirmish.Events.Passes.Repositories;

public interface IBattlePassAnalyticsRepository : IBattlePassRepository
{
    BattlePassAnalyticsData AnalyticsData { get; set; }
}

public sealed class BattlePassAnalyticsRepository : IBattlePassAnalyticsRepository
{
    private const string Key = "analytics_repo";

    private readonly IRepositoryService scope;
    private readonly BattlePassAnalyticsData initialData;

    public BattlePassAnalyticsRepository(IRepositoryService scope, int lifeCycleNumber)
    {
        this.scope = scope;
        initialData = new BattlePassAnalyticsData(IsUnlocked: false, lifeCycleNumber);
        // Saved only if nothing is stored, so a pass recreated within the same turn keeps its
        // first number.
        if (scope.Load<BattlePassAnalyticsData>(Key) == null) AnalyticsData = initialData;
    }

    public BattlePassAnalyticsData AnalyticsData
    {
        get => scope.Load<BattlePassAnalyticsData>(Key) ?? initialData;
        set => scope.Save(Key, value);
    }

    /// <summary>
    /// Until a new value is set, the getter then falls back to this instance's initial data.
    /// </summary>
    public void Clear() => scope.Save<BattlePassAnalyticsData?>(Key, null);
}
