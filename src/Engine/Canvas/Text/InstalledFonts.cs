/*
 * Finds a typeface for a character through Skia's font manager, and separately lists the font
 * files in the system's font folders. FontList calls FindByCharacter for characters that its own
 * fonts lack and, with 'A', to replace a bundled font that does not open. Files walks the folders
 * itself and plays no part in that search.
 */
using SkiaSharp;

namespace Skirmish.Engine.Canvas.Text;

/// <summary>Finds fonts installed in the operating system.</summary>
public static class InstalledFonts
{
    private static readonly string[] extensions = [".ttf", ".otf", ".ttc"];

    /// <summary>
    /// The query is lazy, so each enumeration walks the disk again. Folders that do not exist are
    /// dropped first, because enumerating one would throw.
    /// </summary>
    public static IEnumerable<string> Files =>
        Folders.Where(Directory.Exists)
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*", new EnumerationOptions { RecurseSubdirectories = true }))
            .Where(file => extensions.Contains(Path.GetExtension(file).ToLowerInvariant()));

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
            if (OperatingSystem.IsMacOS())
                return ["/System/Library/Fonts", "/Library/Fonts", Path.Combine(home, "Library/Fonts")];
            return ["/usr/share/fonts", "/usr/local/share/fonts",
                Path.Combine(home, ".local/share/fonts"), Path.Combine(home, ".fonts")];
        }
    }

    /// <summary>Returns a typeface that contains the character, or null.</summary>
    internal static SKTypeface? FindByCharacter(int character)
    {
        // The result is null only if both searches fail; FontList then keeps the preferred font,
        // or Skia's default for a bundled one. The second search tests for Mono before Sans, so
        // "DejaVu Sans Mono" ranks 2, and it opens families only until one has the glyph.
        var fontManager = SKFontManager.Default;
        if (fontManager.MatchCharacter(null, SKFontStyle.Bold, null, character) is { } match) return match;
        // Some font managers cannot match by character. Search all families then, sans-serif first.
        return fontManager.FontFamilies
            .OrderBy(family => family.Contains("Mono") ? 2 : family.Contains("Sans") ? 0 : 1)
            .Select(family => fontManager.MatchFamily(family, SKFontStyle.Bold))
            .FirstOrDefault(typeface => HasGlyph(typeface, character));
    }

    private static bool HasGlyph(SKTypeface? typeface, int character)
    {
        if (typeface == null) return false;
        // Disposing the font leaves the typeface usable, so the caller can still return it.
        using var font = new SKFont(typeface);
        return font.ContainsGlyph(character);
    }
}
