/*
 * Replaces, shifts, clamps, negates and snaps vector components, and averages or searches sets of
 * vectors. The vectors are value types passed by copy, so callers must use the returned value;
 * calling SetX alone changes nothing. Clamping goes through the private Clamp and snapping through
 * the float Snap extension, so their edge cases apply here as well.
 */
namespace Skirmish.Framework.Values;

/// <summary>Vector helpers. All return a new vector and leave their argument unchanged.</summary>
public static class VectorExtensions
{
    public static Vector2 SetX(this Vector2 v, float x) => v with { X = x };
    public static Vector2 SetY(this Vector2 v, float y) => v with { Y = y };
    public static Vector3 SetX(this Vector3 v, float x) => v with { X = x };
    public static Vector3 SetY(this Vector3 v, float y) => v with { Y = y };
    public static Vector3 SetZ(this Vector3 v, float z) => v with { Z = z };
    public static Vector3 SetXY(this Vector3 v, float x, float y) => new(x, y, v.Z);
    public static Vector3 SetXZ(this Vector3 v, float x, float z) => new(x, v.Y, z);
    public static Vector3 SetYZ(this Vector3 v, float y, float z) => new(v.X, y, z);

    public static Vector2 OffsetX(this Vector2 v, float x) => v.OffsetXY(x, 0);
    public static Vector2 OffsetY(this Vector2 v, float y) => v.OffsetXY(0, y);
    public static Vector2 OffsetXY(this Vector2 v, float x, float y) => v + new Vector2(x, y);
    public static Vector3 OffsetX(this Vector3 v, float x) => v + new Vector3(x, 0, 0);
    public static Vector3 OffsetY(this Vector3 v, float y) => v + new Vector3(0, y, 0);
    public static Vector3 OffsetZ(this Vector3 v, float z) => v + new Vector3(0, 0, z);
    public static Vector3 OffsetXY(this Vector3 v, float x, float y) => v + new Vector3(x, y, 0);
    public static Vector3 OffsetXZ(this Vector3 v, float x, float z) => v + new Vector3(x, 0, z);
    public static Vector3 OffsetYZ(this Vector3 v, float y, float z) => v + new Vector3(0, y, z);
    /// <summary>
    /// The 2D offset applies to X and Y; Z is kept.
    /// </summary>
    public static Vector3 Offset(this Vector3 v, Vector2 offset) => v.OffsetXY(offset.X, offset.Y);

    /// <summary>
    /// With reversed bounds the lower check comes first: for min 5 and max 1, a value of 3 gives 5
    /// and a value of 7 gives 1.
    /// </summary>
    public static Vector2 ClampX(this Vector2 v, float min, float max) => v.SetX(Clamp(v.X, min, max));
    public static Vector2 ClampY(this Vector2 v, float min, float max) => v.SetY(Clamp(v.Y, min, max));
    public static Vector3 ClampX(this Vector3 v, float min, float max) => v.SetX(Clamp(v.X, min, max));
    public static Vector3 ClampY(this Vector3 v, float min, float max) => v.SetY(Clamp(v.Y, min, max));

    public static Vector2 InvertX(this Vector2 v) => v.SetX(-v.X);
    public static Vector2 InvertY(this Vector2 v) => v.SetY(-v.Y);

    /// <summary>
    /// Each component snaps on its own: with a step of 5, (7.4, 8) becomes (5, 10). The step must
    /// not be zero, as dividing by it leads to NaN.
    /// </summary>
    public static Vector2 SnapValue(this Vector2 v, float snapValue) => new(v.X.Snap(snapValue), v.Y.Snap(snapValue));

    public static Vector3 SnapValue(this Vector3 v, float snapValue) =>
        new(v.X.Snap(snapValue), v.Y.Snap(snapValue), v.Z.Snap(snapValue));

    /// <summary>
    /// Midpoints go to the even number, so 2.5 becomes 2 and 3.5 becomes 4.
    /// </summary>
    public static Vector2 SnapToOne(this Vector2 v) => v.SnapValue(1);
    public static Vector3 SnapToOne(this Vector3 v) => v.SnapValue(1);

    /// <summary>Returns zero for a null or empty array.</summary>
    public static Vector2 AverageVector(this Vector2[]? vectors) =>
        vectors.IsNullOrEmpty() ? Vector2.Zero : vectors.Aggregate(Vector2.Add) / vectors.Length;

    /// <summary>
    /// The empty check must come first, because Aggregate without a seed throws on an empty array.
    /// For X values 2 and 4 the sum 6 is divided by 2, giving 3.
    /// </summary>
    public static Vector3 AverageVector(this Vector3[]? vectors) =>
        vectors.IsNullOrEmpty() ? Vector3.Zero : vectors.Aggregate(Vector3.Add) / vectors.Length;

    /// <summary>Returns the nearest position, the first on a tie, or zero if there are none.</summary>
    public static Vector3 GetClosest(this Vector3 position, IEnumerable<Vector3> positions) =>
        positions.DefaultIfEmpty().MinBy(other => Vector3.DistanceSquared(position, other));

    /// <summary>
    /// Same search with the arguments swapped, for calls that start from the collection.
    /// </summary>
    public static Vector3 GetClosest(this IEnumerable<Vector3> positions, Vector3 position) => position.GetClosest(positions);

    // Unlike Math.Clamp, this does not throw if min is greater than max.
    private static float Clamp(float value, float min, float max) => value < min ? min : value > max ? max : value;
}
