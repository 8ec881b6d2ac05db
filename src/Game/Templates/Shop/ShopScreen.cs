/*
 * Builds the store screen: a row of tabs, the views they open and the stock cards of the weekly
 * shop. Layout fills the screen with the default tab and with StoreView, whose blocks and offer
 * cards are looked up by asset key, while the activity tabs and the weekly view are templates of
 * their own. The tabs share TabButton and the stock cards share StockCard. Order matters inside
 * the builders, since later objects take controls that earlier steps stored in fields.
 */
using Skirmish.Framework.Values;
using Skirmish.Templates.Kit;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Prices;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Shop;
using Skirmish.Ui.Shop.ActivityShops;
using Skirmish.Ui.Shop.OfferCards;
using Skirmish.Ui.Shop.Products;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Data.Constants.Localization;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Shop;

internal static class ShopScreen
{
    private const float AwningHeight = 56, TabsHeight = 108;

    private static AssetCatalog Assets => Host.Current.Assets;

    [Template("Layouts/ShopLayout")]
    private static void Layout(ShopLayout screen)
    {
        screen.CurrencyCounters = CounterType.Soft | CounterType.Hard | CounterType.AccountLevelExp;
        screen.HasBottomButtons = true;
        screen.HasSettingButton = true;
        screen.openAudioKey = "";
        screen.closeAudioKey = "";
        screen.defaultShopTabView = TabButton(new DefaultShopTabView(), "Diamonds1", TextRole.Description);
        // The row keeps a height of 108 + 42 = 150 and takes no spare height. Its second and
        // fourth paddings swap on a wide window, together with the reversal of the column below,
        // which puts the tabs before the views.
        screen.shopTabButtonViewParent = new Row { Spacing = 8, StretchesChildren = true, Padding = new Padding(52, 8, 52, 46) }
            .WhenWide((row, isWide) => row.Padding = isWide ? new Padding(52, 46, 52, 8) : new Padding(52, 8, 52, 46))
            .With(new LayoutOverride { MinHeight = TabsHeight + 42, Height = TabsHeight + 42, FlexibleHeight = 0 })
            .Has(screen.defaultShopTabView);
        // With no height of its own and the only flexible share in the column, this group takes
        // the height that the tab row leaves.
        screen.shopViewsParent = Group(Stretch(), screen.defaultShopView = StoreView())
            .With(new LayoutOverride { Height = 0, FlexibleHeight = 1 }, new Toolbar());
        // Takes the finished tab row as its button parent, so it is made after the row and then
        // attached to the screen.
        screen.shopTabsButtonGroup = new() { buttonParent = screen.shopTabButtonViewParent, scaleDuration = 0.15f };
        screen.With(screen.shopTabsButtonGroup).Has(Page(BluePage,
            SideScenery(-1, "Coins3", "Coin"),
            SideScenery(1, "Diamonds3", "Diamond"),
            new Column { StretchesChildren = true }.BetweenBars(AwningHeight)
                .WhenWide((column, isWide) => column.IsReversed = isWide)
                .Has(screen.shopViewsParent, screen.shopTabButtonViewParent),
            Awning()));
    }

    [Template("Shop/Tabs/Weekly")]
    private static void WeeklyTab(ActivityShopTabView tab) => TabButton(tab, "Clock", TextRole.Header);

    [Template("Shop/Tabs/Arena")]
    private static void ArenaTab(ActivityShopTabView tab) => TabButton(tab, "Trophy", TextRole.Header);

    [Template("Shop/Tabs/AutoBattle")]
    private static void AutoBattleTab(ActivityShopTabView tab) => TabButton(tab, "Star", TextRole.Header);

    [Template("Shop/Views/Weekly")]
    private static void WeeklyView(ActivityShopView view)
    {
        view.shopOfferViews = Assets.Get<ShopOfferViews>("ShopOfferViews");
        (view.priceViews, view.rewardViews) = (Assets.Get<PriceViews>("PriceViews"), Assets.Get<RewardViews>("RewardViews"));
        // Made before the layout, because the clock chip below shows its label and carries the
        // view.
        view.timerView = new TimerView { timeText = Text() };
        // The showcase is 1000 by 320, or 520 by 700 on a wide window, where 520 equals the width
        // given to BesideList; its parts have second places for that shape. The grid's cells of
        // 318 by 456 equal the box in StockCard, so change both together.
        view.view = view.At(Stretch()).AsView(BesideList(520,
            view.scrollRect = ScrollList(Stretch(),
                SectionTitle(Violet, Localize("shop_stock_header")).AcrossColumns(),
                Grid(3, 318, 456).With(new ContainerView()).As(ContainerRole.Container).FillsWidth()),
            Showcase(Purple, Box(1000, 320),
                    Hero("OpenEpicChest", Left(210).Sized(350, 280), PinkLight).Wide(Top(230), 1.25f))
                .Has(
                    Text(Heading.On(Purple) with { Size = 64 }, TopLeft(670, 96).Sized(500, 90)).Wide(Bottom(230))
                        .As(TextRole.Header),
                    Text(Medium.On(Purple), TopLeft(680, 172).Sized(540, 50), Localize("shop_restock_caption")).Colored(Cream)
                        .Wide(Bottom(155)),
                    Chip("Clock", view.timerView.timeText, Large).At(TopLeft(690, 242)).WithWidth(380).Wide(Bottom(85))
                        .With(view.timerView),
                    HelpButton().At(TopRight(46, 46)).As(ButtonRole.Info))
                .Wide(Box(520, 700))));
    }

