/*
 * Builds the blocks of the store's default view, the chest, product and price prefabs that go with
 * them, and the atlas of product pictures. Block gives a block its header and content parent,
 * while Chest, Product and Price hold the shape shared by several templates, which add a colour, a
 * text size or one more setting. Chest and product cards look up their price prefab by key and
 * keep an empty row for prices.
 */
using Skirmish.Data;
using Skirmish.Framework.Tweening;
using Skirmish.Framework.Values;
using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Screens.Prices;
using Skirmish.Ui.Shop.Products;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Shop;

internal static class StoreCards
{
    public const float BlockWidth = 1000, OfferHeight = 420;
    /// <summary>
    /// Two chests and the gap between them fill a block: 2 x 488 + 24 = 1000.
    /// </summary>
    private const float ChestWidth = 488, ProductWidth = 318, ProductHeight = 372, Gap = 24;

    /// <summary>
    /// Pairs a product id with the name of its artwork; several ids may share one picture. Atlas
    /// wraps each entry in a function, so the drawing at 290 by 220 waits until that function is
    /// called.
    /// </summary>
    private static readonly (string Id, string Picture)[] pictures =
    [
        ("rare_chest", "RareChest"), ("epic_chest", "EpicChest"),
        ("diamonds_small", "Diamonds1"), ("diamonds_medium", "Diamonds2"), ("diamonds_large", "DiamondBarrel"),
        ("diamonds_huge", "Diamonds3"), ("diamonds_giant", "DiamondCart"), ("diamonds_colossal", "DiamondHoard"),
        ("coins_small", "Coins1"), ("coins_medium", "Coins2"), ("coins_large", "Coins3"), ("coins_huge", "CoinCart"),
        ("coins_giant", "CoinHoard"),
        ("sparks_small", "Spark"), ("sparks_medium", "Sparks2"), ("sparks_large", "Sparks3"),
        ("growth_fund", "Vault"), ("vip_week", "Crown"), ("vip_month", "Crown"), ("no_ads", "Ad"),
        ("gift_trail_small", "BlueGift"), ("gift_trail_medium", "BlueGift"), ("gift_trail_large", "Gift"),
        ("starter_pack", "Coins2"), ("special_offer", "EpicChest"), ("legend_pack", "Token"),
        ("unit_pack_uncommon", "Token"), ("unit_pack_rare", "Token"), ("unit_pack_epic", "Token"),
        ("upgrade_pack_small", "Up"), ("upgrade_pack_medium", "Up"), ("upgrade_pack_large", "Up"),
        ("battle_pass_premium", "Crown"), ("battle_pass_elite", "Trophy"),
    ];

    /// <summary>The pictures of the store's products and of everything that is sold for money.</summary>
    [Asset("ShopAtlas")]
    private static SpriteAtlas Atlas() => new(pictures.Select(entry =>
        (entry.Id, new Func<Sprite>(() => ((Artwork)entry.Picture).Render(new Vector2(290, 220))))));

    /// <summary>
    /// One column of offers, or two on a wide window. Two need 2 x 1000 + 24 = 2024, the width that
    /// the chest block takes there as well.
    /// </summary>
    [Template("Shop/Blocks/Offers")]
    private static void OffersBlock(StoreBlock block) => Block(block,
        new ListLayout { Spacing = Gap, CentersLastRow = true }
            .WhenWide((cards, isWide) => cards.PreferredColumns = isWide ? 2 : 1)).FillsLine();

    [Template("Shop/Blocks/Chests")]
    private static void ChestsBlock(StoreBlock block)
    {
        // The lambda below changes the Width of this object from 1000 to 2024 with the window's
        // shape, so it has to be the same instance that is attached to the row.
        var width = new LayoutOverride { MinWidth = BlockWidth, FlexibleWidth = 0 };
        Block(block, new Row { Spacing = Gap, ExpandsChildren = true }.With(width)
            .WhenWide(isWide => width.Width = isWide ? 2 * BlockWidth + Gap : BlockWidth)).FillsLine();
    }

    [Template("Shop/Blocks/Products")]
    private static void ProductsBlock(StoreBlock block) => Block(block,
        new Grid { Columns = 3, Spacing = new(Gap), CellSize = new(ProductWidth, ProductHeight), CentersLastRow = true }
            .FillsWidth());

    [Template("Shop/Chests/rare_chest")]
    private static void RareChest(ChestProductView card) => Chest(card, Rare);

    [Template("Shop/Chests/epic_chest")]
    private static void EpicChest(ChestProductView card) => Chest(card, Epic);

    [Template("Shop/Products/diamonds")]
    private static void Diamonds(ProductView card) => Product(card, Indigo);

    /// <summary>
    /// Product returns the card, so the flag can be set on the result. Coins and sparks set it,
    /// while diamonds keep the field's default.
    /// </summary>
    [Template("Shop/Products/coins")]
    private static void Coins(ProductView card) => Product(card, Lagoon).needConfirmation = true;

