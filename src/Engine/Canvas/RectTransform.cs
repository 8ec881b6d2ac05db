using System.Reactive.Subjects;
using Skirmish.Engine.Canvas.Layout;

namespace Skirmish.Engine.Canvas;

/// <summary>
/// A rectangle anchored to its parent's rectangle, which it fills by default. Local space has its origin at the pivot, x right
/// and y up, in page units.
/// </summary>
public sealed class RectTransform : Transform
{
    private Vector2 anchorMin = Vector2.Zero, anchorMax = Vector2.One, pivot = new(0.5f);
    private Vector2 anchoredPosition, sizeDelta, size;
    private float depth;
    private bool isSizeCached;

    private Subject<Vector2>? resized;
    private Vector2 publishedSize;

    public RectTransform()
    {
    }

    private RectTransform(Transform source)
    {
        Object = source.Object;
        LocalRotation = source.LocalRotation;
        LocalScale = source.LocalScale;
        anchoredPosition = new Vector2(source.LocalPosition.X, source.LocalPosition.Y);
        depth = source.LocalPosition.Z;
        // The children were laid out against an empty parent. This makes the next InvalidateSize() reach them.
        isSizeCached = true;
    }

    /// <summary>The anchor of the bottom left corner, as a fraction of the parent's size.</summary>
    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => Set(ref anchorMin, value);
    }

    /// <summary>The anchor of the top right corner, as a fraction of the parent's size.</summary>
    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => Set(ref anchorMax, value);
    }

    /// <summary>The origin for position, rotation and scale, as a fraction of this rectangle's size.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set => Set(ref pivot, value);
    }

    /// <summary>The pivot's offset from its reference point between the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get => anchoredPosition;
        set
        {
            if (anchoredPosition == value) return;
            anchoredPosition = value;
            MarkDirty();
        }
    }

    /// <summary>The size minus the distance between the anchors.</summary>
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set => Set(ref sizeDelta, value);
    }

    /// <summary>The bottom left corner's offset from its anchor.</summary>
    public Vector2 OffsetMin
    {
        get => anchoredPosition - sizeDelta * pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>The top right corner's offset from its anchor.</summary>
    public Vector2 OffsetMax
    {
        get => anchoredPosition + sizeDelta * (Vector2.One - pivot);
        set => SetOffsets(OffsetMin, value);
    }

    public Vector2 Size
    {
        get
        {
            if (isSizeCached) return size;
            size = AnchorArea.Size * (anchorMax - anchorMin) + sizeDelta;
            isSizeCached = true;
            return size;
        }
        set => SizeDelta += value - Size;
    }

    /// <summary>The rectangle in local space.</summary>
    public Rect Rect => new(-pivot * Size, Size);

    /// <summary>Extends the anchor area by the margin between page and window, for dimming layers and corner buttons.</summary>
    public bool AnchorsToWindow
    {
        get;
        set
        {
            field = value;
            InvalidateSize();
        }
    }

    public override Vector3 LocalPosition
    {
        get => new(AnchorPoint + anchoredPosition, depth);
        set
        {
            depth = value.Z;
            anchoredPosition = new Vector2(value.X, value.Y) - AnchorPoint;
            MarkDirty();
        }
    }

    private Vector2 AnchorPoint
    {
        get
        {
            var area = AnchorArea;
            return area.Min + area.Size * (anchorMin + (anchorMax - anchorMin) * pivot);
        }
    }

    private Rect AnchorArea
    {
        get
        {
            if (Parent is not RectTransform parent) return default;
            return AnchorsToWindow && Object.FindInParents<CanvasRoot>() is { } canvas
                ? parent.Rect.Inflated(canvas.Margin) : parent.Rect;
        }
    }

    /// <summary>The queue in which this rectangle waits for a layout rebuild; null if it is not dirty.</summary>
    internal LayoutQueue? DirtyQueue { get; set; }

    /// <summary>
    /// Transforms local space to the canvas plane. The projection is orthographic, so a rotated card only gets narrower.
    /// </summary>
    internal Matrix3x2 LocalToCanvasPlane
    {
        get
        {
            var world = WorldMatrix;
            return new Matrix3x2(world.M11, world.M12, world.M21, world.M22, world.M41, world.M42);
        }
    }

    private Matrix3x2 ToPixels => LocalToCanvasPlane * Host.Current.Canvases.ToPixels;

    /// <summary>Converts window pixels to local space. Returns zero if the rectangle is scaled to zero.</summary>
    public Vector2 FromScreen(Vector2 pixels) => TryFromScreen(pixels, out var local) ? local : Vector2.Zero;

    /// <summary>Converts a local point to window pixels.</summary>
    public Vector2 ToScreen(Vector2 local) => Vector2.Transform(local, ToPixels);

    /// <summary>Whether the rectangle contains a window pixel.</summary>
    public bool ContainsScreenPoint(Vector2 pixels) => TryFromScreen(pixels, out var local) && Rect.Contains(local);

    /// <summary>The rectangle of another, unrotated transform in this one's local space. It may be on another canvas.</summary>
    public Rect RectOf(RectTransform other)
    {
        var corner = FromScreen(other.ToScreen(other.Rect.Min));
        return new Rect(corner, FromScreen(other.ToScreen(other.Rect.Min + other.Size)) - corner);
    }

    /// <summary>Combines the sizes that the control's <see cref="ILayoutElement"/> components report, by priority.</summary>
    public LayoutSize GetLayoutSize(Axis axis)
    {
        var result = LayoutSize.Unset;
        int minimum = int.MinValue, preferred = int.MinValue, flexible = int.MinValue;
        foreach (var component in Object.ComponentList)
        {
            if (component is not ILayoutElement measured || !component.IsEnabled) continue;
            var reported = measured.GetLayoutSize(axis);
            result = new LayoutSize(
                ChooseByPriority(result.Minimum, reported.Minimum, ref minimum, measured.Priority),
                ChooseByPriority(result.Preferred, reported.Preferred, ref preferred, measured.Priority),
                ChooseByPriority(result.Flexible, reported.Flexible, ref flexible, measured.Priority));
        }
        return result;
    }

    /// <summary>Emits the new size after the layout pass of each frame in which it changed, before drawing.</summary>
    public IObservable<Vector2> Resized
    {
        get
        {
            if (resized == null) (resized, publishedSize) = (new Subject<Vector2>(), Size);
            return resized;
        }
    }

    /// <summary>Schedules a layout rebuild for the end of the frame.</summary>
    public void MarkLayoutDirty()
    {
        if (Object.IsInitialized) Host.Current.Canvases.LayoutQueue.MarkDirty(this);
    }

    /// <summary>Rebuilds the layout immediately, so that sizes and positions can be read afterwards.</summary>
    public void RebuildLayoutNow() => Host.Current.Canvases.LayoutQueue.RebuildNow(this);

    internal void PublishSize()
    {
        if (Size != publishedSize) resized?.OnNext(publishedSize = Size);
    }

    /// <summary>Sets the size on one axis without changing the anchors.</summary>
    internal void SetSize(Axis axis, float length)
    {
        var delta = sizeDelta;
        delta[(int)axis] += length - Size[(int)axis];
        Set(ref sizeDelta, delta);
    }

    /// <summary>
    /// Anchors the rectangle to the parent's left or top edge, with the given distance and length on that axis.
    /// </summary>
    public void Dock(Axis axis, float distance, float length)
    {
        var i = (int)axis;
        var isVertical = axis == Axis.Vertical;
        var (min, max, delta, position) = (anchorMin, anchorMax, sizeDelta, anchoredPosition);
        min[i] = max[i] = isVertical ? 1 : 0;
        delta[i] = length;
        position[i] = isVertical ? length * (pivot.Y - 1) - distance : length * pivot.X + distance;
        Set(ref anchorMin, min);
        Set(ref anchorMax, max);
        Set(ref sizeDelta, delta);
        AnchoredPosition = position;
    }

    /// <summary>Ensures that every child has a <see cref="RectTransform"/>.</summary>
    protected internal override Transform AdaptChild(Transform child) => child as RectTransform ?? new RectTransform(child);

    protected internal override void OnParentChanged() => InvalidateSize();
    protected internal override void OnChildrenChanged() => MarkLayoutDirty();

    /// <summary>Invalidates the cached size and position of this rectangle and its descendants.</summary>
    internal void InvalidateSize()
    {
        MarkDirty();
        if (!isSizeCached) return;
        isSizeCached = false;
        if (Object.IsInitialized) Host.Current.Canvases.LayoutQueue.MarkResized(this);
        if (resized != null) Host.Current.Canvases.LayoutQueue.PublishSizeLater(this);
        foreach (var child in Object.ChildList)
            if (child.Transform is RectTransform rect) rect.InvalidateSize();
    }

    // Fails for a zero scale, which has no inverse.
    private bool TryFromScreen(Vector2 pixels, out Vector2 local)
    {
        var isInvertible = Matrix3x2.Invert(ToPixels, out var inverse);
        local = Vector2.Transform(pixels, inverse);
        return isInvertible;
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        InvalidateSize();
    }

    private static float ChooseByPriority(float current, float other, ref int priority, int otherPriority)
    {
        if (other < 0 || otherPriority < priority) return current;
        var chosen = otherPriority > priority ? other : Math.Max(current, other);
        priority = otherPriority;
        return chosen;
    }

    private void SetOffsets(Vector2 min, Vector2 max)
    {
        SizeDelta = max - min;
        AnchoredPosition = min + (max - min) * pivot;
    }
}
