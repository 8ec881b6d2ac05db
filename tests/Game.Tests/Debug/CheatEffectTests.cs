/*
 * Presses elements of the developers' console in a running game and compares the state behind them
 * before and after. A test usually comes up through StartWithConsole, but the battle test uses
 * StartInMenu and OpenConsole so that play begins first. Elements are found by label, with a group
 * added where the label alone would be ambiguous. Effects are then read from the game's services,
 * from switches held by types such as RemoteServices, or from the clipboard and the log. A restart
 * or reload replaces the running game, so services have to be fetched again after it.
 */
using Skirmish.Arena;
using Skirmish.AutoBattle.IdleIncomes;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Battle.Map.Levels;
using Skirmish.Data;
using Skirmish.Data.Debugging;
using Skirmish.Data.Events;
using Skirmish.Debug.Console;
using Skirmish.Debug.Overlay;
using Skirmish.Economy.Subscriptions;
using Skirmish.Events.Passes;
using Skirmish.Events.Quests;
using Skirmish.Events.Race;
using Skirmish.Events.Supplies;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Meta;
using Skirmish.LiveOps.Activities;
using Skirmish.Playtest;
using Skirmish.Playtest.Players;
using Skirmish.Publisher;
using Skirmish.Publisher.Ads;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Battle;
using Skirmish.Ui.Battle.Results;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Tutorials.Overlay;

namespace Skirmish.Game.Tests.Debug;

/// <summary>Checks what each remaining element of the console changes.</summary>
public sealed class CheatEffectTests : ConsoleJourneyTest
{
    /// <summary>
    /// Pairs the label of a toggle with a function that reads the setting behind it, then presses
    /// the toggle twice. The first press must invert the setting and the second must restore it,
    /// whatever value it started with.
    /// </summary>
    [Fact]
    public void Each_toggle_switches_its_setting_on_and_off()
    {
        StartWithConsole(level: 30);
        var stored = Game.Get<IDebugRepository>();
        var service = Game.Get<IDebugService>();
        var ads = Game.Get<IAdsManager>();
        // The readers are functions, not values, so that they see the state at the moment of the
        // check. Skip Rewarded Ads is negated because switching it on turns rewarded ads off.
        var readers = new Dictionary<string, Func<bool>>
        {
            ["Debug Ai Handler"] = () => stored.IsAiHandlerDebugEnabled,
            ["Has Interstitials"] = () => ads.IsInterstitialEnable,
            ["Is Tutorials Hard Skipped"] =
                () => Game.Get<IMetaRepositoryService>().Load<bool>(Constants.TutorialConstants.DEBUG_SKIP_ALL_TUTORIAL),
            ["Skip Rewarded Ads"] = () => !ads.IsRewardedEnable,
            ["Auto Battler Debug"] = () => stored.IsDebugAutoBattler,
            ["Bot Stats"] = () => EnemiesStatsDrawer.IsEnabled,
            ["Info Overlay"] = () => Game.Find<DebugInfoContainerView>() != null,
            ["Always fail to refresh session"] = () => RemoteServices.RefreshSessionThrow401,
            ["Session always invalid"] = () => RemoteServices.SessionIsAlwaysInvalid,
        };
        // Overlay and log tag toggles are known only at run time, so their readers are added from
        // the same lists that name them. If an id equalled a label above, it would replace that
        // reader, and the comparison of labels below would then fail on the duplicate.
        foreach (var id in service.OverlayIds) readers[id] = () => service.IsConcreteOverlayEnabled(id);
        foreach (var tag in Labels("Logs")) readers[tag] = () => DevLog.Tags[tag];

        // The labels are copied into a list before anything is pressed, so the loop does not
        // depend on a search of scenes that the toggles may change.
        var labels = Find<ElementToggleView>().Select(view => view.label.Text).ToList();
        // Both sides must match exactly: a new toggle without a reader, a reader without a toggle
        // and a label used twice all fail here.
        Assert.Equal(readers.Keys.Order(), labels.Order());
        foreach (var label in labels)
        {
            var before = readers[label]();
            Press(label, toggle: true);
            // The label is part of the compared tuple only so that a failure names the toggle.
            // With before = false, the setting must read true here and false after the second
            // press.
            Assert.Equal((label, !before), (label, readers[label]()));
            Press(label, toggle: true);
            Assert.Equal((label, before), (label, readers[label]()));
        }
    }

