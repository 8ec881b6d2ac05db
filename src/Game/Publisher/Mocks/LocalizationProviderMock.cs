/*
 * Loads the whole table at construction and answers lookups from memory through MessageTable,
 * which falls back to English and then to the key. The current language starts as English and
 * lives only in this object, so an override does not outlast it.
 */
using Skirmish.Publisher.Languages;
using Skirmish.Publisher.Tools;

namespace Skirmish.Publisher.Mocks;

/// <summary>Reads the texts from one JSON or CSV table in the content folder.</summary>
public sealed class LocalizationProviderMock : ILocalizationProvider
{
    private const string JsonFile = "TarnWrapperLocalization.Json.json", CsvFile = "TarnWrapperLocalization.Csv.csv";

    private readonly MessageTable messages = Read();
    private SystemLanguage language = SystemLanguage.English;

    public SystemLanguage GetCurrentLanguage() => language;

    public string GetLocalizedString(
        string key, string? val1 = null, string? val2 = null, string? val3 = null, string? val4 = null, string? val5 = null) =>
        messages.GetText(key, language, val1, val2, val3, val4, val5);

    public void OverrideSystemLanguage(SystemLanguage language) => this.language = language;

    private static MessageTable Read()
    {
        // Precedes the language code in the column names, so French is read from "text_fr".
        const string columnPrefix = "text_";
        var assets = Host.Current.Assets;
        // An existing JSON file decides the matter: the CSV file is not tried even if the JSON
        // holds no messages.
        if (assets.TryGet<string>(JsonFile, out var json))
            return MessageTable.FromJson(JsonExtensions.ParseSafe(json), columnPrefix);
        // Without either file the table is empty, and lookups return their keys.
        var rows = assets.TryGet<string>(CsvFile, out var csv) ? CsvParser.AsDictionary(CsvParser.LoadFromString(csv)) : [];
        return new MessageTable(rows, columnPrefix);
    }
}
