namespace Skirmish.Engine.Canvas.Layout;

/// <summary>Explicit layout sizes that override those the control reports. -1 leaves a value unset.</summary>
public sealed class LayoutOverride : Component, ILayoutElement
{
    private LayoutSize width = LayoutSize.Unset, height = LayoutSize.Unset;

    public int Priority { get; init; } = 1;

    /// <summary>Excludes the control from its parent's layout, so that its own anchors position it.</summary>
    public bool IgnoresLayout
    {
        get;
        set => Set(ref field, value);
    }

    public float MinWidth { get => width.Minimum; set => Set(ref width, width with { Minimum = value }); }
    public float MinHeight { get => height.Minimum; set => Set(ref height, height with { Minimum = value }); }
    public float Width { get => width.Preferred; set => Set(ref width, width with { Preferred = value }); }
    public float Height { get => height.Preferred; set => Set(ref height, height with { Preferred = value }); }

    /// <summary>The control's weight when free space is distributed.</summary>
    public float FlexibleWidth { get => width.Flexible; set => Set(ref width, width with { Flexible = value }); }
    public float FlexibleHeight { get => height.Flexible; set => Set(ref height, height with { Flexible = value }); }

    public LayoutSize GetLayoutSize(Axis axis) => axis == Axis.Horizontal ? width : height;

    internal override void SetRegistered(Host host, bool isOn) => MarkLayout();

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (IsAttached) MarkLayout();
    }

    private void MarkLayout() => (Object.Transform as RectTransform)?.MarkLayoutDirty();
}
