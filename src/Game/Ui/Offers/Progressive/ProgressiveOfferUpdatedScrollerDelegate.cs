/*
 * Supplies the scroller with the rows of a progressive offer. Initialize stores the offers and the
 * buy callback and must run before the scroller reloads. GetCellView then takes a row from the
 * scroller, connects its clicks to the callback and renders the offer at the requested index. The
 * row is passed along with the offer, so the callback knows where the click came from.
 */
using Skirmish.Data;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Prices;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Toolkit.Scrolling;

namespace Skirmish.Ui.Offers.Progressive;

public sealed class ProgressiveOfferUpdatedScrollerDelegate : Component, IUpdatedScrollerDelegate
{
    public ProgressiveOfferChild rowTemplate = null!;
    public UpdatedScroller updatedScroller = null!;

    /// <summary>
    /// Holds one click subscription per row. The row is the key because the scroller can hand out
    /// the same one for different offers.
    /// </summary>
    private readonly Dictionary<ProgressiveOfferChild, IDisposable> disposables = [];
    private IReadOnlyList<IOffer> currentOffers = [];
    private Action<IOffer, ProgressiveOfferChild> currentBuyOfferAction = null!;
    private CommonUiData currentCommonUiData = null!;
    private ShowActivityLayoutData data = null!;

    public void Initialize(
        IReadOnlyList<IOffer> offers, Action<IOffer, ProgressiveOfferChild> buyOfferAction, CommonUiData commonUiData,
        ShowActivityLayoutData data)
    {
        currentOffers = offers;
        currentBuyOfferAction = buyOfferAction;
        currentCommonUiData = commonUiData;
        this.data = data;
        updatedScroller.Delegate = this;
        // Rows connect again in GetCellView, so the old subscriptions are ended here before the
        // next reload.
        foreach (var clicks in disposables.Values) clicks.Dispose();
        disposables.Clear();
    }

    public int GetNumberOfCells(UpdatedScroller scroller) => currentOffers.Count;

    /// <summary>
    /// The size comes from the template, so the index does not affect it.
    /// </summary>
    public float GetCellViewSize(UpdatedScroller scroller, int dataIndex) => rowTemplate.GetLength(scroller);

    /// <summary>The row is locked until the screen sets its state.</summary>
    public UpdatedScrollerCeilView GetCellView(UpdatedScroller scroller, int dataIndex, int cellIndex)
    {
        var row = (ProgressiveOfferChild)scroller.GetCellView(rowTemplate);
        // A row seen for the first time has no entry, and the lookup gives null. For a reused row
        // this ends the old subscription, without which one click would call the callback twice.
        disposables.GetValueOrDefault(row)?.Dispose();
        disposables[row] = row.Subscribe(offer => currentBuyOfferAction(offer, row));
        row.Render(new(
            currentOffers[dataIndex], currentCommonUiData, (BasePriceView.States.Locked, RewardView.States.Locked)));
        // The index counts from 0 and the displayed number from 1.
        row.RenderNumber(dataIndex + 1, currentOffers.Count);
        return row;
    }
}
