using Skirmish.Engine.Device;

namespace Skirmish.Gallery.Screens;

/// <summary>Writes a picture of each entry of <see cref="ScreenList"/>.</summary>
internal static class ScreenPictures
{
    /// <returns>1 if any screen fails <see cref="ScreenCheck"/>, otherwise 0.</returns>
    public static int Write(string folder, Options options)
    {
        Directory.CreateDirectory(folder);
        var hasProblems = false;
        foreach (var entry in ScreenList.All.Where(entry => entry.Name.StartsWith(options.Key ?? "", StringComparison.Ordinal)))
        {
            // Only the last frame is drawn, because software rendering is slow.
            using var game = new PreparedGame(() =>
                new Window("Skirmish gallery", options.Width, options.Height, fitsScreen: false) { SkipsFrames = true });
            var problems = ScreenCheck.Run(entry, game);
            var window = (Window)game.Host.Display;
            var file = Path.Combine(folder, $"{entry.Name.Replace('/', '-')}.png");
            window.SkipsFrames = false;
            window.SaveScreenshot(file);
            game.Host.Step();
            Console.WriteLine(string.Join("\n  ", [file, .. problems]));
            hasProblems |= problems.Count > 0;
        }
        return hasProblems ? 1 : 0;
    }
}
