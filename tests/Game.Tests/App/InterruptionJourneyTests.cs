/*
 * Plays through the campaign and checks how often tutorials, ads and popups come between two
 * battles, and that leaving a battle opens none. Record runs on every frame and collects what it
 * sees in the shared interruptions dictionary. After each break the first test reads that
 * dictionary, remembers whether it held anything and clears it for the next break. The checks
 * therefore have to come after the player has entered the next battle and before the clearing.
 */
using Skirmish.Data.Events;
using Skirmish.Playtest;
using Skirmish.Playtest.Players;
using Skirmish.Publisher;
using Skirmish.Publisher.Ads;
using Skirmish.Ui.Arena;
using Skirmish.Ui.Battle;
using Skirmish.Ui.Battle.Results;
using Skirmish.Ui.Events.Passes;
using Skirmish.Ui.Events.Race;
using Skirmish.Ui.Events.Supplies;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Offers.GrowthFunds;
using Skirmish.Ui.Offers.Progressive;
using Skirmish.Ui.Offers.Vips;
using Skirmish.Ui.Profile;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Counters;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Tutorials;
using Skirmish.Ui.Tutorials.Overlay;

namespace Skirmish.Game.Tests.App;

public sealed class InterruptionJourneyTests : MenuJourneyTest
{
    /// <summary>The buttons that a hand introduces before the level with which they appear.</summary>
    private static readonly Dictionary<int, string> newButtons = new()
    {
        [5] = "Garage",
        [10] = "Shop",
        [11] = nameof(ArenaMenuButton),
        [12] = nameof(PlayerProfileLayout),
        [13] = "QuestsMainButton",
    };

    /// <summary>Names what has interrupted the player since the last battle, by tutorial or type.</summary>
    private readonly OrderedDictionary<object, string?> interruptions = [];

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Breaks_have_at_most_one_interruption_and_offers_and_events_leave_a_quiet_one_before_them(bool followsTutorials)
    {
        Start();
        var player = new CampaignPlayer(Game) { FollowsTutorials = followsTutorials, VisitsGarage = followsTutorials };
        // Recording starts only after this return to the menu, so what opens on the way there does
        // not count for the first break.
        player.ReturnToMenu();
        Frames.Every.Subscribe(_ => Record());
        var wasInterrupted = false;
        // A logged error ends the loop early, and the base class then fails the test when it quits
        // the game.
        while (Me.CurrentLevelIndex <= 31 && Game.Errors.Count == 0)
        {
            player.EnterNextBattle();
            var names = string.Join(", ", interruptions.Values.Select(name => name ?? "a tutorial"));
            Assert.True(interruptions.Count <= 1, $"After level {Me.CurrentLevelIndex - 1}: {names}");
            // An announcement needs an uninterrupted break before it. Other interruptions, such as
            // an ad, may follow each other directly.
            Assert.False(wasInterrupted && interruptions.Values.Any(IsAnnouncement),
                $"After level {Me.CurrentLevelIndex - 1}: {names}, although the last break was interrupted");
            if (followsTutorials && newButtons.TryGetValue(Me.CurrentLevelIndex, out var button)) Assert.Contains(button, names);
            wasInterrupted = interruptions.Count > 0;
            interruptions.Clear();
            Game.Host.Broker.Publish(new DebugWinOrLoseData(IsWin: true));
            Game.Wait(1);
        }
    }

    [Fact]
    public void Leaving_a_battle_asks_first_if_it_counts_as_a_defeat_and_opens_no_offer()
    {
        StartInMenu(level: 12);
        Game.Press(Game.Find<MainLayout>()!.PlayButton);
        Game.Wait(CoreLayout.SecondsUntilRestartIsDefeat + 2);
        // Continue comes first because it keeps the battle: the next pass finds the time running
        // at scale 1 again and the restart button still there. Cancel then leads to the menu.
        foreach (var role in new[] { ButtonRole.Continue, ButtonRole.Cancel })
        {
            Assert.Equal(1, GameTime.Scale);
            Game.Press(Game.Find<CoreLayout>()!.restartButton);
            Assert.Equal(0, GameTime.Scale);
            Game.Press(Game.Find<ConfirmationLayout>()!.view.GetButton(role).Button);
        }
        Game.Wait(4);
        Assert.IsType<MainLayout>(Game.Get<UiController>().GetTopLayout());
    }

    private protected override HostOptions Configure(HostOptions options) =>
        options.WithSettings(settings => settings with { InterstitialIntervalSeconds = 60 });

    /// <summary>
    /// A null name, which stands for a tutorial without a known target, is no announcement.
    /// </summary>
    private static bool IsAnnouncement(string? name) => name?.EndsWith("OfferLayout") == true || name
        is nameof(RaceEventWelcomeLayout) or nameof(BattlePassFirstLaunchLayout) or nameof(FrontLineSuppliesWelcomeLayout);

    /// <summary>
    /// The keys make an interruption that stays for many frames count once: a tutorial is its own
    /// key, the rest use their type.
    /// </summary>
    private void Record()
    {
        var top = Game.Get<UiController>().GetTopLayout();
        // A tutorial is looked at again on each frame until it has a name: the path of its first
        // target or, without one, the type of a top layout other than the main menu. A name once
        // found is kept.
        if (Game.Get<MetaTutorialController>().ActiveTutorial is { } tutorial && interruptions.GetValueOrDefault(tutorial) == null)
            interruptions[tutorial] = Game.Find<TutorialGraphicRaycaster>() is { Targets: [var target, ..] } ? target.Object.Path
                : top is MainLayout ? null : top?.GetType().Name;
        if (Game.Find<AdCard>() != null) interruptions.TryAdd(typeof(AdCard), "an ad");

        // The win screen has a button that opens an offer.
        if (Game.Find<WinLayout>() == null && top is CustomRateUsLayout or BaseOfferLayout
            or GrowthFundOfferLayout or ProgressiveOfferLayout or PeriodicRewardsLayout or ArenaRewardPopupLayout)
            interruptions.TryAdd(top.GetType(), top.GetType().Name);
    }
}
