/*
 * Adds a countdown to the product card. The timer is updated together with the prices and then
 * once a second while the card is active, from the purchase choices that are tied to a period.
 */
using Skirmish.Data;
using Skirmish.Economy.Purchasing.Variants;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Widgets;

namespace Skirmish.Ui.Shop.Products;

/// <summary>The card of a chest, with a countdown to its next free or ad opening.</summary>
public sealed class ChestProductView : ProductView
{
    public Control timerParent = null!;
    public Label freeTimerText = null!;

    public override void Render(ProductViewData data, bool isPriceInSequence, CommonUiData commonUiData)
    {
        base.Render(data, isPriceInSequence, commonUiData);
        RealTime.Every(1).Where(_ => IsActive).Subscribe(_ => UpdateTimer().Forget()).AddTo(compositeDisposable);
    }

    protected override Task HandlePrices() => Task.WhenAll(base.HandlePrices(), UpdateTimer());

    private async Task UpdateTimer()
    {
        var periodic = Choices.Select(choice => choice.Purchasing).OfType<PeriodicalPurchasing>();
        // The shortest wait counts: 3600 and 120 seconds show 120, while 3600 and 0 hide the
        // timer, since one opening is already available. Without periodical choices DefaultIfEmpty
        // supplies 0, where Min alone would throw on an empty sequence.
        var seconds = (await Task.WhenAll(periodic.Select(choice => choice.PurchasingTimer.GetSeconds()))).DefaultIfEmpty().Min();
        timerParent.Object.SetActive(seconds > 0);
        if (seconds > 0)
            freeTimerText.Text =
                Localize(Constants.Localization.TIMER_BASE_CHEST, TimeSpan.FromSeconds(seconds).ToLocalizedString());
    }
}
