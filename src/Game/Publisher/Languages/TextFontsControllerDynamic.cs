using static Skirmish.Publisher.Languages.SystemLanguage;

namespace Skirmish.Publisher.Languages;

/// <summary>
/// Adds installed fonts as fallbacks. The current language's fonts take priority, because the same character has different glyphs
/// in Chinese and Japanese.
/// </summary>
public sealed class TextFontsControllerDynamic(FontList fonts, TextFontData[]? fallbackFonts = null) : IFontsController
{
    private readonly TextFontData[] fallbackFonts = fallbackFonts ?? GenerateDefaultFonts();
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
        foreach (var font in loadedFonts) fonts.RemoveFallback(font);
        loadedFonts.Clear();

        var fontNames = fallbackFonts.Where(font => font.IsDefault || font.SupportLanguages.Contains(systemLanguage))
            .Select(font => font.Name).ToHashSet();
        foreach (var file in InstalledFonts.Files.Where(file => fontNames.Contains(Path.GetFileNameWithoutExtension(file))))
        {
            try { loadedFonts.Add(fonts.AddFallback(file)); }
            catch (AssetException error) { Host.Current.Log.Warning(error.Message); }
        }
    }
}
