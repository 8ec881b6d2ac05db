/*
 * Plays through the battle pass on screen: claiming rewards, buying columns, ending a season and
 * meeting its last chance offer. A test brings the player into the menu, often through
 * StartAtPassLevel, then presses buttons and compares balances, columns or the top screen. Moving
 * the clock is what ends a pass. Pass, Player and TopScreen are evaluated at each use, so anything
 * needed from before a restart or a season change is kept in a local. Configure edits the game
 * config at each start from two fields, which a test sets before it starts the game.
 */
using Newtonsoft.Json.Linq;
using Skirmish.Data.Profiles;
using Skirmish.Data.Rewards;
using Skirmish.Events.Passes;
using Skirmish.Events.Passes.Columns;
using Skirmish.Events.Passes.Points;
using Skirmish.Game.Tests.App;
using Skirmish.LiveOps.Rewards;
using Skirmish.Playtest;
using Skirmish.Playtest.Players;
using Skirmish.Publisher;
using Skirmish.Publisher.Kit;
using Skirmish.Ui.Events.Passes;
using Skirmish.Ui.Events.Passes.LastChance;
using Skirmish.Ui.Events.Passes.Levels;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Chrome;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Shop.Payments;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Widgets;

namespace Skirmish.Game.Tests.Events;

public sealed class BattlePassJourneyTests : MenuJourneyTest
{
    /// <summary>
    /// Ids that Configure takes out of the config on the next start. A test sets one before its
    /// first start and clears it before Restart, which plays the part of the update.
    /// </summary>
    private string? missingAvatar, missingUnit;

    /// <summary>
    /// Fails unless exactly one pass is running. After a season ends it gives the next pass, not
    /// the ended one.
    /// </summary>
    private IBattlePass Pass => Assert.Single(Game.Service<IBattlePassService>().GetBattlePasses());
    private BattlePassPlayer Player => new(Game);
    private BaseLayout? TopScreen => Game.Get<UiController>().GetTopLayout();

    [Fact]
    public void Pass_opens_after_level_17_and_a_battle_earns_points()
    {
        StartInMenu(level: 17);
        Assert.Null(Game.Find<BattlePassMainButton>());

        WinBattle();
        // Read after the first win, because that win takes the player past level 17 and opens the
        // pass. The second win then has to add exactly one point.
        var points = Pass.GetProgress().Points;
        WinBattle();

        Assert.Equal(points + 1, Pass.GetProgress().Points);
        Restart();
        Assert.Equal(1, Player.ClaimAll());
        Assert.False(Game.Find<BattlePassMainButton>()!.notificationGo.IsActive);
    }

    [Fact]
    public void Player_claims_a_row_buys_the_columns_in_order_and_claims_all()
    {
        StartAtPassLevel(6);
        var screen = Player.Open();
        // Worked out before the tap, as the claim itself changes Me.Coins.
        var coins = Me.Coins + Pass.RewardColumns["free"].GetRewards(6).OfType<CoinReward>().Single().Amount;
        Game.Tap(Cell(6, "free").Button);
        Game.Wait(2);
        Assert.Equal($"{coins}", Game.Find<TopPanelBehaviour>()!.CoinCounter.counterText.Text);

        // The first claim from level 5 on opens the offer of the first paid column.
        Game.Close(Assert.IsType<BattlePassColumnOfferLayout>(TopScreen));
        // The cell is already claimed, so another press must neither pay again nor open a screen.
        Game.Press(Cell(6, "free").Button);
        Assert.Equal((coins, screen), (Me.Coins, TopScreen));

        // Elite is asked for before premium is owned. Its purchase ends in a confirmation instead
        // of the store, and the hand on the pass screen then leads on to the purchase that does
        // reach the store.
        Game.Press(Cell(6, "elite").Button);
        PressInOffer(ButtonRole.Buy);
        Game.Press(Game.Find<ConfirmationLayout>()!.view.GetButton(ButtonRole.Continue).Button);
        var hand = screen.view.GetInnerComponent(InnerComponentRole.TutorialHand);
        Game.Tap(hand);
        Game.Wait(1);
        Assert.False(hand.IsActive);

        PressInOffer(ButtonRole.Buy);
        // A cancelled payment must leave the player with the free column alone and the offer still
        // open, since Buy is pressed in it again below.
        Game.Press(Game.Find<TestStoreScreen>()!.cancelButton);
        Game.Press(Game.Find<NoPurchaseLayout>()!.view.GetButton(ButtonRole.Continue).Button);
        Assert.Equal(["free"], Pass.GetAvailableColumns());
        PressInOffer(ButtonRole.Buy);
        Pay();
        Assert.Equal((RewardState.Ready, RewardState.Locked), (Cell(6, "premium").card.State, Cell(6, "elite").card.State));

        // At level 6 the rows 0 to 6 are open, hence seven. The sum is taken after premium is
        // bought, so it covers both columns; the cell claimed earlier paid coins and does not
        // disturb the diamond total.
        var diamonds = Me.Diamonds + Pass.GetAvailableColumns()
            .Sum(id => Pass.RewardColumns[id].GetMergedRewards(7).OfType<DiamondReward>().Single().Amount);
        // The button is hit twice in a row. If the second hit paid as well, the diamonds compared
        // after the restart would be too many.
        Game.Tap(screen.ClaimAllButton);
        Game.Press(screen.ClaimAllButton);
        Player.ReturnTo(screen);
        Assert.False(screen.ClaimAllButton.IsActive);

        Restart();
        Assert.Equal(["free", "premium"], Pass.GetAvailableColumns());
        Assert.Equal((diamonds, 0), (Me.Diamonds, Player.ClaimAll()));
    }

