namespace Skirmish.Publisher.Languages;

/// What the player reads, in the player's language.
public interface ILocalizationManager
{
    /// Has the fonts follow the language; the one given last does.
    void AddFallbackController(IFontsController? fontsController);

    SystemLanguage GetCurrentLanguage();

    /// The text of a key, with the values in the places of {1} to {5}. A key without a text shows itself.
    string GetLocalizedString(
        string key, string? val1 = null, string? val2 = null, string? val3 = null, string? val4 = null, string? val5 = null);

    /// Speaks another language from now on, also after the next start.
    void OverrideSystemLanguage(SystemLanguage language);
}
