namespace Skirmish.Engine.Canvas;

/// The place of a control: a rectangle that hangs on its parent's by anchors. Its own space has the pivot as origin,
/// x to the right and y up, in page units. It fills its parent until it is told otherwise.
public sealed class RectTransform : Transform
{
    private Vector2 anchorMin = Vector2.Zero, anchorMax = Vector2.One, pivot = new(0.5f);
    private Vector2 anchoredPosition, extraSize, size;
    private float depth;
    private bool isSizeKnown, followsWindow;

    public RectTransform()
    {
    }

    private RectTransform(Transform plain)
    {
        Object = plain.Object;
        LocalRotation = plain.LocalRotation;
        LocalScale = plain.LocalScale;
        anchoredPosition = new Vector2(plain.LocalPosition.X, plain.LocalPosition.Y);
        depth = plain.LocalPosition.Z;
        // What hangs on it took it for nothing so far, and is to hear that it is something.
        isSizeKnown = true;
    }

    /// Where the lower left corner hangs, as parts of the parent's size.
    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => Set(ref anchorMin, value);
    }

    /// Where the upper right corner hangs, as parts of the parent's size.
    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => Set(ref anchorMax, value);
    }

    /// The point that positions mean and turns go around, as parts of the own size.
    public Vector2 Pivot
    {
        get => pivot;
        set => Set(ref pivot, value);
    }

    /// Where the pivot is, seen from its place between the anchors.
    public Vector2 AnchoredPosition
    {
        get => anchoredPosition;
        set
        {
            if (anchoredPosition == value) return;
            anchoredPosition = value;
            Moved();
        }
    }

    /// By how much the rectangle is larger than the distance of its anchors.
    public Vector2 ExtraSize
    {
        get => extraSize;
        set => Set(ref extraSize, value);
    }

    /// The lower left corner, seen from its anchor.
    public Vector2 OffsetMin
    {
        get => anchoredPosition - extraSize * pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// The upper right corner, seen from its anchor.
    public Vector2 OffsetMax
    {
        get => anchoredPosition + extraSize * (Vector2.One - pivot);
        set => SetOffsets(OffsetMin, value);
    }

    public Vector2 Size
    {
        get
        {
            if (isSizeKnown) return size;
            size = Around.Size * (anchorMax - anchorMin) + extraSize;
            isSizeKnown = true;
            return size;
        }
        set => ExtraSize += value - Size;
    }

    /// <summary>
    /// The size that a <see cref="Row"/> or <see cref="Column"/> uses while the rectangle still stretches over its parent.
    /// </summary>
    public Vector2? DefaultSize { get; set; }

    /// The rectangle in its own space.
    public Rect Rect => new(-pivot * Size, Size);

    /// The anchors hang on the window's edges where those lie outside the page: for dimming layers and buttons in corners.
    public bool FollowsWindow
    {
        get => followsWindow;
        set
        {
            followsWindow = value;
            Resized();
        }
    }

    public override Vector3 LocalPosition
    {
        get => new(AnchorPoint + anchoredPosition, depth);
        set
        {
            depth = value.Z;
            anchoredPosition = new Vector2(value.X, value.Y) - AnchorPoint;
            Moved();
        }
    }

    private Vector2 AnchorPoint
    {
        get
        {
            var around = Around;
            return around.Corner + around.Size * (anchorMin + (anchorMax - anchorMin) * pivot);
        }
    }

    private Rect Around
    {
        get
        {
            if (Parent is not RectTransform parent) return default;
            return followsWindow && Object.FindAbove<CanvasRoot>() is { } canvas ? parent.Rect.Grown(canvas.Margin) : parent.Rect;
        }
    }

    /// Who is going to rebuild its layout.
    internal Layouts? MarkedBy { get; set; }

    /// From its own space to the plane of all canvases. Nothing there gets smaller with distance; a turned card gets narrow.
    internal Matrix3x2 OnPlane
    {
        get
        {
            var world = World;
            return new Matrix3x2(world.M11, world.M12, world.M21, world.M22, world.M41, world.M42);
        }
    }

    private Matrix3x2 ToPixels => OnPlane * Host.Current.Canvases.ToPixels;

    /// The point of this rectangle's own space that lies under a pixel of the window.
    public Vector2 FromScreen(Vector2 pixels) => TryFromScreen(pixels, out var local) ? local : Vector2.Zero;

    /// The pixel of the window at a point of this rectangle's own space.
    public Vector2 ToScreen(Vector2 local) => Vector2.Transform(local, ToPixels);

    /// Whether a pixel of the window lies inside.
    public bool IsUnder(Vector2 pixels) => TryFromScreen(pixels, out var local) && Rect.Contains(local);

    /// What the components of this control want along an axis, as far as they say anything.
    public Wish WishFor(Axis axis)
    {
        var wish = Wish.None;
        int minimum = int.MinValue, preferred = int.MinValue, flexible = int.MinValue;
        foreach (var component in Object.ComponentList)
        {
            if (component is not IMeasured measured || !component.IsEnabled) continue;
            var own = measured.WishFor(axis);
            wish = new Wish(
                Choose(wish.Minimum, own.Minimum, ref minimum, measured.Priority),
                Choose(wish.Preferred, own.Preferred, ref preferred, measured.Priority),
                Choose(wish.Flexible, own.Flexible, ref flexible, measured.Priority));
        }
        return wish;
    }

    /// Asks for a new layout at the frame's end, because what this control wants or holds is another thing now.
    public void MarkLayout()
    {
        if (Object.IsAwake) Host.Current.Canvases.Layouts.Mark(this);
    }

    /// Brings this and all below into shape at once; sizes and positions are right afterwards.
    public void LayoutNow() => Host.Current.Canvases.Layouts.RebuildNow(this);

    internal float OwnSize(Axis axis) =>
        (DefaultSize is { } defaultSize && anchorMin[(int)axis] != anchorMax[(int)axis] ? defaultSize : Size)[(int)axis];

    /// Sets the size along one axis; the anchors stay.
    internal void SetSize(Axis axis, float length)
    {
        var extra = extraSize;
        extra[(int)axis] += length - Size[(int)axis];
        Set(ref extraSize, extra);
    }

    /// Docks the rectangle to the parent's left edge, or its upper one, at a distance and with a size along that axis.
    internal void Dock(Axis axis, float distance, float length)
    {
        var (i, isVertical) = ((int)axis, axis == Axis.Vertical);
        var (min, max, extra, position) = (anchorMin, anchorMax, extraSize, anchoredPosition);
        min[i] = max[i] = isVertical ? 1 : 0;
        extra[i] = length;
        position[i] = isVertical ? length * (pivot.Y - 1) - distance : length * pivot.X + distance;
        Set(ref anchorMin, min);
        Set(ref anchorMax, max);
        Set(ref extraSize, extra);
        AnchoredPosition = position;
    }

    /// Whatever is put on a canvas has a rectangle from then on.
    protected internal override Transform Adopt(Transform child) => child as RectTransform ?? new RectTransform(child);

    protected internal override void ParentChanged() => Resized();
    protected internal override void ChildrenChanged() => MarkLayout();

    /// The size may be another one, and with it the places and sizes of all that hangs on it.
    internal void Resized()
    {
        Moved();
        if (!isSizeKnown) return;
        isSizeKnown = false;
        if (Object.IsAwake) Host.Current.Canvases.Layouts.MarkResized(this);
        foreach (var child in Object.ChildList)
            if (child.Transform is RectTransform rect) rect.Resized();
    }

    // What is shrunk to nothing lies under no pixel.
    private bool TryFromScreen(Vector2 pixels, out Vector2 local)
    {
        var isThere = Matrix3x2.Invert(ToPixels, out var inverse);
        local = Vector2.Transform(pixels, inverse);
        return isThere;
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        Resized();
    }

    private static float Choose(float known, float other, ref int priority, int otherPriority)
    {
        if (other < 0 || otherPriority < priority) return known;
        var chosen = otherPriority > priority ? other : Math.Max(known, other);
        priority = otherPriority;
        return chosen;
    }

    private void SetOffsets(Vector2 min, Vector2 max)
    {
        ExtraSize = max - min;
        AnchoredPosition = min + (max - min) * pivot;
    }
}
