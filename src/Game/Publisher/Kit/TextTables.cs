/*
 * Keeps two dictionaries of texts, one for English and one for the current language, and looks a
 * key up in the current language first. The constructor takes the language from the stored
 * override or else from the device. Override stores a new choice and reloads only the current
 * language's dictionary, so the English one is read once per instance.
 */
using Newtonsoft.Json;
using Skirmish.Publisher.Languages;

namespace Skirmish.Publisher.Kit;

/// The game's texts by their keys: a folder for each language, with as many files as are handy.
internal sealed class TextTables
{
    private const string OverrideKey = "halvor.language";

    private readonly Dictionary<string, string> english = Read(SystemLanguage.English);
    private Dictionary<string, string> own;

    public TextTables()
    {
        var chosen = Host.Current.Preferences.GetText(OverrideKey);
        // No stored choice gives an empty text here, and only then does the device's language
        // count.
        Language = chosen.Length > 0 ? chosen.ToSystemLanguage() : OfSystem();
        own = Read(Language);
    }

    public SystemLanguage Language { get; private set; }

    public void Override(SystemLanguage language)
    {
        Host.Current.Preferences.SetText(OverrideKey, language.ToSystemLanguageCultureCode());
        Language = language;
        own = Read(language);
    }

    /// What is not translated yet is shown in English.
    public string Find(string key)
    {
        // An empty translation counts as missing, so a key can be listed before its text is
        // written.
        if (own.GetValueOrDefault(key) is { Length: > 0 } text) return text;
        return english.GetValueOrDefault(key) is { Length: > 0 } fallback ? fallback : key;
    }

    /// <summary>
    /// Merges the files under the language's label into one dictionary. If two files hold the same
    /// key, the one read later wins.
    /// </summary>
    private static Dictionary<string, string> Read(SystemLanguage language)
    {
        var texts = new Dictionary<string, string>();
        foreach (var file in Host.Current.Assets.Labelled($"texts/{language.ToSystemLanguageCultureCode()}"))
            ContentReader.Read(file, text => JsonConvert.PopulateObject(text, texts));
        return texts;
    }

    private static SystemLanguage OfSystem()
    {
        var language = SystemLanguageExtensions.FromCultureName(Host.Current.DeviceInfo.Language.Name);
        return language == SystemLanguage.Unknown ? SystemLanguage.English : language;
    }
}
