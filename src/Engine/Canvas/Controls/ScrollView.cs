using System.Reactive.Subjects;
using Skirmish.Engine.Canvas.Layout;
using Skirmish.Engine.Input;

namespace Skirmish.Engine.Canvas.Controls;

/// <summary>
/// Scrolls its first child, the content, with inertia and elastic ends. The content is anchored to the top or left edge.
/// </summary>
public sealed class ScrollView : Mask, IDragHandler, IScrollHandler
{
    /// <summary>The fraction of the velocity that remains after one second.</summary>
    private const float DecelerationRate = 0.135f;
    private const float MinSpeed = 5;
    private const float SpringStrength = 15;
    private const float UnitsPerNotch = 150;

    private readonly Subject<Vector2> changed = new();
    private Vector2 previousPosition, lastPublished;
    private Finger? dragFinger;

    /// <summary>The offset from the dragging finger to the content's position.</summary>
    private Vector2 dragOffset;
    private RectTransform? content;

    public ScrollView()
    {
        ReceivesPointer = true;
        changed.CompleteOnDestroy(this);
    }

    public bool IsHorizontal { get; set; }
    public bool IsVertical { get; set; } = true;

    /// <summary>Whether the content keeps moving after a drag.</summary>
    public bool HasInertia { get; set; } = true;

    /// <summary>The content's velocity in page units per second.</summary>
    public Vector2 Velocity { get; set; }

    public RectTransform Content => content ??= Object.ChildList is [{ Transform: RectTransform first }, ..]
        ? first
        : throw new InvalidOperationException($"{Object.Path} has no child to use as scroll content.");

    /// <summary>
    /// How far the view is from the content's left and top edges, in page units. Setting it keeps the velocity, and a drag
    /// continues from the new offset.
    /// </summary>
    public Vector2 Offset
    {
        get => new(Transform.Rect.Left - ContentArea.Left, ContentArea.Top - Transform.Rect.Top);
        set
        {
            var delta = (value - Offset) * new Vector2(IsHorizontal ? -1 : 0, IsVertical ? 1 : 0);
            Move(delta);
            dragOffset += delta;
            previousPosition += delta;
        }
    }

