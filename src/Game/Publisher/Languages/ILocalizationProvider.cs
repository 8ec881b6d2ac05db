namespace Skirmish.Publisher.Languages;

/// <summary>Loads the game's texts.</summary>
public interface ILocalizationProvider
{
    SystemLanguage GetCurrentLanguage();

    /// <summary>Returns the localized text with {1} and so on replaced by the values, or the key if there is no text.</summary>
    string GetLocalizedString(string key, params ReadOnlySpan<string?> values);

    void OverrideSystemLanguage(SystemLanguage language);
}
