namespace Skirmish.Engine.Canvas;

/// A component that tells layouts how large its control wants to be.
public interface IMeasured
{
    /// Where several components of one control have a say, the highest priority counts, for each value alone.
    int Priority => 0;

    /// Widths are asked first; when the height is asked, the width is final.
    Wish WishFor(Axis axis);
}
