namespace Skirmish.Engine.Canvas.Painting;

/// <summary>How an image with a fill amount below 1 is drawn.</summary>
public enum FillMode
{
    /// <summary>Clipped along an axis, starting at the named edge.</summary>
    FromLeft, FromRight, FromBottom, FromTop,

    /// <summary>Clipped to a sector that starts at the top.</summary>
    Clockwise, CounterClockwise,

    /// <summary>Resized from the left instead of clipped, so that a bar keeps its rounded end.</summary>
    Bar,
}
