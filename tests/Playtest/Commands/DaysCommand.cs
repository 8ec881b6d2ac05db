/*
 * Simulates a player who returns every evening: each day is a new game session on the same save
 * folder, with the game's clock moved to a random hour of the next day before the session ends.
 * Play loops over the days, PlayDay goes through battles, arena, events and shop in a fixed order,
 * and DayReport, NewsReport and EconomyReport gather the figures. The progress of the run is
 * stored in the folder after each day, so a later call continues there. At the end the figures are
 * compared with targets if the options ask for it.
 */
using Skirmish.Backend.Accounts;
using Skirmish.Data;
using Skirmish.Data.Levels;
using Skirmish.Economy.Purchasing.Timers;
using Skirmish.Framework.Datetime;
using Skirmish.Playtest.Players;
using Skirmish.Storage.Repositories;
using static System.FormattableString;

namespace Skirmish.Playtest.Commands;

/// <summary>
/// Plays one session of six battles and four auto-battles every evening, claims what the events offer, and prints a line a day.
/// </summary>
internal sealed class DaysCommand(Options options, int seed, PlaytestServer? server, WinRates winRates)
{
    public const int AutoBattlesPerDay = 4;
    private const int BattlesPerDay = 6, MinutesPerBattle = 4, EarliestHour = 17, LatestHour = 21;

    // More airstrikes would cost as much as a battle pays, and leave no coins for upgrades.
    private const double SecondsPerAirstrike = 30;

    private const int MaxSaveKilobytes = 60;

    // A new epic unit adds 6%, and can arrive a day later.
    private const double PowerTolerance = 0.07;

    /// <summary>
    /// The range follows from PowerTolerance: the target of 900 on day 7 accepts 837 to 963.
    /// </summary>
    private static readonly (int Day, int Power)[] powerTargets = [(7, 900), (21, 1075), (60, 1210)];

    private readonly RandomSource random = new(seed);
    private readonly DaysSummary summary = new();
    private readonly EconomyReport economy = new();
    private readonly List<TargetFigure> figures = [];
    private DaysRecord record = new();
    /// <summary>
    /// Set in Play once the record is loaded, and PlayDay relies on it.
    /// </summary>
    private NewsReport news = null!;

    /// <summary>Returns the errors that the game logged, or the targets that a long run has missed.</summary>
    public List<string> Play(string folder)
    {
        if (StartOnMonday(folder) is [_, ..] errors) return errors;
        record = DaysRecord.Load(folder);
        news = new(record);
        // Length counts the days to add, not the last day: with 14 days stored and a length of 7,
        // days 15 to 21 are played.
        var (firstDay, lastDay) = (record.Days + 1, record.Days + options.Length);
        for (var day = firstDay; day <= lastDay; day++)
        {
            string line;
            // The block ends the session before the size of the save is measured below.
            using (var game = StartGame(folder, day))
            {
                if (game.Errors.Count > 0) return game.Errors;
                line = PlayDay(game, day);
                if (game.Errors.Count > 0) return [.. game.Errors.Select(error => $"day {day}: {error}")];
                SetNextSession(game, Clock(game).Now.Date.AddDays(1));
            }
            var kilobytes = new FileInfo(Path.Combine(folder, "preferences.json")).Length / 1024.0;
            Console.WriteLine(Invariant($"seed {seed} day {day,2}: {line}, save {kilobytes:0.0} KB"));
            figures.Add(new($"kilobytes of the save on day {day}", kilobytes, 0, MaxSaveKilobytes));
            figures.AddRange(powerTargets.Where(target => target.Day == day).Select(target =>
                new TargetFigure($"combat power on day {day}", summary.SquadPower,
                    target.Power * (1 - PowerTolerance), target.Power * (1 + PowerTolerance))));
            // Stored only after a day without errors, so a run that stops continues with the day
            // that failed.
            record.Days = day;
            record.Store(folder);
            if (day % 7 == 0) summary.WeeklyPowers.Add(summary.SquadPower);
            // Day 7 gives week 1 and day 8 gives week 2. The last day also closes a week that
            // isn't full.
            if (day % 7 == 0 || day == lastDay)
                Console.WriteLine($"seed {seed} week {(day + 6) / 7}: {economy.FinishWeek()}");
        }
        Console.WriteLine($"seed {seed}: {summary}; {news}; {economy}");
        if (!options.ChecksTargets) return [];
        figures.AddRange([summary.MostTries, summary.LeastPowerGained, news.LongestGapFigure, .. economy.Figures()]);
        return [.. figures.Where(figure => figure.IsMissed).Select(figure => $"{figure}")];
    }

    private static IDatetimeService Clock(GameSession game) => game.Get<IDatetimeService>();

    private GameSession StartGame(string folder, int day)
    {
        // Each day gets a seed of its own, so that days don't repeat the same random events: seed
        // 3 on day 12 gives 3012. Day 0 belongs to StartOnMonday.
        var host = Skirmish.Program.Options with { Seed = seed * 1000 + day, UserFolder = folder };
        return new GameSession(server?.Connect(host, waitsForSync: true) ?? host);
    }

    /// <summary>A save whose clock has been moved before continues on its next day.</summary>
    private List<string> StartOnMonday(string folder)
    {
        using var game = StartGame(folder, day: 0);
        // An offset of zero marks a save whose clock hasn't been moved. It is set to the start of
        // the following week, so that weeks of the run match those of the calendar.
        if (game.Errors.Count == 0 && Clock(game).Offset == TimeSpan.Zero)
            SetNextSession(game, Clock(game).Now.StartOfWeek().AddDays(7));
        return game.Errors;
    }

