/*
 * Keeps the arena analytics state in the given repository service. Each property loads or saves on
 * every access and holds no copy of its own.
 */
using Skirmish.Storage.Repositories;

namespace Skirmish.AdsAnalytics.Features;

public interface IArenaAnalyticsRepository
{
    bool IsAvailableSent { get; set; }
    int PreviousStartedDayCycle { get; set; }
    int PreviousEndedDayCycle { get; set; }
}

public sealed class ArenaAnalyticsRepository(IRepositoryService repositoryService) : IArenaAnalyticsRepository
{
    /// <summary>
    /// These strings are the storage keys, so a renamed key no longer finds values saved before.
    /// They are used directly in the given service, without a nested scope.
    /// </summary>
    private const string IS_AVAILABLE_SENT = "is_available_sent";
    private const string PREV_STARTED_DAY_CYCLE = "prev_started_day_cycle", PREV_ENDED_DAY_CYCLE = "prev_ended_day_cycle";

    public bool IsAvailableSent
    {
        get => repositoryService.Load<bool>(IS_AVAILABLE_SENT);
        set => repositoryService.Save(IS_AVAILABLE_SENT, value);
    }

    public int PreviousStartedDayCycle
    {
        get => repositoryService.Load<int>(PREV_STARTED_DAY_CYCLE);
        set => repositoryService.Save(PREV_STARTED_DAY_CYCLE, value);
    }

    public int PreviousEndedDayCycle
    {
        get => repositoryService.Load<int>(PREV_ENDED_DAY_CYCLE);
        set => repositoryService.Save(PREV_ENDED_DAY_CYCLE, value);
    }
}
