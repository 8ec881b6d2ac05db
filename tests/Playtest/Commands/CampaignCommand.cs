using System.Collections.Concurrent;
using Skirmish.Data.Levels;
using Skirmish.Playtest.Players;
using static System.FormattableString;

namespace Skirmish.Playtest.Commands;

/// <summary>Plays the campaign once per seed and aggregates the runs. Seeds may be played on several threads at once.</summary>
internal sealed class CampaignCommand(Options options)
{
    private readonly ConcurrentDictionary<int, CampaignRecord> records = [];

    /// <summary>Returns the errors that the game logged.</summary>
    public List<string> Play(int seed) => options.IsIdle ? WatchEachLevel(seed) : PlayThrough(seed);

    public void PrintSummary()
    {
        if (records.IsEmpty) return;
        var summary = new BalanceSummary([.. records.OrderBy(run => run.Key).Select(run => run.Value)]);
        var lines = options.IsIdle ? summary.IdleFigures()
            : options.Runs > 1 ? [.. summary.LevelTable(), "", .. summary.Figures()] : summary.Figures();
        Console.WriteLine($"\n{string.Join('\n', lines)}");
    }

    private List<string> PlayThrough(int seed)
    {
        using var game = new GameSession(
            Skirmish.Program.Options with { Seed = seed, UserFolder = options.User }, options.PicturePrefix("campaign", seed))
        { UsesKeyboard = options.UsesKeyboard };
        if (game.Errors.Count > 0) return game.Errors;
        var run = new CampaignRun(game, new CampaignPlayer(game) { VisitsGarage = options.VisitsGarage })
        {
            ClaimsRewards = options.ClaimsRewards,
        };
        try { run.Play(options.Length, Print); }
        finally { records[seed] = run.Record; }
        return game.Errors;
    }

    // An idle player never gets past the first level, so each level is opened as a practice battle.
    private List<string> WatchEachLevel(int seed)
    {
        var (battles, errors) = (new List<BattleRecord>(), new List<string>());
        foreach (var (index, level) in ReadLevels().Index())
        {
            using var game = new GameSession(Skirmish.Program.PracticeOptions(level.Name) with { Seed = seed });
            battles.Add(new BattleRecord(index + 1, level, new BattlePlayer(game).Play(isIdle: true)));
            Print(battles[^1]);
            errors.AddRange(game.Errors);
        }
        records[seed] = new CampaignRecord(battles, []);
        return errors;
    }

    private Level[] ReadLevels()
    {
        using var game = new GameSession(Skirmish.Program.Options);
        return [.. Enumerable.Range(1, options.Length).Select(CampaignRun.LevelAt)];
    }

    private void Print(BattleRecord battle)
    {
        if (options.Runs > 1) return;
        Console.WriteLine(Invariant($"level {battle.Number}: {battle.Result.Outcome} after {battle.Result.Seconds:0.0} s")
            + (options.IsIdle ? "" : $", {battle.Coins} coins, power {battle.Power} against {battle.EnemyPower}"));
    }
}
