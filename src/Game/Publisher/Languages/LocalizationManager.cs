/*
 * Forwards text and language calls to the provider and keeps the fonts controller in step with the
 * language, initializing it when it is added and again after an override.
 */
namespace Skirmish.Publisher.Languages;

public sealed class LocalizationManager(ILocalizationProvider provider) : ILocalizationManager
{
    private IFontsController? currentFontsController;

    public void AddFallbackController(IFontsController? fontsController)
    {
        currentFontsController = fontsController;
        fontsController?.Initialize(GetCurrentLanguage());
    }

    public SystemLanguage GetCurrentLanguage() => provider.GetCurrentLanguage();

    public string GetLocalizedString(
        string key, string? val1 = null, string? val2 = null, string? val3 = null, string? val4 = null, string? val5 = null) =>
        provider.GetLocalizedString(key, val1, val2, val3, val4, val5);

    public void OverrideSystemLanguage(SystemLanguage language)
    {
        // The provider goes first: if it throws for an unsupported language, the fonts stay as
        // they were.
        provider.OverrideSystemLanguage(language);
        currentFontsController?.Initialize(language);
    }
}
