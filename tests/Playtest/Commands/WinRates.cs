using System.Collections.Concurrent;
using static System.FormattableString;

namespace Skirmish.Playtest.Commands;

/// <summary>The won share of the battles of <see cref="DaysCommand"/> in each week, over all seeds.</summary>
internal sealed class WinRates
{
    public const string Levels = "levels", Bosses = "bosses", Arena = "arena fights";

    // The arena's opponents are as strong as the player at the start of the week, and that power triples in the first one.
    private static readonly (string Kind, double Min, double Max, int FirstWeek)[] targets =
        [(Levels, 0.7, 0.92, 1), (Bosses, 0.4, 0.7, 1), (Arena, 0.5, 0.7, 2)];

    private readonly ConcurrentBag<(int Week, string Kind, bool IsWon)> battles = [];

    public void Add(int day, string kind, bool isWon) => battles.Add(((day + 6) / 7, kind, isWon));

    public IEnumerable<string> Table() => battles.GroupBy(battle => battle.Week).OrderBy(week => week.Key)
        .Select(week => $"won in week {week.Key}: "
            + string.Join(", ", new[] { Levels, Bosses, Arena }.Select(kind => Describe(kind, [.. week]))));

    /// <summary>The limits allow for the random error of each week's share.</summary>
    public IEnumerable<TargetFigure> Figures() =>
        from week in battles.GroupBy(battle => battle.Week).OrderBy(week => week.Key)
        from target in targets
        where week.Key >= target.FirstWeek
        let results = week.Where(battle => battle.Kind == target.Kind).Select(battle => battle.IsWon ? 1.0 : 0).ToArray()
        where results.Length > 0
        select new TargetFigure($"share of {target.Kind} won in week {week.Key}", results.Average(),
            target.Min - GetError(target.Min, results.Length), target.Max + GetError(target.Max, results.Length));

    /// <summary>Two standard deviations of the won share of that many battles.</summary>
    private static double GetError(double share, int battles) => 2 * Math.Sqrt(share * (1 - share) / battles);

    private static string Describe(string kind, (int Week, string Kind, bool IsWon)[] week)
    {
        var results = week.Where(battle => battle.Kind == kind).Select(battle => battle.IsWon).ToArray();
        return results.Length == 0
            ? $"no {kind}"
            : Invariant($"{100.0 * results.Count(isWon => isWon) / results.Length:0}% of {results.Length} {kind}");
    }
}
