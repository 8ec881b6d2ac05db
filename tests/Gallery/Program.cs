/*
 * Starts the gallery: Main parses the options and hands over to one of its modes. Most modes here
 * build a host from CreateHostOptions, which takes the game's options, adds the gallery's assembly
 * and leaves out the game's own start. They differ in the display, a window or a headless one, and
 * in whether they run on or stop after a picture.
 */
using SkiaSharp;
using Skirmish.Engine.Device;
using Skirmish.Gallery.Screens;
using Skirmish.Templates.App;

namespace Skirmish.Gallery;

internal static class Program
{
    /// <summary>
    /// Returns 0 for success, 1 for an asset error and 2 for a wrong command line. The play and
    /// screens modes return a number of their own.
    /// </summary>
    private static int Main(string[] arguments)
    {
        CultureData.UseInvariantIfMissing();
        try
        {
            var options = Options.Parse(arguments);
            // The first match wins, so --play goes before --screens, and both before the rest. A
            // key that names a screen is found before --flat is looked at, and what matches
            // nothing opens in a window.
            if (options.Play != null) return Play.Run(options.Play);
            if (options.Screens != null) return ScreenPictures.Write(options.Screens, options);
            if (options.Pictures != null) PreparedPictures.Write(options.Pictures);
            else if (options.Icon != null) IconFile.Write(GameWindow.Icon, options.Icon);
            else if (options.IsList) List();
            else if (ScreenList.All.FirstOrDefault(entry => entry.Name == options.Key) is { } screen)
                ScreenPictures.Open(screen, options);
            else if (options is { IsFlat: true, Shot: not null }) CaptureWithoutWindow(options, options.Shot);
            else Open(options);
            return 0;
        }
        catch (FormatException error)
        {
            Console.Error.WriteLine($"{error.Message}\n\n{Options.Help}");
            return 2;
        }
        catch (AssetException error)
        {
            Console.Error.WriteLine(error.Message);
            return 1;
        }
    }

    /// <summary>
    /// Needs a host for its assets but no window, hence the headless display.
    /// </summary>
    private static void List()
    {
        using var host = new Host(CreateHostOptions(() => new HeadlessDisplay(1080, 1920)));
        foreach (var key in Stage.Keys(host.Assets).Concat(ScreenList.All.Select(entry => entry.Name))) Console.WriteLine(key);
    }

    private static void Open(Options options)
    {
        // Start below captures this variable, not its value. After the first start it holds
        // "Gallery", which the next start then shows.
        var key = options.Key ?? "Gallery";
        using var host = new Host(CreateHostOptions(() =>
            new Window("Skirmish gallery", options.Width, options.Height, fitsScreen: options.Shot == null)) with
        {
            Start = host =>
            {
                host.World.Quality = Quality.Named(options.Quality);
                Stage.Show(host, key, options.Biome, options.Units);
                // Not awaited, because it waits for frames that only come once the host is
                // stepping.
                ShowOver(host, options).Forget();
                // Escape restarts the host on the index page.
                key = "Gallery";
                host.Keys.Back.Subscribe(_ => host.Restart());
            },
        });
        if (options.Shot == null)
        {
            host.Run();
            return;
        }
        // Only the last frame is drawn, because software rendering is slow.
        host.World.Quality = new Quality("Sketch", 1, 64, 0.05f);
        // With the default of 60 frames, 59 run in the cheap quality and the last in the chosen
        // one. With one frame this steps zero times.
        host.Step(options.Frames - 1);
        host.World.Quality = Quality.Named(options.Quality);
        ((Window)host.Display).SaveScreenshot(options.Shot);
        host.Step();
    }

    // A scene that is still loading would remove them.
    private static async Task ShowOver(Host host, Options options)
    {
        // For a picture this leaves 40 frames for the templates on top to settle: of 60 frames it
        // waits 20. With 30 frames it would be -10, so it waits 1.
        await Frames.Wait(options.Shot == null ? 60 : Math.Max(1, options.Frames - 40));
        foreach (var key in options.Over) Stage.Show(host, key);
    }

    /// <summary>
    /// Steps the host and then paints only the canvases. Biome, units, quality and the templates on
    /// top are not used here.
    /// </summary>
    private static void CaptureWithoutWindow(Options options, string file)
    {
        using var host = new Host(CreateHostOptions(() => new HeadlessDisplay(options.Width, options.Height)));
        Stage.Show(host, options.Key ?? "Gallery");
        host.Step(options.Frames);
        // The colour fills what no canvas covers.
        using var picture = CanvasPainter.RenderToBitmap(SKColors.SkyBlue);
        using var output = File.Create(file);
        picture.Encode(output, SKEncodedImageFormat.Png, 100);
    }

    // The game's options plus the gallery's samples, without the game's start-up.
    internal static HostOptions CreateHostOptions(Func<Display> open) => Skirmish.Program.Options with
    {
        OpenDisplay = open,
        Start = null,
        Assemblies = [.. Skirmish.Program.Options.Assemblies, typeof(Program).Assembly],
    };
}
