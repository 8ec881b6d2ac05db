using System.Globalization;
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Economy.Presentation;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Offers;
using Skirmish.Offers.RelicSummon;
using Skirmish.Offers.Shops;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Offers.RelicSummon;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Shop;
using Skirmish.Ui.Shop.ActivityShops;
using Skirmish.Ui.Shop.Products;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Tutorials.Overlay;

namespace Skirmish.Playtest.Players;

/// <summary>
/// Spends the earned currencies in the shop by pointer: first on offers that are worth their price, then on summons.
/// </summary>
internal sealed class SpendingPlayer(GameSession game)
{
    private const string SparksProduct = "sparks_medium";
    private const int MaxPurchasesPerShop = 50;

    /// <summary>Keeps the coins for an upgrade.</summary>
    public bool SavesCoins { get; init; }

    // A tutorial can lead to another screen.
    private bool IsInShop => game.Errors.Count == 0 && game.Get<UiController>().GetTopLayout() is ShopLayout;

    /// <summary>Goes from the menu to the shop and back, if it is unlocked.</summary>
    public void Shop()
    {
        game.Press(game.MenuButton(MenuButtonType.Shop));
        if (game.Find<ShopLayout>() is not { } screen) return;
        foreach (var (id, (view, tab)) in screen.ShopViewsById.ToArray())
        {
            if (view is not ActivityShopView deals || !IsInShop) continue;
            game.Press(tab.Button);
            BuyDeals(game.Service<IShopsService>().Shops[id], deals);
        }
        if (IsInShop) game.Press(screen.defaultShopTabView.Button);
        while (IsInShop && FindSummon() is { } button) Buy(button);
        game.Press(game.MenuButton(MenuButtonType.Main));
    }

    /// <summary>Buys the best offer for each currency first, and saves for it.</summary>
    private void BuyDeals(IShop shop, ActivityShopView view)
    {
        var offers = shop.GetOffers().ToList();
        var purchases = 0;
        foreach (var currency in offers.GroupBy(offer => offer.Price.Key))
            while (IsInShop
                   && currency.Where(offer => shop.IsAvailable(offer) && GetProfit(offer) >= 1).MaxBy(GetProfit) is { } best
                   && shop.CanReceive(best))
            {
                if (purchases++ == MaxPurchasesPerShop) throw new DeadEndException($"{best.Id} cannot be bought.");
                Buy(view.OfferViews[offers.IndexOf(best)].simpleButton.Button);
            }
    }

    /// <summary>The value of the rewards over that of the price. A mode's own coins buy nothing else, so any offer does.</summary>
    private float GetProfit(IOffer offer)
    {
        var values = game.Service<IProfitUtil>().ConvertTable;
        var value = offer.GetClientRewards().Sum(reward => values[reward.Id] * reward.Amount);
        return offer.Price switch
        {
            CoinsPrice price => SavesCoins ? 0 : value / price.Value / values["coin"],
            DiamondsPrice price => value / price.Value,
            ArenaCoinsPrice price => 1 + value / price.Value,
            EventCoinsPrice price => 1 + value / price.Value,
            _ => offer.Price is FreePrice ? float.MaxValue : 0,
        };
    }

    /// <summary>The button for ten summons at once, or for the sparks that they cost, if the player can pay.</summary>
    private Button? FindSummon()
    {
        if (game.Find<RelicSummonShopOffer>() is not { } card) return null;
        var summons = game.Get<IActivitiesService>().ActiveActivities.Values.OfType<IRelicSummonActivity>().First().Offers[1];
        if (game.Get<IOffersService>().CanReceive(summons, IOffersService.PROBE_PLACEMENT))
            return card.view.GetInnerComponent(InnerComponentRole.Unknown).GetButton(ButtonRole.Buy).Button;
        var sparks = game.Host.Scenes.FindAll<ProductView>().Single(product => product.Object.Name == SparksProduct);
        var price = int.Parse(sparks.ActivePriceViews.Single().PriceData!.Price, CultureInfo.InvariantCulture);
        return Db.Instance.User.Value.Diamonds >= price ? sparks.rootButton : null;
    }

    private void Buy(Button button)
    {
        game.ScrollTo(button);
        game.Press(button);
        if (game.Find<ConfirmationLayout>() is { } question) game.Press(question.view.GetButton(ButtonRole.Continue).Button);
        ReturnToShop();
    }

    private void ReturnToShop()
    {
        new CampaignPlayer(game).DismissScreensUntil(() =>
            game.Find<TutorialGraphicRaycaster>() == null && game.IsReachable(game.MenuButton(MenuButtonType.Main)));
        game.Wait(1);
    }
}
