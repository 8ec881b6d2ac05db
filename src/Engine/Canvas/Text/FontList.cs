using SkiaSharp;

namespace Skirmish.Engine.Canvas.Text;

/// <summary>The game's fonts, and fallback fonts for the characters they lack.</summary>
public sealed class FontList
{
    private readonly List<Font> addedFonts = [], installedFonts = [];
    private readonly Dictionary<int, Font?> fallbackCache = [];

    internal FontList(Log log, string folder)
    {
        var missing = new List<string>();
        Black = LoadBundled(folder, "Roboto-Black", missing);
        Medium = LoadBundled(folder, "Roboto-Medium", missing);
        Black.Italic = LoadBundled(folder, "Roboto-BlackItalic", missing);
        Medium.Italic = LoadBundled(folder, "Roboto-MediumItalic", missing);
        Medium.Bold = Black;
        Medium.Italic.Bold = Black.Italic;
        if (missing.Count > 0)
            log.Error($"Fonts are missing: {string.Join(", ", missing)} in {folder}. Using {Black.Typeface.FamilyName}.");
    }

    /// <summary>The heavy weight, for headings, buttons and numbers.</summary>
    public Font Black { get; }

    /// <summary>For body text.</summary>
    public Font Medium { get; }

    /// <summary>The shaping buffer that all texts share.</summary>
    internal HarfBuzzSharp.Buffer Buffer { get; } = new();

    /// <summary>Incremented when a fallback font is added or removed, which invalidates shaped text.</summary>
    internal int Version { get; private set; }

    /// <summary>Adds a fallback font. Fallbacks are tried in the order added, before the installed fonts.</summary>
    public Font AddFallback(string file)
    {
        var font = Open(file) ?? throw new AssetException($"\"{file}\" is not a readable font file.");
        addedFonts.Add(font);
        Invalidate();
        return font;
    }

    public void RemoveFallback(Font font)
    {
        if (addedFonts.Remove(font)) Invalidate();
    }

    /// <summary>Removes the fallbacks that a previous host has added.</summary>
    internal void RemoveFallbacks()
    {
        if (addedFonts.Count == 0) return;
        addedFonts.Clear();
        Invalidate();
    }

    /// <summary>Returns the preferred font if it has the character or no fallback does; otherwise the fallback.</summary>
    internal Font GetFontFor(int character, Font preferred)
    {
        if (preferred.HasGlyph(character)) return preferred;
        if (!fallbackCache.TryGetValue(character, out var fallback))
            fallbackCache[character] = fallback = FindFallback(character);
        return fallback ?? preferred;
    }

    private void Invalidate()
    {
        fallbackCache.Clear();
        Version++;
    }

    private Font? FindFallback(int character)
    {
        if (addedFonts.Concat(installedFonts).FirstOrDefault(font => font.HasGlyph(character)) is { } loaded) return loaded;
        if (InstalledFonts.FindByCharacter(character) is not { } typeface) return null;
        var font = new Font(typeface.FamilyName, typeface);
        installedFonts.Add(font);
        return font;
    }

    private static Font LoadBundled(string folder, string name, List<string> missing)
    {
        if (Open(Path.Combine(folder, name + ".ttf")) is { } font) return font;
        missing.Add(name + ".ttf");
        return new Font(name, InstalledFonts.FindByCharacter('A') ?? SKTypeface.Default);
    }

    private static Font? Open(string file) =>
        File.Exists(file) && SKTypeface.FromFile(file) is { } typeface
            ? new Font(Path.GetFileNameWithoutExtension(file), typeface)
            : null;
}
