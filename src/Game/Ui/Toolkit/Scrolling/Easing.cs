/*
 * Maps a tween type to a function of progress from 0 to 1. Both public lookups go through
 * FromFamilies, which finds the ease-in curve by the type's position in the enum and derives the
 * other variants from it. The two tables differ only in their last three entries, and list jumps
 * also replace two single types.
 */
using static Skirmish.Ui.Toolkit.Scrolling.UpdatedScroller;

namespace Skirmish.Ui.Toolkit.Scrolling;

public delegate float EasingFunction(float t);

/// <summary>The curves of <see cref="TweenType"/>. Each family is built from its ease-in curve.</summary>
public static class Easing
{
    /// <summary>
    /// The order here must follow the order of the families in the enum, since the position is the
    /// index.
    /// </summary>
    private static readonly Func<float, float>[] commonFamilies =
        [Ease.InQuad, Ease.InCubic, Ease.InQuart, Ease.InQuint, Ease.InSine, Ease.InExpo, Ease.InCirc];

    private static readonly Func<float, float>[] jumpFamilies = [.. commonFamilies, Ease.InBounce, Ease.InBack, Ease.InElastic];

    private static readonly Func<float, float>[] normalizedFamilies =
    [
        .. commonFamilies,
        t => 1 - OutBounce(1 - t),
        t => t * t * t - t * MathF.Sin(MathF.PI * t),
        t => MathF.Sin(13 * MathF.PI / 2 * t) * MathF.Pow(2, 10 * (t - 1)),
    ];

    /// <summary>The curves of <see cref="AutoScrollState"/>. Types without a family are linear.</summary>
    public static EasingFunction Get(TweenType type) => FromFamilies(normalizedFamilies, type).Invoke;

    /// <summary>The curves of list jumps. Bounce, back and elastic differ from those of <see cref="Get"/>.</summary>
    internal static Func<float, float> GetJumpCurve(TweenType type) => type switch
    {
        TweenType.Spring => Spring,
        TweenType.EaseInOutBack => t => Ease.InOut(StrongInBack, t),
        _ => FromFamilies(jumpFamilies, type),
    };

    private static Func<float, float> FromFamilies(Func<float, float>[] families, TweenType type)
    {
        if (type is < TweenType.EaseInQuad or > TweenType.EaseInOutElastic) return Ease.Linear;
        // Each family takes three consecutive types: in, out, in-out. An offset of 4 gives family
        // 1 and variant 1, the ease-out form of InCubic.
        var (family, variant) = Math.DivRem(type - TweenType.EaseInQuad, 3);
        var easeIn = families[family];
        return variant switch { 0 => easeIn, 1 => t => Ease.Out(easeIn, t), _ => t => Ease.InOut(easeIn, t) };
    }

    /// <summary>
    /// Starts at 0 and ends at 1 but overshoots between: t = 0.5 gives about 1.05. Above t = 1 the
    /// power has a negative base and yields NaN.
    /// </summary>
    private static float Spring(float t) =>
        (MathF.Sin(MathF.PI * t * (0.2f + 2.5f * t * t * t)) * MathF.Pow(1 - t, 2.2f) + t) * (1 + 1.2f * (1 - t));

    /// <summary>
    /// Pulls back before it advances: t = 0.5 gives about -0.2.
    /// </summary>
    private static float StrongInBack(float t) => t * t * (t + 1.70158f * 1.525f * (t - 1));

    /// <summary>
    /// Four parabolas that meet at a height of 1, at 4/11, 8/11 and 9/10, and end at 1. Changing
    /// one coefficient breaks a joint.
    /// </summary>
    private static float OutBounce(float t) => t switch
    {
        < 4 / 11f => 121 / 16f * t * t,
        < 8 / 11f => 363 / 40f * t * t - 99 / 10f * t + 17 / 5f,
        < 9 / 10f => 4356 / 361f * t * t - 35442 / 1805f * t + 16061 / 1805f,
        _ => 54 / 5f * t * t - 513 / 25f * t + 268 / 25f,
    };
}
