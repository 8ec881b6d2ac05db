using Skirmish.Data;
using Skirmish.Data.Debugging;
using Skirmish.Data.Events;
using Skirmish.Data.Rewards;
using Skirmish.Debug.Console;
using Skirmish.Economy.Repositories;
using Skirmish.Economy.Subscriptions;
using Skirmish.Engine.Input;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Meta;
using Skirmish.Game.Tests.App;
using Skirmish.Playtest;
using Skirmish.Publisher;

namespace Skirmish.Game.Tests.Debug;

/// <summary>Presses the cheats in the running game and checks the player's record.</summary>
public sealed class DebugMenuTests : MenuJourneyTest
{
    [Fact]
    public void Currency_cheats_change_the_balances()
    {
        StartWithConsole(level: 12);
        var balances = Game.Get<IRewardRepositoriesService>();
        (string Label, Func<int> Read, int Change)[] cases =
        [
            ("+100,000 Coins", () => Me.Coins, 100_000), ("-1000 Coins", () => Me.Coins, -1000),
            ("+100 Diamonds", () => Me.Diamonds, 100), ("-10 Diamonds", () => Me.Diamonds, -10),
            ("+100 Arena Coins", balances.GetBalance<ArenaCoinsReward>, 100),
            ("-10 Arena Coins", balances.GetBalance<ArenaCoinsReward>, -10),
            ("+10 Event Coins", balances.GetBalance<EventCoinsReward>, 10),
            ("+10 Sparks", balances.GetBalance<SummonSparkReward>, 10),
            ("Add Rare Key", () => Me.LootBoxKeys.GetValueOrDefault("rare_chest"), 1),
        ];
        foreach (var (label, read, change) in cases)
        {
            var before = read();
            Press(label);
            Assert.Equal((label, change), (label, read() - before));
        }

        Press("-100 Sparks");
        Press("Remove Rare Key");
        Press("Remove Rare Key");
        Assert.Equal((0, 0),
            (balances.GetBalance<SummonSparkReward>(), Me.LootBoxKeys.GetValueOrDefault("rare_chest")));
    }

    [Theory]
    [InlineData("Add Coins")]
    [InlineData("Load level")]
    [InlineData("Set Arena level")]
    public void Invalid_input_changes_nothing(string label)
    {
        StartWithConsole(level: 12);
        var (coins, level) = (Me.Coins, Me.LevelIndex);
        foreach (var text in (string[])["", " ", "abc", "-7x", "99999999999999999999", "1e9", "0.5"])
        {
            if (label == "Load level" && text.Trim() == "") continue;
            Enter(label, text);
        }
        Game.Wait(1);
        Assert.Equal((coins, level), (Me.Coins, Me.LevelIndex));
    }

    [Fact]
    public void Units_clock_and_subscription_follow_their_buttons()
    {
        StartWithConsole(level: 12);
        Press("Max all units");
        Assert.All(Db.Instance.Content.Units.Values, unit =>
            Assert.Equal(Db.Instance.Content.Upgrades[unit.RareType].MaxLevel, Me.AllUserUnits[unit.Id].Level));

        var clock = Game.Get<IDatetimeService>();
        var offset = clock.Offset;
        Press("+10 min");
        Assert.Equal(TimeSpan.FromMinutes(10), clock.Offset - offset);

        Press("+6 hour", group: "Vip");
        Assert.InRange(Game.Get<ISubscriptionService>().GetVip()!.Duration, 6 * 3600 - 60, 6 * 3600);

        Press("Soft Skip Tutorials");
        Assert.True(Game.Get<IMetaRepositoryService>().Load<bool>(Constants.TutorialConstants.IS_SHOP_TUTORIAL_SHOWED_KEY));
        Press("time_without_offset", toggle: true);
        Assert.True(Game.Get<IDebugService>().IsConcreteOverlayEnabled("time_without_offset"));
    }

    [Fact]
    public void A_level_jump_restarts_the_menu_on_that_level()
    {
        StartWithConsole(level: 12);
        Enter("Load level", "20");
        Game.Wait(3);
        Assert.Equal(19, Me.TutorialLevelIndex + Me.LevelIndex);
        Assert.NotNull(Game.Find<Skirmish.Ui.Menu.MainLayout>());

        Game.Host.Keys.Press(Key.PageDown);
        Game.Host.Keys.Release(Key.PageDown);
        Game.Wait(3);
        Assert.Equal(20, Me.TutorialLevelIndex + Me.LevelIndex);
    }

    [Fact]
    public void Developer_mode_stays_on_only_where_the_password_was_given()
    {
        StartInMenu(level: 3);
        GameSettings.Current = GameSettings.Current with { IsEditor = true };
        Game.Host.Broker.Publish(new ToggleDebugAccessEventData());
        Assert.True(Game.Get<IDebugService>().IsEnabled);
        Game.Wait(1);
        isEditor = false;
        Restart();
        Assert.False(Game.Get<IDebugService>().IsEnabled);
    }

    private bool isEditor = true;

    private protected override HostOptions Configure(HostOptions options) =>
        options.WithSettings(settings => settings with { IsEditor = isEditor });

    private void StartWithConsole(int level)
    {
        StartInMenu(level);
        Game.Host.Broker.Publish(new ToggleDebugAccessEventData());
        DebugConsole.TryShow();
        Game.Wait(0.2);
    }

    private void Press(string label, string? group = null, bool toggle = false)
    {
        var view = Game.Host.Scenes.FindAll<ElementBaseView>().First(view => view.label.Text == label
            && (group == null || view.Object.FindInParents<Group>()!.Name == group));
        if (view is ElementToggleView on) on.toggle.Value = !on.toggle.Value;
        else ((ElementButtonView)view).button.Click();
        Assert.Equal(toggle, view is ElementToggleView);
        Game.Wait(0.1);
    }

    private void Enter(string label, string text)
    {
        var field = Game.Host.Scenes.FindAll<ElementInputView>().First(view => view.label.Text == label).inputField;
        field.Value = text;
        field.Focus();
        Game.Host.Keys.Press(Key.Enter);
        Game.Host.Keys.Release(Key.Enter);
        Game.Wait(0.1);
    }
}
