namespace Skirmish.Engine.Canvas;

/// Room that a layout leaves free at its edges.
public readonly record struct Padding(float Left, float Top, float Right, float Bottom)
{
    public static implicit operator Padding(float all) => new(all, all, all, all);

    /// On the left, or above.
    public float Before(Axis axis) => axis == Axis.Horizontal ? Left : Top;

    /// On both sides together.
    public float Along(Axis axis) => axis == Axis.Horizontal ? Left + Right : Top + Bottom;
}
