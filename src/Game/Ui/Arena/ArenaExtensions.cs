using Skirmish.Arena;
using Skirmish.Arena.Cycles;
using Skirmish.Data.Rewards;

namespace Skirmish.Ui.Arena;

internal static class ArenaExtensions
{
    /// <summary>Emits after the start of a day or season, once the leaderboard can be read.</summary>
    public static IObservable<long> CycleChanged(this IArenaFacade arena) =>
        Observable.Merge<ArenaCycleFacadeStartedEventData>(arena.DailyCycle, arena.SeasonCycle)
            .SelectMany(_ => Frames.Every.Where(_ => arena.IsStarted).Take(1));

    public static DateTime GetEndTime(this IArenaCycleFacade cycle) => cycle.StartTime + cycle.Duration;

    /// <summary>Empty for a place without rewards.</summary>
    public static IReadOnlyList<IClientReward> GetRewards(this IArenaCycleFacade cycle, int place) =>
        cycle.PlaceRewards.ElementAtOrDefault(place - 1) ?? [];
}
