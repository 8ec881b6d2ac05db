using Skirmish.App;
using Skirmish.Framework;
using Skirmish.Framework.Startup;
using static Skirmish.Templates.Kit.Places;
using static Skirmish.Templates.Kit.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Framework;

/// <summary>Error and warning dialogs, shown above all screens.</summary>
internal static class Messages
{
    [Template("StartTrouble.prefab")]
    private static void StartupError(StartTrouble card) => card.Has(new CanvasRoot { Layer = CanvasLayers.ErrorCard }.Has(
        Dialog(Red, Localize("message_start_trouble"), close: null,
            Details(card.reason = Text()),
            Row(card.quit = Button(Grey, Localize("message_quit")),
                card.tryAgain = Button(Gold, Localize("message_try_again"))))));

    [Template("ProgressWarning.prefab")]
    private static void Warning(ProgressWarning card) => card.Has(new CanvasRoot { Layer = CanvasLayers.Messages }.Has(
        Dialog(Red, Localize("message_progress_trouble"), close: null,
            Details(card.reports = Text()),
            card.close = Button(Gold, Localize("message_ok")))));

    // The height is fixed so that a long error message cannot push the buttons off the page.
    private static Image Details(Label text) => Panel(Inset, Box(ContentWidth, 400), text.At(Whole(28)));
}
