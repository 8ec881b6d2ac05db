/*
 * Builds the pieces that offer popups and menu buttons share: the crossed-out ad, the buy button
 * with its price view, and the reward and ability templates. A template method receives a view
 * component, gives it a size, creates its child controls and stores them in the view's fields.
 * Sibling classes call the public helpers directly, but reach the reward and ability templates by
 * key through the asset catalog.
 */
using Skirmish.Data.Rewards;
using Skirmish.Templates.Screens;
using Skirmish.Ui.Offers.Popups;
using Skirmish.Ui.Screens.Prices;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Units;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Offers;

/// <summary>The reward cards and ability rows of offer popups and shop cards.</summary>
internal static class OfferItems
{
    private const string AmountText = "price_amount", CountText = "offer_reward_count";

    /// <summary>
    /// Looks the asset up in the current host's catalog on each read, so nothing is cached here.
    /// </summary>
    public static UnitRaritiesData RarityLooks => Host.Current.Assets.Get<UnitRaritiesData>("UnitRaritiesData");
    public static UnitTypeViewData TypeIcons => Host.Current.Assets.Get<UnitTypeViewData>("UnitTypeViewData");

    /// <summary>A crossed-out ad.</summary>
    public static Image NoAdsPicture(float size) =>
        Art("Ad", Box(size, size)).Has(Icon("Cancel", Fraction(-0.12f, -0.12f, 1.12f, 1.12f), Negative));

    /// <summary>The main button of a popup, which shows the store price.</summary>
    public static InAppPriceView BuyButton(out Button button)
    {
        // The caller needs both results: Popup keeps the button in the screen's buyButton field
        // and puts the returned view, which wraps that button, into the dialog.
        var price = new InAppPriceView();
        button = MainButton(Text().As(TextRole.Cost)).RequiringFocus().As(ButtonRole.Buy);
        price.component = price.At(Box(640, 168)).AsView(button);
        return price;
    }

    /// <summary>
    /// Reward reads this table back under the same key. The id tells entries of one product type
    /// apart, as with the two chest keys, and tokens get one entry for each id in Battle.Units.Ids.
    /// </summary>
    [Asset("OfferRewardsViewData")]
    private static RewardsViewData Rewards() => new(
    [
        new(ProductType.SoftCurrency, "", RewardCards.Loot("Coins2"), AmountText),
        new(ProductType.HardCurrency, "", RewardCards.Loot("Diamonds1"), AmountText),
        new(ProductType.Key, "rare_chest", RewardCards.Loot("RareKey"), CountText),
        new(ProductType.Key, "epic_chest", RewardCards.Loot("EpicKey"), CountText),
        new(ProductType.SummonSpark, "", RewardCards.Loot("Spark"), CountText),
        new(ProductType.NoAds, "", RewardCards.Loot("Check"), "no_ads"),
        .. Battle.Units.Ids.Select(id => new ProductData(ProductType.Token, id, UnitPictures.Icon(id), CountText)),
        .. RewardCards.Products,
    ]);

    [Template("Offers/BundleReward")]
    private static void BundleReward(StarterPackRewardBehaviour view) => Reward(view, width: 196);

    [Template("Offers/NoAdsReward")]
    private static void NoAdsReward(NoAdsRewardComponent view) => Reward(view, width: 250);

    [Template("Offers/Ability")]
    private static void Ability(UnitAbilityBehaviour view) => view.At(Box(ContentWidth, 170)).Has(ListRow(
        view.frameImage = TintedEmblem(view.iconImage = EmptyImage(), size: 116).At(Left(84, 3)),
        RowText(view.nameText = Text(), TopLeft(358, 44).Sized(386, 54)),
        view.maxLevelText = Text(Small with { Color = Yellow }, TopRight(185, 44).Sized(320, 44)),
        RowText(view.descriptionText = Text(), TopLeft(520, 110).Sized(710, 80), Small)).At(Stretch()));

    /// <summary>
    /// Unlike Ability, this smaller tile is clickable and assigns neither maxLevelText nor
    /// descriptionText.
    /// </summary>
    [Template("Offers/AbilityTile")]
    private static void AbilityTile(UnitAbilityBehaviour view) => view.At(Box(438, 170)).With(view.button = new Button()).Has(
        ListRow(
            view.frameImage = TintedEmblem(view.iconImage = EmptyImage(), size: 116).At(Left(84, 3)),
            RowText(view.nameText = Text(), Stretch(160, 16, 16, 24), Medium)).At(Stretch()),
        HoverHighlight());

    /// <summary>
    /// Serves both reward templates, which differ only in width. The card starts with an empty
    /// picture and text, and the view gets the data tables beside it.
    /// </summary>
    private static void Reward(OfferRewardView view, float width)
    {
        view.data = Host.Current.Assets.Get<RewardsViewData>("OfferRewardsViewData");
        view.unitRaritiesData = RarityLooks;
        view.At(Box(width, 252)).Has(view.card = RewardCard(Indigo, EmptyImage(), Text()).At(Stretch()));
    }
}
