using Skirmish.Engine.Canvas.Layout;
using Skirmish.Engine.Input;

namespace Skirmish.Engine.Canvas.Controls;

/// <summary>Shows and sets the position of the <see cref="ScrollView"/> around it. Add it after the view's content.</summary>
public sealed class Scrollbar : InteractiveControl, IDragHandler
{
    private const float MinHandleLength = 90;

    /// <summary>The pointer's distance from the start of the handle, as a fraction of the track.</summary>
    private float grabOffset;

    public Scrollbar() => HasPressAnimation = false;

    /// <summary>Stretched over the part of the track that represents the visible content.</summary>
    public required Control Handle { get; init; }

    public Axis Direction { get; set; } = Axis.Vertical;

    public override bool CanHaveFocus => false;

    protected internal override CursorShape Cursor => CursorShape.Arrow;

    private ScrollView View => field ??= Object.FindInParents<ScrollView>()
        ?? throw new InvalidOperationException($"{Object.Path} is not inside a {nameof(ScrollView)}.");

    private int AxisIndex => (int)Direction;

    private float HandleLength => Math.Min(1, Math.Max(
        View.Size[AxisIndex] / Math.Max(View.Content.Size[AxisIndex], 1), MinHandleLength / Math.Max(Size[AxisIndex], 1)));

    private float HandleStart => Math.Clamp(View.NormalizedPosition[AxisIndex], 0, 1) * (1 - HandleLength);

    /// <summary>A press beside the handle centres the handle on the pointer.</summary>
    public override void OnPress(Finger finger)
    {
        base.OnPress(finger);
        grabOffset = GetTrackPosition(finger) - HandleStart;
        if (grabOffset < 0 || grabOffset > HandleLength) grabOffset = HandleLength / 2;
        MoveHandle(finger);
    }

    void IDragHandler.OnDrag(Finger finger) => MoveHandle(finger);

    protected override void OnLateUpdate()
    {
        var (min, max) = (Handle.Transform.AnchorMin, Handle.Transform.AnchorMax);
        (min[AxisIndex], max[AxisIndex]) = (HandleStart, HandleStart + HandleLength);
        (Handle.Transform.AnchorMin, Handle.Transform.AnchorMax) = (min, max);
    }

    private float GetTrackPosition(Finger finger) =>
        (Transform.FromScreen(finger.Position) - Transform.Rect.Min)[AxisIndex] / Math.Max(Size[AxisIndex], 1);

    private void MoveHandle(Finger finger)
    {
        if (!IsUsable || HandleLength >= 1) return;
        var position = View.NormalizedPosition;
        position[AxisIndex] = Math.Clamp((GetTrackPosition(finger) - grabOffset) / (1 - HandleLength), 0, 1);
        View.NormalizedPosition = position;
    }
}
