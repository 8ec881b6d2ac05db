/*
 * Drives offer popups, the offer menu, a battle pass column and the rent popup in a running game,
 * and checks what they show and what one click sets off. A test opens its layout through a helper
 * or Game.Open, clicks a button or reads a text, and compares the result with the game's services
 * or with a counter fed by a subscription. State that a layout shows has to be prepared before it
 * opens, or the top layout must be refreshed afterwards.
 */
using System.Text.RegularExpressions;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.Data.Units;
using Skirmish.Framework.Parameters;
using Skirmish.Gallery.Screens.Entries;
using Skirmish.Game.Tests.Ui;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Rewards;
using Skirmish.Offers.Activities;
using Skirmish.Offers.Common;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Events.Passes;
using Skirmish.Ui.Events.Passes.Levels;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Offers.Buttons;
using Skirmish.Ui.Offers.Popups;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Game.Tests.Offers;

public sealed class OfferScreenTests : ScreenTest
{
    [Fact]
    public void An_exception_in_a_purchase_is_logged_and_unlocks_the_popup()
    {
        var popup = (PricedOfferLayout)OfferScreens.Open(Game, "starter_pack");
        Game.Wait(1);
        // The throwing handler stands in for a purchase that breaks halfway. It has to be attached
        // before the click, and the asserts below then prove that the failure released both
        // buttons and the IsBuying flag.
        Game.Get<IOffersService>().ReceiveAttempt += (_, _) => throw new IOException("Broken");
        Click(popup.buyButton);

        ExpectError("Broken");
        Assert.True(popup.buyButton.IsInteractable && popup.closeButton.IsInteractable);
        Assert.False(Game.Get<OfferBuyController>().IsBuying);
    }

    [Fact]
    public void A_broken_offer_loses_its_button_and_the_menu_still_opens()
    {
        var broken = Game.Get<IActivitiesService>().Activities["upgrade_pack"];
        // Switching this parameter off is what makes upgrade_pack invalid. It happens before
        // OpenMenu, because the menu must meet the broken offer while it builds its buttons.
        broken.GetParameter<IsRefreshableParameter>()!.Value = false;
        var menu = OfferScreens.OpenMenu(Game, ["upgrade_pack", "starter_pack"], []);

        // Assert.Single returns the one element it found, so this line checks the number of
        // buttons and the type of the one that is left.
        Assert.IsType<StarterPackOfferButton>(Assert.Single(menu.MainButtons));
        Assert.Single(Game.Host.Scenes.FindAll<OfferButton>());
        Assert.NotEmpty(Game.Errors);
        Assert.All(Game.Errors, error => Assert.Contains("Invalid offer: upgrade_pack", error));
        Game.Errors.Clear();
    }

    [Fact]
    public void A_unit_card_opens_over_the_pack_and_the_pack_still_sends_one_request()
    {
        var popup = (UnitPackOfferLayout)OfferScreens.Open(Game, "legend_pack");
        Game.Wait(1);
        Click(popup.abilityParent.Object.FindInChildren<UnitAbilityBehaviour>()!);
        Game.Wait(1);
        Assert.IsType<CardLayout>(Ui.GetTopLayout());
        PressEscape();

        // Counting starts after the card has been closed, so the expected 1 comes from the buy
        // click alone.
        var requests = 0;
        popup.Subscribe<BaseBuyingOfferData>(_ => requests++);
        Click(popup.buyButton);
        Assert.Equal(1, requests);
    }

    [Fact]
    public void A_unit_pack_shows_its_power_gain_over_the_squads_unit()
    {
        var popup = (UnitPackOfferLayout)OfferScreens.Open(Game, "legend_pack");
        var ownPower = Game.Get<IServicesContainer>().Get<ICombatPowerCalculator>().Calculate("Tank", level: 1);

        // Group 1 is the power of the pack's unit and group 2 the gain in percent. A text starting
        // with "120" and holding "+20%" fits an own power of 100, as 100 * 1.2 = 120. The
        // percentage is a whole number, so the product can be slightly off, hence the tolerance.
        var numbers = Regex.Match(popup.powerText.Text, @"^(\d+) .*\+(\d+)%").Groups;
        Assert.Equal(int.Parse(numbers[1].Value), ownPower * (1 + int.Parse(numbers[2].Value) / 100.0), tolerance: 2);
    }

    [Fact]
    public void An_upgrade_pack_promises_only_a_level_that_the_coins_pay_for()
    {
        var step = Game.Get<IUnitUpgradeService>().TargetUnitState("Tank", 1, 2);
        Game.Grant(new CoinReward(-12_480));
        Game.Grant(new TokenReward(1000, "Tank"));
        // The pack's coins equal the price of the step from level 1 to 2, while tokens are
        // plentiful, so the coins decide which level is promised.
        var offer = new CommonOffer(
            "pack", new InAppPrice("upgrade_pack_small"), new TokenReward(1, "Tank"), new CoinReward(step.CoinsPrice.Value));
        var popup = Game.Open<UpgradePackOfferLayout, ShowOfferLayoutData>(new(offer, "garage", IsForceOpen: true));
        Assert.Equal("Level 2", popup.newLevel.Text);
    }

    [Fact]
    public void A_pass_column_does_not_promise_an_avatar_that_the_player_owns()
    {
        BattlePassScreens.All.Single(entry => entry.Name == "Pass/EliteOffer").Show(Game);
        var promised = CountRewards();
        Game.Get<IRewardsService>().Receive(new ProfileIconReward { Id = "Skull" }, "test");
        // The open layout was built before the avatar was granted, so it is refreshed before the
        // second count.
        Ui.RefreshTopLayout();
        Game.Wait(0.1);
        Assert.Equal(promised - 1, CountRewards());

        int CountRewards() => Game.Host.Scenes.Find<BattlePassColumnOfferLayout>()!.view
            .GetInnerComponent(InnerComponentRole.AllRewardsPreview).Object.FindAllInChildren<BattlePassRewardView>().Count;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_rent_popup_emits_once_for_its_visible_button(bool isFree)
    {
        var popup = OfferScreens.OpenRent(Game, isFree);
        var rents = 0;
        popup.Subscribe<System.Reactive.Unit>(_ => rents++);
        // Exactly one button may be active: isFree = false expects (True, False), and true expects
        // (False, True).
        Assert.Equal((!isFree, isFree), (popup.rentButton.IsActive, popup.freeRentButton.IsActive));
        Click(isFree ? popup.freeRentButton : popup.rentButton);
        Assert.Equal(1, rents);
    }
}
