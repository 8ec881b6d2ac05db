/*
 * Runs a fade and a scale tween side by side with the same duration and curve, and counts as shown
 * when both have completed.
 */
namespace Skirmish.Ui.Screens.Animations;

/// <summary>Fades the screen in while its panel grows. Hiding is instant.</summary>
public sealed class PopupAnimation : BaseLayoutAnimation
{
    public float duration = 0.3f, startScale = 0.6f;
    public ControlGroup canvasGroup = null!;
    public Transform scaleTransform = null!;
    public Curve curve = new();

    protected override Task ShowInternal()
    {
        Object.SetActive(true);
        // Tweens left over from an interrupted show would keep overwriting the start values set
        // below.
        Tween.KillAll(canvasGroup);
        Tween.KillAll(scaleTransform);
        canvasGroup.Alpha = 0;
        scaleTransform.LocalScale = new Vector3(startScale);
        return Task.WhenAll(
            canvasGroup.FadeTo(1, duration).Eased(curve.Evaluate).Completion,
            scaleTransform.ScaleTo(1, duration).Eased(curve.Evaluate).Completion);
    }

    protected override Task HideInternal() => SetActive(false);
}
