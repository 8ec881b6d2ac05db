using System.Globalization;

namespace Skirmish.Publisher.Languages;

public static class LocalizationExtensions
{
    private static readonly HostLocal<HashSet<string>> faultyTexts = new(() => []);

    /// <summary>The text of the key with its placeholders filled in.</summary>
    public static string Format(this ILocalizationManager localization, string key, params object?[] arguments) =>
        localization.GetLocalizedString(key).FormatSafe(arguments);

    /// <summary>Fills in the placeholders of a localized text. A faulty translation is logged and returned as it is.</summary>
    public static string FormatSafe(this string text, params object?[] arguments)
    {
        try { return string.Format(CultureInfo.InvariantCulture, text, arguments); }
        catch (FormatException error)
        {
            // Once, because timers format their text in every frame.
            if (faultyTexts.Value.Add(text))
                Host.Current.Log.Error($"The text \"{text}\" has a wrong placeholder: {error.Message}");
            return text;
        }
    }
}
