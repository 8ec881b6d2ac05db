using System.Globalization;

namespace Skirmish.Framework.Tweening;

public static class UiTweenerExtensions
{
    /// <summary>Counts in whole numbers from the label's current value, or from 0 if its text is not a number.</summary>
    public static Tween TweenCounter(this Label label, float endValue, float duration, string pattern)
    {
        _ = float.TryParse(label.Text, CultureInfo.InvariantCulture, out var startValue);
        var format = UiExtensions.FormatOrDefault(pattern);
        return Tween.To(startValue, endValue, duration, value =>
            label.Text = string.Format(CultureInfo.InvariantCulture, format, MathF.Ceiling(value))).WithTarget(label);
    }
}
