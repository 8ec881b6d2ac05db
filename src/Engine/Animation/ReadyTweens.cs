namespace Skirmish.Engine.Animation;

/// Small motions that make things feel alive. They end where the thing belongs, also when they break off and begin anew.
public static class ReadyTweens
{
    // Quickly beyond the end by a third, then back.
    private static readonly Curve swing = new(new CurveKey(0, 0, 0, 4), new CurveKey(0.55f, 1.35f), new CurveKey(1, 1));

    /// Grows to its size and a little beyond, as a popup does.
    public static ValueTween<float> PopIn(this Transform thing, float from = 0.9f, double seconds = 0.2) =>
        Swell(thing, from, 1, seconds).Eased(swing.At);

    /// Shrinks and grows without end, as a button does that wants to be pressed.
    public static ValueTween<float> Pulse(this Transform thing, float from = 0.9f, double seconds = 0.6) =>
        Swell(thing, from, 1, seconds).Looped(Loop.Yoyo);

    /// Falls to its place from above, on a canvas by page units.
    public static ValueTween<float> DropIn(this Transform thing, float height = 300, double seconds = 0.4)
    {
        Home? home = null;
        return Tween.To(height, 0, seconds, now => (home ??= Home.Of(thing)).Shift(now * Vector3.UnitY))
            .Eased(Ease.OutBounce).On(thing);
    }

    /// Trembles sideways and up and down, less and less.
    public static ValueTween<float> Shake(this Transform thing, float distance, double seconds = 0.4)
    {
        const float swingsPerSecond = 12;
        Home? home = null;
        return Tween.To(1, 0, seconds, left =>
        {
            var angle = (1 - left) * (float)seconds * swingsPerSecond * MathF.Tau;
            (home ??= Home.Of(thing)).Shift(left * distance * new Vector3(MathF.Sin(angle), MathF.Sin(angle * 0.7f) / 2, 0));
        }).Eased(Ease.Linear).On(thing);
    }

    /// Flies to where another thing is, also if that moves, in an arc that is so high halfway.
    public static ValueTween<float> FlyTo(this Transform thing, Transform target, double seconds = 0.6, float height = 0)
    {
        var start = Vector3.Zero;
        return new ValueTween<float>(Blend.Floats, Begin, 1, seconds, Fly).Eased(Ease.InOutQuad).On(thing);

        float Begin()
        {
            start = thing.Position;
            return 0;
        }

        void Fly(float part) => thing.Position =
            Vector3.Lerp(start, target.Position, part) + MathF.Sin(part * MathF.PI) * height * Vector3.UnitY;
    }

    /// Switches an object on, and off again after a time.
    public static Tween ShowFor(this SceneObject thing, double seconds) => new Appearance(thing, seconds);

    private static ValueTween<float> Swell(Transform thing, float from, float to, double seconds)
    {
        Home? home = null;
        return Tween.To(from, to, seconds, factor => (home ??= Home.Of(thing)).Swell(factor)).On(thing);
    }
}
