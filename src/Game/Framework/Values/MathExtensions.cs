namespace Skirmish.Framework.Values;

public static class MathExtensions
{
    public static float LerpFromRange(this RangedFloat range, float t) => range.LerpFromRangeUnclamped(Math.Clamp(t, 0, 1));
    public static float LerpFromRangeUnclamped(this RangedFloat range, float t) => range.Min + (range.Max - range.Min) * t;
    public static float LerpFromRange(this RangedInt range, float t) => new RangedFloat(range.Min, range.Max).LerpFromRange(t);

    public static float LerpFromRangeUnclamped(this RangedInt range, float t) =>
        new RangedFloat(range.Min, range.Max).LerpFromRangeUnclamped(t);

    public static void Swap<T>(ref T a, ref T b) => (a, b) = (b, a);

    /// <summary>Rounds to the nearest multiple of the step; midpoints round to the even multiple.</summary>
    public static float Snap(this float value, float step) => MathF.Round(value / step) * step;

    public static bool Approximately(this float value, float compare) =>
        MathF.Abs(compare - value) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(value), MathF.Abs(compare)), 8 * float.Epsilon);

    /// <summary>Moves a value inside the range to the nearer bound. Values outside are unchanged.</summary>
    public static float NotInRange(this float num, float min, float max)
    {
        var (low, high) = min < max ? (min, max) : (max, min);
        if (num < low || num > high) return num;
        return num == low || num + (high - low) * 0.5f < high ? low : high;
    }

    public static int NotInRange(this int num, int min, int max) => (int)((float)num).NotInRange(min, max);

    /// <summary>Returns the nearer point, or the larger one on a tie.</summary>
    public static float ClosestPoint(this float num, float pointA, float pointB)
    {
        var (low, high) = pointA < pointB ? (pointA, pointB) : (pointB, pointA);
        return num.NotInRange(low, high) + (high - low) * 0.5f >= high ? high : low;
    }

    public static bool ClosestPointIsA(this float num, float pointA, float pointB) =>
        num.ClosestPoint(pointA, pointB).Approximately(pointA);
}
