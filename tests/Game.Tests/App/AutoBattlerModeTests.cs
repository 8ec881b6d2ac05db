using Newtonsoft.Json.Linq;
using Skirmish.AutoBattle;
using Skirmish.AutoBattle.Chests;
using Skirmish.AutoBattle.Levels;
using Skirmish.Data;
using Skirmish.Data.Units;
using Skirmish.Framework.Conditions;
using Skirmish.LiveOps.Notifications;

namespace Skirmish.Game.Tests.App;

/// <summary>The state of the auto-battle in the running game, with a configuration of its own.</summary>
public sealed class AutoBattlerModeTests : JourneyTest
{
    private IAutoBattlerService Mode => Get<IAutoBattlerService>();

    [Fact]
    public void Levels_repeat_after_the_list_with_more_combat_power_and_always_with_the_same_squad()
    {
        SetMode(section => section["sequenceConfig"] = JObject.Parse("""
            {
              "levels": [
                { "units": ["Tank"], "combatPower": 0 },
                { "units": ["Badger", null, "Tank"], "combatPower": 100 },
                { "units": ["Buffer", "Tank"], "combatPower": 2000 }
              ],
              "cycleSkipLevelsCount": 1, "cycleCombatPower": 500, "minRandomLevel": 0, "maxRandomLevel": 3
            }
            """));
        Start();
        string[] squads = ["Tank", "Badger - Tank", "Buffer Tank", "Badger - Tank", "Buffer Tank", "Badger - Tank"];
        Assert.Equal(squads, Enumerable.Range(0, 6).Select(level => Describe(Mode.GetLevelData(level), unit => unit.Id)));
        Assert.Equal(1, Mode.GetLevelData(0).Units[0]!.Level);

        foreach (var (level, target) in new[] { (2, 2000), (3, 2500), (4, 3000), (50, 26_000) })
        {
            var (first, second) = (Mode.GetLevelData(level), Mode.GetLevelData(level));
            Assert.InRange(first.CombatPower, target, target * 1.5);
            Assert.Equal(Describe(first, unit => $"{unit.Level}"), Describe(second, unit => $"{unit.Level}"));
            Assert.Equal(first.EnemyProfileIconData, second.EnemyProfileIconData);
        }

        static string Describe(EnemiesSequenceData level, Func<UpgradedUnitData, string> describe) =>
            string.Join(" ", level.Units.Select(unit => unit == null ? "-" : describe(unit)));
    }

    [Fact]
    public void An_unreachable_combat_power_is_logged_and_the_squad_is_playable()
    {
        SetMode(section => section["sequenceConfig"]!["levels"] = JArray.Parse("""[{ "units": [], "combatPower": 100 }]"""));
        Start();
        Assert.Empty(Mode.GetCurrentLevelData().Units);
        Assert.Contains(Errors, error => error.Contains("level 1") && error.Contains("100"));
    }

    [Fact]
    public void Won_levels_open_the_chest_and_its_condition_and_everything_is_kept()
    {
        Start();
        var chest = Mode.LevelChest;
        var notification = Get<INotificationsService>().Get(Constants.Notifications.AUTO_BATTLER_LEVEL_CHEST);
        var marks = new List<bool>();
        using var subscription = notification.ChangeObservable.Subscribe(marks.Add);
        var target = chest.GetTargetLevel();
        while (Mode.GetLevelNumber() < target) Mode.CompleteLevel();
        Assert.Equal([.. Enumerable.Repeat(false, target - 1), true], marks);
        Assert.Equal("True False False", string.Join(" ",
            new[] { target, target + 1, 0 }.Select(level => Check(new AfterAutoBattlerLevelCondition { Level = level }))));

        chest.Claim("{0}");
        Mode.SetDefaultTeam(["Tank", null, "Badger"]);
        Mode.SetDefaultTeam([null]);
        Mode.SetDefaultTeam([]);
        Restart();
        Assert.Equal((target, target * 2), (Mode.GetLevelNumber(), Mode.LevelChest.GetTargetLevel()));
        Assert.Equal(["Tank", null, "Badger"], Mode.DefaultUnits);

        Get<IAutoBattlerServiceDebug>().ResetAutoBattler();
        Mode.DecreaseLevel();
        Assert.Equal((0, 0), (Mode.GetLevelNumber(), Mode.DefaultUnits.Count));
        Get<ILevelService>().SetLevel("auto_battler_sequence", -1);
        Assert.Equal(0, Mode.GetCurrentLevelData().LevelIndex);

        bool Check(ICondition condition) => Get<IConditionsService>().Check(condition);
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("\"nonsense\"")]
    [InlineData(null, "sequenceConfig.levels[0].units[0]", "\"Nobody\"")]
    [InlineData(null, "sequenceConfig.maxRandomLevel", "0")]
    [InlineData(null, "sequenceConfig.levels", "[]")]
    [InlineData(null, "sequenceConfig.levels[0].units", "null")]
    [InlineData(null, "levelChest", "null")]
    [InlineData(null, "levelChest.eachLevel", "0")]
    [InlineData(null, "idleIncomeId", "\"none\"")]
    public void With_an_unusable_section_the_mode_stays_closed_with_one_line_in_the_log(
        string? section, string path = "", string value = "")
    {
        if (section != null) SetSection("autobattler", section);
        else SetMode(root => root.SelectToken(path)!.Replace(JToken.Parse(value)));
        Start();
        Host.Run(() => UserService.SetLevelIndex(40, isTutorial: false));
        Assert.Equal((false, false), (Mode.IsInitialized, Mode.IsStarted));
        Assert.Contains("autobattler", Assert.Single(Errors));
    }

    [Fact]
    public void A_toggle_without_a_condition_is_unlocked()
    {
        SetMode(section =>
        {
            section.Remove("autoEnableCondition");
            section["timeScaleCondition"] = null;
        });
        Start();
        Assert.True(Mode.IsInitialized);
        var config = Get<AutoBattlerConfig>();
        Assert.True(Get<IConditionsService>().CheckAll([config.AutoEnableCondition, config.TimeScaleCondition]));
        Assert.Empty(Errors);
    }

    private void SetMode(Action<JObject> change)
    {
        var section = JObject.Parse(File.ReadAllText(Path.Combine(Program.Options.ContentFolder!, "config", "autobattler.json")));
        change(section);
        SetSection("autobattler", section.ToString());
    }
}
