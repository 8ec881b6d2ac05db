/*
 * Simulates arena seasons day by day and collects errors. Play sets up a session, moves the clock
 * to the next evening, starts any cycle that is due, and hands over to PlayDay, which takes
 * rewards, checks the ladder and fights. The places saved after one evening's fights are the basis
 * of the next day's check. Progress goes to the console, and the caller receives the errors.
 */
using System.Diagnostics;
using Skirmish.Arena;
using Skirmish.Arena.Cycles;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;
using Skirmish.Framework.Datetime;
using static System.FormattableString;

namespace Skirmish.Playtest.Commands;

/// <summary>
/// Plays the arena's rules without battles: every evening a player spends all attempts and wins a given share of the fights.
/// </summary>
internal sealed class ArenaCommand(Options options, int seed)
{
    private const int LevelsPlayed = 20, EveningHour = 19, MinutesPerFight = 2, MaxRanksWithoutFight = 10;

    private static readonly Dictionary<string, object?> noData = [];

    private readonly RandomSource random = new(seed);
    private readonly List<string> errors = [];
    /// <summary>
    /// Both hold milliseconds, and their combined count serves as the number of the day.
    /// </summary>
    private readonly List<double> seasonStarts = [], days = [];
    /// <summary>
    /// Those fought on the previous evening; they may move any distance, so the check of places
    /// skips them.
    /// </summary>
    private readonly HashSet<string> opponents = [];
    private Dictionary<string, int> lastPlaces = [];
    private IArenaFacade arena = null!;
    private IDatetimeSyncService clock = null!;

    /// <summary>Returns the errors that the game logged, and the rules that the ladder broke.</summary>
    public List<string> Play()
    {
        using var game = new GameSession(Skirmish.Program.PracticeOptions("showcase") with { Seed = seed });
        if (game.Errors.Count > 0) return game.Errors;
        arena = game.Get<IArenaFacade>();
        clock = game.Get<IDatetimeSyncService>();
        game.Host.Run(() => game.Get<IUserService>().SetLevelIndex(LevelsPlayed, isTutorial: false));
        Db.Instance.SyncUser();

        var places = new List<int>();
        // Places from an old season must not be compared with a new ladder, so they are dropped as
        // soon as the season starts.
        arena.SeasonCycle.Subscribe((ArenaCycleFacadeStartedEventData _) => lastPlaces.Clear());
        // With a length of 3, the pass that starts season 4 records the final place of season 3
        // and still plays one day before the loop ends.
        while (arena.SeasonCycle.CycleNumber <= options.Length)
        {
            // Goes to 19:00 on the next date: from 19:20 the offset grows by 23 h 40 min.
            clock.SetOffset(clock.Offset + (clock.Now.Date.AddDays(1).AddHours(EveningHour) - clock.Now));
            var season = arena.SeasonCycle.CycleNumber;
            // Must be read before the cycles start, because a new season clears the saved places.
            var lastPlace = lastPlaces.GetValueOrDefault(arena.PlayerId);
            var startTime = Stopwatch.GetTimestamp();
            if (arena.IsStarted) arena.TryStartCycles();
            if (arena.CanStart()) game.Host.Run(arena.Initialize);
            var isNewSeason = season < arena.SeasonCycle.CycleNumber;
            (isNewSeason ? seasonStarts : days).Add(Stopwatch.GetElapsedTime(startTime).TotalMilliseconds);
            // Season 0 has no result, so the first start adds no place.
            if (season > 0 && isNewSeason) places.Add(lastPlace);
            PlayDay(game, seasonStarts.Count + days.Count);
        }
        var (seasonTime, dayTime) = (MedianOf(seasonStarts), MedianOf(days));
        Console.WriteLine($"seed {seed}: places {string.Join(", ", places)}; "
            + Invariant($"the first start takes {seasonStarts[0]:0} ms, a season {seasonTime:0} ms, a day {dayTime:0.0} ms"));
        return [.. game.Errors, .. errors];
    }

    private void PlayDay(GameSession game, int day)
    {
        var rewards = TakeRewards(arena.DailyCycle) + TakeRewards(arena.SeasonCycle);
        var places = GetPlaces();
        // An id without a saved place is compared with its own new place and passes. A move from
        // 30 to 40 is allowed, one from 30 to 41 is an error.
        foreach (var (id, newPlace) in places.Where(place => !opponents.Contains(place.Key)))
            if (Math.Abs(newPlace - lastPlaces.GetValueOrDefault(id, newPlace)) > MaxRanksWithoutFight)
                errors.Add($"day {day}: {id} moved from place {lastPlaces[id]} to {newPlace} without a fight");
        opponents.Clear();

        var (wins, fights) = (0, 0);
        game.Get<IUserService>().AddReward(new DiamondReward(1000), "playtest");
        for (var i = 0; i < options.BoughtAttempts; i++) arena.Attempts.BuyAttempt();
        for (; arena.Attempts.CountAttempts() > 0; fights++)
        {
            // The list is fetched again for each fight, since the previous result may have changed
            // it.
            var id = random.Pick(arena.ChallengeListManager.GetFightList()).Id;
            opponents.Add(id);
            arena.StartFight(id);
            // The clock moves between start and result, so ten fights last from 19:00 to 19:20.
            clock.SetOffset(clock.Offset + TimeSpan.FromMinutes(MinutesPerFight));
            if (!random.Chance(options.WinPercent / 100f)) arena.Lose(id, noData);
            else
            {
                arena.Win(id, countBuildings: 8, noData);
                wins++;
            }
        }
        lastPlaces = GetPlaces();
        var points = arena.Leaderboard.GetLeaderboard().Members.Select(member => member.ArenaPoints).ToArray();
        var place = lastPlaces[arena.PlayerId];
        // Members are in order of rank, so place 1 is index 0. With 100 members the ladder shows
        // indexes 0, 25, 50 and 99.
        Console.WriteLine($"seed {seed} season {arena.SeasonCycle.CycleNumber} day {day,2}: {wins} of {fights} won, "
            + $"place {place,2}, {points[place - 1],3} points; "
            + $"ladder {points[0]} {points[points.Length / 4]} {points[points.Length / 2]} {points[^1]}{rewards}");
    }

    private Dictionary<string, int> GetPlaces() => arena.Leaderboard.GetLeaderboard().Members
        .Select((member, index) => (member.Id, Place: index + 1)).ToDictionary(member => member.Id, member => member.Place);

    /// <summary>
    /// For an even count this is the upper middle value, the third of four; an empty list throws.
    /// </summary>
    private static double MedianOf(List<double> values) => values.Order().ElementAt(values.Count / 2);

    private static string TakeRewards(IArenaCycleFacade cycle)
    {
        if (!cycle.HasUnclaimedRewards()) return "";
        var rewards = cycle.TakeRewards().Select(reward => $"{reward.Amount} {reward.Id}");
        // The leading separator lets the caller append the text to the line of the day, or nothing
        // if there is no reward.
        return $"; place {cycle.PreviousRank}: {string.Join(", ", rewards)}";
    }
}