    // No frame runs after this, so the game first sees the new time at its next start.
    private void SetNextSession(GameSession game, DateTime date)
    {
        var clock = Clock(game);
        // Now already contains the present offset, so only the distance to the target is added. If
        // the clock shows 20:00 and the target is 18:00 on the next day, the offset grows by 22
        // hours.
        clock.SetOffset(clock.Offset + (date.AddHours(random.Range((float)EarliestHour, LatestHour)) - clock.Now));
    }

    private string PlayDay(GameSession game, int dayNumber)
    {
        var clock = Clock(game);
        var day = new DayReport(game, summary);
        var player = new CampaignPlayer(game) { SecondsPerAirstrike = SecondsPerAirstrike, ReportArenaFight = AddFight };

        // The source is static and would otherwise keep reading the clock of the previous day's
        // session, so it is set again for each one.
        PurchaseClock.SetSource(() => clock.NowOffset);

        economy.Observe(game);

        // The pass and the race may end or begin within the first seconds.
        game.Wait(2);
        for (var battle = 0; battle < BattlesPerDay && game.Errors.Count == 0; battle++)
        {
            // The first level has no menu before it.
            if (Db.Instance.User.Value.CurrentLevelIndex > 1) ClaimAll(game, player, day);
            economy.Play(Mode.Campaign);
            player.EnterNextBattle();
            // Read between entering and playing the battle, so that it is the level of this battle
            // and not of the one after it.
            var level = game.Get<ICoreState>().CoreLevelInfo.LevelData.CurrentLevel;
            var result = player.PlayBattle();
            news.AddLevel(level.Name);
            day.AddBattle(result);
            winRates.Add(dayNumber, level.HasBoss ? WinRates.Bosses : WinRates.Levels, result.Outcome == BattleOutcome.Won);
            // Six battles move the clock on by 24 minutes in addition to the time that the game
            // itself runs.
            clock.SetOffset(clock.Offset + TimeSpan.FromMinutes(MinutesPerBattle));
        }
        player.ReturnToMenu();
        economy.Play(Mode.AutoBattle);
        PlayAutoBattles(game, day);
        economy.Play(Mode.Arena);
        var arena = new ArenaPlayer(game, player, seed);
        while (game.Errors.Count == 0 && arena.CanFight) AddFight(arena.Fight());
        // Claims a second time, for what the last battle, the auto-battles and the arena have
        // earned since the loop.
        ClaimAll(game, player, day);
        economy.Play(Mode.Shop);
        if (options.SpendsCredit && game.Errors.Count == 0) new CreditPlayer(game).Spend();
        if (game.Errors.Count == 0) day.Claims += new ShopPlayer(game).OpenChests();
        if (game.Errors.Count == 0)
        {
            // Upgrades come before other purchases, and the result tells SpendingPlayer whether to
            // hold back coins.
            var isSaving = new GaragePlayer(game).UpgradeAll(player.DismissScreensUntil);
            new SpendingPlayer(game) { SavesCoins = isSaving }.Shop();
        }
        economy.Play(Mode.Shop);
        // Comes after all spending, so that the cloud check sees the final state of the day.
        if (server != null && game.Errors.Count == 0) StoreInCloud(game, player);
        return $"{day.Finish()}, {news.FinishDay(game)}";

        // Serves both the fights that CampaignPlayer reports on its own and those of the arena
        // loop, so both count in the report and the win rates.
        void AddFight(ArenaFight fight)
        {
            day.AddFight(fight);
            winRates.Add(dayNumber, WinRates.Arena, fight.Result.Outcome == BattleOutcome.Won);
        }
    }

    private static void StoreInCloud(GameSession game, CampaignPlayer player)
    {
        player.ReturnToMenu();
        var account = new AccountPlayer(game);
        // Signing in leaves the menu, so the player returns there before the cloud save is
        // checked.
        if (!game.Get<IRemoteServicesManager>().IsPlatformAuthenticated)
        {
            account.SignIn();
            player.ReturnToMenu();
        }
        account.CheckCloudSave();
    }

    private void PlayAutoBattles(GameSession game, DayReport day)
    {
        // The losses are carried from day to day through the record, because each session creates
        // a new player.
        var player = new AutoBattlePlayer(game) { Losses = record.RoadLosses };
        if (game.Errors.Count > 0 || player.Open() == null) return;
        for (var battle = 0; battle < AutoBattlesPerDay && game.Errors.Count == 0; battle++)
            day.AddAutoBattle(player.PlayBattle());
        record.RoadLosses = player.Losses;
        if (game.Errors.Count > 0) return;
        var patrol = new PatrolPlayer(game, player);
        patrol.ClaimPatrol();
        patrol.ClaimChests();
        new CampaignPlayer(game).ReturnToMenu();
    }

    private void ClaimAll(GameSession game, CampaignPlayer player, DayReport day)
    {
        economy.Play(Mode.Events);
        // This changes the economy mode, so callers set their own again afterwards. The callback
        // records the race stage before the player leaves it, when its result can still be read.
        day.Claims += new EventsPlayer(game, player).ClaimAll(beforeRace: day.RecordRaceStage);
    }
}
