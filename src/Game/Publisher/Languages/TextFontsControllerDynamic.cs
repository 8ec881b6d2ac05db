using static Skirmish.Publisher.Languages.SystemLanguage;

namespace Skirmish.Publisher.Languages;

/// Has installed fonts step in for what the game's own cannot write. Any that has a character would do, but the same
/// character is drawn one way in China and another in Japan, so the language's own fonts come first.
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
        foreach (var font in loadedFonts) fonts.Remove(font);
        loadedFonts.Clear();

        var wanted = fallbackFonts.Where(font => font.IsDefault || font.SupportLanguages.Contains(systemLanguage))
            .Select(font => font.Name).ToHashSet();
        foreach (var file in InstalledFonts.Files.Where(file => wanted.Contains(Path.GetFileNameWithoutExtension(file))))
        {
            try { loadedFonts.Add(fonts.Add(file)); }
            catch (AssetException error) { Host.Current.Log.Warning(error.Message); }
        }
    }
}
