using Skirmish.Publisher.Languages;

namespace Skirmish.Publisher.Kit;

/// <summary>The SDK's languages. Their numbers differ from those of <see cref="SystemLanguage"/>, so convert by name.</summary>
public enum HalvorLanguage
{
    Afrikaans, Arabic, Basque, Belarusian, Bulgarian, Catalan, Chinese, Czech, Danish, Dutch, English, Estonian, Faroese,
    Finnish, French, German, Greek, Hebrew, Hungarian, Icelandic, Indonesian, Italian, Japanese, Korean, Latvian, Lithuanian,
    Norwegian, Polish, Portuguese, Romanian, Russian, SerboCroatian, Slovak, Slovenian, Spanish, Swedish, Thai, Turkish,
    Ukrainian, Vietnamese, ChineseSimplified, ChineseTraditional, Unknown, Hindi,
}

public static class HalvorLanguageExtensions
{
    public static SystemLanguage ToSystemLanguage(this HalvorLanguage language) =>
        Enum.TryParse<SystemLanguage>($"{language}", out var result) ? result : SystemLanguage.English;

    /// <summary>Null if the SDK does not know the language.</summary>
    public static HalvorLanguage? ToHalvorLanguage(this SystemLanguage language) =>
        Enum.TryParse<HalvorLanguage>($"{language}", out var result) ? result : null;
}