    [Template("Shop/Products/sparks")]
    private static void Sparks(ProductView card) => Product(card, Purple).needConfirmation = true;

    [Template("Shop/Prices/Product")]
    private static void ProductPrice(PriceView view) => Price(view, Large);

    /// <summary>
    /// Price has to run first, since it creates the button that the title is added to.
    /// </summary>
    [Template("Shop/Prices/Chest")]
    private static void ChestPrice(PriceView view) => Price(view, Medium).button
        .Has(view.titleText = Text(Small, Top(-18).Sized(120, 40)).Colored(Yellow));

    private static StoreBlock Block(StoreBlock block, Control cards)
    {
        (block.goldBackground, block.purpleBackground, block.sparksBackground) =
            (SectionFlag(Blue), SectionFlag(Violet), SectionFlag(Pink));
        return block.At(Box(BlockWidth, 0)).With(new Column { Spacing = 16 })
            .Has(SectionTitle(block.headerImage = EmptyImage(), block.headerText = Text()), block.ContentParent = cards);
    }

    private static void Chest(ChestProductView card, Plate color)
    {
        card.priceView = Host.Current.Assets.Get<PriceView>("Shop/Prices/Chest");
        // A short wobble and a long rest in each loop of 2 seconds. The curve pairs time with
        // strength: at 0.04, or 0.08 s, the tilt is the full 7 degrees, at 0.1 it is -7, and from
        // 0.27, or 0.54 s, the chest rests. The icon below carries this object, so it is made
        // first.
        card.idleAnimation = new RotationTweener
        {
            IsOnEnable = false,
            endValue = new Vector3(0, 0, 7),
            duration = 2,
            loopType = LoopMode.Restart,
            animationCurve = Curve.Linear((0, 0), (0.04f, 1), (0.1f, -1), (0.16f, 0.7f), (0.22f, -0.4f), (0.27f, 0), (1, 0)),
        };
        // The picture and the timer hang at a quarter of the width and the description fills the
        // right half. Being fractions, these places still hold when the row expands a card beyond
        // 488.
        card.At(Box(ChestWidth, OfferHeight)).Has(
            Showcase(color, Stretch(),
                Hero(card.icon = EmptyImage().With(card.idleAnimation), Anchor(0.25f, 1, 6, -176).Sized(240, 210), color.Top)),
            card.headerText = Text(Large.On(color), Top(46).Sized(440, 60)),
            Group(Fraction(0.5f, 0, 1, 1), Plaque(TopStrip(196, y: 184, margin: 16), card.descriptionText = Text())),
            card.timerParent = Chip("Clock", card.freeTimerText = Text(), Small).At(Anchor(0.25f, 1, 16, -246)).WithWidth(204),
            card.priceParent = Prices(BottomStrip(84, y: 60, margin: 16)));
    }

    private static ProductView Product(ProductView card, Plate color)
    {
        (card.priceView, card.isPriceOverride) = (Host.Current.Assets.Get<PriceView>("Shop/Prices/Product"), true);
        return card.At(Box(ProductWidth, ProductHeight)).With(card.rootButton = new Button()).Has(
            ProductCard(color, card.icon = EmptyImage(), card.headerText = Text(), card.amountText = Text()),
            card.priceParent = Prices(Bottom(58).Sized(ProductWidth - 32, 84)),
            HoverHighlight());
    }

    private static Row Prices(Place place) => new Row { Spacing = 8 }.At(place);

    private static PriceView Price(PriceView view, TextPreset preset)
    {
        var text = preset.On(Green);
        var content = Stretch(6, 0, 6, 0);
        view.worthViewData = Host.Current.Assets.Get<WorthViewData>("WorthViewData");
        view.worthImage = EmptyImage().With(view.iconLayoutElement = new LayoutOverride());
        // Puts three alternative contents in the same place: a worth icon with a price, a store
        // price as plain text, and a crown with a fixed text. Each parent is kept in its own
        // field, so it can be shown or hidden by itself.
        view.button = CustomButton(Green, 240, 84,
            view.otherParent = Amount(view.worthImage, view.priceText = Text(), text).At(content),
            view.storeParent = Amount(null, view.storePriceText = Text(), text).At(content),
            view.vipParent = Amount("Crown", Localize(Constants.Localization.BUTTON_TUTORIAL_FREE), text).At(content));
        view.backgroundImage = view.button.GetComponent<Image>()!;
        // Zero width with a flexible share of 1 lets several prices split their row evenly.
        return view.At(Box(240, 84)).With(view.parentLayout = new LayoutOverride { Width = 0, FlexibleWidth = 1 })
            .Has(view.button.At(Stretch()).Has(view.notification = Badge().At(TopRight(32, -6))));
    }
}
