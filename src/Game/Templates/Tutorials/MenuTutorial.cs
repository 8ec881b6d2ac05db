/*
 * Builds the tutorial overlay, a clear layer with a focus frame and a hint that starts inactive,
 * and the tapping hand, each registered under two keys through one shared method.
 */
using Skirmish.Framework;
using Skirmish.Ui.Tutorials.Overlay;
using static Skirmish.Data.Constants.TutorialUiPathConstants;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Tutorials;

internal static class MenuTutorial
{
    [Template(TUTORIAL_CANVAS)]
    private static void Overlay(CanvasRoot canvas)
    {
        canvas.Layer = CanvasLayers.Tutorials;
        var mask = new TutorialMask().At(Center()).Has(FocusFrame());
        // The layer's colour is fully transparent. It takes the mask as its MaskComponent, so the
        // mask is made first.
        var layer = new TutorialGraphicRaycaster { Color = Ink.WithAlpha(0), MaskComponent = mask }.At(Stretch().AtWindow());
        canvas.Has(layer.Has(
            mask,
            layer.hint = HintBubble(layer.hintText = Text()).Inactive()));
    }

    [Template(LEVEL_CHEST_TUTORIAL_CANVAS)]
    private static void LevelChestOverlay(CanvasRoot canvas) => Overlay(canvas);

    /// <summary>
    /// The root has no size, so its position alone places the hand.
    /// </summary>
    [Template(TUTORIAL_HAND_VIEW)]
    private static void Hand(Control root) => root.At(Box(0, 0)).Has(TappingHand());

    [Template(TUTORIAL_GARAGE_CARD_HAND_VIEW)]
    private static void GarageCardHand(Control root) => Hand(root);
}
