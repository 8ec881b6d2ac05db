namespace Skirmish.Engine.Canvas;

/// Sizes for layouts, set by hand. They outrank what the control itself would say; -1 leaves it to that.
public sealed class Sizing : Component, IMeasured
{
    private Wish width = Wish.None, height = Wish.None;

    public int Priority { get; init; } = 1;

    /// Layouts pass it by: it stays where its own anchors put it.
    public bool IsFree
    {
        get;
        set => Set(ref field, value);
    }

    public float MinWidth { get => width.Minimum; set => Set(ref width, width with { Minimum = value }); }
    public float MinHeight { get => height.Minimum; set => Set(ref height, height with { Minimum = value }); }
    public float Width { get => width.Preferred; set => Set(ref width, width with { Preferred = value }); }
    public float Height { get => height.Preferred; set => Set(ref height, height with { Preferred = value }); }

    /// The share of the room that is left over.
    public float FlexibleWidth { get => width.Flexible; set => Set(ref width, width with { Flexible = value }); }
    public float FlexibleHeight { get => height.Flexible; set => Set(ref height, height with { Flexible = value }); }

    public Wish WishFor(Axis axis) => axis == Axis.Horizontal ? width : height;

    internal override void Register(Host host, bool isOn) => Changed();

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (HasObject) Changed();
    }

    private void Changed() => (Object.Transform as RectTransform)?.MarkLayout();
}
