/*
 * Holds the controls that make up each kind of console element and sizes the element around its
 * label. The size is measured from the label's current text on each request, so a new text goes
 * through SetLabel, which also marks the layout as outdated. The derived types only add the
 * controls of their kind.
 */
namespace Skirmish.Debug.Console;

/// <summary>The visible part of an element. Each type has a template named after it.</summary>
public abstract class ElementBaseView : Control, ILayoutElement
{
    private const float TextMargin = 8;

    public Label label = null!;

    /// <summary>The width of the element without its label.</summary>
    public float controlWidth;

    public float minHeight;

    /// <summary>Raised each time the element becomes visible.</summary>
    public event Action? EnableEvent;

    public void SetLabel(string value)
    {
        label.Text = value;
        Transform.MarkLayoutDirty();
    }

    public LayoutSize GetLayoutSize(Axis axis)
    {
        var text = label.PreferredSize();
        // The width grows with the text, while the height has a lower limit: a text 20 high gives
        // 20 + 8 = 28, so a minHeight of 40 wins. Both values of the result are the same.
        var size = axis == Axis.Horizontal ? text.X + controlWidth : Math.Max(text.Y + TextMargin, minHeight);
        return new LayoutSize(size, size);
    }

    protected override void OnEnabled() => EnableEvent?.Invoke();
}

public sealed class ElementLabelView : ElementBaseView;

public sealed class ElementButtonView : ElementBaseView
{
    public Button button = null!;
}

public sealed class ElementToggleView : ElementBaseView
{
    public Toggle toggle = null!;
}

public sealed class ElementInputView : ElementBaseView
{
    public TextField inputField = null!;
}

public sealed class ElementDropdownView : ElementBaseView
{
    public Dropdown dropdown = null!;
}

public sealed class ElementSliderView : ElementBaseView
{
    public Slider slider = null!;
    public Label minTxt = null!, maxTxt = null!, curTxt = null!;
}

public class ElementSelectorView : ElementBaseView
{
    public Button prevBtn = null!, nextBtn = null!;
    public Label valueTxt = null!;
}

public sealed class ElementCurrencyView : ElementSelectorView
{
    public TextField inputField = null!;
}
