namespace Skirmish.Engine.Animation;

/// A point of a curve, and how steeply the curve comes to it and leaves it. Without slopes it lies flat there.
public readonly record struct CurveKey(float Time, float Value, float SlopeIn = 0, float SlopeOut = 0);

/// A smooth line through keys.
public sealed class Curve
{
    private readonly CurveKey[] keys;

    /// Without keys, the gentle way from (0, 0) to (1, 1).
    public Curve(params CurveKey[] keys) =>
        this.keys = keys.Length == 0 ? [new CurveKey(0, 0), new CurveKey(1, 1)] : [.. keys.OrderBy(key => key.Time)];

    public IReadOnlyList<CurveKey> Keys => keys;

    /// Straight lines from point to point.
    public static Curve Straight(params ReadOnlySpan<(float Time, float Value)> points)
    {
        var keys = new CurveKey[points.Length];
        for (var i = 0; i < keys.Length; i++)
            keys[i] = new CurveKey(points[i].Time, points[i].Value,
                i == 0 ? 0 : Slope(points[i - 1], points[i]),
                i == keys.Length - 1 ? 0 : Slope(points[i], points[i + 1]));
        return new Curve(keys);

        static float Slope((float Time, float Value) a, (float Time, float Value) b) => (b.Value - a.Value) / (b.Time - a.Time);
    }

    /// The value at a time; before the first key and after the last one it is theirs.
    public float At(float time)
    {
        var next = 0;
        while (next < keys.Length && keys[next].Time <= time) next++;
        if (next == 0) return keys[0].Value;
        if (next == keys.Length) return keys[^1].Value;

        // The cubic that meets both values and both slopes.
        CurveKey a = keys[next - 1], b = keys[next];
        var width = b.Time - a.Time;
        var t = (time - a.Time) / width;
        var rise = b.Value - a.Value;
        var leaving = a.SlopeOut * width - rise;
        var arriving = rise - b.SlopeIn * width;
        return a.Value + t * rise + t * (1 - t) * ((1 - t) * leaving + t * arriving);
    }
}
