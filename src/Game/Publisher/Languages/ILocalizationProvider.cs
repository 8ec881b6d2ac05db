/*
 * Separates the source of the texts and of the language choice from LocalizationManager, which
 * forwards its calls to an implementation of this interface.
 */
namespace Skirmish.Publisher.Languages;

/// <summary>Loads the game's texts.</summary>
public interface ILocalizationProvider
{
    SystemLanguage GetCurrentLanguage();

    /// <inheritdoc cref="ILocalizationManager.GetLocalizedString"/>
    string GetLocalizedString(
        string key, string? val1 = null, string? val2 = null, string? val3 = null, string? val4 = null, string? val5 = null);

    void OverrideSystemLanguage(SystemLanguage language);
}
