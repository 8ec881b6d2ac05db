using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Toolkit.Scrolling;

/// <summary>A cell of an <see cref="UpdatedScroller"/>. One view shows many items in turn.</summary>
public class UpdatedScrollerCeilView : Control
{
    /// <summary>A recycled view is reused only for a template with the same identifier.</summary>
    public string cellIdentifier = "";

    /// <summary>Its minimum height or width is the length of the cell.</summary>
    public LayoutOverride layoutElement = null!;

    public StatefulComponent view = null!;

    private string? defaultCellIdentifier;

    /// <summary>Differs from <see cref="DataIndex"/> in a looping list, which holds several copies of the data.</summary>
    public int CellIndex { get; internal set; }

    public int DataIndex { get; internal set; }

    /// <summary>False while the view is in the pool.</summary>
    public new bool IsActive { get; internal set; }

    public virtual void RefreshCellView() { }

    public float GetLength(UpdatedScroller scroller) => scroller.IsVertical ? layoutElement.MinHeight : layoutElement.MinWidth;

    /// <summary>Appends a suffix to the template's identifier, so that variants of one template are pooled apart.</summary>
    public void ChangeOfferCellIdentifier(string suffix) => cellIdentifier = (defaultCellIdentifier ??= cellIdentifier) + suffix;
}
