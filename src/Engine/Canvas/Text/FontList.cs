using SkiaSharp;

namespace Skirmish.Engine.Canvas.Text;

/// The game's fonts, and those that step in for characters which they lack.
public sealed class FontList
{
    private readonly List<Font> others = [];
    private readonly Dictionary<int, Font?> standIns = [];

    internal FontList(Log log, string folder)
    {
        var missing = new List<string>();
        Black = Own(folder, "Roboto-Black", missing);
        Medium = Own(folder, "Roboto-Medium", missing);
        Black.Italic = Own(folder, "Roboto-BlackItalic", missing);
        Medium.Italic = Own(folder, "Roboto-MediumItalic", missing);
        Medium.Bold = Black;
        Medium.Italic.Bold = Black.Italic;
        if (missing.Count > 0)
            log.Error($"Fonts are missing: {string.Join(", ", missing)} in {folder}. Text is drawn with {Black.Typeface.FamilyName}.");
    }

    /// The game's voice: headlines, buttons, numbers.
    public Font Black { get; }

    /// For longer reading.
    public Font Medium { get; }

    /// Adds a font that serves where the others lack a character; the last one added is asked first.
    public Font Add(string file)
    {
        var font = Open(file) ?? throw new AssetException($"\"{file}\" is no font that can be read.");
        others.Insert(0, font);
        standIns.Clear();
        return font;
    }

    /// The font to draw a character with: the wished one if it can.
    internal Font For(int character, Font wished)
    {
        if (wished.Has(character)) return wished;
        if (!standIns.TryGetValue(character, out var found)) standIns[character] = found = StandIn(character);
        return found ?? wished;
    }

    private Font? StandIn(int character)
    {
        if (others.Find(font => font.Has(character)) is { } known) return known;
        if (FromSystem(character) is not { } typeface) return null;
        var font = new Font(typeface.FamilyName, typeface);
        others.Add(font);
        return font;
    }

    private static SKTypeface? FromSystem(int character)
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

    private static Font Own(string folder, string name, List<string> missing)
    {
        if (Open(Path.Combine(folder, name + ".ttf")) is { } font) return font;
        missing.Add(name + ".ttf");
        return new Font(name, FromSystem('A') ?? SKTypeface.Default);
    }

    private static Font? Open(string file) =>
        File.Exists(file) && SKTypeface.FromFile(file) is { } typeface ? new Font(Path.GetFileNameWithoutExtension(file), typeface) : null;
}
