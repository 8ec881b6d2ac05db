/*
 * Turns the battles of several campaign runs into lines of text. The battles are first grouped
 * into visits, one per run and level, with the tries in the order they were fought, and nearly
 * every figure is a selection of these visits. LevelTable gives one row per level over all runs,
 * while Figures and IdleFigures give single lines for ranges of levels. Small helpers format win
 * rates and battle lengths and write a dash where there are no battles.
 */
using Skirmish.Data;
using Skirmish.Playtest.Players;
using static System.FormattableString;

namespace Skirmish.Playtest.Commands;

/// <summary>The balance figures of campaign runs with different seeds. <c>docs/balance.md</c> lists their targets.</summary>
public sealed class BalanceSummary(IReadOnlyList<CampaignRecord> runs)
{
    private const int LastTutorialLevel = 5, LastEarlyLevel = 15, MinSeconds = 45, MaxSeconds = 180;

    /// <summary>One entry per run and level: the battles fought there.</summary>
    private readonly BattleRecord[][] visits =
        [.. runs.SelectMany(run => run.Battles.GroupBy(battle => battle.Number), (_, tries) => tries.ToArray())];

    /// <summary>
    /// The tries column is the highest number that one run needed, and both power columns average
    /// first tries only. The widths in the header repeat those of the rows, so change them
    /// together.
    /// </summary>
    public IEnumerable<string> LevelTable() => visits.GroupBy(tries => tries[0].Number).OrderBy(level => level.Key)
        .Select(level => Invariant($"{level.Key,3} {level.First()[0].Level.Name,-20} {FirstTryWins(level),-16}")
            + Invariant($"{level.Max(tries => tries.Length),5}  {level.Average(tries => tries[0].Power),5:0} ")
            + Invariant($"{level.Average(tries => tries[0].EnemyPower),5:0}  {Unopposed(level),9}  ")
            + Lengths(level, BattleOutcome.Won))
        .Prepend($"{"level",-24} {"first try",-16}tries  power enemy  unopposed  won battles");

    public IEnumerable<string> Figures()
    {
        // The ranges are levels 1 to 5, from 6 and from 16. The last lies within the second, so
        // its battles count in both.
        var (lessons, later, late) = (Visits(1, LastTutorialLevel), Visits(LastTutorialLevel + 1), Visits(LastEarlyLevel + 1));
        yield return $"first try, levels 1 to {LastTutorialLevel}: {FirstTryWins(lessons)}";
        yield return $"first try, from level {LastTutorialLevel + 1}: {FirstTryWins(later)}";
        yield return $"first try, from level {LastEarlyLevel + 1}: {FirstTryWins(late)}";
        // Here every try counts: a level lost twice and then won adds 1/3, but 0/1 to the first
        // tries.
        yield return $"all tries, from level {LastEarlyLevel + 1}: {Wins([.. late.SelectMany(tries => tries)])}";
        yield return $"first try, bosses: {FirstTryWins(later.Where(tries => tries[0].Level.HasBoss))}";
        // Without visits MaxBy returns null and the line is left out.
        if (visits.MaxBy(tries => tries.Length) is { } most) yield return $"most tries: {most.Length} (level {most[0].Number})";
        yield return $"won battles, levels 1 to {LastTutorialLevel}: {Lengths(lessons, BattleOutcome.Won)}";
        yield return $"won battles, from level {LastTutorialLevel + 1}: {Lengths(later, BattleOutcome.Won)}";
        yield return $"won battles from level {LastTutorialLevel + 1} outside the target: {LengthMisses(later)}";
        yield return $"most levels in a row with nothing new: {runs.Max(LongestGap)}";
        yield return $"units: {Range(run => run.Units.Count)}, types: {Range(run => run.Units.CountBy(u => u.UnitType).Count())}"
            + $", epic or rarer: {Range(run => run.Units.Count(unit => unit.RareType >= RareType.Epic))}";
    }

    /// <summary>For runs in which the player only watched each level once.</summary>
    public IEnumerable<string> IdleFigures()
    {
        yield return $"won without a move: {FirstTryWins(visits)}";
        var later = Visits(LastTutorialLevel + 1);
        yield return $"lost battles, from level {LastTutorialLevel + 1}: {Lengths(later, BattleOutcome.Lost)}";
        // Counts the runs per level, so "level 7 (2)" means that two runs ended undecided there.
        var undecided = later.Where(tries => tries[0].Result.Outcome == BattleOutcome.Undecided)
            .CountBy(tries => tries[0].Number).Select(level => $"level {level.Key} ({level.Value})");
        yield return $"not lost within {BattlePlayer.MaxIdleSeconds} s: {string.Join(", ", undecided.DefaultIfEmpty("none"))}";
    }

