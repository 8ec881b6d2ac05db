using Skirmish.Publisher.Kit;

namespace Skirmish.Publisher.Languages;

public sealed class LocalizationControllerHalvor : ILocalizationProvider
{
    public SystemLanguage GetCurrentLanguage() => Halvor.getCurrentLanguage().ToSystemLanguage();
    public string GetLocalizedString(string key, params ReadOnlySpan<string?> values) => Halvor.getLocalizedString(key, values);

    public void OverrideSystemLanguage(SystemLanguage language)
    {
        if (language.ToHalvorLanguage() is { } known) Halvor.overrideSystemLanguage(known);
    }
}
