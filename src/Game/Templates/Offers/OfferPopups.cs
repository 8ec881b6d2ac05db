/*
 * Builds the popup layouts of the priced offers and the unit rent dialog. A priced layout sets its
 * prefabs and data, then passes its content to Popup, which adds the ribbon, the close button and
 * the buy button. Many screen fields are assigned inside the argument expressions, so evaluation
 * order matters: a field must be set before a later expression reads it. Unit offers also go
 * through UnitShowcase and TokenCard, which fill the fields of UnitOfferLayout. The rent dialog
 * has no store price and composes its own buttons.
 */
using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Offers.Popups;
using Skirmish.Ui.Screens.Prices;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Offers;

internal static class OfferPopups
{
    private static AssetCatalog Assets => Host.Current.Assets;

    /// <summary>
    /// The rewards row is created empty and kept in rewardsParent, next to the prefab for its
    /// cards. The sale price comes last in the content, which puts it directly before the buy
    /// button that Popup appends.
    /// </summary>
    [Template("Layouts/StarterPackOfferLayout")]
    private static void StarterPack(StarterPackOfferLayout screen)
    {
        screen.rewardPrefab = Assets.Get<StarterPackRewardBehaviour>("Offers/BundleReward");
        // Created ahead of the Popup call because the badge inside the showcase reads
        // profitView.text and carries the view itself.
        screen.profitView = new ProfitView { text = Text() };
        screen.Popup(Red, screen.headerText = Text(),
            Showcase(Sunset, Box(ContentWidth, 660),
                    Hero(Artwork.Unit("Anvil"), Center(-20, 0).Sized(600, 500), WarmLight),
                    Art("Token", TopLeft(190, 130).Sized(150, 150)).Tilted(16),
                    Art("Coin", TopLeft(80, 270).Sized(84, 84)).Tilted(-20),
                    Art("Diamond", TopLeft(66, 70).Sized(76, 76)).Tilted(22),
                    Art("RareChest", BottomRight(140, 200).Sized(250, 240)),
                    Art("Coins2", BottomLeft(140, 120).Sized(270, 220)),
                    Art("Diamonds1", BottomRight(190, 84).Sized(230, 160)))
                .Has(ValueBadge(screen.profitView.text).With(screen.profitView), screen.Timer()),
            Description(screen.descriptionText = Text()),
            RewardsPanel(screen.rewardsParent = Row()),
            screen.salePriceView = SalePrice());
    }

    /// <summary>
    /// Has a fixed, localized title instead of a headerText label, and no countdown, so this method
    /// leaves timerView unassigned. Its reward cards come from the wider template, 250 against 196
    /// in the bundle offers.
    /// </summary>
    [Template("Layouts/NoAdsOfferLayout")]
    private static void NoAds(NoAdsOfferLayout screen)
    {
        screen.rewardPrefab = Assets.Get<NoAdsRewardComponent>("Offers/NoAdsReward");
        screen.Popup(Blue, Localize("no_ads"),
            Showcase(Lagoon, Box(ContentWidth, 680),
                Rays(Top(250).Sized(1200, 1200), Cyan),
                OfferItems.NoAdsPicture(360).At(Top(250)).Tilted(6),
                Art(Artwork.Unit("Helicopter", yaw: -35), TopRight(130, 130).Sized(230, 190)),
                Art("Diamonds2", Left(130, -20).Sized(240, 200)),
                Art("Coins2", Right(130, -20).Sized(230, 190)),
                Art("Diamond", TopLeft(110, 110).Sized(90, 90)).Tilted(20),
                Sparkles(Top(250).Sized(700, 400), count: 7),
                screen.playWithoutAdsText = Text(Large, Bottom(104).Sized(840, 180))),
            SectionTitle(Violet, screen.bonusText = Text(), ContentWidth),
            RewardsPanel(screen.rewardsParent = Row()),
            screen.salePriceView = SalePrice());
    }

