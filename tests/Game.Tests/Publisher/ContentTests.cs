using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;
using Skirmish.App;
using Skirmish.Battle.Map.Levels;
using Skirmish.Engine.Audio;
using Skirmish.Framework.Quality;
using Skirmish.Publisher;
using Skirmish.Publisher.Configs;
using Skirmish.Publisher.Languages;
using Skirmish.Storage.Configs;

namespace Skirmish.Game.Tests.Publisher;

/// Reads what the game is filled with as the game does.
public sealed partial class ContentTests : GameTest
{
    // The records that features read their sections into; a section without one must be JSON at least.
    private static readonly Dictionary<string, Type> records = new()
    {
        ["core_config"] = typeof(CoreConfig),
        ["biome_config"] = typeof(BiomeConfig),
        ["counterattack_settings"] = typeof(CounterattackSettings),
        ["quality_settings"] = typeof(QualitySettingsConfig),
    };

    private readonly List<string> troubles = [];

    public ContentTests()
    {
        Host.Log.Written += line => troubles.Add(line.Text);
        TarnWrapper.Initialize();
        TarnWrapper.LocalizationManager.OverrideSystemLanguage(SystemLanguage.English);
    }

    [Fact]
    public void Every_section_is_there_and_can_be_read()
    {
        var configs = new ConfigServiceFactory([.. CommonConverters.JsonConverters.Converters]).Create();
        foreach (var section in typeof(TarnWrapperGameConfig).GetFields().Where(field => field.FieldType == typeof(string)))
        {
            if (!Host.Assets.Has($"config/{section.Name}.json")) troubles.Add($"{section.Name} is missing.");
            var record = records.GetValueOrDefault(section.Name, typeof(JToken));
            typeof(IConfigDataService).GetMethod("Get")!.MakeGenericMethod(record).Invoke(configs, [section.Name]);
        }
        Assert.Empty(troubles);
    }

    [Fact]
    public void Levels_and_units_that_the_configuration_names_exist()
    {
        var units = Section("units").SelectTokens("units[*].id").Select(id => (string)id!).ToHashSet();
        var named = Section("autobattler").SelectTokens("sequenceConfig.levels[*].units[*]")
            .Concat(Section("level_chest_settings").SelectTokens("$..rewards[?(@.key == 'token')].id"))
            .Concat(Section("meta_config").SelectTokens("startUnits[*].id"));
        Assert.Empty(named.Select(id => (string)id!).Except(units));

        var levels = Section("levels").SelectTokens("$..name").Concat(Section("arena").SelectTokens("levels..name"));
        Assert.All(levels, name => Assert.True(Host.Assets.Has($"levels/{name}.json"), $"There is no level {name}."));
    }

    [Fact]
    public void Every_text_that_is_asked_for_is_there()
    {
        var texts = TarnWrapper.LocalizationManager;
        var missing = KeysInCode().Concat(KeysInConfiguration()).Where(key => texts.GetLocalizedString(key) == key);
        Assert.Empty(missing.Distinct());
        Assert.Empty(troubles);
    }

    [Fact]
    public void Every_sound_can_be_read_and_the_layers_of_music_are_equally_long()
    {
        var sounds = Host.Assets.Labelled("sounds").ToDictionary(key => key, key => Host.Assets.Get<SoundClip>(key).Seconds);
        Assert.Single(sounds.Where(sound => sound.Key.Contains("music_")).Select(layer => layer.Value).Distinct());
    }

    private static IEnumerable<string> KeysInCode([CallerFilePath] string thisFile = "")
    {
        var code = Path.Combine(Path.GetDirectoryName(thisFile)!, "../../../src/Game");
        return Directory.EnumerateFiles(code, "*.cs", SearchOption.AllDirectories)
            .SelectMany(file => Request().Matches(File.ReadAllText(file))).Select(match => match.Groups[1].Value);
    }

    private static IEnumerable<string> KeysInConfiguration() =>
        new[] { "units", "store", "daily_quests", "weekly_quests" }
            .SelectMany(section => ((JContainer)Section(section)).Descendants().OfType<JProperty>())
            .Where(property => property.Name is "name" or "header" or "information" || property.Name.EndsWith("escription"))
            .Select(property => (string)property.Value!);

    private static JToken Section(string name) => new ConfigServiceFactory().Create().Get<JToken>(name)!;

    [GeneratedRegex("(?:GetLocalizedString|Say)\\(\"([^\"]+)\"")]
    private static partial Regex Request();
}
