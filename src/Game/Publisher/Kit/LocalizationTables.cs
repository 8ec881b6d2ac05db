using Newtonsoft.Json;
using Skirmish.Publisher.Languages;

namespace Skirmish.Publisher.Kit;

/// <summary>Localized texts by key, merged from all files in the language's folder.</summary>
internal sealed class LocalizationTables
{
    private const string OverrideKey = "halvor.language";

    private readonly Dictionary<string, string> english = Read(SystemLanguage.English);
    private Dictionary<string, string> localized;

    public LocalizationTables()
    {
        Language = HvManager.Instance.Config.overrideSystemLanguage?.ToSystemLanguage() ?? DeviceLanguage();
        localized = Read(Language);
    }

    /// <summary>The language that the player has chosen, or null.</summary>
    public static HalvorLanguage? StoredOverride => Host.Current.Preferences.GetString(OverrideKey) is { Length: > 0 } code
        ? code.ToSystemLanguage().ToHalvorLanguage() : null;

    public SystemLanguage Language { get; private set; }

    /// <summary>Returns whether there are texts in this language.</summary>
    public bool Override(SystemLanguage language)
    {
        Host.Current.Preferences.SetString(OverrideKey, language.ToSystemLanguageCultureCode());
        Language = language;
        localized = Read(language);
        return localized.Count > 0;
    }

    /// <summary>Falls back to English, then to the key itself.</summary>
    public string Find(string key)
    {
        if (localized.GetValueOrDefault(key) is { Length: > 0 } text) return text;
        return english.GetValueOrDefault(key) is { Length: > 0 } fallback ? fallback : key;
    }

    private static Dictionary<string, string> Read(SystemLanguage language)
    {
        // Some systems report "zh-CN" in place of "zh-Hans".
        var texts = language == SystemLanguage.Chinese ? Read(SystemLanguage.ChineseSimplified) : [];
        // Not the backups that editors leave, such as "menu.json~".
        foreach (var file in Host.Current.Assets.KeysWithLabel($"texts/{language.ToSystemLanguageCultureCode()}")
                     .Where(file => file.EndsWith(".json", StringComparison.OrdinalIgnoreCase)))
            ContentReader.Read(file, text => JsonConvert.PopulateObject(text, texts));
        return texts;
    }

    private static SystemLanguage DeviceLanguage()
    {
        var language = SystemLanguageExtensions.FromCultureName(Host.Current.DeviceInfo.Language.Name);
        return language == SystemLanguage.Unknown ? SystemLanguage.English : language;
    }
}
