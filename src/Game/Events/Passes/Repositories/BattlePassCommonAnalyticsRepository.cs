using Skirmish.Storage.Repositories;

namespace Skirmish.Events.Passes.Repositories;

/// <summary>Shared by all passes and never cleared.</summary>
public interface IBattlePassCommonAnalyticsRepository
{
    BattlePassCommonAnalyticsData CommonAnalyticsData { get; set; }
}

public sealed class BattlePassCommonAnalyticsRepository : IBattlePassCommonAnalyticsRepository
{
    private const string Key = "battle_pass_analytics_common_data";

    private readonly IRepositoryService scope;

    /// <param name="repository">The chunk. Existing saves have the record in a scope of the same name inside it.</param>
    public BattlePassCommonAnalyticsRepository(IRepositoryService repository)
    {
        scope = repository.Inner(BattlePassStorageExtensions.ChunkId).Build();
        if (scope.Load<BattlePassCommonAnalyticsData>(Key) == null) CommonAnalyticsData = new(1);
    }

    public BattlePassCommonAnalyticsData CommonAnalyticsData
    {
        get => scope.Load<BattlePassCommonAnalyticsData>(Key)!;
        set => scope.Save(Key, value);
    }
}
