/*
 * Converts between SystemLanguage and culture codes through one array whose positions must match
 * the enum's numbers, so an inserted or moved entry shifts both directions. FromCultureName treats
 * the special cases first and looks up the rest by their first part, so "de-AT" is found as "de".
 */
namespace Skirmish.Publisher.Languages;

public static class SystemLanguageExtensions
{
    // Indexed by SystemLanguage; Unknown has the empty code.
    private static readonly string[] codes =
    [
        "af", "ar", "eu", "be", "bg", "ca", "zh-CN", "cs", "da", "nl", "en", "et", "fo",
        "fi", "fr", "de", "el", "he", "hu", "is", "id", "it", "ja", "ko", "lv", "lt",
        "no", "pl", "pt", "ro", "ru", "hr", "sk", "sl", "es", "sv", "th", "tr",
        "uk", "vi", "zh-hans", "zh-hant", "hi", "",
    ];

    /// <summary>
    /// A value outside the array gives the empty code instead of an exception.
    /// </summary>
    public static string ToSystemLanguageCultureCode(this SystemLanguage language) =>
        codes.ElementAtOrDefault((int)language) ?? "";

    /// <summary>
    /// The comparison is exact and respects case: "zh-CN" is found, but "zh-cn" gives Unknown.
    /// </summary>
    public static SystemLanguage ToSystemLanguage(this string code) =>
        Array.IndexOf(codes, code) is var index and >= 0 ? (SystemLanguage)index : SystemLanguage.Unknown;

    /// <summary>Maps a culture name such as "de-AT" or "zh-Hant-TW" to its language.</summary>
    public static SystemLanguage FromCultureName(string name) => name.ToLowerInvariant().Split('-') switch
    {
        ["zh", "hant" or "tw" or "hk" or "mo", ..] => SystemLanguage.ChineseTraditional,
        ["zh", "hans" or "sg", ..] => SystemLanguage.ChineseSimplified,
        ["zh", ..] => SystemLanguage.Chinese,
        ["nb" or "nn", ..] => SystemLanguage.Norwegian,
        ["sr" or "bs", ..] => SystemLanguage.SerboCroatian,
        var parts => parts[0].ToSystemLanguage(),
    };
}