    /// <summary>
    /// Developer mode ends in one of two ways: by the toggle event while the settings are open, or
    /// by a start with isEditor off. Both must bring the switches back to the values they had
    /// before the first press.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void No_switch_outlives_developer_mode(bool endsInSettings)
    {
        StartWithConsole(level: 30);
        var initial = ReadGameSwitches();
        string[] labels =
        [
            "Debug Ai Handler", "Auto Battler Debug", "Bot Stats", "Has Interstitials", "Skip Rewarded Ads",
            "Always fail to refresh session", "Session always invalid",
        ];
        foreach (var label in labels) Press(label, toggle: true);
        // Eight presses have to change nine values: seven toggles, of which Skip Rewarded Ads
        // accounts for both IsSkipRewardedAds and IsRewardedEnable, and the game speed.
        Press("x5");
        // Proves that each value really differs before developer mode ends; otherwise the later
        // comparison could pass without anything having been restored.
        Assert.All(initial.Zip(ReadGameSwitches()), pair => Assert.NotEqual(pair.First, pair.Second));

        if (endsInSettings)
        {
            Game.Find<DebugConsoleView>()!.main.closeBtn.Click();
            Game.Press(Game.Get<UiController>().TopPanel.SettingsButton);
            Game.Wait(1);
            // OpenConsole published the same event to turn developer mode on, so this second one
            // turns it off.
            Game.Host.Broker.Publish(new ToggleDebugAccessEventData());
            Game.Press(Game.Find<SettingsLayout>()!.closeButton);
        }
        else
        {
            // As on a computer where the password was never given.
            isEditor = false;
            // Configure copies isEditor into the host's settings, so the field must be changed
            // before this call.
            Start();
        }
        Game.Wait(1);
        Assert.Equal(initial, ReadGameSwitches());
        Assert.False(Game.Get<IMetaRepositoryService>().Load<bool>(Constants.TutorialConstants.DEBUG_SKIP_ALL_TUTORIAL));
        // One more start shows that the switches do not come back from stored data.
        Start();
        Assert.Equal(initial, ReadGameSwitches());

        // Fetches the services on each call, since a restart in between replaces them. The values
        // read through a type, such as GameTime.Scale, do not belong to a service instance, so a
        // restart in the same process is a real check for them. The order must stay fixed because
        // the arrays are compared position by position.
        object[] ReadGameSwitches()
        {
            var stored = Game.Get<IDebugRepository>();
            var ads = Game.Get<IAdsManager>();
            return
            [
                stored.IsAiHandlerDebugEnabled, stored.IsDebugAutoBattler, stored.IsSkipRewardedAds, EnemiesStatsDrawer.IsEnabled,
                ads.IsInterstitialEnable, ads.IsRewardedEnable, RemoteServices.RefreshSessionThrow401,
                RemoteServices.SessionIsAlwaysInvalid, GameTime.Scale,
            ];
        }
    }

    /// <summary>
    /// Works out the expected change from the button's own label, so a new duration in either group
    /// is covered without a change here.
    /// </summary>
    [Fact]
    public void Each_duration_moves_the_subscription_or_the_clock()
    {
        StartWithConsole(level: 12);
        var clock = Game.Get<IDatetimeService>();
        foreach (var label in Labels("Vip")) Check("Vip", label, () => GetVipSeconds());
        foreach (var label in Labels("Time")) Check("Time", label, () => clock.Offset.TotalSeconds);

        // Reads the value anew before each press because the durations add up from button to
        // button. The margin of two seconds absorbs the time that passes while Press waits.
        void Check(string group, string label, Func<double> read)
        {
            var before = read();
            Press(label, group);
            Assert.InRange(read() - before - ToSeconds(label), -2, 2);
        }

        // A player without a subscription counts as having zero seconds left, so the first button
        // is measured from 0.
        double GetVipSeconds() => Game.Get<ISubscriptionService>().GetVip()?.Duration ?? 0;

        // A label of exactly two words is a count and a unit: "+6 hour" gives 6 * 3600 = 21600 and
        // "+10 min" gives 600. A unit other than min or hour counts as days of 86400 seconds. A
        // label with any other number of words gives 0, which means that its button must leave the
        // value as it is.
        static double ToSeconds(string label) => label.Split(' ') is [var count, var unit]
            ? int.Parse(count) * (unit switch { "min" => 60, "hour" => 3600, _ => 86400 }) : 0;
    }

    [Fact]
    public void Language_biome_and_arena_level_can_be_chosen()
    {
        StartWithConsole(level: 12);
        Choose("Select Language", "German");
        Assert.Equal(SystemLanguage.German, Game.Get<ILocalizationManager>().GetCurrentLanguage());

        var biomes = Game.Get<BiomeState>();
        var biome = biomes.CurrentBiome;
        var selector = Find<ElementSelectorView>("Biome").Single();
        selector.nextBtn.Click();
        Assert.NotEqual(biome, biomes.CurrentBiome);
        Assert.Equal(biomes.CurrentBiome, selector.valueTxt.Text);
        // One step forward and one back must end on the biome that was current at the start.
        selector.prevBtn.Click();
        Assert.Equal(biome, biomes.CurrentBiome);

        // The console takes the level counted from one while the repository holds an index from
        // zero, so 3 becomes 2.
        Enter("Set Arena level", "3");
        Assert.Equal(2, Game.Get<ArenaFactory>().LevelsRepository.CurrentLevelIndex);
        var log = new List<string>();
        Game.Host.Log.Written += entry => log.Add(entry.Text);
        Game.Host.Preferences.SetString("test_key", "test value");
        // The spaces around the key are deliberate: the command has to find the value stored under
        // "test_key" without them.
        Enter("Print Pref", " test_key ");
        Assert.Contains("test value", log);
        Press("Copy IDFV");
        Assert.Equal(Game.Host.DeviceInfo.Id, Game.Host.Display.Clipboard);
    }

