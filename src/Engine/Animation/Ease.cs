namespace Skirmish.Engine.Animation;

/// Ways from 0 to 1: "In" begins gently, "Out" ends gently, "InOut" does both.
public static class Ease
{
    /// How far `Back` swings beyond the end: a tenth of the way.
    private const float Overshoot = 1.70158f;

    public static float Linear(float t) => t;

    /// The default of every tween, and of a curve.
    public static float Smooth(float t) => t * t * (3 - 2 * t);

    public static float InQuad(float t) => t * t;
    public static float OutQuad(float t) => Out(InQuad, t);
    public static float InOutQuad(float t) => InOut(InQuad, t);

    public static float InCubic(float t) => t * t * t;
    public static float OutCubic(float t) => Out(InCubic, t);
    public static float InOutCubic(float t) => InOut(InCubic, t);

    public static float InQuart(float t) => t * t * t * t;
    public static float OutQuart(float t) => Out(InQuart, t);
    public static float InOutQuart(float t) => InOut(InQuart, t);

    public static float InQuint(float t) => t * t * t * t * t;
    public static float OutQuint(float t) => Out(InQuint, t);
    public static float InOutQuint(float t) => InOut(InQuint, t);

    public static float InSine(float t) => 1 - MathF.Cos(t * MathF.PI / 2);
    public static float OutSine(float t) => Out(InSine, t);
    public static float InOutSine(float t) => InOut(InSine, t);

    public static float InExpo(float t) => t <= 0 ? 0 : MathF.Pow(2, 10 * t - 10);
    public static float OutExpo(float t) => Out(InExpo, t);
    public static float InOutExpo(float t) => InOut(InExpo, t);

    public static float InCirc(float t) => 1 - MathF.Sqrt(1 - t * t);
    public static float OutCirc(float t) => Out(InCirc, t);
    public static float InOutCirc(float t) => InOut(InCirc, t);

    /// Draws back before it goes.
    public static float InBack(float t) => t * t * (t + Overshoot * (t - 1));

    /// Shoots a little beyond the end and returns.
    public static float OutBack(float t) => Out(InBack, t);
    public static float InOutBack(float t) => InOut(InBack, t);

    public static float InElastic(float t) =>
        t is <= 0 or >= 1 ? t : -MathF.Pow(2, 10 * t - 10) * MathF.Sin((10 * t - 10.75f) * MathF.Tau / 3);
    public static float OutElastic(float t) => Out(InElastic, t);
    public static float InOutElastic(float t) => InOut(InElastic, t);

    public static float InBounce(float t) => 1 - OutBounce(1 - t);

    /// Falls to the end and bounces there three times, each time half as far.
    public static float OutBounce(float t)
    {
        // Four parabolas of one gravity: the fall, then hops of 1/2, 1/4 and 1/8 of the whole width.
        const float gravity = 7.5625f, width = 2.75f;
        if (t >= 1) return 1;
        if (t < 1 / width) return gravity * t * t;
        if (t < 2 / width) return Hop(t - 1.5f / width, 0.75f);
        return t < 2.5f / width ? Hop(t - 2.25f / width, 0.9375f) : Hop(t - 2.625f / width, 0.984375f);

        static float Hop(float fromTop, float top) => gravity * fromTop * fromTop + top;
    }
    public static float InOutBounce(float t) => InOut(InBounce, t);

    private static float Out(Func<float, float> easeIn, float t) => 1 - easeIn(1 - t);

    private static float InOut(Func<float, float> easeIn, float t) =>
        t < 0.5f ? easeIn(2 * t) / 2 : 1 - easeIn(2 - 2 * t) / 2;
}
