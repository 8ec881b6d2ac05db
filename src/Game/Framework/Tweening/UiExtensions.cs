using System.Globalization;

namespace Skirmish.Framework.Tweening;

/// <summary>Common UI tweens. Each is tied to its target and ends when the target is destroyed.</summary>
public static class UiExtensions
{
    /// <summary>Scales from zero to the current scale.</summary>
    public static Tween TweenScaleFromZero(this Transform transform, float duration) =>
        transform.PopIn(from: 0, duration).Eased(Ease.Smooth);

    public static Tween TweenScaleFromZeroToOne(this Transform transform, float duration)
    {
        transform.LocalScale = Vector3.Zero;
        return transform.ScaleTo(1, duration);
    }

    public static Tween TweenText(this Label label, int startValue, int endValue, float duration, string format = "")
    {
        var textFormat = FormatOrDefault(format);
        return label.TweenText(startValue, endValue, duration, value => string.Format(textFormat, value));
    }

    public static Tween TweenText(this Label label, int startValue, int endValue, float duration, Func<int, string> toStringFunc)
    {
        label.Text = $"{startValue}";
        return label.CountTo(startValue, endValue, duration, value => toStringFunc((int)value));
    }

    /// <summary>
    /// <paramref name="format"/> formats the number, which is then inserted into <paramref name="stringFormat"/>.
    /// </summary>
    public static Tween TweenText(this Label label, float startValue, float endValue, float duration,
        string stringFormat, string format, CultureInfo cultureInfo)
    {
        var textFormat = FormatOrDefault(stringFormat);
        label.Text = startValue.ToString(format, cultureInfo);
        return Tween.To(startValue, endValue, duration,
            value => label.Text = string.Format(textFormat, value.ToString(format, cultureInfo))).WithTarget(label);
    }

    internal static string FormatOrDefault(string format) => string.IsNullOrWhiteSpace(format) ? "{0}" : format;
}
