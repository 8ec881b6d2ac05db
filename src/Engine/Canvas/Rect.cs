namespace Skirmish.Engine.Canvas;

/// <summary>A rectangle with y up; X and Y are its bottom left corner.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public Rect(Vector2 corner, Vector2 size) : this(corner.X, corner.Y, size.X, size.Y)
    {
    }

    public float Left => X;
    public float Bottom => Y;
    public float Right => X + Width;
    public float Top => Y + Height;
    public Vector2 Min => new(X, Y);
    public Vector2 Size => new(Width, Height);
    public Vector2 Center => Min + Size / 2;

    public bool Contains(Vector2 point) => point.X >= Left && point.X <= Right && point.Y >= Bottom && point.Y <= Top;

    /// <summary>Returns the part that both rectangles cover.</summary>
    public Rect Intersected(Rect other)
    {
        var min = Vector2.Max(Min, other.Min);
        return new Rect(min, Vector2.Min(Min + Size, other.Min + other.Size) - min);
    }

    /// <summary>Expands every side by the margin.</summary>
    public Rect Inflated(Vector2 margin) => new(Min - margin, Size + 2 * margin);
}
