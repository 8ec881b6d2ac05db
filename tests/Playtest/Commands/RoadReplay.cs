/*
 * Replays recorded runs against the configured levels to show how far the same units get. Print
 * picks the day lines out of the output file, groups them by seed and plays the runs in parallel.
 * Play carries the level and the losses from day to day, and Print writes one summary for each
 * run.
 */
using System.Text.RegularExpressions;
using Skirmish.AutoBattle;
using Skirmish.Data.Units;
using Skirmish.Playtest.Duels;

namespace Skirmish.Playtest.Commands;

/// <summary>
/// Fights the auto-battles of <see cref="DaysCommand"/> again, without the rest of the game. The player's units of each day come
/// from that command's output, the levels from the present configuration.
/// </summary>
internal sealed partial class RoadReplay(Duelists duelists, Log log, EnemiesSequenceConfig road, int seed)
{
    /// <summary>
    /// Lines that do not match DayLine are ignored. Days keep their order in the file.
    /// </summary>
    public void Print(string outputFile)
    {
        var runs = File.ReadLines(outputFile).Select(line => DayLine().Match(line)).Where(day => day.Success)
            .GroupBy(day => day.Groups["seed"].Value, day => ReadUnits(day.Groups["units"].Value));
        // Each run has its own random source, derived from both seeds, so the threads do not
        // affect each other's draws. The order of the printed lines can vary.
        Parallel.ForEach(runs, run =>
            Console.WriteLine($"seed {run.Key}: {DaysSummary.Describe(Play(run, new RandomSource(seed + int.Parse(run.Key))))}"));
    }

    /// <summary>
    /// Must match the day lines that DaysCommand prints. The units end at the first closing
    /// parenthesis.
    /// </summary>
    [GeneratedRegex(@"^seed (?<seed>\d+) day .* power \d+ against \d+ \((?<units>.*?)\)")]
    private static partial Regex DayLine();

    /// <summary>
    /// Reads pairs of id and level, separated by spaces, as in "a:3 b:5".
    /// </summary>
    private UpgradedUnitData[] ReadUnits(string text) =>
        [.. text.Split(' ').Select(unit => unit.Split(':')).Select(unit => duelists.Get(unit[0], int.Parse(unit[1])))];

    /// <summary>Returns the level of each battle.</summary>
    private List<int> Play(IEnumerable<UpgradedUnitData[]> days, RandomSource random)
    {
        var levels = duelists.CreateRoad(road);
        var planner = new SquadPlanner(log, random);
        var battles = new List<int>();
        var losses = 0;
        var level = 0;
        // A first try takes the leading units as listed, so a day needs at least SquadSize of
        // them. After a loss the planner chooses.
        foreach (var units in days.SelectMany(day => Enumerable.Repeat(day, DaysCommand.AutoBattlesPerDay)))
        {
            // Noted before the fight, so a level lost twice and then won appears three times,
            // which Describe counts as tries.
            battles.Add(level);
            UpgradedUnitData[] enemies = [.. levels.GetData(level).Units.OfType<UpgradedUnitData>()];
            var squad = losses > 0 ? planner.Choose(units, enemies, losses) : units[..Duelists.SquadSize];
            var isWin = Duel.Fight(random.Range(0, int.MaxValue), squad, enemies, log).IsWin;
            (level, losses) = isWin ? (level + 1, 0) : (level, losses + 1);
        }
        return battles;
    }
}
