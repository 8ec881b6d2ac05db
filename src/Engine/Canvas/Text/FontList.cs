using SkiaSharp;

namespace Skirmish.Engine.Canvas.Text;

/// The game's fonts, and those that step in for characters which they lack.
public sealed class FontList
{
    private readonly List<Font> added = [], found = [];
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

    /// What all texts are shaped in, one after another.
    internal HarfBuzzSharp.Buffer Buffer { get; } = new();

    /// Grows when fonts come and go: texts have to be shaped anew then.
    internal int Version { get; private set; }

    /// Adds a font that serves where the game's own lack a character; the first one added is asked first.
    public Font Add(string file)
    {
        var font = Open(file) ?? throw new AssetException($"\"{file}\" is no font that can be read.");
        added.Add(font);
        Changed();
        return font;
    }

    public void Remove(Font font)
    {
        if (added.Remove(font)) Changed();
    }

    /// The font to draw a character with: the wished one if it can.
    internal Font For(int character, Font wished)
    {
        if (wished.Has(character)) return wished;
        if (!standIns.TryGetValue(character, out var other)) standIns[character] = other = StandIn(character);
        return other ?? wished;
    }

    private void Changed()
    {
        standIns.Clear();
        Version++;
    }

    private Font? StandIn(int character)
    {
        if (added.Concat(found).FirstOrDefault(font => font.Has(character)) is { } known) return known;
        if (InstalledFonts.With(character) is not { } typeface) return null;
        var font = new Font(typeface.FamilyName, typeface);
        found.Add(font);
        return font;
    }

    private static Font Own(string folder, string name, List<string> missing)
    {
        if (Open(Path.Combine(folder, name + ".ttf")) is { } font) return font;
        missing.Add(name + ".ttf");
        return new Font(name, InstalledFonts.With('A') ?? SKTypeface.Default);
    }

    private static Font? Open(string file) =>
        File.Exists(file) && SKTypeface.FromFile(file) is { } typeface ? new Font(Path.GetFileNameWithoutExtension(file), typeface) : null;
}
