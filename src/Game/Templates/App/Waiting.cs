/*
 * Defines the overlay shown while the game waits, on a canvas layer of its own, which Root nests
 * in the first scene by its key.
 */
using Skirmish.Framework;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Waiting;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.App;

internal static class Waiting
{
    public const string Key = "WaitingView.prefab";

    /// <summary>
    /// InputBlocker stays outside the Active group, so Locked keeps it without the dimmer, spinner
    /// or text.
    /// </summary>
    [Template(Key)]
    private static void Overlay(WaitingView view) => view.Has(new CanvasRoot { Layer = CanvasLayers.Waiting }.Has(
        view.component = View(Stretch(),
            InputBlocker(),
            Group(Stretch(), Dim(), Spinner(), Text(Large, Center(0, -230).Sized(800, 90), Localize("message_wait")))
                .VisibleIn(StateRole.Active))
            .WithStates(StateRole.Locked, StateRole.Active)));
}
