namespace Skirmish.Engine.Canvas;

public enum Axis { Horizontal, Vertical }

/// The room that something wants along one axis. What is below 0 is not said.
public readonly record struct Wish(float Minimum, float Preferred, float Flexible = -1)
{
    public static readonly Wish None = new(-1, -1);

    /// Of each value the larger one.
    public Wish Or(Wish other) => new(
        Math.Max(Minimum, other.Minimum), Math.Max(Preferred, other.Preferred), Math.Max(Flexible, other.Flexible));
}

/// A component that tells layouts how large its control wants to be.
public interface IMeasured
{
    /// Where several components of one control have a say, the highest priority counts, for each value alone.
    int Priority => 0;

    /// Widths are asked first; when the height is asked, the width is final.
    Wish WishFor(Axis axis);
}
