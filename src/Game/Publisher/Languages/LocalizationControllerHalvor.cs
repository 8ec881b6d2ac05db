/*
 * Forwards text and language calls to the static Halvor class and converts between its language
 * values and SystemLanguage in both directions.
 */
using Skirmish.Publisher.Kit;

namespace Skirmish.Publisher.Languages;

public sealed class LocalizationControllerHalvor : ILocalizationProvider
{
    public SystemLanguage GetCurrentLanguage() => Halvor.getCurrentLanguage().ToSystemLanguage();

    public string GetLocalizedString(
        string key, string? val1 = null, string? val2 = null, string? val3 = null, string? val4 = null, string? val5 = null) =>
        Halvor.getLocalizedString(key, val1, val2, val3, val4, val5);

    public void OverrideSystemLanguage(SystemLanguage language)
    {
        // A language for which ToHalvorLanguage returns null is not passed on.
        if (language.ToHalvorLanguage() is { } known) Halvor.overrideSystemLanguage(known);
    }
}
