using Skirmish.Engine.Canvas;
using Skirmish.Engine.Canvas.Text;

namespace Skirmish.Engine.Animation;

/// Movements of controls. Like all that moves on a canvas, they go on while the battle is paused.
public static class CanvasTweens
{
    /// To another place between its anchors.
    public static ValueTween<Vector2> SlideTo(this RectTransform thing, Vector2 anchoredPosition, double seconds) =>
        new ValueTween<Vector2>(Blend.Vectors2, () => thing.AnchoredPosition, anchoredPosition, seconds,
            value => thing.AnchoredPosition = value).On(thing);

    public static ValueTween<Vector2> SizeTo(this RectTransform thing, Vector2 size, double seconds) =>
        new ValueTween<Vector2>(Blend.Vectors2, () => thing.Size, size, seconds, value => thing.Size = value).On(thing);

    public static ValueTween<Color> ColorTo(this Graphic thing, Color color, double seconds) =>
        new ValueTween<Color>(Blend.Colors, () => thing.Color, color, seconds, value => thing.Color = value).On(thing);

    public static ValueTween<float> FadeTo(this Graphic thing, float alpha, double seconds) =>
        new ValueTween<float>(Blend.Floats, () => thing.Color.A, alpha, seconds,
            value => thing.Color = thing.Color.WithAlpha(value)).On(thing);

    public static ValueTween<float> FadeTo(this ControlGroup group, float alpha, double seconds) =>
        new ValueTween<float>(Blend.Floats, () => group.Alpha, alpha, seconds, value => group.Alpha = value).On(group);

    /// Counts from number to number, written as told.
    public static ValueTween<long> CountTo(
        this Label label, long from, long to, double seconds, Func<long, string>? write = null)
    {
        long? shown = null;
        return Tween.Count(from, to, seconds, Show).On(label);

        void Show(long number)
        {
            if (number == shown) return;
            shown = number;
            label.Text = write?.Invoke(number) ?? $"{number}";
        }
    }
}
