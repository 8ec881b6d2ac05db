/*
 * Leads the player from a column to its purchase. ShowColumnOffer opens the offer after a click on
 * a column or a locked reward, or by itself through AfterRewardShow, and gives it a callback to
 * Purchase. Purchase checks the order of the columns, buys, reports the result and closes the
 * offer. One offer loads at a time, which offerOpening guards.
 */
using Skirmish.Data.Prices;
using Skirmish.Events.Passes;
using Skirmish.Events.Passes.Columns;
using Skirmish.LiveOps.Offers;
using static Skirmish.Ui.Events.Passes.BattlePassUi;

namespace Skirmish.Ui.Events.Passes;

// Offering and buying the paid columns.
public sealed partial class BattlePassLayout
{
    private const int LEVELS_TO_SHOW_PURCHASE_OFFER = 5;

    private BattlePassColumnOfferLayout? battlePassColumnOfferLayout;
    private Task offerOpening = Task.CompletedTask;
    private bool isPaidColumnShowed;

    private List<BattlePassRewardColumn> Columns => [.. battlePass.RewardColumns.Values];

    private void AfterRewardShow()
    {
        // The automatic offer comes once per screen object, and only while exactly one column is
        // available.
        if (IsClosed || isPaidColumnShowed || battlePass.GetAvailableColumns().Count != 1) return;
        if (battlePass.GetProgress().Level < LEVELS_TO_SHOW_PURCHASE_OFFER) return;
        isPaidColumnShowed = true;
        ShowColumnOffer(Columns.FindIndex(column => !column.IsBought()));
    }

    private void ShowColumnOffer(int index)
    {
        // Ignores clicks while an offer is loading. An index of -1, which FindIndex gives when all
        // columns are bought, yields no column and ends here too.
        if (!offerOpening.IsCompleted || Columns.ElementAtOrDefault(index) is not { } column || column.IsBought()) return;
        var purchaseId = (column.Price as InAppPrice)?.ProductId ?? "";
        var data = new BattlePassColumnOfferLayoutData(
            GetIcon(battlePass.ViewConfig.BattlePassColumnIconsPaths[index]), index, purchaseId, GetPlacement(),
            (offer, placement) => Purchase(index, purchaseId, offer, placement), column, battlePass);
        // GetPlacement has already read this flag for the data above, so clearing it affects only
        // later placements.
        isTutorialHandShowed = false;
        (offerOpening = Open()).Forget();

        async Task Open() => battlePassColumnOfferLayout =
            await UiController.LoadLayoutAsync<BattlePassColumnOfferLayout, BattlePassColumnOfferLayoutData>(data);
    }

    private void CloseColumnOffer()
    {
        if (battlePassColumnOfferLayout is { IsClosed: false } offer) offer.Hide().Forget();
    }

    private void PointAtNextColumn()
    {
        CloseColumnOffer();
        var index = Columns.FindIndex(column => !column.IsBought());
        // Purchase offers this step only when an earlier column is unbought, so an index is found.
        SetActiveAndPositionTutorialHand(true, buttonViews[index].Transform.Position);
    }

    private async Task Purchase(int index, string purchaseId, BattlePassColumnOfferLayout offer, string placement)
    {
        // With sequential purchase, column 2 needs column 1 first, while column 0 has no such
        // condition. This returns before any attempt is tracked.
        if (battlePass.IsSequentialPurchase && index > 0 && !Columns[index - 1].IsBought())
        {
            AskToBuyPreviousColumn(UiController, PointAtNextColumn);
            return;
        }

        var column = Columns[index];
        // Read once before the purchase, so that the attempt and its result report the same
        // duration.
        var duration = battlePass.GetDurationSeconds();
        offer.SetActiveInputBlocker(true);
        try
        {
            OffersAnalytics.TrackOfferPurchaseAttempt(purchaseId, placement, duration);
            if (await column.Purchase(placement) is OfferResultSuccess)
            {
                CloseColumnOffer();
                OffersAnalytics.TrackOfferPurchaseSuccess(purchaseId, placement, duration);
                battlePass.Analytics.BattlePassUpgrade(battlePass, column.Id);
            }
            else OffersAnalytics.TrackOfferPurchaseFailed(purchaseId, placement, duration);
        }
        finally
        {
            // Runs after a failure or an exception too, so the offer does not stay blocked. The
            // offer may have been destroyed during the wait.
            if (offer.IsAlive()) offer.SetActiveInputBlocker(false);
        }
    }
}