    [Asset("ShopOfferViews")]
    private static ShopOfferViews OfferViews() =>
        new([Assets.Get<BaseShopOfferView>("Shop/Stock/Limited"), Assets.Get<BaseShopOfferView>("Shop/Stock/Unlimited")]);

    /// <summary>
    /// Starts with an empty label marked by the Amount role, while the unlimited card passes a
    /// fixed text without a role. StockCard hides either one in the Claimed state and shows the
    /// sold out text in the same place.
    /// </summary>
    [Template("Shop/Stock/Limited")]
    private static void LimitedOffer(ConsumableShopOfferView card) => StockCard(card, Text(Small).As(TextRole.Amount));

    [Template("Shop/Stock/Unlimited")]
    private static void UnlimitedOffer(NonConsumableShopOfferView card) =>
        StockCard(card, Text(Small, Localize("shop_no_limit")));

    // The whole card is the button, so its parts let the pointer through.
    private static void StockCard(BaseShopOfferView card, Label stock) => card.view = card.At(Box(318, 456))
        .With(new Button(), card.simpleButton = new SimpleButton())
        .AsView(
            Showcase(Night, Stretch(), Rays(Top(184).Sized(520, 520), CoolLight, 0.7f).HiddenIn(StateRole.Claimed))
                .With(new ControlGroup { ReceivesPointer = false }),
            Text(Medium, Top(42).Sized(290, 50)).As(TextRole.Name),
            stock.At(Top(318).Sized(290, 42)).HiddenIn(StateRole.Claimed),
            Text(Small, Top(318).Sized(290, 42), Localize(OFFER_SOLD_OUT_TEXT)).Colored(Muted).VisibleIn(StateRole.Claimed),
            card.rewardViewParent = Group(Top(184).Sized(228, 252)).Scaled(0.86f),
            card.priceViewParent = Group(Bottom(64).Sized(400, 120)).Scaled(0.72f)
                .With(new ControlGroup { ReceivesPointer = false }),
            HoverHighlight())
        .WithStates(StateRole.Active, StateRole.Claimed, StateRole.Locked);

    private static DefaultShopView StoreView()
    {
        var view = new DefaultShopView
        {
            specialOffersBlockPrefab = Assets.Get<StoreBlock>("Shop/Blocks/Offers"),
            lootBoxesBlockPrefab = Assets.Get<StoreBlock>("Shop/Blocks/Chests"),
            storeBlockPrefab = Assets.Get<StoreBlock>("Shop/Blocks/Products"),
            offersViews = Assets.Get<ShopOffersViews>("ShopOffersViews"),
            scrollRect = ScrollList(Stretch()),
            bottomFade = ListFade(),
        };
        // The parent of the blocks is the Control on the object of the scroll list's content. The
        // ! only quiets the null check: without such a component the field would be null.
        view.contentParent = view.scrollRect.Content.Object.GetComponent<Control>()!;
        view.view = view.At(Stretch()).AsView(view.scrollRect, view.bottomFade);
        return view;
    }

    private static T TabButton<T>(T tab, string picture, TextRole label) where T : ShopTabView
    {
        // Has to run first: it adds the Button that is searched for below and sets tab.view, which
        // the flexible button also takes. The tab's Active state is tied to the Selected state of
        // the picture tab.
        tab.view = tab.AsView(PictureTab(picture, Text().As(label)).At(Stretch()).As(ButtonRole.Open)
                .StateIn((StateRole.Active, TabState.Selected))
                .Has(Badge().At(TopRight(18, 0)).As(ObjectRole.Notification).Inactive()))
            .WithStates(StateRole.Disabled, StateRole.Active);
        // Zero width with a flexible share of 1 lets the tabs split the row evenly. The same
        // object is attached to the tab and handed to the flexible button, so a change made there
        // reaches the tab's layout.
        var width = new LayoutOverride { Width = 0, FlexibleWidth = 1 };
        return tab.With(width, tab.flexibleButton = new FlexibleButton
        {
            button = tab.Object.FindInChildren<Button>(includeInactive: true),
            buttonDisableTime = 0,
            StatefulComponent = tab.view,
            LayoutElement = width,
        });
    }
}
