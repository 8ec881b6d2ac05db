using Newtonsoft.Json.Linq;
using Skirmish.Publisher.Tools;

namespace Skirmish.Publisher.Languages;

/// <summary>Texts by key, with one column per language. The prefix starts the columns' names.</summary>
internal sealed class MessageTable(Dictionary<string, Dictionary<string, string>> messages, string columnPrefix)
{
    private static readonly string[] columns =
        ["en", "ru", "de", "fr", "es", "it", "pt", "ja", "zh", "ko", "hi", "ar", "uk"];

    /// <summary>Reads the member "game_messages", whose records hold "code" and the columns.</summary>
    public static MessageTable FromJson(JObject? content, string columnPrefix) => new(
        (content?["game_messages"]?.OfType<JObject>() ?? []).ToDictionary(message => $"{message["code"]}",
            message => message.Properties().ToDictionary(column => column.Name, column => $"{column.Value}")),
        columnPrefix);

    public static bool IsSupported(SystemLanguage language) => columns.Contains(GetColumn(language));

    /// <summary>Falls back to English, then to the key itself.</summary>
    public string GetText(string key, SystemLanguage language, params ReadOnlySpan<string?> values) =>
        (Find(key, language) ?? Find(key, SystemLanguage.English) ?? key).FillPlaceholders(values);

    // The variants of Chinese share a column.
    private static string GetColumn(SystemLanguage language) => language.ToSystemLanguageCultureCode().Split('-')[0];

    private string? Find(string key, SystemLanguage language) =>
        messages.GetValueOrDefault(key)?.GetValueOrDefault(columnPrefix + GetColumn(language)) is { Length: > 0 } text
            ? text : null;
}
