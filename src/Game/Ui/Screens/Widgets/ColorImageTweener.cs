/*
 * Tweens an image's color to endValue, while ResetValues puts it back to startValue; the image is
 * looked up once and kept in curImage.
 */
using Skirmish.Framework.Tweening;

namespace Skirmish.Ui.Screens.Widgets;

public sealed class ColorImageTweener : TweenerBehaviour<Color>
{
    /// <summary>Defaults to the image on the same object.</summary>
    public Image? curImage;

    private Image Image => curImage ??= GetComponent<Image>()!;

    public override void ResetValues() => Image.Color = startValue;

    protected override Tween Build() => AfterDelay(Image.ColorTo(endValue, duration));
}
