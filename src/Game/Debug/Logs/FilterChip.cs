/*
 * Toggles IsOn with each click and shows a name, optionally followed by a count. Owners subscribe
 * to IsOn and do the filtering themselves; each text change marks the layout as outdated, because
 * the width follows the label.
 */
namespace Skirmish.Debug.Logs;

/// <summary>A small button that switches one filter on and off.</summary>
public sealed class FilterChip : Control, ILayoutElement
{
    public Button button = null!;
    public Label label = null!;
    public Color color;

    /// <summary>The width without the label.</summary>
    public float controlWidth;

    private string name = "";

    public ReactiveProperty<bool> IsOn { get; } = new(true);

    public void Initialize(string name, Color color)
    {
        (this.name, this.color) = (name, color);
        SetText(name);
        IsOn.ForceNotify(IsOn.Value);
    }

    public LayoutSize GetLayoutSize(Axis axis)
    {
        var size = axis == Axis.Horizontal ? label.PreferredSize().X + controlWidth : Size.Y;
        return new LayoutSize(size, size);
    }

    public void SetCount(int count) => SetText($"{name} {count}");

    protected override void OnCreated()
    {
        // A chip that is never given to Initialize keeps the text it was laid out with as its
        // name, so "Info" becomes "Info 3" after SetCount(3).
        name = label.Text;
        button.OnClick.Subscribe(_ => IsOn.Value = !IsOn.Value);
    }

    private void SetText(string text)
    {
        label.Text = text;
        Transform.MarkLayoutDirty();
    }
}
