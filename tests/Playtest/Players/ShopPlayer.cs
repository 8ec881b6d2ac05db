using Skirmish.Data.Rewards;
using Skirmish.Economy.Purchasing;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Shop;
using Skirmish.Ui.Shop.Products;

namespace Skirmish.Playtest.Players;

/// <summary>Opens the shop's chests that are free or for which the player has a key, by pointer.</summary>
public sealed class ShopPlayer(GameSession game)
{
    private const int MaxChestsPerVisit = 10;

    /// <summary>Goes from the menu to the shop and back, if it is unlocked. Returns the number of opened chests.</summary>
    public int OpenChests()
    {
        game.Press(game.MenuButton(MenuButtonType.Shop));
        if (game.Find<ShopLayout>() == null) return 0;
        var opened = 0;
        for (; opened < MaxChestsPerVisit && FindPrice() is { } price; opened++)
        {
            game.ScrollTo(price.Button);
            game.Wait(1);
            game.Press(price.Button);
            new CampaignPlayer(game).DismissScreensUntil(() => game.IsReachable(game.MenuButton(MenuButtonType.Main)));
            game.Wait(1);
        }
        game.Press(game.MenuButton(MenuButtonType.Main));
        return opened;
    }

    private PriceView? FindPrice() => game.Host.Scenes.FindAll<ChestProductView>().SelectMany(chest => chest.ActivePriceViews)
        .FirstOrDefault(price => price.PriceData is { Type: PriceType.Free } or { GameCurrencyType: ProductType.Key });
}
