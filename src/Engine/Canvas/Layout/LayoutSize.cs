namespace Skirmish.Engine.Canvas.Layout;

/// <summary>Minimum, preferred and flexible size on one axis; negative means unset.</summary>
public readonly record struct LayoutSize(float Minimum, float Preferred, float Flexible = -1)
{
    public static readonly LayoutSize Unset = new(-1, -1);

    /// <summary>The length for a part in a row or column of this size.</summary>
    public float FitInto(float available) =>
        Flexible > 0 ? Math.Max(available, Minimum) : Math.Clamp(available, Minimum, Preferred);

    /// <summary>The component-wise maximum.</summary>
    public LayoutSize Max(LayoutSize other) => new(
        Math.Max(Minimum, other.Minimum), Math.Max(Preferred, other.Preferred), Math.Max(Flexible, other.Flexible));
}
