using System.Globalization;

namespace Skirmish.Framework.Tweening;

public static class UiTweenerExtensions
{
    /// Counts from the number that the label shows, or from 0, in whole numbers.
    public static Tween TweenCounter(this Label label, float endValue, float duration, string pattern)
    {
        _ = float.TryParse(label.Text, CultureInfo.InvariantCulture, out var startValue);
        var format = UiExtensions.OrPlain(pattern);
        return Tween.To(startValue, endValue, duration, value =>
            label.Text = string.Format(CultureInfo.InvariantCulture, format, MathF.Ceiling(value))).On(label);
    }
}
