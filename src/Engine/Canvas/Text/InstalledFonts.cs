using SkiaSharp;

namespace Skirmish.Engine.Canvas.Text;

/// The fonts that the player's machine has.
public static class InstalledFonts
{
    private static readonly string[] endings = [".ttf", ".otf", ".ttc"];

    public static IEnumerable<string> Files =>
        Folders.Where(Directory.Exists)
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*", new EnumerationOptions { RecurseSubdirectories = true }))
            .Where(file => endings.Contains(Path.GetExtension(file).ToLowerInvariant()));

    private static IEnumerable<string> Folders
    {
        get
        {
            var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
            if (OperatingSystem.IsWindows())
                return [
                    Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
                    Path.Combine(home, "AppData/Local/Microsoft/Windows/Fonts"),
                ];
            if (OperatingSystem.IsMacOS()) return ["/System/Library/Fonts", "/Library/Fonts", Path.Combine(home, "Library/Fonts")];
            return ["/usr/share/fonts", "/usr/local/share/fonts", Path.Combine(home, ".local/share/fonts"), Path.Combine(home, ".fonts")];
        }
    }

    /// A font that has the character, if there is any.
    internal static SKTypeface? With(int character)
    {
        var system = SKFontManager.Default;
        if (system.MatchCharacter(null, SKFontStyle.Bold, null, character) is { } match) return match;
        // Not every system can search by character; there we look through what is installed, simple letters first.
        return system.FontFamilies
            .OrderBy(family => family.Contains("Mono") ? 2 : family.Contains("Sans") ? 0 : 1)
            .Select(family => system.MatchFamily(family, SKFontStyle.Bold))
            .FirstOrDefault(typeface => Has(typeface, character));
    }

    private static bool Has(SKTypeface? typeface, int character)
    {
        if (typeface == null) return false;
        using var pen = new SKFont(typeface);
        return pen.ContainsGlyph(character);
    }
}
