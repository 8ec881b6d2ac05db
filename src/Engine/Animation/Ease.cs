namespace Skirmish.Engine.Animation;

/// <summary>Easing functions that map 0 to 0 and 1 to 1. "In" starts slowly, "Out" ends slowly, "InOut" does both.</summary>
public static class Ease
{
    /// <summary>Makes the Back easings overshoot by 10%.</summary>
    private const float Overshoot = 1.70158f;

    public static float Linear(float t) => t;

    /// <summary>Smoothstep, the default for tweens and keyframes.</summary>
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

    /// <summary>Dips below 0 before it rises.</summary>
    public static float InBack(float t) => t * t * (t + Overshoot * (t - 1));

    /// <summary>Overshoots 1 and returns.</summary>
    public static float OutBack(float t) => Out(InBack, t);
    public static float InOutBack(float t) => InOut(InBack, t);

    public static float InElastic(float t) =>
        t is <= 0 or >= 1 ? t : -MathF.Pow(2, 10 * t - 10) * MathF.Sin((10 * t - 10.75f) * MathF.Tau / 3);
    public static float OutElastic(float t) => Out(InElastic, t);
    public static float InOutElastic(float t) => InOut(InElastic, t);

    public static float InBounce(float t) => 1 - OutBounce(1 - t);

    /// <summary>Reaches 1 and bounces three times, each bounce half as long as the previous one.</summary>
    public static float OutBounce(float t)
    {
        // Four parabolas with the same curvature: the fall and three bounces.
        const float gravity = 7.5625f, width = 2.75f;
        if (t >= 1) return 1;
        if (t < 1 / width) return gravity * t * t;
        if (t < 2 / width) return Bounce(t - 1.5f / width, 0.75f);
        return t < 2.5f / width ? Bounce(t - 2.25f / width, 0.9375f) : Bounce(t - 2.625f / width, 0.984375f);

        static float Bounce(float timeFromPeak, float peak) => gravity * timeFromPeak * timeFromPeak + peak;
    }
    public static float InOutBounce(float t) => InOut(InBounce, t);

    /// <summary>The ease-out form of an ease-in function.</summary>
    public static float Out(Func<float, float> easeIn, float t) => 1 - easeIn(1 - t);

    public static float InOut(Func<float, float> easeIn, float t) =>
        t < 0.5f ? easeIn(2 * t) / 2 : 1 - easeIn(2 - 2 * t) / 2;
}
