/*
 * Checks the shipped content: configuration, translations, localization keys in use and sounds.
 * Helpers of ContentValidator read, replace and examine sections, while the tests here supply the
 * cases and judge the errors. Two tests damage sections on purpose, to prove that the validator
 * notices. Most others collect problems as lines of text and hand them to AssertNone, which shows
 * them all in one failure. The constructor records log output from before initialization, so
 * trouble during loading is caught as well.
 */
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;
using Skirmish.Data;
using Skirmish.Engine.Audio;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using static Skirmish.Game.Tests.Publisher.ContentValidator;

namespace Skirmish.Game.Tests.Publisher;

/// <summary>Validates the shipped content with the game's own loaders.</summary>
public sealed partial class ContentTests : GameTest
{
    /// <summary>
    /// Holds the text of each line written to the log, whatever its kind, so a test that asserts it
    /// empty demands a silent log.
    /// </summary>
    private readonly List<string> errors = [];

    public ContentTests()
    {
        // Subscribing comes before Initialize, or the lines written during initialization would be
        // missed.
        Host.Log.Written += line => errors.Add(line.Text);
        TarnWrapper.Initialize();
        // English is forced so that GetLocalizedString gives the English text, which the
        // placeholder test takes as its reference.
        TarnWrapper.LocalizationManager.OverrideSystemLanguage(SystemLanguage.English);
    }

    [Fact]
    public void Every_section_exists_reads_strictly_and_has_valid_references()
    {
        Assert.All(SectionNames, name => Assert.True(Host.Assets.Contains($"config/{name}.json"), $"{name} is missing."));
        AssertNone(errors);
        AssertNone(FindAllErrors());
    }

    [Fact]
    public void Validator_rejects_invalid_values_in_every_section()
    {
        Host.Log.PrintToConsole = false;
        // The four values are a plain string, an array with a wrong element, an object with an
        // unknown member and null. Together they cover sections read into objects and sections
        // read into arrays.
        Assert.All(ContentRules.Sections.Keys, name => Assert.All(
            ["'nonsense'", "['nonsense']", "{'nonsense':1}", "null"],
            json =>
            {
                Replace(name, JToken.Parse(json));
                Assert.NotEmpty(ReadStrictly(name));
            }));
    }

    /// <summary>
    /// Empty translations are skipped, so a text that is not translated yet is no error here.
    /// </summary>
    [Fact]
    public void Every_translation_has_the_placeholders_of_the_English_text() => AssertNone(
        from file in Host.Assets.KeysWithLabel("texts").Where(file => file.EndsWith(".json", StringComparison.OrdinalIgnoreCase))
        from text in Host.Assets.Get<Dictionary<string, string>>(file)
        where !string.IsNullOrEmpty(text.Value)
            && !HasPlaceholdersOf(TarnWrapper.LocalizationManager.GetLocalizedString(text.Key), text.Value)
        select $"{file}: {text.Key}");

    /// <summary>
    /// Order, repetition and format of placeholders are free; only the set of indexes counts. {O}
    /// holds a letter, so its braces count as stray. The last case has the same stray brace on both
    /// sides and must still fail.
    /// </summary>
    [Theory]
    [InlineData("{0} of {1}", "{1}: {0}, {0}", true)]
    [InlineData("{0:MMMM d}", "{0:d. MMMM}", true)]
    [InlineData("{0}", "{{{0}}}", true)]
    [InlineData("{0} days", "{1} Tage", false)]
    [InlineData("{0} days", "Tage", false)]
    [InlineData("{0} days", "{0} {O} Tage", false)]
    [InlineData("{0 days", "{0 days", false)]
    public void Placeholders_are_compared_by_index(string english, string translation, bool isValid) =>
        Assert.Equal(isValid, HasPlaceholdersOf(english, translation));