    /// <summary>
    /// The token card stands in an outer row beside rewardsParent, so clearing or filling that
    /// parent leaves the card alone. Its width of 196 matches the "Offers/BundleReward" cards next
    /// to it. No sale price is built for this offer.
    /// </summary>
    [Template("Layouts/SpecialOfferLayout")]
    private static void Special(SpecialOfferLayout screen)
    {
        screen.rewardPrefab = Assets.Get<StarterPackRewardBehaviour>("Offers/BundleReward");
        screen.Popup(Violet, screen.headerText = Text(),
            screen.UnitShowcase(Purple, PinkLight, height: 760,
                    Art("OpenEpicChest", BottomRight(140, 170).Sized(270, 280)),
                    Art("Coins3", BottomLeft(140, 130).Sized(280, 230)),
                    Art("Diamonds2", BottomRight(220, 90).Sized(210, 150)),
                    Art("Diamond", TopLeft(80, 220).Sized(80, 80)).Tilted(22))
                .Has(screen.flagImage = Flag(screen.newText = Text()),
                screen.profitParent = ValueBadge(screen.profitText = Text())),
            Description(Text(Localize("special_offer_description"))),
            RewardsPanel(Row(screen.TokenCard(screen.cardButton = new Button()).WithWidth(196), screen.rewardsParent = Row())));
    }

    [Template("Layouts/UnitPackOfferLayout")]
    private static void UnitPack(UnitPackOfferLayout screen)
    {
        // Both prefabs have the same component type but different contents: the single one is a
        // full-width row with level and description, the other a narrow tile with a button. The
        // abilityParent row starts empty.
        screen.singleAbilityPrefab = Assets.Get<UnitAbilityBehaviour>("Offers/Ability");
        screen.abilityPrefab = Assets.Get<UnitAbilityBehaviour>("Offers/AbilityTile");
        screen.unitTypeViewData = OfferItems.TypeIcons;
        // Must be filled before Popup is called, since the arguments index into it. Element 0
        // becomes the click target of the token card and element 1 the help button in the showcase
        // corner, so changing the order swaps their places.
        screen.openUnitButtons = [new Button(), HelpButton()];
        screen.Popup(Orange, screen.unitNameText = Text(),
            screen.UnitShowcase(Indigo, CoolLight, height: 660).Has(
                screen.flagImage = Flag(screen.newText = Text()), screen.openUnitButtons[1].At(TopRight(64, 64))),
            Group(Box(ContentWidth, 280),
                screen.TokenCard(screen.openUnitButtons[0]).At(Left(114, -14)),
                Panel(Inset, Stretch(252, 28, 0, 0),
                    Amount(screen.unitTypeImage = EmptyImage(), screen.rareText = Text(), Heading).At(Top(56).Sized(600, 84)),
                    Text(Small with { Color = Muted }, Top(130).Sized(600, 40), Localize("unit_pack_max_power")),
                    Amount("Power", screen.powerText = Text(), Heading).At(Bottom(56).Sized(600, 84)))),
            screen.abilityParent = Row());
        // Has to follow Popup: renderImage is assigned by UnitShowcase while the arguments are
        // evaluated, and only then does it have a parent. The glow is appended to that parent and
        // then moved to index 0, ahead of the unit's image in child order.
        screen.renderImage.Object.Parent!.Has(screen.unitLightImage = Glow(Stretch(-160), Color.White));
        screen.unitLightImage.Object.SiblingIndex = 0;
    }

