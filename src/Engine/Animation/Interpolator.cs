/*
 * Supplies the arithmetic that lets one generic tween animate different value types. A tween is
 * given one of these shared, stateless instances, and a variant can replace a single function
 * through a with expression, as the jump tweens do with Lerp.
 */
namespace Skirmish.Engine.Animation;

/// <summary>Interpolation and addition for a value type. Factors outside [0, 1] extrapolate.</summary>
public sealed record Interpolator<T>(Func<T, T, double, T> Lerp, Func<T, T, T> Add);

public static class Interpolator
{
    /// <summary>
    /// Computes in double, so that the difference of two large floats neither overflows nor loses
    /// digits before it is scaled.
    /// </summary>
    public static readonly Interpolator<float> Floats = new(
        static (a, b, t) => (float)(a + ((double)b - a) * t),
        static (a, b) => a + b);

    public static readonly Interpolator<double> Doubles = new(
        static (a, b, t) => a + (b - a) * t,
        static (a, b) => a + b);

    /// <summary>
    /// Rounds the scaled change, not the sum. Halves go to the even number: from 0 to 5 at 0.5
    /// gives 2.
    /// </summary>
    public static readonly Interpolator<long> Longs = new(
        static (a, b, t) => a + (long)Math.Round((b - a) * t),
        static (a, b) => a + b);

    public static readonly Interpolator<Vector2> Vectors2 = new(
        static (a, b, t) => a + (b - a) * (float)t,
        static (a, b) => a + b);

    public static readonly Interpolator<Vector3> Vectors3 = new(
        static (a, b, t) => a + (b - a) * (float)t,
        static (a, b) => a + b);

    public static readonly Interpolator<Color> Colors = new(
        static (a, b, t) => Color.Lerp(a, b, (float)t),
        static (a, b) => new Color(a.R + b.R, a.G + b.G, a.B + b.B, a.A + b.A));

    /// <summary>
    /// Adding means composing by a quaternion product, so the order of the operands matters.
    /// </summary>
    public static readonly Interpolator<Quaternion> Rotations = new(
        static (a, b, t) => Quaternion.Slerp(a, b, (float)t),
        static (a, b) => a * b);

    /// <summary>Keeps the start value until the factor reaches 1.</summary>
    public static readonly Interpolator<bool> Bools = new(static (a, b, t) => t < 1 ? a : b, static (a, b) => a != b);
}
