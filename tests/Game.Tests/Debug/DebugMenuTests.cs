/*
 * Presses cheats in a running game and checks what they leave in the player's record, the clock,
 * the events and the battle. The tests start through the helpers of ConsoleJourneyTest and read
 * the result from Me or from a service. Several buttons restart the game, so those tests wait and
 * then fetch services and screens anew. Other tests cover the console itself: bad input, opening
 * and closing it during a battle, and how long developer mode lasts.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Skirmish.Arena;
using Skirmish.AutoBattle;
using Skirmish.AutoBattle.IdleIncomes;
using Skirmish.Battle.Input;
using Skirmish.Data;
using Skirmish.Data.Debugging;
using Skirmish.Data.Events;
using Skirmish.Data.Rewards;
using Skirmish.Debug.Console;
using Skirmish.Debug.Startup;
using Skirmish.Economy.Repositories;
using Skirmish.Economy.Subscriptions;
using Skirmish.Engine.Input;
using Skirmish.Events.Passes;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Meta;
using Skirmish.Playtest;
using Skirmish.Publisher;
using Skirmish.Ui.Menu;

namespace Skirmish.Game.Tests.Debug;

/// <summary>Presses the cheats in the running game and checks the player's record.</summary>
public sealed partial class DebugMenuTests : ConsoleJourneyTest
{
    /// <summary>
    /// Derives the expected balance from the label of each amount button, so new amounts need no
    /// change here.
    /// </summary>
    [Fact]
    public void Amounts_are_added_to_their_balance_and_never_take_it_below_zero()
    {
        StartWithConsole(level: 12);
        var balances = Game.Get<IRewardRepositoriesService>();
        var readers = new Dictionary<string, Func<int>>
        {
            ["Coins"] = () => Me.Coins,
            ["Diamonds"] = () => Me.Diamonds,
            ["Arena Coins"] = balances.GetBalance<ArenaCoinsReward>,
            ["Event Coins"] = balances.GetBalance<EventCoinsReward>,
            ["Sparks"] = balances.GetBalance<SummonSparkReward>,
            ["arena p."] = () => Game.Get<IArenaFacade>().Leaderboard.GetMemberData("Player").ArenaPoints,
        };
        var pressed = 0;
        foreach (var label in Labels().Where(label => Amount().IsMatch(label)))
        {
            var match = Amount().Match(label);
            // Other labels fit the pattern too: "+10 min" yields the name "min", which has no
            // reader and is passed over.
            if (!readers.TryGetValue(match.Groups[2].Value, out var read)) continue;
            var before = read();
            // Commas are removed and the sign is kept, so "-1,000" becomes -1000.
            var amount = int.Parse(match.Groups[1].Value.Replace(",", ""), CultureInfo.InvariantCulture);
            Press(label);
            // A balance stops at zero: 400 with -1000 must give 0, not -600.
            Assert.Equal((label, Math.Max(before + amount, 0)), (label, read()));
            pressed++;
        }
        // Guards against a loop that passes because it matched nothing: six readers demand at
        // least twelve pressed buttons.
        Assert.True(pressed >= readers.Count * 2, $"{pressed} buttons");

        // The check for exactly 1234 relies on the coin buttons above having left the balance at
        // zero.
        Enter("Add Coins", "1234");
        Enter("Add Diamonds", "-1000000");
        Assert.Equal((1234, 0), (Me.Coins, Me.Diamonds));
    }

    /// <summary>
    /// Two keys added and one removed leave one. The last removal happens with none left and must
    /// keep the count at 0.
    /// </summary>
    [Theory]
    [InlineData("rare_chest", "Rare")]
    [InlineData("epic_chest", "Epic")]
    public void Keys_are_added_and_removed(string chest, string name)
    {
        StartWithConsole(level: 12);
        Press($"Add {name} Key");
        Press($"Add {name} Key");
        Press($"Remove {name} Key");
        Assert.Equal(1, Me.LootBoxKeys[chest]);
        Press("Remove All Keys");
        Press($"Remove {name} Key");
        Assert.Equal(0, Me.LootBoxKeys[chest]);
    }

    [Theory]
    [InlineData("Add Coins")]
    [InlineData("Load level")]
    [InlineData("Set Arena level")]
    public void Invalid_input_changes_nothing(string label)
    {
        StartWithConsole(level: 12);
        var coins = Me.Coins;
        var level = Me.LevelIndex;
        // Besides blanks and letters, the list holds a number too large for an integer and two
        // numbers that are not written as whole ones.
        foreach (var text in (string[])["", " ", "abc", "-7x", "99999999999999999999", "1e9", "0.5"])
        {
            if (label == "Load level" && text.Trim() == "") continue;
            Enter(label, text);
        }
        // A level jump restarts the menu, so the test gives an unwanted one time to show.
        Game.Wait(1);
        Assert.Equal((coins, level), (Me.Coins, Me.LevelIndex));
    }

    [Fact]
    public void Units_clock_and_subscription_follow_their_buttons()
    {
        StartWithConsole(level: 12);
        Press("Max all units");
        // The highest level depends on the unit's rarity, so it is looked up for each unit.
        Assert.All(Db.Instance.Content.Units.Values, unit =>
            Assert.Equal(Db.Instance.Content.Upgrades[unit.RareType].MaxLevel, Me.AllUserUnits[unit.Id].Level));

        var clock = Game.Get<IDatetimeService>();
        var offset = clock.Offset;
        Press("+10 min");
        Assert.Equal(TimeSpan.FromMinutes(10), clock.Offset - offset);

        Press("+6 hour", group: "Vip");
        // Six hours are 21600 seconds; up to 60 may have run down since the press.
        Assert.InRange(Game.Get<ISubscriptionService>().GetVip()!.Duration, 6 * 3600 - 60, 6 * 3600);

        Press("Soft Skip Tutorials");
        Assert.True(Game.Get<IMetaRepositoryService>().Load<bool>(Constants.TutorialConstants.IS_SHOP_TUTORIAL_SHOWED_KEY));
        // The toggle carries the overlay's id as its label, so the same string is used to ask the
        // service.
        Press("time_without_offset", toggle: true);
        Assert.True(Game.Get<IDebugService>().IsConcreteOverlayEnabled("time_without_offset"));
    }

    [Fact]
    public void Events_can_be_completed_without_playing()
    {
        StartWithConsole(level: 30);
        var pass = Assert.Single(Game.Service<IBattlePassService>().GetBattlePasses());
        var progress = pass.GetProgress();
        Press("Add 10 points");
        Assert.NotEqual(progress, pass.GetProgress());

        Press("+1 Arena Attempts");
        var income = Assert.Single(Game.Get<IIdleIncomeService>().GetAll());
        Press($"Increase Level {income.Id}");
        Assert.Equal(2, income.Level);
        // The label has two spaces, and Press compares labels exactly.
        Press($"Decrease Level  {income.Id}");
        Assert.Equal(1, income.Level);

        // Completes a level first; otherwise a level number of 0 would not show that the reset did
        // anything.
        Game.Get<IAutoBattlerService>().CompleteLevel();
        Press("Reset Auto Battler");
        // The game restarts.
        Game.Wait(5);
        Assert.Equal(0, Game.Get<IAutoBattlerService>().GetLevelNumber());
    }

    /// <summary>
    /// Win is pressed once in the menu and once in battle. The level is noted before both and must
    /// rise by one only, so the press in the menu may not count as a victory.
    /// </summary>
    [Fact]
    public void A_battle_ends_at_once_and_runs_faster()
    {
        StartWithConsole(level: 12);
        var level = Me.LevelIndex;
        Press("Win");
        Game.Wait(1);
        Game.Host.Scenes.Find<DebugConsoleView>()!.main.closeBtn.Click();
        Game.Press(Game.Find<MainLayout>()!.PlayButton);
        Game.Wait(2);
        DebugConsole.TryShow();
        Game.Wait(0.1);
        Press("x5");
        Assert.Equal(5, GameTime.Scale);
        Press("Win");
        Game.Wait(2);
        Assert.Equal(level + 1, Me.LevelIndex);
    }

    /// <summary>
    /// Uses the elements one after another and checks no effects; it fails when an exception
    /// reaches the test.
    /// </summary>
    [Fact]
    public void No_element_fails_in_the_menu()
    {
        StartWithConsole(level: 30);
        // These buttons restart or close the game, which would take the remaining views away
        // during the loop.
        string[] ending = ["Reload Game", "Reset All Progress", "Reset Auto Battler"];
        var views = Game.Host.Scenes.FindAll<ElementBaseView>()
            .Where(view => !ending.Contains(view.label.Text) && !view.label.Text.Contains("Quite")).ToList();
        // Makes sure that the console was really filled; an empty list would let the loop pass.
        Assert.True(views.Count > 180, $"{views.Count} elements");
        foreach (var view in views)
        {
            switch (view)
            {
                case ElementButtonView button: button.button.Click(); break;
                case ElementToggleView toggle: toggle.toggle.Value = !toggle.toggle.Value; break;
                case ElementSelectorView selector: selector.nextBtn.Click(); break;
                case ElementInputView input: Submit(input.inputField, "3"); break;
            }
            Game.Wait(0.05);
        }
        Game.Wait(3);
    }

    /// <summary>
    /// Levels are entered from one, but the two indexes add up to a position counted from zero, so
    /// 14 gives 13. Page Down then moves on by one level.
    /// </summary>
    [Fact]
    public void A_level_jump_restarts_the_menu_on_that_level()
    {
        StartWithConsole(level: 12);
        Enter("Load level", "14");
        Game.Wait(3);
        Assert.Equal(13, Me.TutorialLevelIndex + Me.LevelIndex);
        Assert.NotNull(Game.Find<MainLayout>());

        Game.Host.Keys.Press(Key.PageDown);
        Game.Host.Keys.Release(Key.PageDown);
        Game.Wait(3);
        Assert.Equal(14, Me.TutorialLevelIndex + Me.LevelIndex);
    }

    /// <summary>
    /// Opens the console once shortly after the battle camera appears and once later, and expects
    /// the same view after closing in both cases.
    /// </summary>
    [Theory]
    [InlineData(0.2)]
    [InlineData(3)]
    public void The_map_fills_the_window_again_when_the_console_closes(double secondsBefore)
    {
        StartWithConsole(level: 12);
        // The button is kept from before the battle and clicked again at the end, so the console's
        // view has to survive the change of scene.
        var close = Game.Find<DebugConsoleView>()!.main.closeBtn;
        close.Click();
        Game.Tap(Game.Find<MainLayout>()!.PlayButton);
        Game.Host.Run(() => Frames.Until(() => Game.Find<TouchCamera>() != null));
        Game.Wait(secondsBefore);
        var camera = Game.Find<TouchCamera>()!;
        var view = (camera.camera.FieldOfView, camera.MaxPosition);
        DebugConsole.TryShow();
        Game.Wait(0.1);
        Game.Host.Pointers.Move(0, new Vector2(1000, 250));
        // Scrolling while the console is open must not leave the map zoomed after it closes.
        Game.Host.Pointers.Scroll(1);
        Game.Wait(0.1);
        close.Click();
        Game.Wait(2);
        Assert.Equal(view, (camera.camera.FieldOfView, camera.MaxPosition));
    }

    /// <summary>
    /// Developer mode that was switched on in the editor, without a password, must be off after a
    /// restart outside it.
    /// </summary>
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

    [Fact]
    public void The_open_console_closes_with_developer_mode()
    {
        StartWithConsole(level: 3);
        Assert.True(Game.Find<DebugConsoleView>()!.IsMainOpen);
        Game.Host.Broker.Publish(new ToggleDebugAccessEventData());
        Assert.False(Game.Find<DebugConsoleView>()!.IsMainOpen);
    }

    [Fact]
    public void A_developer_sets_log_tags_and_clock_before_the_start()
    {
        // Has to be set before Start, because Configure passes it on to the host's settings.
        hasDeveloperScreens = true;
        Start();
        Game.Wait(1);
        Game.Host.Scenes.FindAll<ElementToggleView>().First(view => view.label.Text == "Analytics").toggle.Value = true;
        Game.Press(Game.Find<DevelopersLogsScreen>()!.saveButton);
        Assert.True(DevLog.Tags["Analytics"]);

        Game.Wait(1);
        var screen = Game.Find<DateTimeOffsetLayout>()!;
        var (days, hours) = (Find("Day"), Find("Hour"));
        // Invalid text must not block the field: the valid -2 after it counts, and one added day
        // gives 24 - 2 = 22 hours.
        hours.inputField.Value = "abc";
        hours.inputField.Value = "-2";
        Game.Press(days.addButton);
        Game.Press(screen.closeButton);
        Assert.Equal(TimeSpan.FromHours(22), Game.Get<IDatetimeService>().Offset);

        DateTimeOffsetElement Find(string name) =>
            Game.Host.Scenes.FindAll<DateTimeOffsetElement>().First(element => element.label.Text == name);
    }

    /// <summary>
    /// Splits a label into signed amount and name: "+1,000 Arena Coins" gives "+1,000" and "Arena
    /// Coins". Labels without a leading sign do not match.
    /// </summary>
    [GeneratedRegex(@"^([+-][\d,]+) (.+)$")]
    private static partial Regex Amount();
}
