namespace Skirmish.Engine.Animation;

/// <summary>A curve point with its incoming and outgoing slopes, which are flat by default.</summary>
public readonly record struct CurveKey(float Time, float Value, float SlopeIn = 0, float SlopeOut = 0);

/// <summary>A cubic Hermite curve through keys.</summary>
public sealed class Curve
{
    private readonly CurveKey[] keys;

    /// <summary>Without keys, the curve eases in and out from (0, 0) to (1, 1).</summary>
    public Curve(params CurveKey[] keys) =>
        this.keys = keys.Length == 0 ? [new CurveKey(0, 0), new CurveKey(1, 1)] : [.. keys.OrderBy(key => key.Time)];

    /// <summary>Creates a piecewise linear curve.</summary>
    public static Curve Linear(params ReadOnlySpan<(float Time, float Value)> points)
    {
        var keys = new CurveKey[points.Length];
        for (var i = 0; i < keys.Length; i++)
            keys[i] = new CurveKey(points[i].Time, points[i].Value,
                i == 0 ? 0 : Slope(points[i - 1], points[i]),
                i == keys.Length - 1 ? 0 : Slope(points[i], points[i + 1]));
        return new Curve(keys);

        static float Slope((float Time, float Value) a, (float Time, float Value) b) => (b.Value - a.Value) / (b.Time - a.Time);
    }

    /// <summary>Returns the value at a time, clamped to the first and last key.</summary>
    public float Evaluate(float time)
    {
        var next = 0;
        while (next < keys.Length && keys[next].Time <= time) next++;
        if (next == 0) return keys[0].Value;
        if (next == keys.Length) return keys[^1].Value;

        CurveKey a = keys[next - 1], b = keys[next];
        var width = b.Time - a.Time;
        var t = (time - a.Time) / width;
        var rise = b.Value - a.Value;
        var outTerm = a.SlopeOut * width - rise;
        var inTerm = rise - b.SlopeIn * width;
        return a.Value + t * rise + t * (1 - t) * ((1 - t) * outTerm + t * inTerm);
    }
}
