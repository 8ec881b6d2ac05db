/*
 * Plays through the garage: upgrading, swapping, filtering and previewing units, and the texts on
 * their cards. Most tests grant units or coins, call OpenGarage, and reach a unit with OpenCard,
 * which presses its card in the collection and returns the layout that opens. Results are read
 * from the layouts, the units service and the user in the shared Db. The ability tests skip the
 * garage and compare generated descriptions across levels.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Engine.Canvas.Painting;
using Skirmish.Framework.Messages;
using Skirmish.Gallery.Screens.Entries;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens.Units;
using Skirmish.Ui.Toolkit.Widgets;

namespace Skirmish.Game.Tests.Ui;

public sealed class GarageTests : ScreenTest
{
    /// <summary>
    /// Read anew on each access, so assertions see the current user and not one captured before a
    /// purchase.
    /// </summary>
    private static User User => Db.Instance.User.Value;
    private IUnitsViewService Service => Ui.CommonUiData.UnitsViewService;
    /// <summary>
    /// Null until the layout has been created, so OpenGarage has to run first.
    /// </summary>
    private GarageLayout Garage => Ui.GetCreatedLayout<GarageLayout>()!;

    [Fact]
    public void A_new_unit_is_upgraded_and_put_into_the_squad_and_the_menu_is_reached_again()
    {
        GarageScreens.Own(Game, "Bastion");
        OpenGarage();
        Assert.True(Ui.MenuButtons[2].notification.IsActive);
        // Coins and price are read before the press, because the upgrade lowers the one and may
        // change the other.
        var coins = User.Coins;
        var price = Service.Units["Bastion"].State.Value.CoinsPrice.Value;
        // The place that Tank holds before the swap. Bastion must end up under this same parent.
        var slot = Garage.GetCardById("Tank")!.Object.Parent;

        var card = OpenCard("Bastion");
        // Opening the card is enough to clear the mark for new units that the menu button showed.
        Assert.False(Service.HasNewUnits.Value);
        Press(card.UpgradeButton);
        Assert.Equal(("2", coins - price), (card.levelText.Text, User.Coins));

        Press(card.UseButton);
        Game.Wait(1);
        Assert.Equal(["Bastion"], User.SelectedUserUnits);
        Assert.Same(slot, Garage.GetCardById("Bastion")!.Object.Parent);
        Assert.Equal($"{Service.UserCombatPower.Value}", Garage.powerText.Text);
        Assert.Equal(Garage.powerText.Text, Ui.TopPanel.AccountLevelCounter.powerText.Text);

        // The swap reverses the roles: Tank can be used again, Bastion cannot. Each Escape closes
        // a card, so that the next one can be pressed in the garage.
        Assert.True(OpenCard("Tank").UseButton.IsActive);
        PressEscape();
        Assert.False(OpenCard("Bastion").UseButton.IsActive);
        PressEscape();
        Press(Ui.MenuButtons[1].Button);
        Assert.IsType<MainLayout>(Ui.GetTopLayout());
        Press(Ui.MenuButtons[2].Button);
        // Cards must still open after a round trip through the main menu.
        Assert.True(OpenCard("Tank").IsActive);
    }

    [Theory]
    [InlineData(false, "You can't afford this yet")]
    [InlineData(true, "Find more tokens in chests to upgrade")]
    public void An_impossible_upgrade_changes_nothing_and_names_what_is_missing(bool hasCoins, string message)
    {
        // After the shop has opened, the upgrade pack replaces the message.
        Game.SetLevel(5);
        GarageScreens.Own(Game, "Bastion");
        // A negative reward takes away. Granting minus the current amount leaves exactly zero
        // tokens, or zero coins in the other case, so one thing is missing at a time.
        if (hasCoins) Game.Grant(new TokenReward(-User.AllUserUnits["Bastion"].Tokens, "Bastion"));
        else Game.Grant(new CoinReward(-User.Coins));
        OpenGarage();

        var upgrade = OpenCard("Bastion").UpgradeButton;
        Press(upgrade);

        // The button looks grey but still accepts the press, since that press has to produce the
        // message.
        Assert.Equal(1, upgrade.GetComponent<Image>()!.OwnMaterial[Tint.DesaturationKey]);
        Assert.Equal(1, User.UserUnits["Bastion"].Level);
        Assert.False(Service.HasUpgradableUnits.Value);
        Assert.Equal(message, Game.Host.Scenes.Find<ExceptionMessageView>()!.label.Text);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(100_000)]
    public void A_double_click_buys_one_upgrade_and_opens_no_offer(int coinsLeft)
    {
        GarageScreens.Own(Game, "Bastion");
        // Grants the difference to a wanted balance. Price plus coinsLeft minus the current coins
        // leaves price plus coinsLeft, so one upgrade ends at exactly coinsLeft: 0 in the first
        // case, 100,000 in the second.
        Game.Grant(new CoinReward(Service.Units["Bastion"].State.Value.CoinsPrice.Value + coinsLeft - User.Coins));
        OpenGarage();
        var card = OpenCard("Bastion");
        // Click is used here because Press would wait 0.6 seconds, and the second click has to
        // arrive while the first is still being handled.
        Click(card.UpgradeButton);
        Click(card.UpgradeButton);
        Game.Wait(1);
        Assert.Equal((2, coinsLeft), (User.UserUnits["Bastion"].Level, User.Coins));
        // A second click treated as a new purchase could open an offer or a message when no coins
        // are left. The card must stay on top.
        Assert.Same(card, Ui.GetTopLayout());
        Assert.Null(Game.Host.Scenes.Find<ExceptionMessageView>());
    }

    [Fact]
    public void A_filter_during_a_swap_finishes_it_and_keeps_the_squad_visible()
    {
        GarageScreens.Own(Game, "Bastion");
        OpenGarage();
        // The command starts the swap without opening a card, and the filter is clicked before any
        // time passes, so it meets an unfinished swap.
        Service.Units["Bastion"].UseCommand.Execute("Bastion");
        Click(Garage.filters.Tabs[2]);
        Game.Wait(1);

        var joined = Garage.GetCardById("Bastion")!;
        Assert.True(joined.Object.IsActive);
        // Full scale shows that the interrupted swap reached its end and did not leave the card
        // partly scaled.
        Assert.Equal(Vector3.One, joined.LocalScale);
        Assert.False(Garage.GetCardById("Tank")!.Object.IsActive);
        Assert.True(Garage.GetCardById("Swift")!.Object.IsActive);
    }

    [Fact]
    public void A_unit_that_arrives_while_the_garage_is_open_joins_the_collection_and_can_replace_another()
    {
        OpenGarage();
        // The filter is set before the unit arrives, so the new card has to be sorted into a
        // collection that is already filtered.
        Garage.filters.Selected.Value = 1;
        GarageScreens.Own(Game, "Bastion");
        Game.Wait(0.1);
        Assert.StartsWith("Found 2/", Garage.collectedCardsText.Text);
        Assert.True(FindCard("Bastion").newParent.IsActive);
        Assert.False(FindCard("Comet").IsActive);

        // The second round reverses the first, which shows that a card that has just left the
        // squad can return to it. After each round the leaving card must be visible among the open
        // cards.
        foreach (var (joining, leaving) in new[] { ("Bastion", "Tank"), ("Tank", "Bastion") })
        {
            Press(OpenCard(joining).UseButton);
            Game.Wait(1);
            Assert.Equal((true, Garage.openCardsParent.Object), (FindCard(leaving).IsActive, FindCard(leaving).Object.Parent));
            Assert.NotEqual(UnitCardState.Locked, FindCard(joining).card.State);
        }
    }

    [Fact]
    public void A_preview_shows_its_own_level_and_executes_nothing()
    {
        GarageScreens.Own(Game, "Bastion");
        // The requested level 7 reaches the unit data, while the card's view data stays at 1, so
        // the two levels must not be mixed up.
        var preview = Service.GetUnit("Bastion", 7, hasUserProgress: false);

        Assert.Equal((7, 1), (preview.UnitData.Value.Level, preview.UnitCardViewData.Value.Level));
        Assert.True(preview.CombatPower.Value > Service.Units["Bastion"].CombatPower.Value);
        Assert.False(preview.UseCommand.Execute("Bastion") || preview.UpgradeCommand.Execute("Bastion"));
    }

    [Fact]
    public void Every_ability_has_an_icon_a_row_and_texts_that_fit_its_values()
    {
        // The card layout has a fixed number of ability rows, which is the upper limit for each
        // unit below.
        var rows = Game.Open<CardLayout, UiUnitData>(Service.Units["Tank"]).abilities.Length;
        foreach (var unit in Service.Units.Values)
        {
            Assert.InRange(unit.AbilitiesViews.Value.Count, 0, rows);
            var offered = Game.Host.Run(() => Ui.CommonUiData.UnitViewsStorage.GetAbilityData(unit.Id, isOffer: true));
            Assert.All(unit.AbilitiesViews.Value.Concat(offered), ability =>
            {
                Assert.NotNull(ability.Icon);
                // Tags are removed first, so that a digit inside the markup cannot pass for a
                // value missing from the text.
                Assert.Matches(@"\d", Regex.Replace(ability.Description, "<.*?>", ""));
            });
        }
    }

    [Theory]
    [InlineData("Bastion", "Find this unit in chests")]
    [InlineData("Titan", "Get its tokens in the Relic Summon event from level 66 on")]
    public void A_missing_unit_names_where_and_when_to_find_it(string id, string hint) =>
        Assert.Equal(hint, Game.Open<CardLayout, UiUnitData>(Service.Units[id]).tokensHintText.Text);

    [Fact]
    public void Every_gain_that_a_card_promises_appears_at_the_level_that_it_names()
    {
        var view = new UnitAbilityView(Game.Host.Assets.Get<UnitRaritiesData>("UnitRaritiesData"));
        // Groups: 1 the value, 2 its percent sign, 3 the signed gain, 4 the level if one is named.
        // "20% +2%" gives 20, %, +2 and no level; "20% (+2% at level 5)" also gives 5.
        var gain = new Regex(@"([\d.]+)(%?) ?\(?([+-][\d.]+)%?(?: at level (\d+)\))?");
        foreach (var unit in Db.Instance.Content.Units.Values)
            for (var level = 1; level < MaxLevel(unit); level++)
                foreach (var (index, text) in Describe(unit, level).Index())
                {
                    if (gain.Match(text) is not { Success: true } promise) continue;
                    // A gain without a named level is due at the next one.
                    var atLevel = promise.Groups[4].Success ? int.Parse(promise.Groups[4].Value) : level + 1;
                    Assert.InRange(atLevel, level + 1, MaxLevel(unit));
                    // Adds the gain to the value and compares with the later text, stripped of its
                    // own gain. "20% +2%" becomes "22%", and a later "22% +2%" also becomes "22%".
                    // Rounding to two places removes floating-point residue from the sum.
                    Assert.Equal(
                        gain.Replace(text, match => $"{Math.Round(Number(match, 1) + Number(match, 3), 2)}{match.Groups[2]}"),
                        gain.Replace(Describe(unit, atLevel)[index], "$1$2"));
                }

        int MaxLevel(UnitData unit) => Db.Instance.Content.Upgrades[unit.RareType].MaxLevel;

        // The descriptions use a decimal point, which the machine's culture might read
        // differently.
        double Number(Match match, int group) => double.Parse(match.Groups[group].Value, CultureInfo.InvariantCulture);

        // Keeps the order of the abilities, because the caller finds the same ability at another
        // level by its index.
        string[] Describe(UnitData unit, int level) =>
        [
            .. Game.Host.Run(() => view.GetAbilityDataAsync(
                    unit.AdditionalParameters.Upgrade(level), unit.RareType, false, level == MaxLevel(unit), level))
                .Select(ability => Regex.Replace(ability.Description, "<.*?>", "").Trim()),
        ];
    }

    [Fact]
    public void An_ability_shows_its_gain_until_its_own_maximum_level_and_never_in_an_offer()
    {
        var view = new UnitAbilityView(Game.Host.Assets.Get<UnitRaritiesData>("UnitRaritiesData"));
        // The factor 0.8 reads as 20% slower and the step 0.02 as +2%. The values are passed
        // without Upgrade, so the base stays at 20% for each level tested.
        var abilities = new UnitAdditionalParameters(Suppression: new(
            "ability_suppression", "ability_suppression_description", "ability_suppression_offer", 1, 0.8f, 0.02f, MaxLevel: 5));

        Assert.Equal("Enemies nearby fire 20% +2% slower.", Describe(level: 4, isOffer: false));
        Assert.Equal("Enemies nearby fire 20% slower.", Describe(level: 5, isOffer: false));
        Assert.Equal("Enemies nearby fire 20% slower.", Describe(level: 4, isOffer: true));

        // isLevelMaxed is true throughout, yet level 4 shows a gain: the ability's own MaxLevel of
        // 5 decides, not the unit's.
        string Describe(int level, bool isOffer) => Regex.Replace(
            Game.Host.Run(() => view.GetAbilityDataAsync(
                abilities, RareType.Rare, isOffer, isLevelMaxed: true, level))[0].Description, "<.*?>", "");
    }

    [Fact]
    public void A_unit_at_its_maximum_level_has_no_upgrade_button_and_no_gains()
    {
        GarageScreens.Own(Game, "Bastion");
        Game.Grant(new CoinReward(100_000_000));
        Game.Grant(new TokenReward(1_000_000, "Bastion"));
        OpenGarage();
        var card = OpenCard("Bastion");
        // The limit of 200 makes a button that never disappears fail the assertions below instead
        // of hanging the test.
        for (var i = 0; i < 200 && card.UpgradeButton.IsActive; i++) Press(card.UpgradeButton);
        Game.Wait(2);

        Assert.Equal(Db.Instance.Content.Upgrades[RareType.Legendary].MaxLevel, User.UserUnits["Bastion"].Level);
        Assert.False(card.UpgradeButton.IsActive);
        // At the maximum the label shows MAX in place of a token count, and the bar is full.
        Assert.Equal(("MAX", 1f), (card.cardsProgress.Label.Text, card.cardsProgress.Value));
        Assert.DoesNotContain(card.cardParameters, row => row.CardParameter.addValueText.IsActive);
    }

    [Fact]
    public void The_last_card_can_be_scrolled_to_and_offers_no_action_while_it_is_locked()
    {
        OpenGarage();
        // Brings the card into view, so that the click in OpenCard can reach it.
        Game.Host.Run(() => Garage.TryScrollToCard("Buffer"));
        var card = OpenCard("Buffer");

        Assert.Equal("Buffer", card.nameText.Text);
        Assert.False(card.UseButton.IsActive || card.UpgradeButton.IsActive);
    }

    private void OpenGarage()
    {
        // The menu has to exist and its buttons have to be subscribed before the press, which then
        // leads to the garage.
        MenuScreens.OpenMenu(Game, level: 12);
        Ui.SubscribeToMenuButtons();
        Press(Ui.MenuButtons[2].Button);
    }

    private CardView FindCard(string id) => Garage.GetCardById(id)!.Object.GetComponent<CardView>()!;

    private CardLayout OpenCard(string id)
    {
        Press(FindCard(id));
        // Fails here if the press opened something else or nothing, before a test works with the
        // wrong layout.
        return Assert.IsType<CardLayout>(Ui.GetTopLayout());
    }

    private void Press(Control control)
    {
        Click(control);
        // Gives the layouts time to open or close after the click. Tests that need a click in the
        // middle of this call Click directly.
        Game.Wait(0.6);
    }
}
