/*
 * Builds the tutorial canvas for the menus: a transparent layer over the window, with a focus
 * frame as its cutout and a looping hand that taps.
 */
using Skirmish.Framework;
using Skirmish.Ui.Tutorials.Overlay;
using static Skirmish.Data.Constants.TutorialUiPathConstants;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Screens;

internal static class MenuTutorial
{
    [Template(TUTORIAL_CANVAS)]
    private static void Overlay(CanvasRoot canvas)
    {
        canvas.Layer = CanvasLayers.Tutorials;
        var layer = new TutorialGraphicRaycaster { Color = Ink.WithAlpha(0) }.At(Stretch().AtWindow());
        canvas.Has(layer.Has(layer.Cutout = Group(Center(), FocusFrame()), layer.hand = Hand()));
    }

    // The fingertip is at the origin.
    private static Control Hand()
    {
        var (open, pressing) = (Host.Current.Assets.Get<Sprite>("Tutorial/Hand"),
            Host.Current.Assets.Get<Sprite>("Tutorial/HandTap"));
        var glove = BattleTutorial.Glove();
        // Read once, before the tween moves the glove; each offset is added to this point, so the
        // movement cannot drift.
        var rest = glove.Transform.AnchoredPosition;
        // At lift 1 the open hand is offset by (24, -44), at 0.5 by (12, -22). From 0 down to
        // -0.4, Math.Max holds it at rest with the pressing sprite, which makes the tap last.
        return Group(Box(0, 0), glove).With(new Timeline(_ => Tween.To(1f, -0.4f, 0.5, lift =>
        {
            glove.Sprite = lift > 0 ? open : pressing;
            glove.Transform.AnchoredPosition = rest + new Vector2(24, -44) * Math.Max(lift, 0);
        }).Eased(Ease.InOutSine).Looped(LoopMode.Yoyo).WithTarget(glove)).PlayOnEnable());
    }
}