    [Fact]
    public void Level_reached_on_the_open_screen_can_be_claimed()
    {
        StartAtPassLevel(0);
        // Row 0 is claimable at level 0 already. Without emptying it the claim-all button would be
        // active before the level is completed.
        Player.ClaimAll();
        var screen = Player.Open();
        Assert.Equal((RewardState.Plain, false), (Cell(1, "free").card.State, screen.ClaimAllButton.IsActive));

        Game.Get<BattlePassDebugMediator>().CompleteLevel();
        Game.Wait(0.1);

        Assert.Equal((RewardState.Ready, true), (Cell(1, "free").card.State, screen.ClaimAllButton.IsActive));
        Assert.Equal("1", screen.view.GetText(TextRole.Rank).Value);
    }

    [Fact]
    public void Completed_pass_pays_every_level_and_the_renewable_chests()
    {
        StartAtPassLevel(32);

        // Row 0 needs no completed level, so 30 of the 32 completions open all 31 rows and the
        // other two fill one renewable chest each.
        Assert.Equal(31 + 2, Player.ClaimAll());
        Assert.Equal(0, Player.ClaimAll());
    }

    [Fact]
    public void Avatar_that_only_a_newer_version_has_can_be_claimed_and_is_unlocked_after_the_update()
    {
        // Has to be set before the start, because the config is edited while the game starts.
        missingAvatar = "Skull";
        StartAtPassLevel(31);
        Game.Get<IRewardsService>().Receive(new BattlePassColumnReward(Pass.Id, "elite"), "test");
        // Keeps the test from passing for nothing: the elite column must really hold the avatar
        // that the config lacks.
        Assert.Contains(Pass.RewardColumns["elite"].GetMergedRewards(31), reward => reward.Id == missingAvatar);
        Player.ClaimAll();
        Assert.False(Pass.HasUnclaimedRewards());

        missingAvatar = null;
        Restart();
        Assert.True(Game.Get<IProfileManager>().CanApplyIcon("Skull"));
    }

    [Fact]
    public void Tokens_of_a_unit_that_only_a_newer_version_has_can_be_claimed_after_the_update()
    {
        missingUnit = "Volcano";
        StartAtPassLevel(1);
        Game.Get<IRewardsService>().Receive(new BattlePassColumnReward(Pass.Id, "premium"), "test");
        // Level 1 opens rows 0 and 1 in two columns, which makes four cells. The one with the
        // unknown unit is left out, so three are claimed now and the fourth after the restart.
        Assert.Equal(3, Player.ClaimAll());

        missingUnit = null;
        Restart();
        Assert.Equal(1, Player.ClaimAll());
    }

