namespace Skirmish.Engine.Canvas.Layout;

public readonly record struct Padding(float Left, float Top, float Right, float Bottom)
{
    public static implicit operator Padding(float all) => new(all, all, all, all);

    /// <summary>The left or top padding.</summary>
    public float Leading(Axis axis) => axis == Axis.Horizontal ? Left : Top;

    /// <summary>The sum of both sides on an axis.</summary>
    public float Total(Axis axis) => axis == Axis.Horizontal ? Left + Right : Top + Bottom;
}
