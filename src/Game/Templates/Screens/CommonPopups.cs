/*
 * Builds the shared confirmation and information dialogs and the text tooltip. Each template
 * method receives the object to fill, builds its controls and stores on it the parts that must be
 * reachable later. Texts and buttons carry a role such as TextRole.Header instead of fixed
 * content.
 */
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Screens;

internal static class CommonPopups
{
    /// <summary>
    /// Style1 shows both buttons and Style2 only Continue, because Cancel is visible in Style1
    /// alone. Both pictures are built and kept on the screen; the custom one starts empty.
    /// </summary>
    [Template("Layouts/ConfirmationLayout")]
    private static void Confirmation(ConfirmationLayout screen) => screen.view = screen.Overlay().AsView(
            Dialog(Blue, Text().As(TextRole.Header), CloseButton().As(ButtonRole.Close),
                Showcase(Indigo, Box(ContentWidth, 320),
                    screen.defaultPicture = Hero(Emblem(Orange, "ExclamationThick", 170), Box(170, 170), WarmLight),
                    screen.customPicture = Hero(EmptyImage().As(ImageRole.Icon), Box(300, 260), WarmLight)),
                Paragraph(Text().As(TextRole.Description)),
                Row(
                    Button(Grey, Text().As(TextRole.CancelText)).As(ButtonRole.Cancel).VisibleIn(StateRole.Style1),
                    Button(Gold, Text().As(TextRole.ContinueText)).As(ButtonRole.Continue))))
        .WithStates(StateRole.Style1, StateRole.Style2);

    [Template("Layouts/InfoLayout")]
    private static void Info(InfoLayout screen) => screen.view = screen.Overlay().AsView(
        Dialog(Teal, Text().As(TextRole.Header), CloseButton().As(ButtonRole.Close),
            Showcase(Lagoon, Box(ContentWidth, 240), Hero(Emblem(Blue, "Help", 150), Box(150, 150), Cyan)),
            Paragraph(Text().As(TextRole.Description)),
            Button(Gold, Localize("message_ok")).As(ButtonRole.Close)));

    /// <summary>
    /// The text starts empty, so its LayoutOverride is kept in textWidth for a width set later.
    /// </summary>
    [Template("TextPopup")]
    private static void TextTooltip(TextPopup tooltip) => tooltip.Tooltip(null,
        (tooltip.textComponent = Text(Small, "")).With(tooltip.textWidth = new LayoutOverride()));
}
