/*
 * Turns phrase keys into text through the provider that FindLocalizationProvider returns. If it
 * returns null, the empty provider takes over, so callers need no check of their own.
 */
namespace Skirmish.Ui.Toolkit.Stateful;

public interface ILocalizationProvider
{
    string GetPhrase(string key, string defaultValue);
}

public sealed class EmptyLocalizationProvider : ILocalizationProvider
{
    /// <summary>
    /// Ignores the key: GetPhrase("ok", "Fine") gives "Fine".
    /// </summary>
    public string GetPhrase(string key, string defaultValue) => defaultValue;
}

/// <summary>The phrase source of stateful views. The game has no provider: screens localize their texts themselves.</summary>
public static class LocalizationUtils
{
    private static readonly HostLocal<ILocalizationProvider> provider =
        new(() => FindLocalizationProvider() ?? new EmptyLocalizationProvider());

    public static string GetPhrase(string key, string defaultValue) => provider.Value.GetPhrase(key, defaultValue);

    public static ILocalizationProvider? FindLocalizationProvider() =>
        StatefulUiUtils.FindImplementation<ILocalizationProvider>(typeof(EmptyLocalizationProvider));
}
