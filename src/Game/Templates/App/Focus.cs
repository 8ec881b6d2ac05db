/*
 * Creates the canvas for the keyboard focus, where the ring component holds a frame that is
 * inactive at first.
 */
using Skirmish.Framework;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.App;

internal static class Focus
{
    public static CanvasRoot Canvas()
    {
        var ring = new FocusRing { borderWidth = KeyboardFrameWidth };
        return new CanvasRoot { Layer = CanvasLayers.Focus }.Named("Focus").With(ring).Has(ring.frame = KeyboardFrame().Inactive());
    }
}
