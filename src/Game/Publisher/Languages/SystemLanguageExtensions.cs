namespace Skirmish.Publisher.Languages;

public static class SystemLanguageExtensions
{
    // In the order of the languages; the unknown one has none.
    private static readonly string[] codes =
    [
        "af", "ar", "eu", "be", "bg", "ca", "zh-CN", "cs", "da", "nl", "en", "et", "fo",
        "fi", "fr", "de", "el", "he", "hu", "is", "id", "it", "ja", "ko", "lv", "lt",
        "no", "pl", "pt", "ro", "ru", "hr", "sk", "sl", "es", "sv", "th", "tr",
        "uk", "vi", "zh-hans", "zh-hant", "hi", "",
    ];

    public static string ToSystemLanguageCultureCode(this SystemLanguage language) =>
        codes.ElementAtOrDefault((int)language) ?? "";

    public static SystemLanguage ToSystemLanguage(this string code) =>
        Array.IndexOf(codes, code) is var found and >= 0 ? (SystemLanguage)found : SystemLanguage.Unknown;
}