    [Fact]
    public void Tokens_of_a_unit_that_only_a_newer_version_has_do_not_stop_the_sale_of_the_columns()
    {
        missingUnit = "Volcano";
        StartAtPassLevel(2);
        Game.Press(Player.Open().buttonViews[1].View.GetButton(ButtonRole.Buy).Button);
        Assert.IsType<BattlePassColumnOfferLayout>(TopScreen);
        Game.Get<UiController>().GetTopLayout()!.Hide().Forget();
        MoveClock(TimeSpan.FromDays(14));
        BuyLastChanceColumns();
    }

    [Fact]
    public void Pass_that_ends_on_screen_sells_its_columns_once_more_and_the_next_one_begins()
    {
        StartAtPassLevel(2);
        // Kept because Pass gives the next season once this one has ended.
        var ended = Pass;
        Player.Open();
        MoveClock(TimeSpan.FromDays(14));
        var offer = Assert.IsType<LastChanceBattlePassLayout>(TopScreen);
        // Skip(1) leaves out the free column. Level 2 has 2 + 1 open rows and the last chance adds
        // 3, so each paid column pays the coins of six rows.
        var coins = Me.Coins + ended.RewardColumns.Values.Skip(1)
            .Sum(column => column.GetMergedRewards(2 + 1 + 3).OfType<CoinReward>().Single().Amount);

        // The second column is tried first. It cannot be bought yet, and after the confirmation
        // the hand must point at the price of the first column.
        Game.Press(LastChancePrice(1));
        Game.Press(Game.Find<ConfirmationLayout>()!.view.GetButton(ButtonRole.Continue).Button);
        var hand = offer.component.GetInnerComponent(InnerComponentRole.TutorialHand);
        Assert.Equal(GameSession.CenterOf(LastChancePrice(0)).X, GameSession.CenterOf(hand).X, tolerance: 1);
        BuyLastChanceColumns();

        Assert.Equal(coins, Me.Coins);
        Assert.NotEqual(ended.Id, Pass.Id);
        // The new season starts at level 0, where row 0 of the free column is the only claim.
        Assert.Equal(1, Player.ClaimAll());
    }

