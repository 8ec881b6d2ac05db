using Newtonsoft.Json.Linq;
using Skirmish.Data.Rewards;
using Skirmish.Game.Tests.Publisher;
using Skirmish.Publisher;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens;

namespace Skirmish.Game.Tests.App;

public sealed class BrokenSectionTests : JourneyTest
{
    private const string WrongTypeJson = "\"nonsense\"";

    private static readonly string[] battleSections =
        ["levels", "units", "units_upgrades", "meta_config"];

    public static TheoryData<string> BattleSections => [.. battleSections];

    [Fact]
    public void Remote_configuration_that_stopped_a_start_is_not_used_again_without_a_reply()
    {
        using var server = new StubServer(request => (request == 1 ? 200 : 500, """{"game_settings": {"units": "{}"}}"""));
        TryStart(_ => server.ServeConfiguration());
        Assert.Contains("config/units", StartupError);
        Start(_ => server.ServeConfiguration());
    }

    [Theory]
    [MemberData(nameof(BattleSections))]
    public void Broken_battle_section_is_named_on_the_error_card(string section) => Assert.All([WrongTypeJson, "{}"], json =>
    {
        SetSection(section, json);
        TryStart();
        Assert.Contains($"config/{section}", StartupError);
    });

    [Theory]
    [InlineData("units", "{units:[{id:'Tank'},{id:'Tank'}]}", "'id' Tank")]
    [InlineData("units_upgrades", "{upgrades:[{rareType:0},{rareType:0}]}", "'rareType' Common")]
    [InlineData("units_upgrades", "{upgrades:[{rareType:0}]}", "'rareType' of Badger")]
    public void Inconsistent_unit_tables_are_named_on_the_error_card(string section, string json, string member)
    {
        SetSection(section, json);
        TryStart();
        Assert.Contains($"config/{section}.json", StartupError);
        Assert.Contains(member, StartupError);
    }

    [Theory]
    [InlineData("epic_chest", "{id:'rare_chest',loot:{packs:[]}}", "config/epic_chest.json")]
    [InlineData("game_profile_collection", "{coreProfiles:[{condition:{key:'soon'},profileConfig:{unitsCoefficient:1}}]}",
        "soon")]
    [InlineData("tutorial_settings", "{shopButtonUnlockConditions:[{key:'soon'}],garageButtonUnlockConditions:null}", "soon")]
    [InlineData("quality_settings",
        "{qualityConfigs:[{defaultUrpQualitySettingsPath:'Quality/Low',qualitySettingsConfigs:[null,{condition:{key:'soon'}}]}]}",
        "soon")]
    [InlineData("game_profile_collection", "{coreProfiles:[{condition:{key:'and',conditions:[]}}]}", "'ProfileConfig'")]
    [InlineData("front_line_supplies_configs", "{frontLineSuppliesConfigsArray:[{questConfigsGrid:[[null,null],[null]]}]}",
        "config/front_line_supplies_configs.json")]
    public void Battle_starts_despite_a_wrong_entry(string section, string json, string logged)
    {
        SetSection(section, json);
        Start();
        Assert.Contains(Errors, error => error.Contains(logged));
    }

    [Theory]
    [InlineData("soon")]
    // Only an offer can be bought.
    [InlineData("is_inapp_bought")]
    public void Game_with_a_server_starts_despite_a_condition_that_the_cloud_save_cannot_check(string condition)
    {
        SetSection("cloud_save", $"{{activateConditions:[{{key:'{condition}'}}]}}");
        Start(_ => GameSettings.Current = GameSettings.Current with { Server = new(new Uri("http://127.0.0.1:1"), "key") });
    }

    [Fact]
    public void New_unit_without_a_model_has_the_default_icon_in_the_garage()
    {
        var file = Path.Combine(Program.Options.ContentFolder!, "config", "units.json");
        var units = JObject.Parse(File.ReadAllText(file));
        var added = units["units"]!.First(unit => (string?)unit["id"] == "Badger").DeepClone();
        added["id"] = "Wolf";
        ((JArray)units["units"]!).Add(added);
        SetSection("units", units.ToString());
        Start();

        Get<UiController>().ShowGarage();
        RunUntil(() => Host.Scenes.Find<GarageLayout>()?.GetCardById("Wolf") != null);
        Assert.Contains(Errors, error => error.Contains("WolfIcon"));
    }

    [Theory]
    [InlineData(WrongTypeJson)]
    [InlineData("null")]
    [InlineData("{}")]
    public void Game_is_playable_with_all_other_sections_broken(string json)
    {
        foreach (var section in ContentValidator.SectionNames.Except(battleSections)) SetSection(section, json);
        SetContent("Settings/Commanders/Commanders.json", json);
        SetContent("Settings/EconomicSettings.json", json);
        Start();
        UserService.CompleteLevel(isTutorial: true);
        UserService.AddReward(new CoinReward(1000), "");
        UserService.AddReward(new TokenReward(10, "Tank"), "");
        Assert.True(UserService.TryUpgradeUnit("Tank").IsUpgraded);
    }

    [Fact]
    public void Broken_member_is_logged_with_its_file_and_disables_only_its_feature()
    {
        SetSection("level_chest_settings", """{ "afterLevel": 1, "eachLevel": "often" }""");
        Start();
        UserService.CompleteLevel(isTutorial: true);
        Assert.Equal((2, 0), (Me.CurrentLevelIndex, Me.AvailableLevelChests.LevelChests.Count));
        Assert.Contains(Errors, error => error.Contains("config/level_chest_settings.json") && error.Contains("eachLevel"));
    }
}
