using Skirmish.Data;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Views;
using Skirmish.Ui.Toolkit.Scrolling;

namespace Skirmish.Ui.Offers.Progressive;

public sealed class ProgressiveOfferUpdatedScrollerDelegate : Component, IUpdatedScrollerDelegate
{
    public ProgressiveOfferChild rowTemplate = null!;
    public UpdatedScroller updatedScroller = null!;

    private readonly Dictionary<ProgressiveOfferChild, IDisposable> disposables = [];
    private IReadOnlyList<IOffer> offers = [];
    private Action<IOffer, ProgressiveOfferChild> buyOffer = null!;
    private CommonUiData commonUiData = null!;

    public void Initialize(
        IReadOnlyList<IOffer> offers, Action<IOffer, ProgressiveOfferChild> buyOffer, CommonUiData commonUiData)
    {
        (this.offers, this.buyOffer, this.commonUiData) = (offers, buyOffer, commonUiData);
        updatedScroller.Delegate = this;
        foreach (var clicks in disposables.Values) clicks.Dispose();
        disposables.Clear();
    }

    public int GetNumberOfCells(UpdatedScroller scroller) => offers.Count;

    public float GetCellViewSize(UpdatedScroller scroller, int dataIndex) => rowTemplate.GetLength(scroller);

    /// <summary>The row is locked until the screen sets its state.</summary>
    public UpdatedScrollerCeilView GetCellView(UpdatedScroller scroller, int dataIndex, int cellIndex)
    {
        var row = (ProgressiveOfferChild)scroller.GetCellView(rowTemplate);
        disposables.GetValueOrDefault(row)?.Dispose();
        disposables[row] = row.Subscribe(offer => buyOffer(offer, row));
        row.Render(new(offers[dataIndex], commonUiData, ItemState.Locked, dataIndex + 1, dataIndex == offers.Count - 1));
        return row;
    }
}
