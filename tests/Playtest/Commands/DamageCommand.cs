using System.Diagnostics;
using Newtonsoft.Json.Linq;
using static System.FormattableString;

namespace Skirmish.Playtest.Commands;

/// <summary>
/// Damages every value of a save, and its name, in every way, with and without an intact backup. Without one, the game is also
/// played some days later. One start tries many values. If it fails, halves of them follow until the value is found. The seed
/// selects which values share a start; with several runs, only that many starts are tried.
/// </summary>
internal sealed class DamageCommand(Options options)
{
    private const int StartsPerDamage = 40;

    private readonly DamagedSave save = new(options.File!);
    private int starts, failures;
    private double longestStart;

    public bool Run()
    {
        var paths = save.Paths;
        var random = new Random(options.Seed);
        Trial[] trials =
        [
            .. from hasBackup in (bool[])[false, true]
               from damage in DamagedSave.Damages
               from values in Group(paths.Length, random)
               select new Trial(values, damage.Name, damage.Apply, hasBackup),
        ];
        random.Shuffle(trials);
        if (options.Runs > 1) trials = [.. trials.Take(options.Runs)];
        Parallel.ForEach(trials, new() { MaxDegreeOfParallelism = options.Jobs }, trial => Run(trial, paths));
        Console.WriteLine($"{paths.Length} values, {trials.Count(trial => !trial.HasBackup)} groups of them without a backup and "
            + $"{trials.Count(trial => trial.HasBackup)} with one: "
            + Invariant($"{failures} failures in {starts} starts, of which the longest took {longestStart:0} s"));
        Console.WriteLine("Not read during the start, so not compared:");
        foreach (var part in save.Unread.CountBy(path => string.Join('/', path.Split('/').Take(4))))
            Console.WriteLine($"  {part.Key}: {part.Value}");
        return failures == 0;
    }

    private static IEnumerable<int[]> Group(int count, Random random)
    {
        var values = Enumerable.Range(0, count).ToArray();
        random.Shuffle(values);
        return values.Chunk(count / StartsPerDamage + 1);
    }

    /// <summary>Returns whether the start has failed.</summary>
    private bool Run(Trial trial, string[] paths)
    {
        var startTime = Stopwatch.GetTimestamp();
        var problem = save.Try(
            index => trial.Values.Contains(index) ? trial.Apply : null, trial.HasBackup, playsOn: !trial.HasBackup);
        lock (save)
            (starts, longestStart) = (starts + 1, Math.Max(longestStart, Stopwatch.GetElapsedTime(startTime).TotalSeconds));
        if (problem == null) return false;
        var half = trial.Values.Length / 2;
        // Both halves run. If neither fails, the values fail only together.
        if (half > 0 && Run(trial with { Values = trial.Values[..half] }, paths)
            | Run(trial with { Values = trial.Values[half..] }, paths)) return true;
        Interlocked.Increment(ref failures);
        var values = string.Join(", ", trial.Values.Select(value => paths[value]));
        Console.WriteLine($"{values}: {trial.Damage}, {(trial.HasBackup ? "with" : "without")} a backup: {problem}");
        return true;
    }

    private sealed record Trial(int[] Values, string Damage, Action<JToken> Apply, bool HasBackup);
}
