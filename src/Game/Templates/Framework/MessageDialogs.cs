using Skirmish.App;
using Skirmish.Framework;
using Skirmish.Framework.Startup;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Framework;

/// <summary>Error and warning dialogs, shown above all screens.</summary>
internal static class MessageDialogs
{
    [Template("StartupErrors.prefab")]
    private static void StartupError(StartupErrors card) => card.Has(new CanvasRoot { Layer = CanvasLayers.ErrorCard }.Has(
        Dialog(Red, Localize("message_start_error"), close: null,
            Details(card.reasonText = Text()),
            Row(card.quitButton = Button(Grey, Localize("message_quit")),
                card.tryAgainButton = Button(Gold, Localize("message_try_again"))))));

    [Template("ProgressWarning.prefab")]
    private static void Warning(ProgressWarning card) => card.Has(new CanvasRoot { Layer = CanvasLayers.Messages }.Has(
        Dialog(Red, Localize("message_save_error"), close: null,
            Details(card.messageLabel = Text()),
            card.closeButton = Button(Gold, Localize("message_ok")))));

    // The height is fixed so that a long error message cannot push the buttons off the page.
    private static Image Details(Label text) => Panel(Inset, Box(ContentWidth, 400), text.At(Stretch(28)));
}
