/*
 * Adapts a container to a recycling list. A fill stores the item count, setup action and cell
 * template, then reloads the scroller, which reads them back through the delegate methods. They
 * stay stored after the fill, because scrolling brings in more cells.
 */
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Toolkit.Scrolling;

/// <summary>A container that shows its items in a recycling list. The setup action runs as items come into view.</summary>
public sealed class UpdatedScrollerContainerView : ContainerView, IUpdatedScrollerDelegate
{
    public UpdatedScroller scroller = null!;

    private int itemsCount;
    private Action<StatefulComponent, int>? setupViewAction;
    private UpdatedScrollerCeilView cellTemplate = null!;

    /// <summary><paramref name="keepItems"/> has no effect: cells are always reused.</summary>
    public override void FillWithItems(int itemsCount, Action<StatefulComponent, int> setupViewAction, bool keepItems = false)
    {
        cellTemplate = Template?.Prototype.GetComponent<UpdatedScrollerCeilView>() ?? throw new InvalidOperationException(
            $"The item template of {Object.Path} has no {nameof(UpdatedScrollerCeilView)} component.");
        (this.itemsCount, this.setupViewAction) = (itemsCount, setupViewAction);
        // Setting the delegate requests a reload at the end of the frame. ReloadData clears that
        // request, but does nothing before initialization, so ForceInit comes first.
        scroller.Delegate = this;
        scroller.ForceInit();
        scroller.ReloadData(0);
    }

    public int GetNumberOfCells(UpdatedScroller scroller) => itemsCount;

    /// <summary>
    /// Measures the template, not a cell, so all items get the same length.
    /// </summary>
    public float GetCellViewSize(UpdatedScroller scroller, int dataIndex) => cellTemplate.GetLength(scroller);

    public UpdatedScrollerCeilView GetCellView(UpdatedScroller scroller, int dataIndex, int cellIndex)
    {
        var cell = scroller.GetCellView(cellTemplate);
        setupViewAction?.Invoke(cell.view, dataIndex);
        return cell;
    }
}
