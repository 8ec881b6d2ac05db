/*
 * Compares the purchases that are open to the player and knows how to carry out each one. Find
 * asks one query per kind of deal, and each result pairs a price and a value, computed at once
 * from the game's data, with an Order that runs later. An Order looks up its buttons only when it
 * is invoked, so it has to start in the menu, where the first button it presses is found. Nothing
 * is bought until a caller invokes an Order.
 */
using System.Globalization;
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.Economy.InApp.TestStore;
using Skirmish.Economy.Presentation;
using Skirmish.Economy.Subscriptions;
using Skirmish.Events.Passes;
using Skirmish.LiveOps.Activities;
using Skirmish.Offers.Activities;
using Skirmish.Offers.GrowthFunds;
using Skirmish.Offers.Progressive;
using Skirmish.Offers.Vips;
using Skirmish.Ui.Events.Passes;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Offers.GrowthFunds;
using Skirmish.Ui.Offers.Progressive;
using Skirmish.Ui.Offers.Vips;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Prices;
using Skirmish.Ui.Shop.OfferCards;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Playtest.Players;

/// <param name="Value">The value of the rewards over the price.</param>
/// <param name="Order">Goes from the menu to the store's dialog, or takes a free reward.</param>
internal sealed record StoreDeal(IPrice Price, float Value, Action Order)
{
    /// <summary>
    /// Only an in-app price costs money, which is looked up in the test store by product; a free
    /// step or a price in a game currency counts as 0.
    /// </summary>
    public decimal Cost => Price is InAppPrice price ? TestStoreConfig.Current.Products[price.ProductId].Price : 0;
}

/// <summary>Lists what the player can buy from the menu for money, except diamonds.</summary>
internal sealed class StoreDeals(GameSession game)
{
    private readonly IProfitUtil profits = game.Service<IProfitUtil>();

    private IEnumerable<IActivity> Activities => game.Get<IActivitiesService>().ActiveActivities.Values;

    /// <summary>
    /// The spreads run all the queries now, so the list is a snapshot. After a purchase, call Find
    /// again: an old deal keeps the column or step that it was built for, even if that is now
    /// bought.
    /// </summary>
    public IReadOnlyList<StoreDeal> Find() =>
        [.. FindOffers(), .. FindVip(), .. FindPassColumn(), .. FindFund(), .. FindChainStep()];

    // Only the best deal is ordered, so its card shows the highest value.
    private IEnumerable<StoreDeal> FindOffers() =>
        from activity in Activities.OfType<OfferActivity>()
        select new StoreDeal(activity.Offer.Price, profits.GetProfit(activity.Offer), () => PressInShop(() =>
            game.Host.Scenes.FindAll<PricedShopOffer>().MaxBy(card => ParsePercents(card.profitView.text.Text))!.buyButton!));

    /// <summary>The longer plan, whose rewards are granted once a day.</summary>
    private IEnumerable<StoreDeal> FindVip() =>
        from activity in Activities.OfType<IVipActivity>()
        where !game.Service<ISubscriptionService>().HasVip()
        let price = activity.Vip.Offers[1].Price
        let reward = activity.Vip.Offers[1].Rewards.OfType<VipReward>().Single()
        let dailyValue = profits.GetProfitPercents(price, reward.Rewards.OfType<IClientReward>())
        select new StoreDeal(price, dailyValue * reward.Duration / reward.Period, () => PressInShop(() =>
            game.Find<VipShopOffer>()!.view.GetInnerComponent(InnerComponentRole.Unknown).GetButton(ButtonRole.Buy).Button));

    /// <summary>The next column of the pass, with all its levels.</summary>
    private IEnumerable<StoreDeal> FindPassColumn()
    {
        if (game.Find<BattlePassMainButton>() is not { } button) return [];
        var columns = game.Service<IBattlePassService>().GetBattlePass(button.Activity.Id)!.RewardColumns.Values;
        // Index numbers the columns before the bought ones are filtered out, so the number still
        // fits the screen's buttonViews. With only the first of three columns bought, the deal
        // gets index 1, not 0.
        return columns.Index().Where(entry => !entry.Item.IsBought()).Take(1).Select(entry =>
        {
            var (index, column) = entry;
            var value = profits.GetProfitPercents(column.Price, column.GetMergedRewards(column.MaxLevel));
            return new StoreDeal(column.Price, value, () =>
            {
                // This press has to bring up the column's offer, because the next line looks for
                // the buy button there.
                game.Press(new BattlePassPlayer(game).Open().buttonViews[index].View.GetButton(ButtonRole.Buy).Button);
                game.Press(game.Find<BattlePassColumnOfferLayout>()!.view.GetButton(ButtonRole.Buy).Button);
            });
        });
    }

    private IEnumerable<StoreDeal> FindFund() =>
        from activity in game.Service<IGrowthFundsService>().Active.Values
        where !game.Service<IGrowthFundsService>().IsBought(activity.Id)
        let rewards = activity.GrowthFund.Rewards.Select(milestone => (IClientReward)milestone.Reward)
        select new StoreDeal(activity.GrowthFund.Price, profits.GetProfitPercents(activity.GrowthFund.Price, rewards), () =>
        {
            game.Press(game.Find<GrowthFundOfferButton>()!.Button);
            game.Press(game.Find<GrowthFundOfferLayout>()!.buyButton);
        });

    /// <summary>
    /// Counting the bought steps from the start gives the index of the next one: with steps 0 and 1
    /// bought out of five, next is 2. A finished chain has next equal to the count and yields no
    /// deal. A free step gets the highest possible value, so no other deal can outrank it.
    /// </summary>
    private IEnumerable<StoreDeal> FindChainStep() =>
        from chain in game.Service<IProgressiveOffersService>().Active.Values
        let steps = chain.ProgressiveOffer.Offers
        let next = steps.TakeWhile(step => game.Service<IProgressiveOffersService>().IsBought(chain.Id, step)).Count()
        where next < steps.Count
        let value = steps[next].Price is FreePrice ? float.MaxValue : profits.GetProfit(steps[next])
        select new StoreDeal(steps[next].Price, value, () =>
        {
            game.Press(game.Find<ProgressiveOfferButton>()!.Button);
            // The step's index is also used as the row's index, so the scroller has to list the
            // steps in the chain's order.
            var row = game.Find<ProgressiveOfferLayout>()!.updatedScroller.GetCellViewAtDataIndex(next)!;
            game.Press(row.Object.FindInChildren<BasePriceView>()!.component.GetButton(ButtonRole.Buy).Button);
        });

    /// <summary>
    /// Takes a function instead of a button, because the shop's views are searched only after the
    /// shop has been opened.
    /// </summary>
    private void PressInShop(Func<Button> find)
    {
        game.Press(game.MenuButton(MenuButtonType.Shop));
        var button = find();
        game.ScrollTo(button);
        game.Press(button);
    }

    /// <summary>
    /// Turns "+250%" into 250. After the trimming, only an integer may be left; other text makes
    /// int.Parse throw.
    /// </summary>
    private static int ParsePercents(string text) => int.Parse(text.Trim('%', '+'), CultureInfo.InvariantCulture);
}
