namespace Skirmish.Engine.Canvas.Painting;

/// In which way an image is filled when it is shown in part.
public enum Filling
{
    /// Cut off, seen from where it begins.
    FromLeft, FromRight, FromBottom, FromTop,

    /// Like the hand of a clock, from the top.
    Clockwise, CounterClockwise,

    /// From the left, and as a whole: the round end of a bar stays round.
    Bar,
}
