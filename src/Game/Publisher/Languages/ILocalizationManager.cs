namespace Skirmish.Publisher.Languages;

public interface ILocalizationManager
{
    /// <summary>Sets the controller that loads fallback fonts for the current language, replacing the previous one.</summary>
    void AddFallbackController(IFontsController? fontsController);

    SystemLanguage GetCurrentLanguage();

    /// <summary>Returns the localized text with {1} to {5} replaced by the values, or the key if there is no text.</summary>
    string GetLocalizedString(
        string key, string? val1 = null, string? val2 = null, string? val3 = null, string? val4 = null, string? val5 = null);

    /// <summary>Changes the language. The choice persists across runs.</summary>
    void OverrideSystemLanguage(SystemLanguage language);
}