    [Fact]
    public void Declined_last_chance_returns_to_the_menu_even_if_a_column_offer_was_open()
    {
        StartAtPassLevel(0);
        Game.Press(Player.Open().buttonViews[1].View.GetButton(ButtonRole.Buy).Button);
        MoveClock(TimeSpan.FromDays(90));

        Assert.True(Player.TryDeclineLastChance());

        Assert.IsType<MainLayout>(TopScreen);
        Assert.False(Game.Get<LastChanceBattlePassContainer>().HasBattlePassToShow());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Pass_that_ends_in_a_battle_or_between_runs_offers_its_last_chance_once(bool endsInBattle)
    {
        StartAtPassLevel(2);
        if (endsInBattle) PlayUntilWin(duration: TimeSpan.FromDays(14));
        else
        {
            // With no waiting time, the end of the pass is left for the run begun by Start to
            // handle.
            MoveClock(TimeSpan.FromDays(14), waitSeconds: 0);
            Start();
        }
        // The next season already runs before the last chance is shown, so the header below has to
        // name the ended pass, not this one.
        Assert.Equal("battle_pass_storm", Pass.Id);

        var offer = Assert.IsType<LastChanceBattlePassLayout>(ReachMenuOrLastChance());
        Assert.Equal("IRON SEASON", offer.component.GetText(TextRole.Header).Text.Text);
        Assert.True(Player.TryDeclineLastChance());
        Game.Wait(2);
        Assert.Same(Pass.Activity, Game.Find<BattlePassMainButton>()!.Activity);

        // Once declined, the offer must stay away after another battle, a new start and a restart.
        PlayUntilWin();
        Assert.IsType<MainLayout>(ReachMenuOrLastChance());
        Start();
        Assert.IsType<MainLayout>(ReachMenuOrLastChance());
        Restart();
        Assert.Same(Pass.Activity, Game.Find<BattlePassMainButton>()!.Activity);
    }

    [Fact]
    public void Next_season_introduces_itself_after_the_last_chance()
    {
        StartAtPassLevel(0);
        SkipTutorials(false);
        MoveClock(TimeSpan.FromDays(14), waitSeconds: 0);
        Start();
        Assert.IsType<LastChanceBattlePassLayout>(ReachMenuOrLastChance());

        // Held until the test ends, so that the introduction of the new season may come up over
        // the menu.
        using var interruptions = AllowAllInterruptions();
        new CampaignPlayer(Game).DismissScreensUntil(() => TopScreen is BattlePassFirstLaunchLayout);
        Game.Wait(1);
        Game.Press(((BattlePassFirstLaunchLayout)TopScreen!).view.GetButton(ButtonRole.Challenge).Button);

        Assert.Equal("STORM SEASON", Assert.IsType<BattlePassLayout>(TopScreen).view.GetText(TextRole.Header).Text.Text);
    }

    /// <summary>
    /// The two fields are read when the host starts, not when Configure is called, so a change
    /// takes effect on the next start. The edits have to come before the wrapped options.Start,
    /// which starts the game with the changed config.
    /// </summary>
    private protected override HostOptions Configure(HostOptions options) => options with
    {
        Start = host =>
        {
            TarnWrapper.Initialize();
            var avatars = JObject.Parse(Halvor.gameConfig.profile_settings);
            avatars.SelectToken($"$..[?(@.iconId == '{missingAvatar}')]")?.Remove();
            Halvor.gameConfig.profile_settings = avatars.ToString();
            // The quotes make the replacement match whole ids only. The reward keeps its place in
            // the row and names a different unit, so the row itself does not vanish.
            if (missingUnit != null)
                Halvor.gameConfig.battle_pass = Halvor.gameConfig.battle_pass.Replace($"\"{missingUnit}\"", "\"Soon\"");
            options.Start!(host);
        },
    };

    /// <summary>
    /// The top screen is read again after the wait, so a layout that opens over the menu in those
    /// two seconds is the one returned.
    /// </summary>
    private BaseLayout? ReachMenuOrLastChance()
    {
        new CampaignPlayer(Game).DismissScreensUntil(
            () => TopScreen is MainLayout or BattlePassLayout or LastChanceBattlePassLayout);
        Game.Wait(2);
        return TopScreen;
    }

    /// <summary>Ends in the menu.</summary>
    private void BuyLastChanceColumns()
    {
        // The columns are bought in order, as the second is refused before the first. The offer
        // stays up after the first payment and gives way to the menu after the second.
        for (var column = 0; column < 2; column++)
        {
            Game.Press(LastChancePrice(column));
            Pay();
            new CampaignPlayer(Game).DismissScreensUntil(() => TopScreen is LastChanceBattlePassLayout or MainLayout);
            Game.Wait(1);
        }
        Assert.IsType<MainLayout>(TopScreen);
    }

    /// <summary>
    /// Level 18 is past the pass's opening level of 17, so the pass is running when its levels are
    /// completed.
    /// </summary>
    private void StartAtPassLevel(int level)
    {
        StartInMenu(level: 18);
        for (var i = 0; i < level; i++) Game.Get<BattlePassDebugMediator>().CompleteLevel();
    }

    /// <summary>
    /// Finds the view by comparing its data with a freshly built value; the last 0 picks the first
    /// reward of the cell. Single fails if the cell is absent or shown twice.
    /// </summary>
    private BattlePassRewardView Cell(int level, string columnId) =>
        Game.Host.Scenes.FindAll<BattlePassRewardView>()
            .Single(cell => cell.GetData() == new BattlePassRewardViewData(level, columnId, 0));

    /// <summary>
    /// Counts paid columns from 0 in the order in which the scene search returns them.
    /// </summary>
    private Button LastChancePrice(int column) =>
        Game.Host.Scenes.FindAll<BattlePassLastChanceColumn>().ElementAt(column).TutorialTarget.Object.FindInChildren<Button>()!;

    private void PressInOffer(ButtonRole role) =>
        Game.Press(Game.Find<BattlePassColumnOfferLayout>()!.view.GetButton(role).Button);

    private void Pay()
    {
        Game.AnswerStore(store => store.payButton);
        Game.Wait(1);
    }
}