    /// <summary>The scroll position from 0 to 1: x from left to right, y from bottom to top.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            var view = Transform.Rect;
            var content = ContentArea;
            var range = content.Size - view.Size;
            var offset = view.Min - content.Min;
            return new Vector2(range.X > 0 ? offset.X / range.X : 0, range.Y > 0 ? offset.Y / range.Y : 1);
        }
        set
        {
            Velocity = Vector2.Zero;
            var range = Vector2.Max(ContentArea.Size - Size, Vector2.Zero);
            Content.AnchoredPosition += (NormalizedPosition - value) * range;
        }
    }

    /// <summary>Emits <see cref="NormalizedPosition"/> at the end of each frame in which input or code changed it.</summary>
    public IObservable<Vector2> Changed => changed;

    bool IDragHandler.AcceptsDrag(Finger finger)
    {
        var delta = Vector2.Abs(finger.Position - finger.StartPosition);
        return IsHorizontal && IsVertical || (delta.X > delta.Y ? IsHorizontal : IsVertical);
    }

    void IDragHandler.OnPotentialDrag(Finger finger) => Velocity = Vector2.Zero;

    void IDragHandler.OnDragBegin(Finger finger)
    {
        dragFinger = finger;
        dragOffset = Content.AnchoredPosition - Transform.FromScreen(finger.Position);
    }

    void IDragHandler.OnDrag(Finger finger)
    {
        if (finger != dragFinger) return;
        var delta = dragOffset + Transform.FromScreen(finger.Position) - Content.AnchoredPosition;
        Move(new Vector2(IsHorizontal ? ApplyDragResistance(0, delta.X) : 0, IsVertical ? ApplyDragResistance(1, delta.Y) : 0));
    }

    void IDragHandler.OnDragEnd(Finger finger)
    {
        if (finger == dragFinger) dragFinger = null;
    }

    void IScrollHandler.OnScroll(float notches)
    {
        Velocity = Vector2.Zero;
        var axis = IsVertical ? 1 : 0;
        var delta = Vector2.Zero;
        delta[axis] = (IsVertical ? -notches : notches) * UnitsPerNotch;
        delta[axis] += RangeCorrection(axis, delta[axis]);
        Move(delta);
    }

    /// <summary>Anchors the content to the top or left edge, so that it grows away from that edge.</summary>
    protected override void OnCreated()
    {
        if (IsHorizontal) AnchorToStart(Content, Axis.Horizontal);
        if (IsVertical) AnchorToStart(Content, Axis.Vertical);
        lastPublished = NormalizedPosition;
    }

    protected override void OnDisabled()
    {
        dragFinger = null;
        Velocity = Vector2.Zero;
    }

    protected override void OnUpdate()
    {
        if (content == null) return;
        var seconds = RealTime.Delta;
        if (dragFinger == null)
            Move(new Vector2(IsHorizontal ? StepInertia(0, seconds) : 0, IsVertical ? StepInertia(1, seconds) : 0));
        else if (seconds > 0)
            Velocity = Vector2.Lerp(Velocity, (Content.AnchoredPosition - previousPosition) / seconds, Math.Min(seconds * 10, 1));
        previousPosition = Content.AnchoredPosition;
    }

    protected override void OnLateUpdate()
    {
        if (content == null || NormalizedPosition == lastPublished) return;
        lastPublished = NormalizedPosition;
        changed.OnNext(lastPublished);
    }

    /// <summary>Scrolls until the part is visible, with the same room around it if the view is large enough.</summary>
    /// <param name="fraction">The part of the distance to scroll now; 1 is all of it.</param>
    /// <param name="isCentered">Scrolls on until the part is in the middle, or the content ends.</param>
    public void ScrollTo(RectTransform part, float fraction = 1, bool isCentered = false)
    {
        var view = Transform.Rect;
        var area = Transform.RectOf(part);
        var delta = Vector2.Zero;
        for (var axis = 0; axis < 2; axis++)
        {
            if (axis == 0 ? !IsHorizontal : !IsVertical) continue;
            var margin = Math.Clamp((view.Size[axis] - area.Size[axis]) / 2, 0, isCentered ? view.Size[axis] : area.Size[axis]);
            var belowStart = view.Min[axis] - area.Min[axis] + margin;
            var aboveEnd = view.Min[axis] + view.Size[axis] - area.Min[axis] - area.Size[axis] - margin;
            var distance = belowStart > 0 ? belowStart : Math.Min(aboveEnd, 0);
            delta[axis] = distance + RangeCorrection(axis, distance);
        }
        Move(delta * fraction);
    }

    private static void AnchorToStart(RectTransform content, Axis axis)
    {
        var size = content.Size[(int)axis];
        var pivot = content.Pivot;
        pivot[(int)axis] = axis == Axis.Vertical ? 1 : 0;
        content.Pivot = pivot;
        content.Dock(axis, 0, size);
    }

    private Rect ContentArea
    {
        get
        {
            var content = Content;
            var scale = new Vector2(content.LocalScale.X, content.LocalScale.Y);
            var position = new Vector2(content.LocalPosition.X, content.LocalPosition.Y);
            return new Rect(position + content.Rect.Min * scale, content.Size * scale);
        }
    }

    private void Move(Vector2 delta)
    {
        if (delta != Vector2.Zero) Content.AnchoredPosition += delta;
    }

    /// <summary>The offset that would bring the content back in range after moving it by <paramref name="delta"/>.</summary>
    private float RangeCorrection(int axis, float delta)
    {
        var view = Transform.Rect;
        var content = ContentArea;
        var atStart = view.Min[axis] - content.Min[axis] - delta;
        var atEnd = atStart + view.Size[axis] - content.Size[axis];
        if (content.Size[axis] <= view.Size[axis]) return axis == 0 ? atStart : atEnd;
        return Math.Min(atStart, 0) + Math.Max(atEnd, 0);
    }

    // Past the ends, resistance grows with the distance.
    private float ApplyDragResistance(int axis, float delta)
    {
        var correction = RangeCorrection(axis, delta);
        var overshoot = correction / (1 + Math.Abs(correction) / Math.Max(Size[axis], 1)) * 0.55f;
        return delta + correction - overshoot;
    }

    private float StepInertia(int axis, float seconds)
    {
        var velocity = Velocity;
        var correction = RangeCorrection(axis, 0);
        float delta;
        if (Math.Abs(correction) > 0.1f)
        {
            // A critically damped spring in closed form, so it is exact for any frame time.
            var springTerm = velocity[axis] - SpringStrength * correction;
            var decay = MathF.Exp(-SpringStrength * seconds);
            delta = correction + (springTerm * seconds - correction) * decay;
            velocity[axis] = (springTerm - SpringStrength * (springTerm * seconds - correction)) * decay;
        }
        else
        {
            velocity[axis] *= HasInertia ? MathF.Pow(DecelerationRate, seconds) : 0;
            if (Math.Abs(velocity[axis]) < MinSpeed) velocity[axis] = 0;
            delta = velocity[axis] * seconds;
        }
        Velocity = velocity;
        return delta;
    }
}
