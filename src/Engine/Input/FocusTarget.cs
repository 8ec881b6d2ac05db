using Skirmish.Engine.Canvas;
using Skirmish.Engine.Canvas.Controls;

namespace Skirmish.Engine.Input;

/// <summary>A control with its bounds in window pixels, y down.</summary>
/// <param name="IsVisible">False if a list must scroll first.</param>
internal sealed record FocusTarget(InteractiveControl Control, bool IsVisible)
{
    // A control beside the direction of the arrow key counts as further away. Rows of controls are further apart than columns.
    private const float SidewaysWeight = 3, SidewaysWeightInRow = 0.5f, CenterWeight = 0.3f;

    /// <summary>Controls that overlap by more than this fraction of the smaller one are in the same row or column.</summary>
    private const float MaxOverlap = 0.5f;

    public Vector2 Center { get; } = CenterOf(Control);

    public Vector2 Size { get; } = Vector2.Abs(
        Control.Transform.ToScreen(Control.Transform.Rect.Min + Control.Size)
        - Control.Transform.ToScreen(Control.Transform.Rect.Min));

    public float Area => Size.X * Size.Y;

    public bool IsInToolbar { get; } = Control.Object.FindInParents<Toolbar>() != null;

    public bool RequiresFocus => Control.RequiresFocus || IsInToolbar;

    public static Vector2 CenterOf(Control control) => control.Transform.ToScreen(control.Transform.Rect.Center);

    /// <summary>The nearest target in a direction. The end of a list is reached before the controls beyond it.</summary>
    public FocusTarget? FindNext(List<FocusTarget> targets, Vector2 direction)
    {
        var list = Control.Object.FindInParents<ScrollView>();
        return Nearest(targets.Where(target => list != null && target.Control.Object.IsDescendantOf(list.Object)), direction)
            ?? Nearest(targets.Where(target => target.IsVisible), direction);
    }

    private FocusTarget? Nearest(IEnumerable<FocusTarget> targets, Vector2 direction) => targets
        .Where(target => target.Control != Control && IsInDirection(target, direction))
        .MinBy(target => DistanceTo(target, direction));

    private bool IsInDirection(FocusTarget target, Vector2 direction)
    {
        var (offset, axis) = (target.Center - Center, Vector2.Abs(direction));
        var forward = Vector2.Dot(offset, direction);
        var (size, targetSize) = (Vector2.Dot(Size, axis), Vector2.Dot(target.Size, axis));
        var overlap = (size + targetSize) / 2 - forward;
        return forward > 1 && (overlap < MaxOverlap * Math.Min(size, targetSize)
            || forward > Vector2.Dot(Vector2.Abs(offset), Vector2.One - axis));
    }

    private float DistanceTo(FocusTarget target, Vector2 direction)
    {
        var offset = Vector2.Abs(target.Center - Center);
        var gap = Vector2.Max(offset - (Size + target.Size) / 2, Vector2.Zero);
        return direction.X != 0
            ? gap.X + SidewaysWeight * gap.Y + CenterWeight * offset.Y
            : gap.Y + SidewaysWeightInRow * gap.X + CenterWeight * offset.X;
    }
}