    /// <summary>
    /// The panel sets old level and power on the left against the new values on the right, which
    /// use the Positive color. The "Up" art tilted by -90 points from old to new. Two arrows are
    /// built and kept in separate fields: arrowIcon groups the art with the percent text, while
    /// secondaryArrowIcon is the bare art.
    /// </summary>
    [Template("Layouts/UpgradePackOfferLayout")]
    private static void UpgradePack(UpgradePackOfferLayout screen) => screen.Popup(Teal, screen.headerText = Text(),
        screen.UnitShowcase(Teal, Cream, height: 480,
                Art("Up", Left(130, 40).Sized(170, 190)), Art("Up", TopLeft(240, 80).Sized(80, 90)),
                Art("Token", BottomLeft(90, 90).Sized(110, 110)).Tilted(16), Art("Coins2", BottomRight(130, 110).Sized(220, 180)))
            .Has(screen.profitTransform = ValueBadge(screen.profitText = Text())),
        Description(screen.descriptionText = Text()),
        Panel(Inset, Box(ContentWidth, 150),
            Stage(screen.oldLevel = Text(), screen.oldPower = Text(), Color.White).At(Left(190)),
            Stage(screen.newLevel = Text(), screen.newPower = Text(), Positive).At(Right(190)),
            screen.arrowIcon = Group(Box(180, 140),
                Art("Up", Top(46).Sized(76, 84)).Tilted(-90),
                screen.powerPercent = Text(Medium with { Color = Positive }, Bottom(28).Sized(180, 48))),
            screen.secondaryArrowIcon = Art("Up", Box(76, 84)).Tilted(-90)),
        RewardsPanel(Row(
            screen.TokenCard(screen.unitButton = new Button()), RewardCard(Indigo, "Coins2", screen.coinAmountText = Text()))),
        screen.salePriceView = SalePrice());

    /// <summary>
    /// Does not use Popup, so no price view or store buy button is created. The current and the
    /// rented unit get identical cards on either side of an arrow. Both rent buttons are built here
    /// and kept in their own fields; the one with the "Ad" picture also requires focus.
    /// </summary>
    [Template("Layouts/UnitRentOfferLayout")]
    private static void UnitRent(UnitRentOfferLayout screen)
    {
        screen.unitRaritiesData = OfferItems.RarityLooks;
        screen.Overlay().Has(Dialog(Orange, screen.headerText = Text(), screen.closeButton = CloseButton(),
            Showcase(Sky, Box(ContentWidth, 560),
                Rays(Right(215, 30).Sized(1000, 1000), WarmLight),
                screen.currentUnitCard = RentCard().At(Left(215)),
                Art("Up", Center(0, 30).Sized(90, 100)).Tilted(-90),
                screen.rentUnitCard = RentCard().At(Right(215))),
            Paragraph(screen.descriptionText = Text()),
            screen.rentButton = MainButton(screen.rentText = Text(), "Ad").RequiringFocus(),
            screen.freeRentButton = MainButton(screen.freeRentText = Text())));
    }

    /// <summary>
    /// Shared frame of the priced popups. It fills priceView, buyButton and closeButton, so layouts
    /// must not set these themselves. The title may be a label the screen keeps or a localized
    /// text.
    /// </summary>
    private static void Popup(this PricedOfferLayout screen, Plate ribbon, LabelSlot title, params Component[] content)
    {
        var price = screen.priceView = OfferItems.BuyButton(out screen.buyButton);
        // The price view goes after the caller's content, which keeps the buy button last in the
        // dialog.
        screen.Overlay().Has(Dialog(ribbon, title, screen.closeButton = CloseButton(), [.. content, price]));
    }

    /// <summary>
    /// Makes a second price view beside the one from BuyButton. It is marked with isSale and wraps
    /// an old-price label instead of a button. Its text has the same Cost role, but lies in a view
    /// of its own, so the two prices stay separate.
    /// </summary>
    private static InAppPriceView SalePrice()
    {
        var view = new InAppPriceView { isSale = true };
        view.component = view.At(Box(400, 60)).AsView(OldPrice(Text().As(TextRole.Cost)));
        return view;
    }