    [Fact]
    public void Tokens_go_to_one_unit_or_to_all()
    {
        StartWithConsole(level: 12);
        var unitCount = Db.Instance.Content.Units.Count;
        string[] groups = ["Tank", "Helicopter", "Hovercraft", "Buffer"];
        // The four groups together must hold as many buttons as there are units, so a unit type
        // that has no group shows up as a wrong sum.
        Assert.Equal(unitCount, groups.Sum(group => Labels(group).Count));
        // One press may change the record of one unit only; a result of 0 or 2 would mean that the
        // button is dead or reaches too far.
        foreach (var group in groups)
            foreach (var label in Labels(group)) Assert.Equal((label, 1), (label, CountChanges(() => Press(label, group))));
        // A level above zero marks the units counted here, so this button has to bring the whole
        // content to at least level 1.
        Press("All units +500");
        Assert.Equal(unitCount, Me.AllUserUnits.Values.Count(unit => unit.Level > 0));

        // Counts the units whose level or tokens differ after the action. Tuples compare by value
        // and carry the unit's id, so a unit that gains both a level and tokens still counts once.
        static int CountChanges(Action action)
        {
            var before = Read();
            action();
            return Read().Except(before).Count();
        }

        // Copies the numbers into a list at once. A lazy query would read the units only after the
        // action and find no difference.
        static List<(string, int, int)> Read() =>
            [.. Me.AllUserUnits.Values.Select(unit => (unit.Id, unit.Level, unit.Tokens))];
    }

    [Fact]
    public void Small_commands_reach_their_service()
    {
        StartWithConsole(level: 30);
        // Speed 1 comes last so that the rest of the test runs at normal pace.
        foreach (var scale in (int[])[2, 5, 1])
        {
            Press($"x{scale}");
            Assert.Equal(scale, GameTime.Scale);
        }

        var difficulties = new List<string>();
        // The subscription lives until the test ends, and the list keeps the order in which the
        // messages arrive, so a repeated or swapped message fails the comparison.
        using var _ = Game.Host.Broker.Receive<DebugAiComplexityTypeData>()
            .Subscribe(data => difficulties.Add($"{data.AiComplexityType}"));
        string[] difficultyLabels = ["Easy", "Normal", "Hard"];
        foreach (var label in difficultyLabels) Press(label);
        Assert.Equal(difficultyLabels, difficulties);

        var attempts = Game.Get<IArenaFacade>().Attempts;
        var count = attempts.CountAttempts();
        Press("+1 Arena Attempts");
        Assert.Equal(count + 1, attempts.CountAttempts());

        var pass = Assert.Single(Game.Service<IBattlePassService>().GetBattlePasses());
        foreach (var label in (string[])["Add 1 point", "Add 100 points"])
        {
            var progress = pass.GetProgress();
            Press(label);
            Assert.NotEqual(progress, pass.GetProgress());
        }

        Press("Copy IDFA");
        Assert.Equal(new IdfaDataProvider().GetIdfa(), Game.Host.Display.Clipboard);
        var log = new List<string>();
        Game.Host.Log.Written += entry => log.Add(entry.Text);
        // The button is looked up by a part of its label, and Single makes sure that just one
        // label in the group contains it.
        Press(Labels("RemoteServices - CloudSave").Single(label => label.Contains("Calculate")));
        // Exactly one log entry is allowed, with a whole size above zero: "12.00 KB" matches,
        // while "0.00 KB" and "12.50 KB" do not.
        Assert.Matches(@"^<b>Data Size</b>: [1-9]\d*\.00 KB$", Assert.Single(log));

        // The reload comes last because it replaces the host, and the services fetched above
        // belong to the old one.
        var host = Game.Host;
        Press("Reload Game");
        Game.Wait(3);
        Assert.NotSame(host, Game.Host);
    }

