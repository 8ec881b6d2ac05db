/*
 * Checks that a long session doesn't slow the game down or let it grow. Play loses battle after
 * battle in one session and takes the size of the game after 10 and after 100 of them. Run turns
 * the two sizes into ratios, where 1 means no growth, and measures a start on the user folder that
 * the session leaves behind.
 */
using Skirmish.Data.Events;
using Skirmish.Playtest;
using Skirmish.Playtest.Players;
using Skirmish.Ui.Menu;

namespace Skirmish.Bench;

/// <summary>Plays 100 short battles through the menu. All but the first are lost, so that each one has the same level.</summary>
internal static class GameLoopBenchmark
{
    public static (double StartToMenu, double ResultToMenu, double ComponentRatio, double MemoryRatio) Run()
    {
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            var (resultToMenu, after10, after100) = Play(folder.FullName);
            // Play has disposed its session by now, so this start finds the folder as 100 battles
            // left it.
            return (StartBenchmark.Measure(folder.FullName).FirstScreen, resultToMenu, after100.X / after10.X, after100.Y / after10.Y);
        }
        finally { folder.Delete(recursive: true); }
    }

    private static (double ResultToMenu, Vector2 After10, Vector2 After100) Play(string folder)
    {
        using var game = new GameSession(Skirmish.Program.Options with { Seed = 1, UserFolder = folder });
        var player = new CampaignPlayer(game);
        var times = new List<double>();
        var after10 = Vector2.Zero;
        player.ReturnToMenu();
        for (var battle = 1; battle <= 100; battle++)
        {
            game.Tap(game.Find<MainLayout>()!.PlayButton);
            game.Wait(10);
            // Ends the battle as lost, without playing it out.
            game.Host.Broker.Publish(new DebugWinOrLoseData(false));
            game.Wait(4);
            times.Add(Measure.Seconds(player.ReturnToMenu));
            game.Wait(1);
            // The first ten battles fill pools and caches, so growth counts only from here.
            // MeasureSize collects the garbage first, which leaves live memory.
            if (battle == 10) after10 = MeasureSize(game);
        }
        if (game.Errors is [var error, ..]) throw new InvalidOperationException(error);
        return (times.Order().ElementAt(times.Count / 2), after10, MeasureSize(game));
    }

    // X is the number of components, including inactive ones, and Y the managed memory in bytes.
    private static Vector2 MeasureSize(GameSession game) =>
        new(game.Host.Scenes.FindAll<Component>(includeInactive: true).Count(), GC.GetTotalMemory(forceFullCollection: true));
}
