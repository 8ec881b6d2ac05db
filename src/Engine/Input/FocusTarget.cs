using Skirmish.Engine.Canvas;
using Skirmish.Engine.Canvas.Controls;

namespace Skirmish.Engine.Input;

/// <summary>A control with its bounds in window pixels, y down.</summary>
/// <param name="IsVisible">False if a list must scroll first.</param>
internal sealed record FocusTarget(InteractiveControl Control, bool IsVisible)
{
    // Factors for the distance perpendicular to the arrow key. Rows of controls are further apart than columns.
    private const float VerticalGapWeight = 3, HorizontalGapWeight = 0.5f, CenterWeight = 0.3f;

    /// <summary>Controls that overlap by more than this fraction of the smaller one are in the same row or column.</summary>
    private const float MaxOverlap = 0.5f;

    public Vector2 Center { get; } = CenterOf(Control);

    public Vector2 Size { get; } = Vector2.Abs(
        Control.Transform.ToScreen(Control.Transform.Rect.Min + Control.Size)
        - Control.Transform.ToScreen(Control.Transform.Rect.Min));

    public float Area => Size.X * Size.Y;

    public bool IsInToolbar => Toolbar != null;

    public bool RequiresFocus => Control.RequiresFocus || IsInToolbar;

    private Toolbar? Toolbar { get; } = Control.Object.FindInParents<Toolbar>();

    private ScrollView? List { get; } = Control.Object.FindInParents<ScrollView>();

    public static Vector2 CenterOf(Control control) => control.Transform.ToScreen(control.Transform.Rect.Center);

    /// <summary>The nearest target in a direction. The end of a list is reached before the controls beyond it.</summary>
    public FocusTarget? FindNext(List<FocusTarget> targets, Vector2 direction)
    {
        var scope = Control.Object.FindInParents<FocusScope>();
        if (scope != null) targets = targets.FindAll(target => target.Control.Object.IsDescendantOf(scope.Object));
        var isSideways = direction.X != 0;
        var own = targets.ToLookup(IsInSameList);
        // In the short last row of a list, the arrow must not lead up or down.
        var isRowOnly = isSideways && List is { IsHorizontal: false };
        if (Nearest(own[true].Where(target => !isRowOnly || IsInSameRow(target)), direction) is { } inList) return inList;
        var others = own[false].Where(target => target.IsVisible && (isSideways ? !IsOffBar(target) : !IsInListBeside(target)));
        if (isSideways) return Nearest(others.Where(IsInSameRow), direction) ?? Nearest(others, direction);
        var next = Nearest(others.Where(target => !IsRatherBeside(target)), direction) ?? Nearest(others, direction);
        return next?.FindDefaultInRow(targets) ?? next;
    }

    private bool IsInSameList(FocusTarget target) => List != null && target.Control.Object.IsDescendantOf(List.Object);

    private bool IsInSameRow(FocusTarget target) => Math.Abs(target.Center.Y - Center.Y) < (target.Size.Y + Size.Y) / 2;

    // Left and right must not leave a toolbar for something above or below it, or a list for such a toolbar.
    private bool IsOffBar(FocusTarget target) =>
        (List != null || IsInToolbar) && target.Toolbar != Toolbar && !IsInSameRow(target);

    // Up and down reach a target in the next column, which is barely higher or lower, only if they reach no other.
    private bool IsRatherBeside(FocusTarget target)
    {
        var gap = GapTo(target);
        return gap.X > gap.Y;
    }

    private Vector2 GapTo(FocusTarget target) =>
        Vector2.Max(Vector2.Abs(target.Center - Center) - (Size + target.Size) / 2, Vector2.Zero);

    // Up and down must not enter a list beside this control, because left and right do.
    private bool IsInListBeside(FocusTarget target) => target.List is { Transform: var list }
        && Center.Y > list.ToScreen(new Vector2(0, list.Rect.Top)).Y
        && Center.Y < list.ToScreen(new Vector2(0, list.Rect.Bottom)).Y;

    /// <summary>
    /// Returns the first control or a reward to claim in the same list and row as this target, which gets the focus instead.
    /// </summary>
    private FocusTarget? FindDefaultInRow(List<FocusTarget> targets) => targets
        .Where(target => target.IsVisible && IsInSameList(target) && IsInSameRow(target)
            && target.Control is { IsFirstInRow: true } or { IsDefault: true, RequiresFocus: false })
        .MinBy(target => (!target.Control.IsFirstInRow, Vector2.Distance(target.Center, Center)));

    private FocusTarget? Nearest(IEnumerable<FocusTarget> targets, Vector2 direction) => targets
        .Where(target => target.Control != Control && IsInDirection(target, direction))
        .MinBy(target => DistanceTo(target, direction));

    private bool IsInDirection(FocusTarget target, Vector2 direction)
    {
        var offset = target.Center - Center;
        var axis = Vector2.Abs(direction);
        var forward = Vector2.Dot(offset, direction);
        var (size, targetSize) = (Vector2.Dot(Size, axis), Vector2.Dot(target.Size, axis));
        var overlap = (size + targetSize) / 2 - forward;
        return forward > 1 && (overlap < MaxOverlap * Math.Min(size, targetSize)
            || forward > Vector2.Dot(Vector2.Abs(offset), Vector2.One - axis));
    }

    private float DistanceTo(FocusTarget target, Vector2 direction)
    {
        var offset = Vector2.Abs(target.Center - Center);
        var gap = GapTo(target);
        return direction.X != 0
            ? gap.X + VerticalGapWeight * gap.Y + CenterWeight * offset.Y
            : gap.Y + HorizontalGapWeight * gap.X + CenterWeight * offset.X;
    }
}
