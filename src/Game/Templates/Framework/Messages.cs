using Skirmish.App;
using Skirmish.Framework;
using Skirmish.Framework.Startup;
using static Skirmish.Templates.Kit.Basics;
using static Skirmish.Templates.Kit.Looks;
using static Skirmish.Templates.Kit.Places;

namespace Skirmish.Templates.Framework;

/// What the player has to know, above everything else.
internal static class Messages
{
    [Template("StartTrouble.prefab")]
    private static void Trouble(StartTrouble t) => t.Has(Message(CanvasLayers.ErrorCard, Say("message_start_trouble"),
        t.reason = Report(),
        t.quit = Press(Grey, Bottom(120, -220), Text(OnButton, text: Say("message_quit"))),
        t.tryAgain = Press(Gold, Bottom(120, 220), Text(OnButton, text: Say("message_try_again")))));

    [Template("ProgressWarning.prefab")]
    private static void Warning(ProgressWarning w) => w.Has(Message(CanvasLayers.Messages, Say("message_progress_trouble"),
        w.reports = Report(),
        w.close = Press(Gold, Bottom(120), Text(OnButton, text: Say("message_ok")))));

    private static CanvasRoot Message(int layer, string title, params ReadOnlySpan<Component> parts) =>
        new CanvasRoot { Layer = layer }.Has(
            Dim(),
            Popup(Middle().Sized(940, 760), Text(Title, Top(110), title)).Has(parts));

    private static Label Report() => Text(Plain, Middle(0, 30).Sized(820, 340));
}
