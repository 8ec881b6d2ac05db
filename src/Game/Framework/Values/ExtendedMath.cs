namespace Skirmish.Framework.Values;

public static class ExtendedMath
{
    /// <summary>
    /// A point on an arc that peaks <paramref name="height"/> above the line from start to end. For t above 1 it falls
    /// vertically.
    /// </summary>
    public static Vector3 Parabola(Vector3 start, Vector3 end, float height, float t) =>
        Vector3.Lerp(start, end, Math.Clamp(t, 0, 1)).OffsetY(4 * height * t * (1 - t));

    public static float Remap(float value, float fromLow, float fromHigh, float toLow, float toHigh) =>
        (value - fromLow) / (fromHigh - fromLow) * (toHigh - toLow) + toLow;

    public static bool AlmostEquals(float value, float valueToCompare) => MathF.Abs(value - valueToCompare) < float.Epsilon;
}
