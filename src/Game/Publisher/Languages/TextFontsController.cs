/*
 * Picks font names for a language from a table and adds the installed files with those names to
 * the shared font list. Each Initialize first removes what the previous one added, so it can be
 * called again whenever the language changes. Subclasses can override GetId to decide which files
 * count as duplicates.
 */
using static Skirmish.Publisher.Languages.SystemLanguage;

namespace Skirmish.Publisher.Languages;

/// <summary>
/// Adds installed fonts as fallbacks. The current language's fonts take priority, because the same character has different glyphs
/// in Chinese and Japanese.
/// </summary>
public class TextFontsController(FontList fonts, TextFontData[]? fallbackFonts = null) : IFontsController
{
    private readonly TextFontData[] fallbackFonts = fallbackFonts ?? GenerateDefaultFonts();
    private readonly HashSet<string> addedFonts = [];
    /// <summary>
    /// Remembers this controller's own fonts, so that Clear leaves other fallbacks in the list
    /// alone.
    /// </summary>
    private readonly List<Font> loadedFonts = [];

    public static TextFontData[] GenerateDefaultFonts() =>
    [
        new("NotoSansCJKjp-Bold", Japanese), new("NotoSansCJK-Bold", Japanese), new("YuGothB", Japanese),
        new("NotoSansCJKsc-Bold", Chinese, ChineseSimplified), new("msyhbd", Chinese, ChineseSimplified),
        new("NotoSansCJKtc-Bold", ChineseTraditional), new("msjhbd", ChineseTraditional),
        new("PingFang", Chinese, ChineseSimplified, ChineseTraditional),
        new("NotoSansCJKkr-Bold", Korean), new("malgunbd", Korean), new("AppleSDGothicNeo", Korean),
        new("Arial"), new("LiberationSans"),
    ];

    public void Initialize(SystemLanguage systemLanguage)
    {
        Clear();
        // For Japanese this gives five names: the three Japanese fonts and the two defaults, Arial
        // and LiberationSans.
        var fontNames = fallbackFonts.Where(font => font.IsDefault || font.SupportLanguages.Contains(systemLanguage))
            .Select(font => font.Name).ToHashSet();
        // Fallbacks are added in the order of the installed files, not in that of the table.
        foreach (var file in InstalledFonts.Files.Where(file => fontNames.Contains(GetName(file)))) TryAddFallback(file);
    }

    /// <summary>Of several files with the same id, only the first becomes a fallback.</summary>
    protected virtual string GetId(string file) => GetName(file);

    private static string GetName(string file) => Path.GetFileNameWithoutExtension(file);

    private void TryAddFallback(string file)
    {
        // The id is recorded before loading, so after a failed load no other file with that id is
        // tried until the next Initialize.
        if (!addedFonts.Add(GetId(file))) return;
        try { loadedFonts.Add(fonts.AddFallback(file)); }
        catch (AssetException error) { Host.Current.Log.Warning(error.Message); }
    }

    private void Clear()
    {
        foreach (var font in loadedFonts) fonts.RemoveFallback(font);
        loadedFonts.Clear();
        addedFonts.Clear();
    }
}
