/*
 * Checks the game's conditions against a started game: conditions are mostly written as JSON, read
 * through the game's own converters and passed to the registered conditions service. A test first
 * brings the player, the clock or the ads manager into a known state, then compares the answers.
 * Some conditions change their own answer when checked, so the order and number of Check calls are
 * part of those tests.
 */
using Newtonsoft.Json;
using Skirmish.App;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Datetime;
using Skirmish.Game.Tests.App;
using Skirmish.LiveOps.Conditions;
using Skirmish.Publisher;
using Skirmish.Ui.Battle;
using Skirmish.Ui.Screens;

namespace Skirmish.Game.Tests.LiveOps;

public sealed class GameConditionsTests : JourneyTest
{
    [Fact]
    public void Conditions_reflect_a_player_who_has_completed_two_levels()
    {
        Start();
        UserService.CompleteLevel(isTutorial: true);
        UserService.CompleteLevel(isTutorial: true);
        // The reward is the difference to 50, so the player ends with exactly 50 coins: a price of
        // 50 can be paid below and one of 51 cannot.
        UserService.AddReward(new CoinReward(50 - Me.Coins), "test");
        string[] holding =
        [
            "key: 'after_level', level: 2", "key: 'up_to_level', level: 3", "key: 'up_to_level', level: -1",
            "key: 'level_equals', level: 3", "key: 'each_level', level: 2", "key: 'each_level', level: -1",
            "key: 'after_user_profile_level', userProfileLevel: 1", "key: 'has_internet_connection'",
            "key: 'can_purchase_condition'", "key: 'can_purchase_condition', prices: [{key: 'coins_price', value: 50}]",
        ];
        string[] failing =
        [
            "key: 'after_level', level: 3", "key: 'after_level', level: 0", "key: 'after_level'", "key: 'up_to_level', level: 2",
            "key: 'level_equals'", "key: 'each_level', level: 3", "key: 'each_level'", "key: 'has_bought_inapp'",
            "key: 'after_user_profile_level', userProfileLevel: 2", "key: 'is_profile_icon_purchased', profileIconId: 'x'",
            "key: 'can_purchase_condition', prices: [{key: 'coins_price', value: 51}]", "key: 'is_current_layout'",
            "key: 'debug_active'", "key: 'debug_disable'", "key: 'is_activity_active', activityId: 'x'", "key: 'not'",
        ];

        // Filtering both lists together must give back exactly the first one in its order, so a
        // wrong answer shows up as the text of its condition.
        Assert.Equal(holding, holding.Concat(failing).Where(members => Check(Read(members))));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The unknown key must neither throw nor decide the result alone: 'and' fails because of it,
    /// while both kinds of 'or' still hold through up_to_level.
    /// </summary>
    [Theory]
    [InlineData("and", false)]
    [InlineData("or", true)]
    [InlineData("or_activity", true)]
    public void Unreadable_nested_condition_counts_as_false(string key, bool expected)
    {
        Start();
        Assert.Equal(expected, Check(Read($"key: '{key}', conditions: [{{key: 'unknown'}}, {{key: 'up_to_level', level: -1}}]")));
    }

    [Fact]
    public void Current_layout_matches_only_the_exact_class_of_the_top_screen()
    {
        Start();
        Assert.True(Check(new IsCurrentLayoutCondition(typeof(CoreLayout))));
        Assert.False(Check(new IsCurrentLayoutCondition(typeof(BaseLayout))));
    }

    [Fact]
    public void Once_holds_once_per_run_or_once_ever_with_an_id()
    {
        Start();
        ICondition perRun = Read("key: 'once'"), persistent = Read("key: 'once', persistentId: 'welcome'");
        // ToArray runs the checks from left to right, and each positive answer uses up its
        // condition for the next check.
        Assert.Equal([true, false, true, false], new[] { perRun, perRun, persistent, persistent }.Select(Check).ToArray());
        Restart();
        // The same two objects are asked again, so the restart itself must renew the one without
        // an id, while the stored id keeps the other used up.
        Assert.Equal([true, false], new[] { perRun, persistent }.Select(Check).ToArray());
    }

    [Fact]
    public void Runtime_delay_counts_from_its_last_positive_answer()
    {
        Start();
        var condition = Read("key: 'runtime_delay', delay: 36000");
        // The delay of 36000 seconds is 10 hours. Hour 11 holds, being 11 hours after hour 0; hour
        // 20 fails, being only 9 hours after the positive answer at 11. The refusal at hour 6 does
        // not restart the wait.
        foreach (var (hours, expected) in new[] { (0, true), (6, false), (11, true), (20, false) })
        {
            Get<IDatetimeService>().SetOffset(TimeSpan.FromHours(hours));
            Assert.Equal(expected, Check(condition));
        }
    }

    [Fact]
    public void Rewarded_watched_holds_once_per_condition_after_each_ad()
    {
        Start();
        TarnWrapper.AdsManager.IsRewardedEnable = false;
        ICondition one = new IsRewardedWatchedCondition(), other = new IsRewardedWatchedCondition();
        Assert.False(Check(one));
        for (var i = 0; i < 2; i++)
        {
            TarnWrapper.AdsManager.ShowRewardedVideo("anywhere");
            // The second check of the same object fails, but the other object still sees the same
            // ad. The second round shows that a new ad renews both.
            Assert.Equal([true, false, true], new[] { one, one, other }.Select(Check).ToArray());
        }
    }

    [Fact]
    public void Newly_owned_unit_fills_its_empty_squad_slot()
    {
        SetSection("tutorial_settings", """{ "isAutoAssignEmptyUnits": true }""");
        Start();
        UserService.AddReward(new TokenReward(1000, "Helicopter"), "test");
        UserService.TryUpgradeUnitToFirstLevel("Helicopter");
        Assert.Equal(["Tank"], Me.SelectedUserUnits);
        // Owning the unit is not enough to change the squad; the empty slot is filled only once
        // the user is synced.
        Db.Instance.SyncUser();
        Assert.Equal(["Tank", "Helicopter"], Db.Instance.User.Value.SelectedUserUnits);
    }

    /// <summary>
    /// Adds the outer braces, so "key: 'once'" is read as {key: 'once'}; Json.NET accepts the
    /// unquoted names and single quotes.
    /// </summary>
    private static ICondition Read(string members) =>
        JsonConvert.DeserializeObject<ICondition>($"{{{members}}}", CommonConverters.JsonConverters)!;

    private bool Check(ICondition condition) => Get<IConditionsService>().Check(condition);
}
