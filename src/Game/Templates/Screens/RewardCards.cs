/*
 * Builds the reward cards, the popup that lists them and the picture data for rewards. Each card
 * template passes its view, colour and picture to Card, which creates the control, connects its
 * states and returns the same view, so the template can go on to set fields of that view's own
 * type. The RewardViews asset loads the cards by template key, and the popup takes its card
 * templates from that asset. Pictures are passed around as the delegates that Loot returns, so
 * building a list does not render them.
 */
using Skirmish.Data.Rewards;
using Skirmish.Templates.App;
using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Units;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Screens;

internal static class RewardCards
{
    /// <summary>
    /// Each name needs a template whose key is Rewards/ plus that name; All asks for every one of
    /// them when the asset is built.
    /// </summary>
    private static readonly string[] names =
        ["Coin", "Diamond", "Key", "Token", "RandomToken", "SummonSpark", "ProfileIcon", "NoAds", "Universal"];

    private static AssetCatalog Assets => Host.Current.Assets;

    /// <summary>A loot picture at the size of a card, rendered on first use.</summary>
    public static Func<Sprite> Loot(string name) => () => ((Artwork)name).Render(new Vector2(192, 180));

    [Asset("RewardViews")]
    private static RewardViews All() => new([.. names.Select(name => Assets.Get<RewardView>($"Rewards/{name}"))]);

    /// <summary>
    /// Products builds a new list on each read. In it, the type alone does not identify a reward:
    /// SoftCurrency with an empty id is coins, with the id "attempts" it is arena attempts, and
    /// with an avatar id it is a profile icon. The coin rows go from the highest MinAmount down:
    /// 5000, 1000, then the row without a minimum.
    /// </summary>
    [Asset("RewardsViewData")]
    private static RewardsViewData List() => new(Products);

    [Asset("CommonRewardViewData")]
    private static CommonRewardViewData Pictures() => new(new SpriteAtlas(
    [
        ("coin", Loot("Coins1")), ("diamond", Loot("Diamonds1")), ("exp", Loot("Experience")),
        ("arena_coins", Loot("Medal")), ("event_coins", Loot("Star")), ("summon_spark", Loot("Spark")),
        ("attempts", Loot("Swords")), ("arena_refresh", Loot("Clock")),
    ]));

    /// <summary>Every reward that the game can grant, for a list with a text beside each picture.</summary>
    public static IReadOnlyList<ProductData> Products =>
    [
        new(ProductType.SoftCurrency, "", Loot("Coins3"), "reward_coins", MinAmount: 5000),
        new(ProductType.SoftCurrency, "", Loot("Coins2"), "reward_coins", MinAmount: 1000),
        new(ProductType.SoftCurrency, "", Loot("Coins1"), "reward_coins"),
        new(ProductType.HardCurrency, "", Loot("Diamonds3"), "reward_diamonds", MinAmount: 200),
        new(ProductType.HardCurrency, "", Loot("Diamonds2"), "reward_diamonds", MinAmount: 50),
        new(ProductType.HardCurrency, "", Loot("Diamonds1"), "reward_diamonds"),
        new(ProductType.Key, "rare_chest", Loot("RareKey"), "reward_rare_keys"),
        new(ProductType.Key, "epic_chest", Loot("EpicKey"), "reward_epic_keys"),
        new(ProductType.AccountLevelExp, "", Loot("Experience"), "reward_experience"),
        new(ProductType.ArenaCoins, "", Loot("Medal"), "reward_arena_coins"),
        new(ProductType.EventCoins, "", Loot("Star"), "reward_event_coins"),
        new(ProductType.SummonSpark, "", Loot("Spark"), "reward_summon_sparks"),
        new(ProductType.NoAds, "", Loot("Check"), "reward_no_ads"),
        new(ProductType.SoftCurrency, "attempts", Loot("Swords"), "reward_arena_attempts"),
        new(ProductType.Refresh, "", Loot("Clock"), "reward_arena_refreshes"),
        .. Battle.Units.Ids.Select(id => new ProductData(ProductType.Token, id, UnitPictures.Icon(id), "reward_tokens")),
        new(ProductType.Token, "", Loot("Token"), "reward_tokens"),
        .. Avatars.Ids.Select(id => new ProductData(ProductType.SoftCurrency, id, Avatars.Picture(id), "profile_icon_reward_label")),
    ];

