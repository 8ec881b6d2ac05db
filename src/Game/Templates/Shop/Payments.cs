/*
 * Builds the screens around a payment: the overlays that wait for an ad or the store, the dialogs
 * for a missing connection or a purchase that did not complete, and the test store. The two
 * dialogs use text and button roles and also keep their buttons in fields. The test store works
 * through fields alone, so its screen fills each text and picture directly.
 */
using Skirmish.Framework;
using Skirmish.Templates.Kit;
using Skirmish.Ui.Shop.Payments;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Shop;

internal static class Payments
{
    [Template("Payments/OverlayScreen")]
    private static void AdOverlay(OverlayScreen screen) => screen.With(new ControlGroup()).Has(Dim(), screen.spinner = Spinner());

    /// <summary>
    /// The overlay starts inactive and holds a canvas of its own on the StoreBlocker layer, so
    /// activating the overlay brings up the dimming and the spinner together.
    /// </summary>
    [Template(InAppOverlay.TemplateKey)]
    private static void StoreBlocker(InAppOverlay overlay) =>
        overlay.Inactive().Has(new CanvasRoot { Layer = CanvasLayers.StoreBlocker }.Has(Dim(), Spinner()));

    /// <summary>
    /// Header is the dialog's title, while Header1 is a second text inside the showcase; both need
    /// content.
    /// </summary>
    [Template("Payments/NoConnectionLayout")]
    private static void NoConnection(NoConnectionLayout screen) => screen.view = screen.With(new ControlGroup()).AsView(
        Dialog(Red, Text().As(TextRole.Header), screen.closeButton = CloseButton().As(ButtonRole.Close),
            Showcase(Indigo, Box(ContentWidth, 420),
                Hero(Emblem(Night, "WifiOff", size: 220), Top(160).Sized(220, 220), Cyan),
                Text(Heading, Bottom(70).Sized(820, 90)).As(TextRole.Header1)),
            Paragraph(Text().As(TextRole.Description)),
            screen.continueButton = MainButton(Text().As(TextRole.ContinueText)).As(ButtonRole.Continue)));

    /// <summary>
    /// One dialog serves two outcomes, a failed and a pending purchase. Both pictures are created
    /// here without a state to choose between them, so the choice is left to the code that holds
    /// the two fields.
    /// </summary>
    [Template("Payments/NoPurchaseLayout")]
    private static void NoPurchase(NoPurchaseLayout screen) => screen.view = screen.With(new ControlGroup()).AsView(
        Dialog(Blue, Text().As(TextRole.Header), screen.closeButton = CloseButton().As(ButtonRole.Close),
            Showcase(Indigo, Box(ContentWidth, 380),
                screen.failedPicture = Art("EmptyChest", Box(380, 320)),
                screen.pendingPicture = Hero("Clock", Box(280, 280), WarmLight)),
            Paragraph(Text().As(TextRole.Description)),
            screen.continueButton = MainButton(Text().As(TextRole.ContinueText)).As(ButtonRole.Continue)));

    /// <summary>
    /// With close set to null, the dialog is given no close button, and leaving goes through the
    /// buttons below. Pay, cancel, decline and pay later each have a field of their own, so every
    /// outcome can be triggered separately. Product, price, credit and notice start without
    /// content.
    /// </summary>
    [Template("Payments/TestStoreScreen")]
    private static void TestStore(TestStoreScreen screen) => screen.With(new ControlGroup()).Has(
        Dialog(Teal, Localize("test_store_title"), close: null,
            Showcase(Indigo, Box(ContentWidth, 520),
                Hero(screen.productPicture = EmptyImage(), Top(190).Sized(340, 300), WarmLight),
                screen.productText = Text(Heading, Bottom(135).Sized(820, 80)),
                screen.priceText = Text(Heading, Bottom(60).Sized(820, 80))),
            screen.creditRow = SettingRow(Localize("test_store_credit"), screen.creditText = Text(Heading, Box(320, 80))),
            Paragraph(screen.noticeText = Text()),
            screen.payButton = MainButton(Localize("test_store_pay")).RequiringFocus(),
            Row(screen.cancelButton = CompactButton(Grey, Localize("test_store_cancel")).Cancels().WithWidth(280),
                screen.declineButton = CompactButton(Red, Localize("test_store_decline")).WithWidth(280),
                screen.payLaterButton = CompactButton(Blue, Localize("test_store_pay_later")).WithWidth(280))));
}
