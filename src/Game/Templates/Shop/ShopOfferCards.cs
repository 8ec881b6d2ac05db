/*
 * Builds the store's offer cards and the small prefabs that fill them with rewards, abilities or
 * lines of text. Each offer template ends in Card, which adds the title, buy button and profit
 * badge; the three unit offers reach it through UnitCard, which first makes the timer, the
 * portrait and the token tile. Controls are stored in the card's fields while they are placed, so
 * that whatever fills a card can find them. All gathers the offer templates into one asset, which
 * the store view looks up.
 */
using Skirmish.Data;
using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using Skirmish.Templates.Offers;
using Skirmish.Ui.Offers.Popups;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Shop.OfferCards;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Shop;

/// <summary>The cards of offers in the store. An activity's "shopViewName" is the last segment of a card's key.</summary>
internal static class ShopOfferCards
{
    /// <summary>
    /// Each key names a template below and is also used to look that template up for a card's
    /// prefab field, so both uses share one constant.
    /// </summary>
    private const string RewardKey = "Shop/Items/Reward", AbilityKey = "Shop/Items/Ability", LineKey = "Shop/Items/Line";

    private static AssetCatalog Assets => Host.Current.Assets;
    private static Place Tile => Box(112, 132);
    /// <summary>
    /// Reward area of the offer cards, as high as Tile. Its width bounds what a row may hold: in
    /// the unit pack a token tile of 112, a gap of 10 and a group of 350 take 472 of the 480.
    /// </summary>
    private static Place Contents => TopLeft(630, 166).Sized(480, 132);
    private static Place Caption => BottomLeft(536, 80).Sized(292, 110);

    /// <summary>
    /// Picks cards by the type of the template's root, not by key, so a new card joins once its
    /// root derives from BaseShopOffer. IsSubclassOf is false for BaseShopOffer itself, so a root
    /// of exactly that type is left out.
    /// </summary>
    [Asset("ShopOffersViews")]
    private static ShopOffersViews All() =>
        new([.. Assets.Templates.Where(template => template.RootType.IsSubclassOf(typeof(BaseShopOffer)))]);

    [Template("Shop/Offers/StarterPackShopOffer")]
    private static void StarterPack(StarterPackShopOffer card)
    {
        card.rewardPrefab = Assets.Get<StarterPackRewardBehaviour>(RewardKey);
        card.Card(card.starterPackText = Text(),
            Showcase(Sunset, Stretch(), Hero(Artwork.Unit("Anvil"), Left(190, 24).Sized(340, 300), WarmLight)),
            Art("Coins1", BottomLeft(300, 76).Sized(150, 120)),
            Art("Diamonds1", BottomLeft(90, 70).Sized(130, 104)),
            card.rewardsParent = Tiles(),
            card.descriptionText = Text(Small.On(Sunset), Caption).AlignLeft());
    }

    [Template("Shop/Offers/NoAdsShopOffer")]
    private static void NoAds(NoAdsShopOffer card)
    {
        (card.rewardPrefab, card.data) = (Assets.Get<Label>(LineKey), Assets.Get<RewardsViewData>("RewardsViewData"));
        card.Card(Localize(Constants.Localization.NO_ADS),
            Showcase(Lagoon, Stretch(), Rays(Left(190, 24).Sized(760, 760), Cyan), Sparkles(Left(190, 30).Sized(340, 280), 5)),
            OfferItems.NoAdsPicture(210).At(Left(190, 44)).Tilted(6),
            Art("Coins2", BottomLeft(300, 80).Sized(150, 124)),
            Art("Diamonds2", BottomLeft(86, 80).Sized(140, 124)),
            card.rewardsParent = new Column().At(Contents),
            Text(Small.On(Lagoon), Caption, Localize("no_ads_card_caption")).AlignLeft());
    }

    [Template("Shop/Offers/SpecialShopOffer")]
    private static void Special(SpecialShopOffer card)
    {
        card.rewardPrefab = Assets.Get<StarterPackRewardBehaviour>(RewardKey);
        card.UnitCard(card.headerText = Text(), Art("EpicChest", Left(316, -36).Sized(120, 110)), card.rewardsParent = Tiles());
    }

    [Template("Shop/Offers/UpgradePackShopOffer")]
    private static void UpgradePack(UpgradePackShopOffer card) => card.UnitCard(card.headerText = Text(),
        Art("Up", TopLeft(62, 66).Sized(84, 94)).With(TimelinePresets.Pulse().PlayOnEnable()),
        ListRewardCard(Indigo, "Coins2", card.coinsText = Text()).At(Tile).WithWidth(150));

