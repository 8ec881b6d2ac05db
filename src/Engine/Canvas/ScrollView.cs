using System.Reactive.Subjects;
using Skirmish.Engine.Input;

namespace Skirmish.Engine.Canvas;

/// A window on its first child, the content, which may be larger. The content hangs on the upper or the left edge, runs on
/// after a push, and springs back where it was pulled over its end.
public sealed class ScrollView : Mask, IDragged, IScrolled
{
    /// What is left of the speed after a second.
    private const float SpeedKept = 0.135f;
    private const float SlowestSpeed = 5;
    private const float SpringStrength = 15;
    private const float UnitsOfNotch = 150;

    private readonly Subject<Vector2> changed = new();
    private Vector2 before, told;
    private Finger? holder;

    /// From the holder to the content's position.
    private Vector2 grip;
    private RectTransform? content;

    public ScrollView()
    {
        ReceivesPointer = true;
        changed.CompleteOnDestroy(this);
    }

    public bool IsHorizontal { get; init; }
    public bool IsVertical { get; init; } = true;

    /// Whether it can be pulled over its ends, and springs back.
    public bool IsElastic { get; set; } = true;

    /// Whether it runs on after a push.
    public bool HasInertia { get; set; } = true;

    /// Of the content, in units a second.
    public Vector2 Velocity { get; set; }

    public RectTransform Content => content ??= Object.ChildList is [{ Transform: RectTransform first }, ..]
        ? first
        : throw new InvalidOperationException($"{Object.Path} has nothing to scroll.");

    /// From the left end, 0, to the right one, 1, and from the lower end, 0, to the upper one, 1.
    public Vector2 NormalizedPosition
    {
        get
        {
            var (view, content) = (Transform.Rect, ContentArea);
            var hidden = content.Size - view.Size;
            var before = view.Corner - content.Corner;
            return new Vector2(hidden.X > 0 ? before.X / hidden.X : 0, hidden.Y > 0 ? before.Y / hidden.Y : 1);
        }
        set
        {
            Velocity = Vector2.Zero;
            var hidden = Vector2.Max(ContentArea.Size - Size, Vector2.Zero);
            Content.AnchoredPosition += (NormalizedPosition - value) * hidden;
        }
    }

    /// The normalized position after every frame that changed it, whoever did.
    public IObservable<Vector2> Changed => changed;

    /// The normalized position that shows an area of the content in the middle, as far as the ends allow.
    public Vector2 PositionOf(Rect area)
    {
        var hidden = Vector2.Max(ContentArea.Size - Size, new Vector2(1e-3f));
        return Vector2.Clamp((area.Center - Content.Rect.Corner - Size / 2) / hidden, Vector2.Zero, Vector2.One);
    }

    bool IDragged.TakesDrag(Finger finger)
    {
        var way = Vector2.Abs(finger.Position - finger.Start);
        return IsHorizontal && IsVertical || (way.X > way.Y ? IsHorizontal : IsVertical);
    }

    void IDragged.Touched(Finger finger) => Velocity = Vector2.Zero;

    void IDragged.DragBegan(Finger finger)
    {
        holder = finger;
        grip = Content.AnchoredPosition - Transform.FromScreen(finger.Position);
    }

    void IDragged.Dragged(Finger finger)
    {
        if (finger != holder) return;
        var way = grip + Transform.FromScreen(finger.Position) - Content.AnchoredPosition;
        Move(new Vector2(IsHorizontal ? Pulled(0, way.X) : 0, IsVertical ? Pulled(1, way.Y) : 0));
    }

    void IDragged.DragEnded(Finger finger)
    {
        if (finger == holder) holder = null;
    }

    void IScrolled.Scrolled(float notches)
    {
        Velocity = Vector2.Zero;
        var axis = IsVertical ? 1 : 0;
        var way = Vector2.Zero;
        way[axis] = (IsVertical ? -notches : notches) * UnitsOfNotch;
        way[axis] += Missing(axis, way[axis]);
        Move(way);
    }

    /// The content hangs on the edge from which one reads, and grows away from it.
    protected override void Created()
    {
        if (IsHorizontal) Hang(Content, Axis.Horizontal);
        if (IsVertical) Hang(Content, Axis.Vertical);
        told = NormalizedPosition;
    }

    protected override void Disabled()
    {
        holder = null;
        Velocity = Vector2.Zero;
    }

    protected override void Frame()
    {
        if (content == null) return;
        var seconds = RealTime.Delta;
        if (holder == null) Move(new Vector2(IsHorizontal ? RunOn(0, seconds) : 0, IsVertical ? RunOn(1, seconds) : 0));
        else if (seconds > 0)
            Velocity = Vector2.Lerp(Velocity, (Content.AnchoredPosition - before) / seconds, Math.Min(seconds * 10, 1));
        before = Content.AnchoredPosition;
    }

    protected override void Late()
    {
        if (content == null || NormalizedPosition == told) return;
        told = NormalizedPosition;
        changed.OnNext(told);
    }

    private static void Hang(RectTransform content, Axis axis)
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
            return new Rect(position + content.Rect.Corner * scale, content.Size * scale);
        }
    }

    private void Move(Vector2 way)
    {
        if (way != Vector2.Zero) Content.AnchoredPosition += way;
    }

    /// How far the content, moved like this, would have to go back to fill the view.
    private float Missing(int axis, float way)
    {
        var (view, content) = (Transform.Rect, ContentArea);
        var atStart = view.Corner[axis] - content.Corner[axis] - way;
        var atEnd = atStart + view.Size[axis] - content.Size[axis];
        if (content.Size[axis] <= view.Size[axis]) return axis == 0 ? atStart : atEnd;
        return Math.Min(atStart, 0) + Math.Max(atEnd, 0);
    }

    // Beyond the end, the content follows the finger less and less.
    private float Pulled(int axis, float way)
    {
        var missing = Missing(axis, way);
        var give = IsElastic ? missing / (1 + Math.Abs(missing) / Math.Max(Size[axis], 1)) * 0.55f : 0;
        return way + missing - give;
    }

    private float RunOn(int axis, float seconds)
    {
        var velocity = Velocity;
        var missing = Missing(axis, 0);
        float way;
        if (Math.Abs(missing) > 0.1f && IsElastic)
        {
            // A spring that comes to rest without swinging, exact for frames of any length.
            var pull = velocity[axis] - SpringStrength * missing;
            var left = MathF.Exp(-SpringStrength * seconds);
            way = missing + (pull * seconds - missing) * left;
            velocity[axis] = (pull - SpringStrength * (pull * seconds - missing)) * left;
        }
        else
        {
            velocity[axis] *= HasInertia ? MathF.Pow(SpeedKept, seconds) : 0;
            if (Math.Abs(velocity[axis]) < SlowestSpeed) velocity[axis] = 0;
            way = velocity[axis] * seconds;
            if (!IsElastic) way += Missing(axis, way);
        }
        Velocity = velocity;
        return way;
    }
}
