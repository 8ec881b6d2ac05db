namespace Skirmish.Ui.Toolkit.Scrolling;

/// <summary>The data source of an <see cref="UpdatedScroller"/>.</summary>
public interface IUpdatedScrollerDelegate
{
    int GetNumberOfCells(UpdatedScroller scroller);

    /// <summary>The item's length along the scroll axis.</summary>
    float GetCellViewSize(UpdatedScroller scroller, int dataIndex);

    /// <summary>Fills and returns a view from <see cref="UpdatedScroller.GetCellView"/>.</summary>
    UpdatedScrollerCeilView GetCellView(UpdatedScroller scroller, int dataIndex, int cellIndex);
}
