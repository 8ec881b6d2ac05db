using System.Globalization;

namespace Skirmish.Publisher.Languages;

public static class LocalizationExtensions
{
    /// <summary>The text of the key with its placeholders filled in.</summary>
    public static string Format(this ILocalizationManager localization, string key, params object?[] arguments) =>
        string.Format(CultureInfo.InvariantCulture, localization.GetLocalizedString(key), arguments);
}
