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
        return Enumerable.Range(options.Seed, options.Runs).Count(seed => !PlayBattle(options, seed)) == 0 ? 0 : 1;
    }

    private static bool PlayBattle(Options options, int seed)
    {
        var picturePrefix = options.Shots == null ? null : Path.Combine(options.Shots, $"{options.Level}-{seed}");
        using var game = new GameSession(Skirmish.Program.PracticeOptions(options.Level) with { Seed = seed }, picturePrefix);
        var result = game.Errors.Count == 0 ? new BattlePlayer(game).Play(options.IsIdle) : new(BattleOutcome.Undecided, 0);
        Console.WriteLine(
            FormattableString.Invariant($"{options.Level} seed {seed}: {result.Outcome} after {result.Seconds:0.0} s"));
        foreach (var error in game.Errors) Console.Error.WriteLine(error);
        return game.Errors.Count == 0 && (options.IsIdle || result.Outcome != BattleOutcome.Undecided);
    }
}