    [Template("Shop/Offers/UnitPackShopOffer")]
    private static void UnitPack(UnitPackShopOffer card)
    {
        card.abilityPrefab = Assets.Get<UnitAbilityBehaviour>(AbilityKey);
        // The group is 350 wide because an Ability view is, so the two must change together. Two
        // abilities of 48 with a spacing of 2 take 98 of the group's 132 height.
        card.UnitCard(Localize("unit_pack_card_header"), card.openUnit = HelpButton().At(TopLeft(324, 54)), Group(Box(350, 132),
            card.abilityParent = new Column { Spacing = 2 }.At(Stretch()),
            card.powerParent = Chip("Power", card.powerText = Text()).At(Center(10)).WithWidth(320)));
    }

    [Template(RewardKey)]
    private static void Reward(StarterPackRewardBehaviour view)
    {
        view.data = Assets.Get<RewardsViewData>("OfferRewardsViewData");
        view.unitRaritiesData = OfferItems.RarityLooks;
        view.At(Tile).Has(view.card = ListRewardCard(Indigo, EmptyImage(), Text()).At(Stretch()));
    }

    [Template(AbilityKey)]
    private static void Ability(UnitAbilityBehaviour view) => view.At(Box(350, 48)).Has(
        view.frameImage = TintedEmblem(view.iconImage = EmptyImage(), size: 48).At(Left(30)),
        view.nameText = Text(Medium, Stretch(64, 0, 0, 0)).AlignLeft());

    /// <summary>
    /// As wide as Contents and a third of its height, 3 x 44 = 132. The layout override repeats the
    /// size of the box.
    /// </summary>
    [Template(LineKey)]
    private static void Line(Label line) =>
        line.Styled(Medium.On(Lagoon)).At(Box(480, 44)).AlignLeft().With(new LayoutOverride { Width = 480, Height = 44 });

    private static Row Tiles() => new Row { Spacing = 10, Alignment = new Vector2(0, 0.5f) }.At(Contents);

    /// <summary>
    /// Common last step of the offer cards. The caller's parts are added first, then the title, buy
    /// button and profit badge, so these come last among the children on each card.
    /// </summary>
    private static void Card(this PricedShopOffer card, LabelSlot title, params ReadOnlySpan<Component> parts)
    {
        // The profit view has to exist first, because the badge is built around its label and then
        // carries the view itself.
        card.profitView = new ProfitView { text = Text() };
        card.At(Box(StoreCards.BlockWidth, StoreCards.OfferHeight)).Has(parts).Has(
            title.Fit(Heading, TopLeft(620, 54).Sized(460, 72)).AlignLeft(),
            card.buyButton = Button(Gold, card.priceText = Text()).RequiringFocus().At(BottomRight(166, 84)).WithWidth(286),
            card.profitTransform = Group(TopRight(66, 66),
                ProfitBadge(card.profitView.text, Localize("offer_value_caption"), size: 180).With(card.profitView)));
    }

    /// <summary>
    /// Body shared by the unit offers. The decoration goes on the card itself and so brings its own
    /// position, while the contents go into the reward row after the token tile and are placed by
    /// that row.
    /// </summary>
    private static void UnitCard(this UnitShopOffer card, LabelSlot title, Control decoration, Control contents)
    {
        card.unitRaritiesData = OfferItems.RarityLooks;
        card.timerView = new TimerView { timeText = Text() };
        var tokens = Showcase(Common, Tile, card.unitFrameImage = EmptyImage(Stretch(-12))).Has(
            Art("Token", Top(46).Sized(78, 78)),
            card.amountText = Text(Medium, Bottom(30).Sized(108, 46)),
            card.frameParticleParent = Group(Stretch()));
        card.Card(title,
            Showcase(Common, Stretch(), card.background = EmptyImage(Stretch(-24)),
                Rays(Right(60, 120).Sized(900, 900), Color.White, 0.3f),
                Hero(card.icon = EmptyImage(), TopLeft(190, 148).Sized(310, 254), Cream.WithAlpha(0.6f))),
            card.unitNameText = Text(Large, BottomLeft(190, 94).Sized(340, 58)),
            Plaque(BottomLeft(190, 44).Sized(250, 48), card.rareTypeText = Text()),
            Tag(Red, card.newText = Text(), Small).At(TopLeft(80, 44)).WithWidth(150).Tilted(8),
            decoration,
            Tiles().Has(tokens, contents),
            TimerChip(card.timerView.timeText).At(BottomLeft(544, 80)).WithWidth(276).With(card.timerView));
    }
}
