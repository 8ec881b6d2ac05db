/*
 * Downloads the configuration once at construction and serves the texts in its game_messages. The
 * language choice is read from the preferences on each lookup, so it persists across runs and is
 * English until one is stored.
 */
using Skirmish.Publisher.Languages;

namespace Skirmish.Publisher.Mocks;

/// <summary>Reads the texts from the configuration of the publisher's service without the SDK.</summary>
public sealed class LocalizationProviderMockHalvor : ILocalizationProvider
{
    private const string OverrideKey = "halvor_mock_override_language";

    private readonly MessageTable messages = MessageTable.FromJson(ConfigProviderMockHalvor.Download(), columnPrefix: "");

    public SystemLanguage GetCurrentLanguage() => Host.Current.Preferences.GetString(OverrideKey) is { Length: > 0 } code
        ? code.ToSystemLanguage() : SystemLanguage.English;

    public string GetLocalizedString(
        string key, string? val1 = null, string? val2 = null, string? val3 = null, string? val4 = null, string? val5 = null) =>
        messages.GetText(key, GetCurrentLanguage(), val1, val2, val3, val4, val5);

    public void OverrideSystemLanguage(SystemLanguage language)
    {
        // Checked before storing, so a rejected language leaves the earlier choice in place.
        // ChineseTraditional passes, because "zh-hant" is cut to the column "zh", while Turkish
        // has no column and throws.
        if (!MessageTable.IsSupported(language)) throw new ArgumentException("Wrong language code: " + language);
        Host.Current.Preferences.SetString(OverrideKey, language.ToSystemLanguageCultureCode());
    }
}
