/*
 * Drives purchases the way a player does. StartBuying takes the first choice with the wanted price
 * type and returns its pending task, Click presses a button on a screen that the purchase opened,
 * and Finish runs the game until the task ends. Buy joins start and finish for purchases that need
 * no click.
 */
using Skirmish.Data;
using Skirmish.Economy.Purchasing;
using Skirmish.Game.Tests.App;
using Skirmish.LiveOps.Rewards;
using Skirmish.Ui.Shop.Payments;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Game.Tests.Economy;

/// <summary>The player's steps in the shop, on the running game.</summary>
public abstract class EconomyTest : JourneyTest
{
    private protected IScreen? TopScreen => Get<INavigation>().CurrentScreen;

    private protected bool IsBlocked => TopScreen != null || Host.Scenes.Find<InAppOverlay>() != null;

    private protected IRewardResult Grant(IReward reward) => Get<IRewardsService>().Receive(reward, "test");

    private protected Task<BoughtData> StartBuying(string id, PriceType type) =>
        Get<IPurchasingFactory>().GetPurchasing(id).First(choice => choice.PriceData.Type == type).Purchasing.Buy("shop");

    private protected BoughtData Buy(string id, PriceType type) => Finish(StartBuying(id, type));

    private protected T Finish<T>(Task<T> task) => Host.Run(() => task);

    // No frame limit, because the store waits for the disk.
    private protected void WaitFor(Func<bool> condition) => Host.Run(() => Frames.Until(condition));

    private protected void Click<TScreen>(Func<TScreen, Button?> button) where TScreen : Component
    {
        // Waits for both the screen and an active button; a selector that returns null throws
        // instead of waiting.
        WaitFor(() => Host.Scenes.Find<TScreen>() is { } screen && button(screen)!.Object.IsActive);
        button(Host.Scenes.Find<TScreen>()!)!.Click();
    }
}
