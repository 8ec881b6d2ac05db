using System.Globalization;

namespace Skirmish.Framework.Tweening;

/// Small motions of screens. They belong to what they move, and end with it.
public static class UiExtensions
{
    /// Grows from nothing to the size that the thing has.
    public static Tween TweenScaleFromZero(this Transform transform, float duration) =>
        transform.PopIn(from: 0, duration).Eased(Ease.Smooth);

    public static Tween TweenScaleFromZeroToOne(this Transform transform, float duration)
    {
        transform.LocalScale = Vector3.Zero;
        return transform.ScaleTo(1, duration);
    }

    public static Tween TweenText(this Label label, int startValue, int endValue, float duration, string format = "")
    {
        var known = OrPlain(format);
        return label.TweenText(startValue, endValue, duration, value => string.Format(known, value));
    }

    public static Tween TweenText(this Label label, int startValue, int endValue, float duration, Func<int, string> toStringFunc)
    {
        label.Text = $"{startValue}";
        return label.CountTo(startValue, endValue, duration, value => toStringFunc((int)value));
    }

    /// The number is written by its own format, and the text around it by the other.
    public static Tween TweenText(this Label label, float startValue, float endValue, float duration,
        string stringFormat, string format, CultureInfo cultureInfo)
    {
        var known = OrPlain(stringFormat);
        label.Text = startValue.ToString(format, cultureInfo);
        return Tween.To(startValue, endValue, duration,
            value => label.Text = string.Format(known, value.ToString(format, cultureInfo))).On(label);
    }

    internal static string OrPlain(string format) => string.IsNullOrWhiteSpace(format) ? "{0}" : format;
}
