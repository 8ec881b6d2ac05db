/*
 * Builds the views for free, store, video and currency prices, and the data that describes how
 * prices look. Apart from Sale, the templates go through Price, which makes the button, stores the
 * control with its states in view.component and returns the button for further settings. Currency
 * is the short form for prices with a picture and an amount. All then gathers the listed views by
 * template key into the PriceViews asset.
 */
using Skirmish.Data.Rewards;
using Skirmish.Economy.Purchasing;
using Skirmish.Templates.Kit;
using Skirmish.Ui.Screens.Prices;
using Skirmish.Ui.Screens.Views;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Screens;

internal static class PriceButtons
{
    /// <summary>
    /// Each name needs a template whose key is Prices/ plus that name. Sale has a template but is
    /// not listed, so All does not load it.
    /// </summary>
    private static readonly string[] names = ["Free", "InApp", "Ad", "Coins", "Diamonds", "ArenaCoins", "EventCoins",
        "SummonSpark"];

    [Asset("PriceViews")]
    private static PriceViews All() => new([.. names.Select(name => Host.Current.Assets.Get<BasePriceView>($"Prices/{name}"))]);

    /// <summary>
    /// The three key rows share ProductType.Key and differ by ProductId; levelChest and rare_chest
    /// both show the rare key.
    /// </summary>
    [Asset("WorthViewData")]
    private static WorthViewData Looks() => new(
    [
        new(PriceType.Free, null, Green, "button_tutorial_free"),
        new(PriceType.Ad, RewardCards.Loot("Ad"), Blue, "button_tutorial_free")
        {
            IconPreferredSize = new(48),
            PreferredWidth = 24,
        },
        new(PriceType.Store, null, Green, "price_amount"),
        Worth(ProductType.SoftCurrency, "Coin"),
        Worth(ProductType.HardCurrency, "Diamond") with { Title = "price_count" },
        Worth(ProductType.Key, "RareKey") with { ProductId = "levelChest", Description = "price_keys" },
        Worth(ProductType.Key, "RareKey") with { ProductId = "rare_chest", Description = "price_keys" },
        Worth(ProductType.Key, "EpicKey") with { ProductId = "epic_chest", Description = "price_keys" },
    ]);

    [Template("Prices/Free")]
    private static void Free(FreePriceView view) => Price(view, Green, Text().As(TextRole.Cost));

    [Template("Prices/InApp")]
    private static void InApp(InAppPriceView view) => Price(view, Green, Text().As(TextRole.Cost)).RequiringFocus();

    /// <summary>
    /// Shows the old price as text only, without a buy button or the Claimed and Locked states.
    /// </summary>
    [Template("Prices/Sale")]
    private static void Sale(InAppPriceView view) =>
        (view.isSale, view.component) = (true, view.At(Box(400, 120)).AsView(OldPrice(Text().As(TextRole.Cost))));

    [Template("Prices/Ad")]
    private static void Ad(RewardedVideoPriceView view)
    {
        // Price must run first, because it sets the view.component that the LocalizationComponent
        // takes over below.
        Price(view, Blue, Text().As(TextRole.Description), "Ad").RequiringFocus();
        var free = new LocalizationComponent { view = view.component, localizationPlacement = "button_tutorial_free" };
        view.With(free).localizationComponents = [free];
    }

    [Template("Prices/Coins")]
    private static void Coins(CoinsPriceView view) => Currency(view, "Coin");

    [Template("Prices/Diamonds")]
    private static void Diamonds(DiamondsPriceView view) => Currency(view, "Diamond");

    [Template("Prices/ArenaCoins")]
    private static void ArenaCoins(ArenaCoinsPriceView view) => Currency(view, "Medal");

    [Template("Prices/EventCoins")]
    private static void EventCoins(EventCoinsPriceView view) => Currency(view, "Star");

    [Template("Prices/SummonSpark")]
    private static void Sparks(SummonSparkPriceView view) => Currency(view, "Spark");

    /// <summary>
    /// Holds the common values of a currency row; callers replace single properties through a with
    /// expression and keep the rest.
    /// </summary>
    private static WorthIcon Worth(ProductType currency, string picture) =>
        new(PriceType.GameCurrency, RewardCards.Loot(picture), Green, "price_amount") { ProductType = currency };

    private static void Currency(BasePriceView view, string picture) => Price(view, Green, Text().As(TextRole.Amount), picture);

    /// <summary>
    /// Claimed swaps the button for a check mark, while Locked keeps it in view but disabled. The
    /// result is the button and not the view, so that InApp and Ad can chain RequiringFocus onto
    /// it.
    /// </summary>
    private static Button Price(BasePriceView view, Plate color, LabelSlot text, ImageSlot? picture = null)
    {
        var button = Button(color, text, picture);
        view.component = view.At(Box(400, 120)).AsView(
                button.As(ButtonRole.Buy).At(Stretch()).HiddenIn(StateRole.Claimed).DisabledIn(StateRole.Locked),
                Art("Check", Box(104, 96)).VisibleIn(StateRole.Claimed))
            .WithStates(StateRole.Active, StateRole.Claimed, StateRole.Locked);
        return button;
    }
}
