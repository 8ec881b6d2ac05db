using Skirmish.Engine.Device;

namespace Skirmish.Gallery.Screens;

/// <summary>
/// Shows one entry of <see cref="ScreenList"/> in a window, or writes a picture of each entry in the windows of
/// <see cref="ScreenCheck.WindowSizes"/>, each size in a folder of its own.
/// </summary>
internal static class ScreenPictures
{
    // After a resize, a list may have to spring back to its end.
    private const double SettleSeconds = 0.5;

    /// <returns>1 if any screen fails <see cref="ScreenCheck"/>, otherwise 0.</returns>
    public static int Write(string folder, Options options)
    {
        IReadOnlyList<(int Width, int Height)> sizes = options.Size is { } chosen ? [chosen] : ScreenCheck.WindowSizes;
        var entries = ScreenList.All.Where(entry => entry.Name.StartsWith(options.Key ?? "", StringComparison.Ordinal)).ToList();
        if (entries.Count == 0) throw new FormatException($"No screen's name starts with \"{options.Key}\".");
        var hasProblems = false;
        foreach (var entry in entries)
        {
            using var game = StartGame(sizes[0], fitsScreen: false);
            foreach (var size in sizes)
            {
                var problems = size == sizes[0] ? ScreenCheck.Run(entry, game) : ScreenCheck.RunResized(entry, game, size);
                var sizeFolder = Directory.CreateDirectory(Path.Combine(folder, $"{size.Width}x{size.Height}"));
                var file = Path.Combine(sizeFolder.FullName, $"{entry.Name.Replace('/', '-')}.png");
                if (size != sizes[0]) game.Wait(SettleSeconds);
                Draw(game.Host, file);
                Console.WriteLine(string.Join("\n  ", [file, .. problems]));
                hasProblems |= problems.Count > 0;
            }
        }
        return hasProblems ? 1 : 0;
    }

    /// <summary>Opens the screen in a running game, until the window is closed or the picture is written.</summary>
    public static void Open(ScreenEntry entry, Options options)
    {
        using var game = StartGame((options.Width, options.Height), fitsScreen: options.Shot == null);
        entry.Show(game);
        if (options.Shot != null)
        {
            Draw(game.Host, options.Shot);
            return;
        }
        ((Window)game.Host.Display).SkipsFrames = false;
        game.Host.Run();
    }

    // Only the last frame is drawn, because software rendering is slow.
    private static PreparedGame StartGame((int Width, int Height) size, bool fitsScreen) =>
        new(() => new Window("Skirmish gallery", size.Width, size.Height, fitsScreen) { SkipsFrames = true });

    private static void Draw(Host host, string file)
    {
        var window = (Window)host.Display;
        window.SkipsFrames = false;
        window.SaveScreenshot(file);
        host.Step();
        window.SkipsFrames = true;
    }
}