    /// <summary>
    /// The paths point into the shipped content by index, so reordering or shortening a list there
    /// can make a case hit another element or none. In the latter case SelectToken returns null and
    /// the test throws.
    /// </summary>
    [Theory]
    [InlineData("units", "units[3].startParameters.attackSpeed", "{'valeu':2}", "'valeu'")]
    [InlineData("units", "units[0].additionalParameters", "{'energyWave':{'radius':2}}", "'radius'")]
    [InlineData("units", "units[3].unitType", "7", "7 is no UnitType")]
    [InlineData("units", "units[3].id", "'Tank'", "not unique")]
    [InlineData("levels", "levels[0].name", "'atlantis'", "'atlantis'")]
    [InlineData("tutorial_settings", "garageButtonUnlockConditions[0].level", "0", "0 means never")]
    [InlineData("rare_chest", "loot.packs[0].loot[0]", "{'id':'Zeppelin','productType':2}", "'Zeppelin'")]
    [InlineData("profile_settings", "profileIconSettings[1].openCondition", "{'key':'after_level','levle':2}", "'levle'")]
    [InlineData("offers", "activities", "[{'key':'common','id':'a','activateConditions':[{'key':'soon'}]}]", "'soon'")]
    [InlineData("offers", "activities[0]", "{'key':'offer','id':'starter_pack','mainButtonPath':'x'}", "with a layoutPath")]
    [InlineData("store", "lootBoxes[0].id", "'crate'", "'crate'")]
    [InlineData("offers", "activities[4].offer.rewards[0]",
        "{'key':'random_rarity_token','rareType':'Epci','amount':1}", "no rarity 'Epci'")]
    [InlineData("offers", "activities[4].offer.rewards[0]", "{'key':'key','id':'epic_chest'}", "has no amount")]
    [InlineData("relic_summon", "activities[0].offers[0].rewards[0]", "{'key':'summon_reward'}", "has no amount")]
    [InlineData("rare_chest", "loot.packs[0].loot[1]", "{'id':'Rare','productType':2}", "loot with an amount")]
    [InlineData("vip", "activities[0].vip.offers[1].rewards[0]", "{'key':'vip_reward','period':9}", "'duration'")]
    [InlineData("vip", "activities[0].vip.offers[1].rewards[0].period", "0", "has no period")]
    [InlineData("daily_quests", "progress[1].id", "'chest_1'", "not unique")]
    [InlineData("daily_quests", "quests[0][1].id", "'log_in'", "not unique")]
    [InlineData("level_chest_settings", "LevelChestConfigs[0].rewards[0]", "{'key':'coins'}", "'coins'")]
    [InlineData("level_chest_settings", "LevelChestConfigs[0].rewards[0]", "{'key':'coin','amuont':1}", "'amuont'")]
    [InlineData("level_chest_settings", "LevelChestConfigs[0].rewards[0]", "{'key':'token','id':'Zeppelin'}", "'Zeppelin'")]
    [InlineData("level_chest_settings", "LevelChestConfigs[0].rewards[0]", "{'key':'key','id':'crate','amount':1}", "has no picture")]
    public void Validator_names_a_single_wrong_value(string name, string path, string json, string expected)
    {
        Host.Log.PrintToConsole = false;
        var section = Section(name);
        section.SelectToken(path)!.Replace(JToken.Parse(json));
        Replace(name, section);
        // One wrong value may cause further errors elsewhere, so it is enough that one error
        // starts with the section and contains the expected words.
        Assert.Contains(FindAllErrors(), error => error.StartsWith(name) && error.Contains(expected));
    }

    [Fact]
    public void Every_localization_key_in_use_has_a_text()
    {
        var texts = TarnWrapper.LocalizationManager;
        // GetLocalizedString gives back the key itself when there is no text, so equality marks a
        // missing key.
        var missing = KeysInCode().Concat(KeysInConfiguration()).Concat(KeysInLevels())
            .Where(key => texts.GetLocalizedString(key) == key);
        // The English text of these two keys is the key itself.
        AssertNone(missing.Except([Constants.Localization.TOKENS, Constants.Localization.KEYS]));
        AssertNone(errors);
    }

    [Fact]
    public void Every_sound_loads_and_music_layers_have_equal_length()
    {
        var sounds = Host.Assets.KeysWithLabel("sounds").ToDictionary(key => key, key => Host.Assets.Get<SoundClip>(key).Seconds);
        // Fails if two layers differ in length, and also if no key contains "music_", because
        // Single needs exactly one distinct length.
        Assert.Single(sounds.Where(sound => sound.Key.Contains("music_")).Select(layer => layer.Value).Distinct());
    }

    // Assert.Empty would show only the first 50 characters of five errors.
    private static void AssertNone(IEnumerable<string> errors)
    {
        // The argument may be a lazy query, so it is run once and its result kept for both the
        // check and the message.
        var found = errors.ToArray();
        Assert.True(found.Length == 0, string.Join('\n', found));
    }

    private static bool HasPlaceholdersOf(string english, string translation)
    {
        var indexes = FindPlaceholders(translation);
        // Equal sets are not enough: a stray brace in both texts would make them equal, so braces
        // are refused separately.
        return indexes.SetEquals(FindPlaceholders(english)) && !indexes.Overlaps(["{", "}"]);
    }

