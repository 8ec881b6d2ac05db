/*
 * Renders reward, price, condition and unit card views from sample data in a grid. Fill opens the
 * grid page, takes the cell size from a views asset and creates a view for each data item. Entries
 * then change single views by position, so the order of Rewards and Prices matters at both ends.
 * Unit cards are instantiated one by one instead, because each shows a different way of rendering
 * the same card.
 */
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Purchase;
using Skirmish.Data.Rewards;
using Skirmish.LiveOps.Conditions;
using Skirmish.Storage.Configs;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Screens.Prices;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Units;
using Skirmish.Ui.Screens.Views;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Gallery.Screens.Entries;

/// <summary>The reward cards, price buttons and condition badges that other screens are filled with.</summary>
internal static class ViewScreens
{
    public static IEnumerable<ScreenEntry> All =>
    [
        new("Views/Rewards", game =>
        {
            var cards = Fill<RewardViewData, RewardView>(
                game, "RewardViews", Rewards.Select(reward => new RewardViewData(reward, game.Ui.CommonUiData)));
            // The last two rewards, 100 diamonds and 500 coins, are there to show the locked and
            // bought states. A reward appended to the list would take over one of these roles.
            cards[^2].SetState(RewardView.States.Locked);
            cards[^1].SetState(RewardView.States.Bought);
        }),
        new("Views/Prices", game =>
        {
            // Made into a list because the items are used twice, by Fill and again by the sale
            // button below.
            var prices = Prices(game).Select(price => new PriceViewData(price, game.Ui.CommonUiData)).ToList();
            var buttons = Fill<PriceViewData, BasePriceView>(game, "PriceViews", prices);
            // The same convention as for rewards: the price of 500 diamonds is locked and the one
            // of 60 is bought.
            buttons[^2].SetState(BasePriceView.States.Locked);
            buttons[^1].SetState(BasePriceView.States.Bought);
            // Placed under the parent of the first button, so it joins the grid as an eleventh
            // view after the ten prices. It shows prices[1], the in-app price, which the second
            // button shows too.
            game.Host.Assets.Instantiate<BasePriceView>("Prices/Sale", buttons[0].Object.Parent).Render(prices[1]);
        }),
        new("Views/Conditions", game => Fill<ConditionViewData, ConditionView>(game, "ConditionViews",
            [new(new AfterUserProfileLevel(12), game.Ui.CommonUiData)])),
        new("Views/UnitCards", game =>
        {
            var grid = game.Open<SampleGridLayout>().grid;
            // Set by hand, since these cards do not come from a views asset whose size Fill could
            // read.
            grid.CellSize = new(228, 340);
            grid.Columns = 0;
            var unit = game.Ui.CommonUiData.UnitsViewService.GetUserUnit("Bastion", isPreview: true);
            var types = game.Host.Assets.Get<UnitTypeViewData>("UnitTypeViewData").Icons;
            NewCard().Render(unit, isLocked: false, unit.IsNewReward, rewardCount: 12, canClick: false, isReward: true);
            NewCard().RenderSimpleCard(unit.Icon!, unit, Db.Instance.Content.Units["Bastion"], 5, types);
            // Shows a unit type instead of a unit, with the amount 150 put into the format as
            // "x150".
            NewCard().Render(types[UnitType.Tank], 150, "x{0}");
            NewCard().RenderEmpty(UnitType.Hovercraft);
            NewCard().Render(unit, isLocked: true, unit.IsNew, rewardCount: -1, canClick: true, isReward: false);

            // Each call adds another card to the grid, so the order of the calls above is the
            // order of the cards.
            CardView NewCard() => game.Host.Assets.Instantiate<CardView>("Items/GarageCard", grid.Object);
        }),
        new("Tooltip/Rewards", game =>
            RewardsPopup.Show(CommonScreens.OpenMenu(game), Rewards.Skip(2).Take(5), isPreferredUp: true)),
    ];

    /// <summary>
    /// Builds new rewards on each read. The tooltip entry skips two and takes five, from the 20,000
    /// coins to the Badger tokens, so inserting near the start changes its content too.
    /// </summary>
    private static IClientReward[] Rewards =>
    [
        new CoinReward(150), new CoinReward(1500), new CoinReward(20_000), new DiamondReward(40), new KeyReward("rare_chest", 3),
        new KeyReward("epic_chest", 1), new TokenReward(12, "Badger"), new TokenReward(4, "Tempest"),
            new TokenReward(2, "Leviathan"),
        new RandomRarityTokenReward(8, "Rare"), new RandomRarityTokenReward(2, "Legendary"), new SummonSparkReward(10),
        new AccountLevelExpReward(25), new ArenaCoinsReward(120), new EventCoinsReward(60), new ProfileIconReward(),
        new NoAdsReward(), new TokenReward(5, "Anvil"), new DiamondReward(100), new CoinReward(500),
    ];

    /// <summary>
    /// Takes the game because the in-app price needs a real product id from the config. The
    /// "in_apps" list must exist and have at least one item, or this throws.
    /// </summary>
    private static IPrice[] Prices(PreparedGame game) =>
    [
        new FreePrice(), new InAppPrice(game.Get<IConfigDataService>().Get<List<InAppData>>("in_apps")![0].Id), new AdsPrice(),
        new CoinsPrice(1500), new DiamondsPrice(240), new ArenaCoinsPrice(80), new EventCoinsPrice(35), new SummonSparkPrice(10),
        new DiamondsPrice(500), new DiamondsPrice(60),
    ];

    /// <summary>
    /// Callers index the result as they index the items, so the views have to come back in the same
    /// order.
    /// </summary>
    private static List<TView> Fill<TData, TView>(PreparedGame game, string templates, IEnumerable<TData> items)
        where TData : BaseViewData where TView : BaseView<TData>
    {
        var grid = game.Open<SampleGridLayout>().grid;
        // The asset needs at least one view, because the first one sets the cell size for the
        // whole grid.
        var asset = game.Host.Assets.Get<BaseViewsAsset<TView>>(templates);
        // As many columns as fit, also after a resize.
        grid.CellSize = asset.Views[0].Size;
        grid.Columns = 0;
        return asset.CreateViews(items, grid.Transform);
    }

    /// <summary>
    /// The grid's numbers are only starting values; Fill and the unit card entry set the cell size
    /// and columns after opening.
    /// </summary>
    [Template("Layouts/SampleGrid")]
    private static void GridPage(SampleGridLayout screen) => screen.Has(Page(BluePage, Grid(1, 0, 0).At(Stretch(24))));

    private sealed class SampleGridLayout : BaseLayout
    {
        public Grid grid = null!;
    }
}
