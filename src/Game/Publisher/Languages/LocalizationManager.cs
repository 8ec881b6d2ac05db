using Skirmish.Publisher.Kit;

namespace Skirmish.Publisher.Languages;

public sealed class LocalizationManager : ILocalizationManager
{
    private IFontsController? currentFontsController;

    public void AddFallbackController(IFontsController? fontsController)
    {
        currentFontsController = fontsController;
        fontsController?.Initialize(GetCurrentLanguage());
    }

    public SystemLanguage GetCurrentLanguage() => Halvor.getCurrentLanguage();

    public string GetLocalizedString(
        string key, string? val1 = null, string? val2 = null, string? val3 = null, string? val4 = null, string? val5 = null) =>
        Halvor.getLocalizedString(key, val1, val2, val3, val4, val5);

    public void OverrideSystemLanguage(SystemLanguage language)
    {
        Halvor.overrideSystemLanguage(language);
        currentFontsController?.Initialize(language);
    }
}
