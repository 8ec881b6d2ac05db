/*
 * Plays the campaign for one seed per call of Play and gathers the results in concurrent
 * collections, which PrintSummary merges once the seeds are done. A normal run keeps one game
 * session open for the whole campaign and pauses after every tenth level for arena fights and
 * auto-battles. An idle run opens a separate session per level instead, with a player that does
 * nothing. Both store one record under the seed.
 */
using System.Collections.Concurrent;
using Skirmish.Data;
using Skirmish.Data.Levels;
using Skirmish.Debug.Menu;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Meta;
using Skirmish.Playtest.Players;
using static System.FormattableString;

namespace Skirmish.Playtest.Commands;

/// <summary>Plays the campaign once per seed and aggregates the runs. Seeds may be played on several threads at once.</summary>
internal sealed class CampaignCommand(Options options)
{
    private const int LevelsBetweenFights = 10;

    private readonly ConcurrentDictionary<int, CampaignRecord> records = [];
    /// <summary>
    /// Fights that CampaignPlayer reports while it plays go to the first bag and those that
    /// PlayFights starts to the second, so the former stay out of the figures per map and stage.
    /// </summary>
    private readonly ConcurrentBag<ArenaFight> firstFights = [], fights = [];

    /// <summary>Returns the errors that the game logged.</summary>
    public List<string> Play(int seed) => options.IsIdle ? WatchEachLevel(seed) : PlayThrough(seed);

    public void PrintSummary()
    {
        if (records.IsEmpty) return;
        if (!firstFights.IsEmpty) Console.WriteLine($"first fight: {DescribeFights([.. firstFights])}");
        foreach (var map in fights.GroupBy(fight => fight.Level).OrderBy(map => map.Key))
            Console.WriteLine($"{map.Key}: {DescribeFights([.. map])}");
        foreach (var stage in fights.GroupBy(fight => fight.LevelsWon).OrderBy(stage => stage.Key))
            Console.WriteLine($"after level {stage.Key}: {DescribeFights([.. stage])}");
        // Sorting by seed makes the summary independent of the order in which threads finished.
        var summary = new BalanceSummary([.. records.OrderBy(run => run.Key).Select(run => run.Value)]);
        var lines = options.IsIdle ? summary.IdleFigures()
            : options.Runs > 1 ? [.. summary.LevelTable(), "", .. summary.Figures()] : summary.Figures();
        Console.WriteLine($"\n{string.Join('\n', lines)}");
    }

    private List<string> PlayThrough(int seed)
    {
        using var game = new GameSession(
            Skirmish.Program.Options with { Seed = seed, UserFolder = options.GetUserFolder(seed) },
            options.PicturePrefix("campaign", seed))
        { UsesKeyboard = options.UsesKeyboard };
        // A seed that fails to start leaves no record, so it doesn't enter the summary.
        if (game.Errors.Count > 0) return game.Errors;
        if (options.From > 0) SkipLevels(game);
        var player = new CampaignPlayer(game)
        {
            VisitsGarage = options.VisitsGarage,
            HasHumanPace = options.HasHumanPace,
            ReportArenaFight = fight => AddFight(firstFights, fight, seed),
        };
        var run = new CampaignRun(game, player)
        {
            ClaimsRewards = options.ClaimsRewards,
        };
        // One for all stages, because a new one would pick the same places of the list again on each map.
        var arena = new ArenaPlayer(game, player, seed);
        // run.Play throws when a level is lost too often, and the finally block still stores the
        // battles up to then. The record reads the profile, so it is taken before the session is
        // disposed.
        try
        {
            // With a length of 25 the stages end at levels 10 and 20, and the call after the loop
            // plays on to 25. Without fights that call plays the whole campaign.
            for (var level = LevelsBetweenFights; options.Fights > 0 && level <= options.Length; level += LevelsBetweenFights)
            {
                run.Play(level, Print);
                // The index names the next level to play, so it is 11 once level 10 is won. It
                // differs if errors stopped the run or SkipLevels started beyond this stage, and
                // then no fights follow.
                if (Db.Instance.User.Value.CurrentLevelIndex != level + 1) continue;
                PlayFights(game, player, arena, seed);
                PlayAutoBattles(game, seed);
            }
            run.Play(options.Length, Print);
        }
        finally { records[seed] = run.Record; }
        return game.Errors;
    }

    private void SkipLevels(GameSession game)
    {
        var cheats = game.Get<DebugRenderer>();
        cheats.MaxAllUnits(Db.Instance.Content.Units.Values);
        game.Get<IMetaRepositoryService>().Save(Constants.TutorialConstants.DEBUG_SKIP_ALL_TUTORIAL, true);
        cheats.LoadLevel($"{options.From}").Forget();
        // LoadLevel isn't awaited, so the game gets time here to carry it out before a player
        // acts.
        game.Wait(3);
    }

    private void PlayFights(GameSession game, CampaignPlayer player, ArenaPlayer arena, int seed)
    {
        var clock = game.Get<IDatetimeService>();
        for (var count = 0; count < options.Fights && game.Errors.Count == 0; count++)
        {
            player.ReturnToMenu();
            // When the arena allows no fight, the game's clock moves on by a day, and the wait
            // lets the game run with the new time.
            if (!arena.CanFight) clock.SetOffset(clock.Offset + TimeSpan.FromDays(1));
            game.Wait(2);
            AddFight(fights, arena.Fight(), seed);
        }
    }

    private static void AddFight(ConcurrentBag<ArenaFight> group, ArenaFight fight, int seed)
    {
        group.Add(fight);
        Console.WriteLine(Invariant($"seed {seed} {fight.Level}: {fight.Result.Outcome} after {fight.Result.Seconds:0.0} s, ")
            + $"power {fight.Power} against {fight.OpponentPower}");
    }

    private void PlayAutoBattles(GameSession game, int seed)
    {
        var player = new AutoBattlePlayer(game);
        var wins = 0;
        if (game.Errors.Count > 0 || player.Open() == null) return;
        for (var count = 0; count < options.Fights && game.Errors.Count == 0; count++) wins += player.PlayBattle() ? 1 : 0;
        Console.WriteLine($"seed {seed}: {wins} of {options.Fights} auto-battles won");
    }

    /// <summary>
    /// Needs at least one fight, which the callers ensure by an IsEmpty check or by grouping. For
    /// an even count the median is the upper of the two middle values: 20, 30, 40 and 60 s give
    /// index 2, so 40 s.
    /// </summary>
    private static string DescribeFights(ArenaFight[] fights)
    {
        var seconds = fights.Select(fight => fight.Result.Seconds).Order().ToArray();
        return Invariant($"{100.0 * fights.Count(fight => fight.Result.Outcome == BattleOutcome.Won) / fights.Length:0}% ")
            + Invariant($"of {fights.Length} arena fights won, in {seconds[0]:0} to {seconds[^1]:0} s, ")
            + Invariant($"median {seconds[seconds.Length / 2]:0} s");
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
        // LevelAt reads the loaded content, so the array has to be filled while this session is
        // open.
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
