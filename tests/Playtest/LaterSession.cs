using Newtonsoft.Json.Linq;
using Skirmish.Framework.Datetime;
using Skirmish.Playtest.Players;

namespace Skirmish.Playtest;

/// <summary>
/// Continues a save some days later: claims what is due, opens chests and fights in the arena. This reads the values that no
/// start needs.
/// </summary>
internal static class LaterSession
{
    // Each restart can find another damaged value.
    private const int Days = 3, MaxRestarts = 5;

    // A damaged number can let the game count for hours. On a busy machine, a session takes minutes.
    private static readonly TimeSpan maxTime = TimeSpan.FromMinutes(20);

    /// <summary>Returns what has failed, or null. Reports of damaged progress are no failure.</summary>
    public static string? Play(JObject save)
    {
        var folder = Directory.CreateTempSubdirectory();
        File.WriteAllText(Path.Combine(folder.FullName, "preferences.json"), save.ToString());
        var error = "The game hangs.";
        var thread = new Thread(() => error = PlayUntilRepaired(folder.FullName)) { IsBackground = true };
        thread.Start();
        if (thread.Join(maxTime)) folder.Delete(recursive: true);
        return error;
    }

    private static string? PlayUntilRepaired(string folder)
    {
        var errors = new List<string>();
        try
        {
            MoveClock(folder);
            for (var restart = 0; restart < MaxRestarts; restart++)
            {
                using var game = Start(folder);
                errors = game.Errors;
                try { Play(game); }
                // The message about a damaged value covers the buttons.
                catch (DeadEndException) when (errors.Count > 0) { }
                if (errors.Count == 0) return null;
                if (errors.Find(error => !IsReport(error)) is { } failure) return failure;
            }
        }
        catch (Exception exception) { errors.Add($"{exception}"); }
        return errors[^1];
    }

    private static GameSession Start(string folder) => new(Skirmish.Program.Options with { Seed = 1, UserFolder = folder });

    private static void MoveClock(string folder)
    {
        using var game = Start(folder);
        var clock = game.Get<IDatetimeService>();
        clock.SetOffset(clock.Offset + TimeSpan.FromDays(Days));
    }

    private static void Play(GameSession game)
    {
        var player = new CampaignPlayer(game) { VisitsGarage = false };
        new EventsPlayer(game, player).ClaimAll();
        if (game.Errors.Count == 0) new ShopPlayer(game).OpenChests();
        var autoBattle = new AutoBattlePlayer(game);
        if (game.Errors.Count == 0 && autoBattle.Open() != null)
        {
            var patrol = new PatrolPlayer(game, autoBattle);
            patrol.ClaimPatrol();
            patrol.ClaimChests();
        }
        var arena = new ArenaPlayer(game, player, seed: 1);
        if (game.Errors.Count == 0 && arena.CanFight) arena.Fight();
    }

    // An unreadable value is logged with the exception of its reader.
    private static bool IsReport(string error) => error.Contains(".Serialization.") || error.Contains("of your progress");
}
