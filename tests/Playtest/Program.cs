using Skirmish.Battle.Map;
using Skirmish.Data;
using static System.FormattableString;

namespace Skirmish.Playtest;

internal static class Program
{
    private const int MaxTriesPerLevel = 10;

    private static int Main(string[] arguments)
    {
        if (Options.Parse(arguments) is not { } options)
        {
            Console.Error.WriteLine(Options.Usage);
            return 2;
        }
        if (options.Shots != null) Directory.CreateDirectory(options.Shots);
        var failures = Enumerable.Range(options.Seed, options.Runs).Count(seed => !Run(options, seed));
        return failures == 0 ? 0 : 1;
    }

    private static bool Run(Options options, int seed)
    {
        List<string> errors;
        try
        {
            errors = options.Command switch
            {
                "battle" => PlayBattle(options, seed),
                "campaign" => PlayCampaign(options, seed),
                _ => PlayMonkey(options, seed),
            };
        }
        catch (DeadEndException error) { errors = [error.Message]; }
        foreach (var error in errors) Console.Error.WriteLine($"Seed {seed}: {error}");
        return errors.Count == 0;
    }

    private static List<string> PlayBattle(Options options, int seed)
    {
        using var game = new GameSession(
            Skirmish.Program.PracticeOptions(options.Level) with { Seed = seed }, PicturePrefix(options, options.Level, seed));
        if (game.Errors.Count > 0) return game.Errors;
        var result = new BattlePlayer(game).Play(options.IsIdle);
        Console.WriteLine(Invariant($"{options.Level} seed {seed}: {result.Outcome} after {result.Seconds:0.0} s"));
        if (!options.IsIdle) ThrowIfUndecided(game, result);
        return game.Errors;
    }

    private static List<string> PlayCampaign(Options options, int seed)
    {
        using var game = new GameSession(
            Skirmish.Program.Options with { Seed = seed, UserFolder = options.User }, PicturePrefix(options, "campaign", seed));
        var (player, tries) = (new CampaignPlayer(game), 0);
        while (game.Errors.Count == 0 && Db.Instance.User.Value.CurrentLevelIndex is var level && level <= options.Length)
        {
            var result = player.PlayNextBattle();
            var (coins, power) = (Db.Instance.User.Value.Coins, game.Find<LevelBehaviour>()?.UserCombatPower);
            Console.WriteLine(
                Invariant($"level {level}: {result.Outcome} after {result.Seconds:0.0} s, {coins} coins, power {power}"));
            ThrowIfUndecided(game, result);
            tries = result.Outcome == BattleOutcome.Won ? 0 : tries + 1;
            if (tries == MaxTriesPerLevel) throw new DeadEndException($"Level {level} was lost {tries} times.");
        }
        return game.Errors;
    }

    private static List<string> PlayMonkey(Options options, int seed)
    {
        var folder = options.User ?? Directory.CreateTempSubdirectory().FullName;
        var monkey = new Monkey(() => new GameSession(Skirmish.Program.Options with { Seed = seed, UserFolder = folder }), seed);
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
            if (options.User == null) Directory.Delete(folder, recursive: true);
        }
    }

    private static void ThrowIfUndecided(GameSession game, BattleResult result)
    {
        if (result.Outcome == BattleOutcome.Undecided && game.Errors.Count == 0)
            throw new DeadEndException("The battle does not end.");
    }

    private static string? PicturePrefix(Options options, string name, int seed) =>
        options.Shots == null ? null : Path.Combine(options.Shots, $"{name}-{seed}");
}
