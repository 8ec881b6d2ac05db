namespace Skirmish.Engine.Canvas;

/// The room that something wants along one axis. What is below 0 is not said.
public readonly record struct Wish(float Minimum, float Preferred, float Flexible = -1)
{
    public static readonly Wish None = new(-1, -1);

    /// Of each value the larger one.
    public Wish Or(Wish other) => new(
        Math.Max(Minimum, other.Minimum), Math.Max(Preferred, other.Preferred), Math.Max(Flexible, other.Flexible));
}
