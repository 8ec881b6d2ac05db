/*
 * Runs the chosen playtest command and turns its outcome into an exit code: 0 for success, 1 for
 * failures and 2 for arguments that cannot be parsed. The duel and damage commands run once and
 * return directly. The other commands run once per seed, in parallel, through Run, which gives
 * each seed its own server if one is requested. The campaign and the win rates are shared by these
 * runs and are reported only after all of them have ended.
 */
using Skirmish.Playtest.Commands;
using Skirmish.Playtest.Players;
using static System.FormattableString;

namespace Skirmish.Playtest;

internal static class Program
{
    private static int Main(string[] arguments)
    {
        if (Options.Parse(arguments) is not { } options)
        {
            Console.Error.WriteLine(Options.Usage);
            return 2;
        }
        if (options.Shots != null) Directory.CreateDirectory(options.Shots);
        if (options.Command == "duel") return new DuelCommand(options).Run() ? 0 : 1;
        if (options.Command == "damage") return new DamageCommand(options).Run() ? 0 : 1;
        var campaign = new CampaignCommand(options);
        var winRates = new WinRates();
        var failures = 0;
        // The upper bound is exclusive: seed 5 with 3 runs plays the seeds 5, 6 and 7.
        Parallel.For(options.Seed, options.Seed + options.Runs, new() { MaxDegreeOfParallelism = options.Jobs }, seed =>
        {
            // Several threads can fail at the same time, so the count needs an atomic increment.
            // The plain one below runs after the loop, on a single thread.
            if (!Run(options, campaign, winRates, seed)) Interlocked.Increment(ref failures);
        });
        campaign.PrintSummary();
        foreach (var week in winRates.Table()) Console.WriteLine(week);
        foreach (var figure in winRates.Figures().Where(figure => options.ChecksTargets && figure.IsMissed))
        {
            Console.Error.WriteLine(figure);
            failures++;
        }
        return failures == 0 ? 0 : 1;
    }

    /// <summary>
    /// Returns whether the seed ended without errors. A dead end becomes the seed's only error, so
    /// the other seeds go on; any other exception leaves through Parallel.For and ends the program.
    /// The server outlives the session that uses it, because it is disposed only when this method
    /// returns.
    /// </summary>
    private static bool Run(Options options, CampaignCommand campaign, WinRates winRates, int seed)
    {
        List<string> errors;
        using var server = options.UsesServer ? new PlaytestServer() : null;
        try
        {
            errors = options.Command switch
            {
                "arena" => new ArenaCommand(options, seed).Play(),
                "battle" => PlayBattle(options, seed),
                "campaign" => campaign.Play(seed),
                "steps" => InUserFolder(options, seed, folder => PlaySteps(options, seed, folder)),
                "days" => InUserFolder(options, seed, new DaysCommand(options, seed, server, winRates).Play),
                _ => InUserFolder(options, seed, folder => PlayMonkey(options, seed, server, folder)),
            };
        }
        catch (DeadEndException error) { errors = [error.Message]; }
        foreach (var error in errors) Console.Error.WriteLine($"Seed {seed}: {error}");
        return errors.Count == 0;
    }

    private static List<string> PlayBattle(Options options, int seed)
    {
        using var game = new GameSession(
            Skirmish.Program.PracticeOptions(options.Level) with { Seed = seed }, options.PicturePrefix(options.Level, seed));
        if (game.Errors.Count > 0) return game.Errors;
        var result = new BattlePlayer(game).Play(options.IsIdle);
        Console.WriteLine(Invariant($"{options.Level} seed {seed}: {result.Outcome} after {result.Seconds:0.0} s"));
        // An idle run may end without a decision, but a played battle may not. The exception is
        // reported by Run as an error of this seed.
        if (!options.IsIdle) game.ThrowIfUndecided(result);
        return game.Errors;
    }

    private static List<string> PlaySteps(Options options, int seed, string folder)
    {
        var host = Skirmish.Program.Options with { Seed = seed, UserFolder = folder };
        using var game = new GameSession(host, options.PicturePrefix("step", seed), options.Size.Width, options.Size.Height);
        return new StepReader(game).Play(Console.In);
    }

    /// <summary>Without <c>--user</c>, the save is in a temporary folder that is deleted afterwards.</summary>
    private static List<string> InUserFolder(Options options, int seed, Func<string, List<string>> play)
    {
        if (options.GetUserFolder(seed) is { } userFolder) return play(userFolder);
        // Each call gets a new folder with a unique name, so parallel seeds do not share a save.
        // It is deleted even if the play throws.
        var folder = Directory.CreateTempSubdirectory();
        try { return play(folder.FullName); }
        finally { folder.Delete(recursive: true); }
    }

    private static List<string> PlayMonkey(Options options, int seed, PlaytestServer? server, string folder)
    {
        var host = (Skirmish.Program.Options with { Seed = seed, UserFolder = folder })
            .WithSettings(settings => settings with { IsEditor = options.UsesCheats });
        host = server?.Connect(host, waitsForSync: false) ?? host;
        // The monkey gets a factory instead of a session, so it can start the game anew on the
        // same user folder and server.
        var monkey = new Monkey(() => new GameSession(host, server: server), seed)
        {
            FirstLevel = options.From,
            Server = server,
            UsesCheats = options.UsesCheats,
        };
        // Stays false if Play throws, so the block below prints the last steps for a dead end as
        // well as for logged errors.
        var isClean = false;
        try
        {
            var errors = monkey.Play(options.Length);
            isClean = errors.Count == 0;
            return errors;
        }
        finally
        {
            Console.WriteLine(isClean
                ? $"monkey seed {seed}: no error in {options.Length} minutes"
                : $"monkey seed {seed}, last steps:\n  {string.Join("\n  ", monkey.LastSteps)}");
        }
    }
}