    /// <summary>Returns the index of each placeholder, and each brace that belongs to none and is not escaped.</summary>
    private static HashSet<string> FindPlaceholders(string text) =>
        [.. Placeholder().Matches(text).Select(match => match.Groups["index"].Value).Where(index => index != "")];

    /// <summary>
    /// The compiler fills in the path of this source file when the argument is left out, so callers
    /// must not pass one. Three levels up from its folder is the root that contains src/Game, and
    /// the sources must still be there when the test runs.
    /// </summary>
    private static IEnumerable<string> KeysInCode([CallerFilePath] string thisFile = "")
    {
        var code = Path.Combine(Path.GetDirectoryName(thisFile)!, "../../../src/Game");
        var sources = Directory.EnumerateFiles(code, "*.cs", SearchOption.AllDirectories).Select(File.ReadAllText).ToArray();
        // The pattern matches any word in capitals. GetField returns null for those that are no
        // localization constant, and OfType drops them.
        var constants = sources.SelectMany(source => ConstantUse().Matches(source).Where(use => IsLocalizationKey(use, source)))
            .Select(use => typeof(Constants.Localization).GetField(use.Groups["name"].Value)?.GetValue(null)).OfType<string>();
        // Keys for rarities and unit types depend on an enum value, so no search of the source
        // would find them. They are added for each value of both enums.
        return sources.SelectMany(source => LocalizationCall().Matches(source)).Select(match => match.Groups[1].Value)
            .Concat(constants.Except([Constants.Localization.GROWTH_FUND_WINDOW_CLAIM_EXCEPTION]))
            .Concat(Enum.GetValues<RareType>().Select(Constants.Localization.GetRareTypeKey))
            .Concat(Enum.GetValues<UnitType>().Select(Constants.Localization.GetUnitTypeKey));

        // A name without the qualifier counts only in a source that imports the constants
        // statically; elsewhere the same word may mean something else.
        static bool IsLocalizationKey(Match use, string source) =>
            use.Groups["qualifier"].Success || source.Contains("using static Skirmish.Data.Constants.Localization;");
    }

    /// <summary>
    /// "escription" without its first letter matches both "description" and names such as
    /// "unitDescription". A matching property must hold a simple value, since the cast to string
    /// throws for an object or array.
    /// </summary>
    private static IEnumerable<string> KeysInConfiguration() =>
        new[]
            {
                "units", "store", "daily_quests", "weekly_quests", "front_line_supplies_configs", "battle_pass", "shops_config",
                "race_event_config",
            }
            .SelectMany(section => ((JContainer)Section(section)).Descendants().OfType<JProperty>())
            .Where(property => property.Name is "name" or "header" or "information"
                || property.Name.EndsWith("escription") || property.Name.EndsWith("LocalizationKey"))
            .Select(property => (string)property.Value!);

    private static IEnumerable<string> KeysInLevels() =>
        Host.Current.Assets.KeysWithLabel("levels").Where(key => key.EndsWith(".json"))
            .SelectMany(key => JObject.Parse(Host.Current.Assets.Get<string>(key)).SelectTokens("$.tad[*].pd.*"))
            .Select(key => (string)key!).Where(key => key != "");

    /// <summary>
    /// The order of alternatives matters: escaped pairs are consumed first and leave the index
    /// empty, then come placeholders, then lone braces. "{{{0}}}" splits into "{{", "{0}" and "}}"
    /// and yields just 0.
    /// </summary>
    [GeneratedRegex(@"\{\{|\}\}|\{(?<index>\d+)[^{}]*\}|(?<index>[{}])")]
    private static partial Regex Placeholder();

    /// <summary>
    /// Finds a key only as a literal directly after the opening bracket. A new method that takes
    /// keys must be added to the list, or its keys go unchecked.
    /// </summary>
    [GeneratedRegex(
        @"(?:GetLocalizedString|Say|Localize|Explained|Format|ShowError|ShowRefusal|Refuse)\(""([a-zA-Z0-9_]+)""")]
    private static partial Regex LocalizationCall();

    /// <summary>
    /// "Localization.TOKENS" sets the qualifier group, a bare "TOKENS" does not; IsLocalizationKey
    /// relies on this difference.
    /// </summary>
    [GeneratedRegex(@"(?<qualifier>Localization\.)?\b(?<name>[A-Z][A-Z0-9_]+)\b")]
    private static partial Regex ConstantUse();
}
