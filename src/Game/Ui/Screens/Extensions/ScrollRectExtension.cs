namespace Skirmish.Ui.Screens.Extensions;

public static class ScrollRectExtension
{
    /// <summary>The target's place in a vertical list's scroll range, from 0 at the top to 1 at the bottom.</summary>
    public static float GetScrollValue(this ScrollView scrollView, RectTransform target)
    {
        var viewport = scrollView.Size.Y;
        var range = scrollView.Content.Size.Y - viewport;
        var top = scrollView.Content.Rect.Top - scrollView.Content.RectOf(target).Top;
        // Centres the target, or shows its top if it is higher than the list.
        return range > 0 ? Math.Clamp((top - Math.Max(viewport - target.Size.Y, 0) / 2) / range, 0, 1) : 0;
    }

    /// <summary>The vertical <see cref="ScrollView.NormalizedPosition"/> that brings the target into view.</summary>
    public static float GetInvertedScrollValue(this ScrollView scrollView, RectTransform target) =>
        1 - scrollView.GetScrollValue(target);
}
