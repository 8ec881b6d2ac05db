/*
 * Builds the popup shown when a currency runs short, with one amount view and one earn button for
 * each of five currencies. Popup collects these views through Views, which finds them by the
 * folder at the start of their template key, and leaves two placeholders of fixed size for them.
 * Missing and Earn build the views themselves, stretched to fill their placeholder. A new currency
 * needs a header entry in Popup and a template in both folders.
 */
using Skirmish.Data.Prices;
using Skirmish.Framework.Values;
using Skirmish.Templates.Kit;
using Skirmish.Ui.Screens.Prices;
using Skirmish.Ui.Shop;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Shop;

internal static class NotEnoughCurrency
{
    /// <summary>
    /// Used both in the Template attributes and in the search by prefix, so templates and lookup
    /// change together. The final slash keeps the search to keys inside the folder.
    /// </summary>
    private const string AmountFolder = "Prices/Missing/", ButtonFolder = "Prices/Earn/";

    [Template("Layouts/NotEnoughCurrencyLayout")]
    private static void Popup(NotEnoughCurrencyLayout screen)
    {
        // Headers are chosen by the type of the price, not by a key or an amount.
        screen.localizationByPrice =
        [
            (typeof(CoinsPrice), "not_enough_coins_layout_header"),
            (typeof(DiamondsPrice), "not_enough_diamonds_layout_header"),
            (typeof(ArenaCoinsPrice), "not_enough_arena_coins_layout_header"),
            (typeof(EventCoinsPrice), NOT_ENOUGH_EVENT_RESOURCES_LAYOUT_HEADER),
            (typeof(SummonSparkPrice), NOT_ENOUGH_SUMMON_SPARK_LAYOUT_HEADER),
        ];
        (screen.priceViews, screen.priceButtonViews, screen.openAudioKey) = (Views(AmountFolder), Views(ButtonFolder),
            "ui_error");
        // Both groups are empty here. Their sizes set the room for the views: 620 high for the
        // amount and its hint, 168 for the button.
        screen.view = screen.Overlay().AsView(Dialog(Orange, Text().As(TextRole.Header), CloseButton().As(ButtonRole.Close),
            screen.rewardPlaceholder = Group(Box(ContentWidth, 620)),
            screen.rewardButtonPlaceholder = Group(Box(640, 168))));
    }

    /// <summary>
    /// The first picture is the large one in the showcase, the second the small one beside the
    /// amount; medals and stars use the same picture for both.
    /// </summary>
    [Template(AmountFolder + "Coins")]
    private static void Coins(CoinsPriceView view) => Missing(view, Lagoon, "Coins2", "Coin", "not_enough_coins_description");

    [Template(AmountFolder + "Diamonds")]
    private static void Diamonds(DiamondsPriceView view) =>
        Missing(view, Indigo, "Diamonds2", "Diamond", "not_enough_diamonds_description");

    [Template(AmountFolder + "ArenaCoins")]
    private static void Medals(ArenaCoinsPriceView view) =>
        Missing(view, Sunset, "Medal", "Medal", NOT_ENOUGH_ARENA_COINS_DESCRIPTION);

    [Template(AmountFolder + "EventCoins")]
    private static void Stars(EventCoinsPriceView view) =>
        Missing(view, Indigo, "Star", "Star", NOT_ENOUGH_EVENT_COINS_DESCRIPTION);

    [Template(AmountFolder + "SummonSpark")]
    private static void Sparks(SummonSparkPriceView view) =>
        Missing(view, Purple, "Sparks2", "Spark", "not_enough_sparks_description");

    /// <summary>
    /// The earn buttons look alike and differ only in the type of their view, which tells the
    /// currencies apart.
    /// </summary>
    [Template(ButtonFolder + "Coins")]
    private static void EarnCoins(CoinsPriceView view) => Earn(view);

    [Template(ButtonFolder + "Diamonds")]
    private static void EarnDiamonds(DiamondsPriceView view) => Earn(view);

    [Template(ButtonFolder + "ArenaCoins")]
    private static void EarnMedals(ArenaCoinsPriceView view) => Earn(view);

    [Template(ButtonFolder + "EventCoins")]
    private static void EarnStars(EventCoinsPriceView view) => Earn(view);

    [Template(ButtonFolder + "SummonSpark")]
    private static void EarnSparks(SummonSparkPriceView view) => Earn(view);

    /// <summary>
    /// No list of names is kept: a template registered under the folder is included without a
    /// change here.
    /// </summary>
    private static PriceViews Views(string folder) => new([.. Host.Current.Assets.Templates
        .Where(template => template.Key.StartsWith(folder, StringComparison.Ordinal))
        .Select(template => Host.Current.Assets.Get<BasePriceView>(template.Key))]);

    /// <summary>
    /// The numbers fit the 620 of the placeholder: the showcase takes the upper 460, and the hint,
    /// 130 high and centred 72 above the lower edge, covers 483 to 613, which leaves a gap of 23
    /// between them.
    /// </summary>
    private static void Missing(BasePriceView view, Plate color, string picture, string currency, string hintKey) =>
        view.component = view.At(Stretch()).AsView(
            Showcase(color, Top(230).Sized(ContentWidth, 460), Hero(picture, Top(176).Sized(340, 290), Cream.WithAlpha(0.6f)),
                Amount(currency, Text().As(TextRole.Amount), Heading.On(color)).At(Bottom(62))),
            Text(Medium, Bottom(72).Sized(ContentWidth - 60, 130), Localize(hintKey)));

    private static void Earn(BasePriceView view) =>
        view.component = view.At(Stretch()).AsView(MainButton(Localize("not_enough_button_earn")).As(ButtonRole.Buy));
}
