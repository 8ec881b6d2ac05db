/*
 * Builds tweens that change one property of a control. Most methods give a `ValueTween` a getter
 * for the start, the end value, the seconds and a setter, then tie it to the control with
 * `WithTarget`. `CountTo` instead lets `Tween.Count` produce the numbers and writes them as text.
 */
using Skirmish.Engine.Canvas;
using Skirmish.Engine.Canvas.Painting;
using Skirmish.Engine.Canvas.Text;

namespace Skirmish.Engine.Animation;

/// <summary>Tweens for controls. By default they run in real time, so they continue while the game is paused.</summary>
public static class CanvasTweens
{
    public static ValueTween<Vector2> MoveAnchoredTo(this RectTransform target, Vector2 anchoredPosition, double seconds) =>
        new ValueTween<Vector2>(Interpolator.Vectors2, () => target.AnchoredPosition, anchoredPosition, seconds,
            value => target.AnchoredPosition = value).WithTarget(target);

    public static ValueTween<Vector2> SizeTo(this RectTransform target, Vector2 size, double seconds) =>
        new ValueTween<Vector2>(Interpolator.Vectors2, () => target.Size, size, seconds, value => target.Size = value)
            .WithTarget(target);

    public static ValueTween<Color> ColorTo(this Graphic target, Color color, double seconds) =>
        new ValueTween<Color>(Interpolator.Colors, () => target.Color, color, seconds, value => target.Color = value)
            .WithTarget(target);

    /// <summary>
    /// Each step takes the colour as it is then and replaces only its alpha, so red, green and blue
    /// set meanwhile are kept. `ColorTo` on the same control writes alpha too.
    /// </summary>
    public static ValueTween<float> FadeTo(this Graphic target, float alpha, double seconds) =>
        new ValueTween<float>(Interpolator.Floats, () => target.Color.A, alpha, seconds,
            value => target.Color = target.Color.WithAlpha(value)).WithTarget(target);

    public static ValueTween<float> FadeTo(this ControlGroup group, float alpha, double seconds) =>
        new ValueTween<float>(Interpolator.Floats, () => group.Alpha, alpha, seconds, value => group.Alpha = value)
            .WithTarget(group);

    public static ValueTween<float> FillTo(this Image image, float amount, double seconds) =>
        new ValueTween<float>(Interpolator.Floats, () => image.FillAmount, amount, seconds, value => image.FillAmount = value)
            .WithTarget(image);

    /// <summary>Counts from one number to another, using the optional formatter for the text.</summary>
    public static ValueTween<long> CountTo(
        this Label label, long from, long to, double seconds, Func<long, string>? format = null)
    {
        // Belongs to this one tween; null lets the first number through, even 0.
        long? shown = null;
        return Tween.Count(from, to, seconds, Show).WithTarget(label);

        void Show(long number)
        {
            // Steps in a row can give the same number, as when counting from 0 to 3 over a second;
            // then `format` isn't called and the text isn't set again.
            if (number == shown) return;
            shown = number;
            label.Text = format?.Invoke(number) ?? $"{number}";
        }
    }
}
