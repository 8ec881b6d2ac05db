using Skirmish.AutoBattle;
using Skirmish.Offers.Shops;
using Skirmish.Ui.AutoBattle.IdleIncomes;
using Skirmish.Ui.AutoBattle.Preview;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Shop;
using Skirmish.Ui.Shop.ActivityShops;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Playtest.Players;

/// <summary>Claims the auto-battle's patrol and level chests and spends its event coins, by pointer. Watches no ads.</summary>
public sealed class PatrolPlayer(GameSession game, AutoBattlePlayer player)
{
    private const string ShopId = "auto_battler_shop";

    /// <summary>Starts and ends on the entry screen.</summary>
    public void ClaimPatrol()
    {
        player.StepUntil(() => game.Find<IdleIncomeLayout>() != null, () => player.Press(ButtonRole.Claim));
        player.Press(ButtonRole.Claim);
        player.StepUntil(() => game.Find<IdleIncomeLayout>() == null, () => player.Press(ButtonRole.Close));
    }

    /// <summary>Starts and ends on the entry screen.</summary>
    public void ClaimChests()
    {
        var chest = game.Find<AutoBattlerPreviewLayout>()!.levelChestView.component.GetButton(ButtonRole.Action).Button;
        while (game.Get<IAutoBattlerService>().LevelChest.CanClaim("") && game.Errors.Count == 0)
        {
            game.Press(chest);
            new CampaignPlayer(game).DismissScreensUntil(() => game.IsReachable(chest));
        }
    }

    /// <summary>Goes from the entry screen to the mode's shop, buys what is affordable, and ends in the menu.</summary>
    public void Shop()
    {
        player.Press(ButtonRole.ShopButton);
        game.Host.Run(() => Frames.Until(() => game.Find<ShopLayout>() != null || game.Errors.Count > 0));
        game.Wait(1);
        var shop = game.Service<IShopsService>().Shops[ShopId];
        var views = ((ActivityShopView)game.Find<ShopLayout>()!.ShopViewsById[ShopId].View).OfferViews;
        while (game.Errors.Count == 0 && shop.GetOffers().Index()
                   .Where(offer => shop.IsAvailable(offer.Item) && shop.CanReceive(offer.Item)).ToArray() is [_, ..] choices)
        {
            var button = views[game.Host.Random.Pick(choices).Index].simpleButton.Button;
            game.ScrollTo(button);
            game.Press(button);
            // A new unit has a screen of its own.
            new CampaignPlayer(game).DismissScreensUntil(() => game.Get<UiController>().GetTopLayout() is ShopLayout);
        }
        game.Press(game.MenuButton(MenuButtonType.Main));
    }
}
