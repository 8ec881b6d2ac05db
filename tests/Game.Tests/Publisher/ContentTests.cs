using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;
using Skirmish.App;
using Skirmish.Battle.Map.Levels;
using Skirmish.Data;
using Skirmish.Engine.Audio;
using Skirmish.Framework.Quality;
using Skirmish.Publisher;
using Skirmish.Publisher.Configs;
using Skirmish.Publisher.Languages;
using Skirmish.Storage.Configs;

namespace Skirmish.Game.Tests.Publisher;

/// <summary>Validates the shipped content with the game's own loaders.</summary>
public sealed partial class ContentTests : GameTest
{
    // The type of each section. Sections not listed here only have to be valid JSON.
    private static readonly Dictionary<string, Type> sectionTypes = new()
    {
        ["core_config"] = typeof(CoreConfig),
        ["biome_config"] = typeof(BiomeConfig),
        ["counterattack_settings"] = typeof(CounterattackSettings),
        ["quality_settings"] = typeof(QualitySettingsConfig),
    };

    private readonly List<string> errors = [];

    public ContentTests()
    {
        Host.Log.Written += line => errors.Add(line.Text);
        TarnWrapper.Initialize();
        TarnWrapper.LocalizationManager.OverrideSystemLanguage(SystemLanguage.English);
    }

    [Fact]
    public void Every_config_section_exists_and_parses()
    {
        var configs = new ConfigServiceFactory([.. CommonConverters.JsonConverters.Converters]).Create();
        foreach (var section in typeof(TarnWrapperGameConfig).GetFields().Where(field => field.FieldType == typeof(string)))
        {
            if (!Host.Assets.Contains($"config/{section.Name}.json")) errors.Add($"{section.Name} is missing.");
            var sectionType = sectionTypes.GetValueOrDefault(section.Name, typeof(JToken));
            typeof(IConfigDataService).GetMethod("Get")!.MakeGenericMethod(sectionType).Invoke(configs, [section.Name]);
        }
        Assert.Empty(errors);
    }

    [Fact]
    public void Referenced_levels_and_units_exist()
    {
        var units = Section("units").SelectTokens("units[*].id").Select(id => (string)id!).ToHashSet();
        var referencedUnits = Section("autobattler").SelectTokens("sequenceConfig.levels[*].units[*]")
            .Concat(Section("level_chest_settings").SelectTokens("$..rewards[?(@.key == 'token')].id"))
            .Concat(Section("meta_config").SelectTokens("startUnits[*].id"));
        Assert.Empty(referencedUnits.Select(id => (string)id!).Except(units));

        var levels = Section("levels").SelectTokens("$..name").Concat(Section("arena").SelectTokens("levels..name"));
        Assert.All(levels, name => Assert.True(Host.Assets.Contains($"levels/{name}.json"), $"There is no level {name}."));
    }

    [Fact]
    public void Every_localization_key_in_use_has_a_text()
    {
        var texts = TarnWrapper.LocalizationManager;
        var missing = KeysInCode().Concat(KeysInConfiguration()).Where(key => texts.GetLocalizedString(key) == key);
        Assert.Empty(missing.Distinct());
        Assert.Empty(errors);
    }

    [Fact]
    public void Every_sound_loads_and_music_layers_have_equal_length()
    {
        var sounds = Host.Assets.KeysWithLabel("sounds").ToDictionary(key => key, key => Host.Assets.Get<SoundClip>(key).Seconds);
        Assert.Single(sounds.Where(sound => sound.Key.Contains("music_")).Select(layer => layer.Value).Distinct());
    }

    private static IEnumerable<string> KeysInCode([CallerFilePath] string thisFile = "")
    {
        var code = Path.Combine(Path.GetDirectoryName(thisFile)!, "../../../src/Game");
        return Directory.EnumerateFiles(code, "*.cs", SearchOption.AllDirectories)
            .SelectMany(file => LocalizationCall().Matches(File.ReadAllText(file))).Select(match => match.Groups[1].Value);
    }

    private static IEnumerable<string> KeysInConfiguration() =>
        new[] { "units", "store", "daily_quests", "weekly_quests" }
            .SelectMany(section => ((JContainer)Section(section)).Descendants().OfType<JProperty>())
            .Where(property => property.Name is "name" or "header" or "information" || property.Name.EndsWith("escription"))
            .Select(property => (string)property.Value!);

    private static JToken Section(string name) => new ConfigServiceFactory().Create().Get<JToken>(name)!;

    [GeneratedRegex("(?:GetLocalizedString|Say|Localize)\\(\"([^\"]+)\"")]
    private static partial Regex LocalizationCall();
}
