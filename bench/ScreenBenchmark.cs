using System.Diagnostics;
using Skirmish.Engine.Device;
using Skirmish.Gallery.Screens;
using Skirmish.Ui.Screens.Popups;

namespace Skirmish.Bench;

internal static class ScreenBenchmark
{
    /// <summary>
    /// Milliseconds of the frame in which a popup opens: the first time in this process, and from its template.
    /// </summary>
    public static (double First, double Cached) Run()
    {
        using var game = new PreparedGame(() => new HeadlessDisplay(1080, 1920));
        return (Open(), Enumerable.Range(0, 20).Select(_ => Open()).Order().ElementAt(10));

        double Open()
        {
            var start = Stopwatch.GetTimestamp();
            var popup = game.Host.Run(() => game.Ui.LoadLayoutAsync<ConfirmationLayout, ConfirmationLayoutData>(
                new("Are you sure?", "Buy the epic chest for 240 diamonds?", "Cancel", "Buy", null, null)))!;
            var milliseconds = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            game.Host.Run(popup.Hide);
            game.Wait(0.1);
            return milliseconds;
        }
    }
}