    /// <summary>The offered unit in front of rays, with the countdown on the lower edge.</summary>
    private static Image UnitShowcase(
        this UnitOfferLayout screen, Plate color, Color light, float height, params Component[] decorations)
    {
        screen.unitRaritiesData = OfferItems.RarityLooks;
        // The hero scales with the showcase: a height of 660 gives about 647 by 528, and 480 gives
        // about 470 by 384. Storing renderImage here is what lets UnitPack find the image's parent
        // later.
        var hero = Hero(screen.renderImage = EmptyImage(), Center(0, 10).Sized(height * 0.98f, height * 0.8f), light);
        return Showcase(color, Box(ContentWidth, height), [hero, .. decorations]).Has(screen.Timer());
    }

    /// <summary>
    /// Creates the countdown chip on the lower edge and stores its view in timerView. The view is
    /// attached to the chip as a component, so both share one lifetime in the layout.
    /// </summary>
    private static Image Timer(this PricedOfferLayout screen)
    {
        screen.timerView = new TimerView { timeText = Text() };
        return TimerChip(screen.timerView.timeText).At(Bottom(0)).WithWidth(340).With(screen.timerView);
    }

    /// <summary>
    /// Fills unitCard and frameParticleParent. The caller supplies the button because each layout
    /// keeps it in a different field; it is attached to the card itself, which makes the whole card
    /// clickable. Calling this twice for one screen would overwrite both fields.
    /// </summary>
    private static RewardCard TokenCard(this UnitOfferLayout screen, Button openCard) => screen.unitCard =
        RewardCard(Common, EmptyImage().Has(screen.frameParticleParent = Group(Stretch(12))), Text(), "Token")
            .With(openCard).Has(HoverHighlight());

    /// <summary>
    /// The label is restyled and stretched inside a tilted, empty image, so a caller that keeps the
    /// result can show or hide text and holder together.
    /// </summary>
    private static Image Flag(Label text) =>
        EmptyImage(TopLeft(170, 70).Sized(320, 64)).Tilted(6).Has(text.Styled(Large).At(Stretch(30, 0, 30, 0)));

    private static Image ValueBadge(Label percent) =>
        ProfitBadge(percent, Localize("offer_value_caption"), size: 260).At(TopRight(110, 140));

    /// <summary>
    /// The inset of 26 in a box 76 high leaves 50 for the text and keeps it clear of the showcase
    /// above.
    /// </summary>
    private static Control Description(Label text) => Group(Box(ContentWidth, 76), text.At(Stretch(0, 26, 0, 0)));

    private static Image RewardsPanel(Control row) => Panel(Inset, Box(ContentWidth, 300), row.At(Stretch()));

    /// <summary>
    /// One side of the upgrade comparison: the level in the given color above the power. The color
    /// applies to the level label only.
    /// </summary>
    private static Column Stage(Label level, Label power, Color color) =>
        new Column().At(Box(330, 140)).Has(level.Styled(Large with { Color = color }), Amount("Power", power));

    /// <summary>
    /// Returns the view itself, already sized and filled, so that the caller can place it and store
    /// it in one expression. Every call makes new controls, which lets the dialog hold two
    /// independent cards.
    /// </summary>
    private static UnitRentCardView RentCard()
    {
        var view = new UnitRentCardView { unitTypeViewData = OfferItems.TypeIcons, unitRaritiesData = OfferItems.RarityLooks };
        var picture = EmptyImage().Has(view.particleParent = Group(Stretch(12)));
        return view.At(Box(320, 480)).Has(
            view.card = RewardCard(Common, picture, view.levelText = Text()).At(Top(190).Sized(320, 340)),
            view.typeIcon = EmptyImage(TopLeft(50, 80).Sized(72, 72)),
            view.rentLabel = Tag(Red, view.rentText = Text()).At(Top(16)).WithWidth(260),
            Chip("Power", view.combatPowerText = Text()).At(Bottom(80)),
            view.profitParent = Tag(Green, view.profitText = Text()).At(Bottom(8)));
    }
}