    /// <summary>
    /// Grouping keeps the order of the battles and makes no empty groups, so the first element
    /// exists and is the first try.
    /// </summary>
    private static string FirstTryWins(IEnumerable<BattleRecord[]> visits) => Wins([.. visits.Select(tries => tries[0])]);

    private static string Wins(BattleRecord[] battles)
    {
        var (won, all) = (battles.Count(battle => battle.IsWon), battles.Length);
        // Three wins in four give "3/4 (75%)"; the check for zero avoids a meaningless percentage.
        return all == 0 ? "-" : Invariant($"{won}/{all} ({100.0 * won / all:0}%)");
    }

    /// <summary>
    /// Takes all tries, not just the first. Callers rely on the ascending order to read the
    /// shortest, the longest and the percentiles by index.
    /// </summary>
    private static double[] SortedSeconds(IEnumerable<BattleRecord[]> visits, BattleOutcome outcome) =>
        [.. visits.SelectMany(tries => tries).Where(battle => battle.Result.Outcome == outcome)
            .Select(battle => battle.Result.Seconds).Order()];

    /// <summary>The median and the 90th percentile of the seconds that a won battle continues without an enemy.</summary>
    private static string Unopposed(IEnumerable<BattleRecord[]> visits)
    {
        var seconds = visits.SelectMany(tries => tries).Where(battle => battle.IsWon)
            .Select(battle => battle.Result.SecondsUnopposed).Order().ToArray();
        // The integer division keeps both indexes below the length: 20 values give indexes 10 and
        // 18, a single value gives 0 twice.
        return seconds.Length == 0 ? "-" : Invariant($"{seconds[seconds.Length / 2]:0}-{seconds[seconds.Length * 9 / 10]:0}");
    }

    private static string Lengths(IEnumerable<BattleRecord[]> visits, BattleOutcome outcome)
    {
        var seconds = SortedSeconds(visits, outcome);
        // The pattern matches only a non-empty array, so no percentile is read from an empty one.
        return seconds is [var min, ..]
            ? Invariant($"median {Percentile(50):0} s, 80% in {Percentile(10):0}-{Percentile(90):0} s, ")
                + Invariant($"all in {min:0}-{seconds[^1]:0} s")
            : "-";

        // Ten values give indexes 1, 5 and 9 for 10, 50 and 90 percent; 100 would run past the
        // end.
        double Percentile(int percent) => seconds[seconds.Length * percent / 100];
    }

    private static string LengthMisses(BattleRecord[][] visits)
    {
        // Battles of exactly 45 or 180 seconds are within the target and count as neither under
        // nor over.
        var seconds = SortedSeconds(visits, BattleOutcome.Won);
        return $"{seconds.Count(length => length < MinSeconds)} under {MinSeconds} s and "
            + $"{seconds.Count(length => length > MaxSeconds)} over {MaxSeconds} s, of {seconds.Length}";
    }

    private static int LongestGap(CampaignRecord run)
    {
        var (gap, longest) = (0, 0);
        // Counts levels, not battles, and one try with new content resets the gap. Levels with
        // new, none, none, new, none give gaps 0, 1, 2, 0, 1, so the result is 2.
        foreach (var tries in run.Battles.GroupBy(battle => battle.Number))
            longest = Math.Max(longest, gap = tries.Any(battle => battle.HasNewContent) ? 0 : gap + 1);
        return longest;
    }

    /// <summary>
    /// Both bounds are included, and without a last level the range is open upwards.
    /// </summary>
    private BattleRecord[][] Visits(int first, int last = int.MaxValue) =>
        [.. visits.Where(tries => tries[0].Number >= first && tries[0].Number <= last)];

    /// <summary>
    /// Counts of 3, 5 and 4 give "3-5", equal counts a single number. At least one run is needed,
    /// because Min throws on an empty list.
    /// </summary>
    private string Range(Func<CampaignRecord, int> count) =>
        runs.Min(count) == runs.Max(count) ? $"{runs.Min(count)}" : $"{runs.Min(count)}-{runs.Max(count)}";
}
