using Skirmish.Economy.InApp.TestStore;
using Skirmish.Ui.Offers.GrowthFunds;

namespace Skirmish.Playtest.Players;

/// <summary>
/// Spends the credit of the test store by pointer. It always takes what is worth most for its price, and saves for it.
/// </summary>
internal sealed class CreditPlayer(GameSession game)
{
    private readonly StoreCredit credit = game.Get<StoreCredit>();
    private readonly CampaignPlayer player = new(game);

    /// <summary>Starts and ends in the menu.</summary>
    public void Spend()
    {
        var deals = new StoreDeals(game);
        while (game.Errors.Count == 0 && deals.Find().MaxBy(deal => deal.Value) is { } best && credit.Covers(best.Cost)) Buy(best);
        if (game.Errors.Count == 0) ClaimFund();
    }

    private void Buy(StoreDeal deal)
    {
        var balance = credit.Balance;
        deal.Order();
        if (deal.Cost > 0)
        {
            game.AnswerStore(store => store.payButton);
            if (credit.Balance >= balance) throw new DeadEndException($"{deal.Price} cannot be bought.");
        }
        ReturnToMenu();
    }

    private void ClaimFund()
    {
        if (game.Find<GrowthFundOfferButton>() is not { notification.IsActive: true } button) return;
        game.Press(button.Button);
        foreach (var row in game.Find<GrowthFundOfferLayout>()!.Rows.Where(row => row.claimButton.IsActive).ToList())
        {
            game.ScrollTo(row.claimButton);
            game.Press(row.claimButton);
        }
        ReturnToMenu();
    }

    private void ReturnToMenu()
    {
        player.ReturnToMenu();
        // The side buttons slide in after the popups have closed.
        game.Wait(1.5);
        player.ReturnToMenu();
    }
}