    /// <summary>
    /// Asking for RewardViews here also brings in the card templates, since that asset is made of
    /// them.
    /// </summary>
    [Template("RewardsPopup")]
    private static void Popup(RewardsPopup tooltip) =>
        tooltip.Tooltip(width: null, tooltip.contentParent = Grid(3, 204, 224))
            .templates = Assets.Get<RewardViews>("RewardViews");

    /// <summary>
    /// The limits 1000 and 5000 also stand in Products, there in falling order; change both, or a
    /// card and a list will show different piles for one amount.
    /// </summary>
    [Template("Rewards/Coin")]
    private static void Coin(CoinRewardView view) => Card(view, Lagoon, Art("Coin")).spritesByAmount =
        [(1, Loot("Coins1")), (1000, Loot("Coins2")), (5000, Loot("Coins3"))];

    [Template("Rewards/Diamond")]
    private static void Diamond(DiamondRewardView view) => Card(view, Indigo, Art("Diamonds1"));

    /// <summary>
    /// The card starts with the rare key; the keys table pairs each chest id with its own picture,
    /// using the same ids as Products.
    /// </summary>
    [Template("Rewards/Key")]
    private static void Key(KeyRewardView view) =>
        Card(view, Indigo, Art("RareKey")).keys = new([("rare_chest", Loot("RareKey")), ("epic_chest", Loot("EpicKey"))]);

    [Template("Rewards/SummonSpark")]
    private static void Spark(SummonSparkRewardView view) => Card(view, Purple, Art("Spark"));

    [Template("Rewards/ProfileIcon")]
    private static void ProfileIcon(ProfileIconRewardView view) => Card(view, Indigo, EmptyImage());

    [Template("Rewards/NoAds")]
    private static void NoAds(NoAdsRewardView view) =>
        Card(view, Sunset, Art("Ad").Has(Icon("Cancel", Box(190, 190), Negative)));

    /// <summary>
    /// The picture is empty at first, and the view gets the CommonRewardViewData atlas, whose
    /// sprites are found by names such as "arena_coins".
    /// </summary>
    [Template("Rewards/Universal")]
    private static void Universal(UniversalRewardView view) =>
        Card(view, Indigo, EmptyImage()).view = Assets.Get<CommonRewardViewData>("CommonRewardViewData");

    [Template("Rewards/RandomToken")]
    private static void RandomToken(RandomTokenRewardView view) => Card(view, color: null, Art("Token"));

    [Template("Rewards/Token")]
    private static void Token(TokenRewardView view)
    {
        view.format = Localize("reward_tokens");
        view.unitRaritiesData = Assets.Get<UnitRaritiesData>("UnitRaritiesData");
        // A null colour lets rarity decide the look. The effect parent lies inside the picture,
        // inset by 12, while the progress bar starts inactive and the open button covers the card.
        Card(view, color: null, EmptyImage().Has(view.fxParent = Group(Stretch(12))))
            .Has(view.tokensBar = ProgressBar(Green, height: 36).At(Bottom(84)).WithWidth(196).Inactive(),
                view.openButton = new Button().At(Stretch()));
    }

    // Without a colour, the card follows the view's rarity state.
    private static T Card<T>(T view, Plate? color, Image picture, ImageSlot? amountIcon = null) where T : RewardView
    {
        // StateIn maps the view's states to the card's: Claimed on the view becomes Taken on the
        // card, and Locked stays Locked. Common serves as the starting colour when none is given.
        var card = RewardCard(color ?? Common, picture.As(ImageRole.Icon), Text().As(TextRole.Amount), amountIcon)
            .StateIn((StateRole.Claimed, RewardState.Taken), (StateRole.Locked, RewardState.Locked));
        view.component = view.At(Box(card.Size.X, card.Size.Y)).AsView(card.At(Stretch()))
            .WithStates(StateRole.Active, StateRole.Claimed, StateRole.Locked);
        // A card with a fixed colour is finished here. The others need both steps below: the card
        // is tied to the rarity states, and the component has to know these states as well as the
        // three set above.
        if (color != null) return view;
        card.ColoredByRarity();
        view.component.WithStates(RarityStates);
        return view;
    }
}
