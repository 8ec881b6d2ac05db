namespace Skirmish.Framework.Values;

public static class ExtendedMath
{
    /// A point of an arc that rises by the height above the straight way. Beyond the end it only goes on falling.
    public static Vector3 Parabola(Vector3 start, Vector3 end, float height, float t) =>
        Vector3.Lerp(start, end, Math.Clamp(t, 0, 1)).OffsetY(4 * height * t * (1 - t));

    public static float Remap(float value, float fromLow, float fromHigh, float toLow, float toHigh) =>
        (value - fromLow) / (fromHigh - fromLow) * (toHigh - toLow) + toLow;

    public static bool AlmostEquals(float value, float valueToCompare) => MathF.Abs(value - valueToCompare) < float.Epsilon;
}