    [Fact]
    public void Events_advance_by_one_level_or_to_their_end()
    {
        StartWithConsole(level: 30);
        var pass = Assert.Single(Game.Service<IBattlePassService>().GetBattlePasses());
        // The battle pass and the race event both have a button with this label, so the group
        // decides which one is pressed.
        Press("Complete one level", "Battle pass");
        Assert.Equal(1, pass.GetProgress().Level);
        Press("Complete all levels");
        Assert.Equal(pass.LevelsSettings.MaxRewardsLevel, pass.GetProgress().Level);

        var stage = Game.Service<IRaceEventService>().RaceEvent!.CurrentStage;
        // The test starts the stage itself, before the race buttons are used on it.
        stage.StartStage();
        Press("Complete one level", "Race event");
        Assert.Equal(1, stage.Progress);
        Press("Complete stage");
        Assert.True(stage.IsCompleted);

        Press("Complete all quests");
        var supplies = Assert.Single(Game.Service<IFrontLineSuppliesService>().ActiveFrontLineSuppliesDictionary.Values);
        Assert.All(supplies.QuestsGrid.Cast<Quest>(), quest => Assert.True(quest.IsCompleted));

        var income = Assert.Single(Game.Get<IIdleIncomeService>().GetAll());
        // Raises the level first so that the reset has something to undo; an income that was still
        // on level 1 would prove nothing.
        Press($"Increase Level {income.Id}");
        Press($"Reset {income.Id}");
        Assert.Equal(1, income.Level);

    }

    /// <summary>
    /// Disables first and activates afterwards, collecting the ids that the service announces. At
    /// least one activity has to appear in both lists; the others need not go both ways.
    /// </summary>
    [Fact]
    public void Activities_end_and_start()
    {
        StartWithConsole(level: 30);
        var (ended, started) = (new List<string>(), new List<string>());
        var activities = Game.Get<IActivitiesService>();
        activities.ActivityDeactivated += activity => ended.Add(activity.Id);
        activities.ActivityActivated += activity => started.Add(activity.Id);
        foreach (var id in Labels("Activity's disable")) Press(id, "Activity's disable");
        foreach (var id in Labels("Activity's activate")) Press(id, "Activity's activate");
        Assert.NotEmpty(ended.Intersect(started));
    }

    [Fact]
    public void After_a_reset_the_hand_leads_to_the_auto_battle_again()
    {
        StartWithConsole(level: 30);
        Press("Soft Skip Tutorials");
        // As after a visit to the mode.
        Game.Get<IMetaRepositoryService>().Save(Constants.TutorialConstants.IS_AUTO_BATTLER_BUTTON_TUTORIAL_COMPLETED_KEY, true);
        Press("Is Tutorials Hard Skipped", toggle: true);
        // This button restarts the game, so the screens and services used below are looked up
        // after the wait.
        Press("Reset Auto Battler");
        Game.Wait(3);
        using var interruptions = AllowAllInterruptions();
        // The pattern holds only for a single highlighted target. No tutorial overlay, no targets
        // or several targets do not match, and the player goes on dismissing screens.
        new CampaignPlayer(Game).DismissScreensUntil(() => Game.Find<TutorialGraphicRaycaster>()?.Targets is [var target]
            && target == Game.Find<MainLayout>()?.AutoBattlerButton);
    }

    /// <summary>
    /// Opens the console only once the battle is running, which also checks that units already on
    /// the field receive their stats view.
    /// </summary>
    [Fact]
    public void Fail_ends_the_battle_as_lost_and_it_can_be_tried_again()
    {
        StartInMenu(level: 12);
        var level = Me.LevelIndex;
        Game.Press(Game.Find<MainLayout>()!.PlayButton);
        Game.Wait(2);
        OpenConsole();
        Press("Bot Stats", toggle: true);
        Assert.True(Game.Find<OwnerStatsView>() != null, "The stats of a battle that began before developer mode are missing.");
        Press("Fail");
        Game.Wait(3);
        Game.Find<LoseLayout>()!.nextButton.Click();
        // Waits for the battle screen itself, not for a fixed time, because the next attempt has
        // to load first.
        Game.Host.Run(() => Frames.Until(() => Game.Find<CoreLayout>() != null));
        // The shown name and the stored index must both be unchanged, since a lost battle may not
        // advance the player.
        Assert.Equal(("LEVEL 12", level), (Game.Find<CoreLayout>()!.levelNameText.Text, Me.LevelIndex));
    }

    /// <summary>
    /// The reset closes the game, so what is left of the progress can be seen only after a new
    /// start. Developer mode must be off as well, although isEditor is still true.
    /// </summary>
    [Fact]
    public void A_reset_leaves_nothing_of_the_progress()
    {
        StartWithConsole(level: 12);
        Press("Reset All Progress");
        Assert.True(Game.Host.Display.IsClosing);
        Start();
        Assert.Equal(1, Me.CurrentLevelIndex);
        Assert.False(Game.Get<IDebugService>().IsEnabled);
    }
}
