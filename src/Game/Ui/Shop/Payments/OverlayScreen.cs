/*
 * Fades an overlay in, with or without a spinner, as its data asks. SetData has to come before
 * OnShow, which otherwise falls back to the default data.
 */
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Shop.Payments;

/// <summary>Covers the game while a rewarded ad is prepared. Escape does not close it.</summary>
public sealed class OverlayScreen : ScreenAbstract, IOverlayScreen
{
    public Control spinner = null!;

    private Tween? fade;

    public OverlayScreenData? Data { get; private set; }

    public void SetData(OverlayScreenData data) => Data = data;

    public override void OnShow()
    {
        base.OnShow();
        // A fade left from an earlier show would go on changing the alpha set below.
        fade?.Kill();
        Data ??= OverlayScreenData.Default;
        spinner.Object.SetActive(Data.ShowSpinner);
        // With 0.3 seconds the overlay starts invisible and fades to 1; with 0 or less it is
        // opaque at once.
        CanvasGroup!.Alpha = Data.AnimationDuration > 0 ? 0 : 1;
        if (Data.AnimationDuration > 0) fade = AlphaAnimation(CanvasGroup, 0, 1, Data.AnimationDuration);
    }

    public override void OnHide()
    {
        base.OnHide();
        fade?.Kill();
    }

    public override bool BackHandler() => false;

    private static Tween AlphaAnimation(ControlGroup canvasGroup, float from, float to, float duration) =>
        canvasGroup.FadeTo(to, duration).From(from);
}
