/*
 * Measures by wall time how long the auto-battle's entry screen takes to show on a headless game
 * that already stands in the menu. The local function Open does one full round: it shows the
 * screen, stops the time, then closes everything again so that the next round starts from the same
 * state.
 */
using System.Diagnostics;
using Skirmish.AutoBattle;
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Data.Users;
using Skirmish.Engine.Device;
using Skirmish.Framework.Presenters;
using Skirmish.Gallery.Screens;
using Skirmish.Gallery.Screens.Entries;
using Skirmish.Ui.AutoBattle.Preview;

namespace Skirmish.Bench;

internal static class AutoBattleScreenBenchmark
{
    /// <summary>Milliseconds until the entry screen is open: the first time in this process, and later.</summary>
    public static (double First, double Later) Run()
    {
        using var game = new PreparedGame(() => new HeadlessDisplay(1366, 768));
        // The mode has opened, and the next level has loaded since then.
        game.SetLevel(30);
        game.Host.Broker.Publish(new ApplicationLoaded());
        MenuScreens.OpenMenu(game, level: 30);
        game.Wait(1);
        // Tuple elements are evaluated from left to right, so the first call is the cold one. Of
        // the ten later times, sorted, index 5 is the sixth smallest, which a single slow round
        // hardly moves.
        return (Open(), Enumerable.Range(0, 10).Select(_ => Open()).Order().ElementAt(5));

        double Open()
        {
            var start = Stopwatch.GetTimestamp();
            var screen = game.Host.Run(() => game.Get<IPresentersService>()
                .Show<AutoBattlerPreviewPresenter>(new AutoBattlerPreviewPresenter.Data(IsChangingPipeline: false)))!;
            var milliseconds = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            game.Wait(1);
            screen.HideAutoBattlerPreview();
            game.Host.Run(() => game.Ui.HideAllAndClear(isAllUi: true));
            game.Wait(1);
            return milliseconds;
        }
    }
}
