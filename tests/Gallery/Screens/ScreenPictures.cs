using Skirmish.Engine.Device;

namespace Skirmish.Gallery.Screens;

/// <summary>
/// Writes a picture of each entry of <see cref="ScreenList"/> in the windows of <see cref="ScreenCheck.WindowSizes"/>, each size in
/// a folder of its own.
/// </summary>
internal static class ScreenPictures
{
    /// <returns>1 if any screen fails <see cref="ScreenCheck"/>, otherwise 0.</returns>
    public static int Write(string folder, Options options)
    {
        IReadOnlyList<(int Width, int Height)> sizes = options.Size is { } chosen ? [chosen] : ScreenCheck.WindowSizes;
        var hasProblems = false;
        foreach (var entry in ScreenList.All.Where(entry => entry.Name.StartsWith(options.Key ?? "", StringComparison.Ordinal)))
        {
            // Only the last frame is drawn, because software rendering is slow.
            using var game = new PreparedGame(() =>
                new Window("Skirmish gallery", sizes[0].Width, sizes[0].Height, fitsScreen: false) { SkipsFrames = true });
            foreach (var size in sizes)
            {
                var problems = size == sizes[0] ? ScreenCheck.Run(entry, game) : ScreenCheck.RunResized(entry, game, size);
                var sizeFolder = Directory.CreateDirectory(Path.Combine(folder, $"{size.Width}x{size.Height}"));
                var file = Path.Combine(sizeFolder.FullName, $"{entry.Name.Replace('/', '-')}.png");
                Draw(game.Host, file);
                Console.WriteLine(string.Join("\n  ", [file, .. problems]));
                hasProblems |= problems.Count > 0;
            }
        }
        return hasProblems ? 1 : 0;
    }

    private static void Draw(Host host, string file)
    {
        var window = (Window)host.Display;
        window.SkipsFrames = false;
        window.SaveScreenshot(file);
        host.Step();
        window.SkipsFrames = true;
    }
}
