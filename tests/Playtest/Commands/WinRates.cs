using System.Collections.Concurrent;
using static System.FormattableString;

namespace Skirmish.Playtest.Commands;

/// <summary>The won share of the battles of <see cref="DaysCommand"/> in each week, over all seeds.</summary>
internal sealed class WinRates
{
    public const string Levels = "levels", Bosses = "bosses", Arena = "arena fights";

    private readonly ConcurrentBag<(int Week, string Kind, bool IsWon)> battles = [];

    public void Add(int day, string kind, bool isWon) => battles.Add(((day + 6) / 7, kind, isWon));

    public IEnumerable<string> Table() => battles.GroupBy(battle => battle.Week).OrderBy(week => week.Key)
        .Select(week => $"won in week {week.Key}: "
            + string.Join(", ", new[] { Levels, Bosses, Arena }.Select(kind => Describe(kind, [.. week]))));

    private static string Describe(string kind, (int Week, string Kind, bool IsWon)[] week)
    {
        var results = week.Where(battle => battle.Kind == kind).Select(battle => battle.IsWon).ToArray();
        return results.Length == 0
            ? $"no {kind}"
            : Invariant($"{100.0 * results.Count(isWon => isWon) / results.Length:0}% of {results.Length} {kind}");
    }
}
