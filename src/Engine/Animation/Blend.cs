/*
 * Pairs two functions for a value type: `Mix` goes from a first value towards a second by a part,
 * and `Add` joins two values. `Clip` passes these to its tracks, which mix between neighbouring
 * keys and again while fading.
 */
namespace Skirmish.Engine.Animation;

/// How values of a type are mixed and added up. Parts below 0 and above 1 lie beyond the two values.
public sealed record Blend<T>(Func<T, T, double, T> Mix, Func<T, T, T> Add);

public static class Blend
{
    /// <summary>
    /// Works in double and rounds to float once, at the end, so far-apart values lose less.
    /// </summary>
    public static readonly Blend<float> Floats = new(
        static (a, b, part) => (float)(a + ((double)b - a) * part),
        static (a, b) => a + b);

    public static readonly Blend<double> Doubles = new(
        static (a, b, part) => a + (b - a) * part,
        static (a, b) => a + b);

    /// <summary>
    /// Only the distance is rounded, halves to even: 10 to 15 at 0.5 gives 10 + 2 = 12.
    /// </summary>
    public static readonly Blend<long> WholeNumbers = new(
        static (a, b, part) => a + (long)Math.Round((b - a) * part),
        static (a, b) => a + b);

    public static readonly Blend<Vector2> Vectors2 = new(
        static (a, b, part) => a + (b - a) * (float)part,
        static (a, b) => a + b);

    public static readonly Blend<Vector3> Vectors3 = new(
        static (a, b, part) => a + (b - a) * (float)part,
        static (a, b) => a + b);

    public static readonly Blend<Color> Colors = new(
        static (a, b, part) => Color.Lerp(a, b, (float)part),
        static (a, b) => new Color(a.R + b.R, a.G + b.G, a.B + b.B, a.A + b.A));

    /// <summary>
    /// Adding multiplies, so the order of the two matters.
    /// </summary>
    public static readonly Blend<Quaternion> Rotations = new(
        static (a, b, part) => Quaternion.Slerp(a, b, (float)part),
        static (a, b) => a * b);

    /// Changes at the very end of the way.
    public static readonly Blend<bool> Switches = new(static (a, b, part) => part < 1 ? a : b, static (a, b) => a != b);
}
