/*
 * Times two things in the arena on a headless game: loading its layout, and starting its cycles
 * after the clock has moved on. The opening is timed just once, because a second load could profit
 * from the first.
 */
using System.Diagnostics;
using Skirmish.Arena;
using Skirmish.Engine.Device;
using Skirmish.Framework.Datetime;
using Skirmish.Gallery.Screens;
using Skirmish.Ui.Arena;

namespace Skirmish.Bench;

internal static class ArenaBenchmark
{
    /// <summary>Milliseconds until the arena's screen is complete, the first time in this process, and of a day's end.</summary>
    public static (double FirstOpening, double Day) Run()
    {
        using var game = new PreparedGame(() => new HeadlessDisplay(1080, 1920));
        var (arena, clock) = (game.Get<IArenaFacade>(), game.Get<IDatetimeService>());
        var rewards = new ArenaRewardsShowUpController(arena, game.Ui);
        var opening = MeasureMilliseconds(() =>
            game.Host.Run(() => game.Ui.LoadLayoutAsync<ArenaLayout, ArenaLayoutData>(new(arena, rewards))));
        // Each of the five rounds moves the clock one day past the round before. Setting the
        // offset stays outside the timing, and the shortest round counts.
        return (opening, Enumerable.Range(0, 5).Min(_ =>
        {
            clock.SetOffset(clock.Offset + TimeSpan.FromDays(1));
            return MeasureMilliseconds(arena.TryStartCycles);
        }));
    }

    private static double MeasureMilliseconds(Action action)
    {
        var start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
