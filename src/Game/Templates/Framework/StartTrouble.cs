/*
 * Builds the card for a failed start on a canvas root of its own, over a dimmed background. The
 * texts are fixed English strings; only the reason is left blank, and its label and both buttons
 * are stored in the component.
 */
using Skirmish.Framework.Container;
using static Skirmish.Templates.Kit.Basics;
using static Skirmish.Templates.Kit.Looks;
using static Skirmish.Templates.Kit.Places;

namespace Skirmish.Templates.Framework;

internal static class StartTroubleTemplate
{
    private const int AboveAll = 1000;

    [Template("StartTrouble.prefab")]
    private static void Trouble(StartTrouble t) => t.Has(
        new CanvasRoot { Layer = AboveAll }.Has(
            Dim(),
            Panel(Night, Middle().Sized(940, 760),
                Text(Title, Top(110), "The game cannot start"),
                t.reason = Text(Kit.Looks.Body, Middle(0, 30).Sized(820, 340)),
                t.quit = Press(Grey, Bottom(120, -220), Text(OnButton, text: "Quit")),
                t.tryAgain = Press(Gold, Bottom(120, 220), Text(OnButton, text: "Try again")))));
}
