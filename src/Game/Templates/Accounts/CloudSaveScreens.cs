/*
 * Builds the dialog in which the player chooses between the save on the device and the one in the
 * cloud, and the dialog that confirms the choice. Choice creates a card for each save, and Save
 * fills it with labels, amounts and buttons. Confirm shows what will be kept and what will be
 * deleted, with a state role for each answer. Most controls of the choice have a second place,
 * given by Wide, for the wide layout.
 */
using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Accounts.CloudSave;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Accounts;

/// <summary>The choice between two saves, and its confirmation.</summary>
internal static class CloudSaveScreens
{
    /// <summary>
    /// There is no close button, so the player has to choose one of the saves.
    /// </summary>
    [Template("Accounts/CloudSaveUserChoiceScreen")]
    private static void Choice(CloudSaveUserChoiceScreenLocalized screen)
    {
        // The cards are created here but get their buttons in Save, so the load buttons can be
        // copied to the screen only after the dialog has been built.
        screen.With(new ControlGroup()).Has(Dialog(Blue, Localize(CLOUD_SAVE_HEADER_SELECT), close: null,
            Text(Large, Box(860, 140), Localize(CLOUD_SAVE_HEADER_TEXT_BOT)).AcrossColumns(),
            Row(Save(screen.local = new(), Blue, "Computer", CLOUD_SAVE_HEADER_LOCAL),
                Save(screen.cloud = new(), Violet, "Cloud", CLOUD_SAVE_HEADER_CLOUD)).AcrossColumns()));
        (screen.localButton, screen.cloudButton) = (screen.local.loadButton, screen.cloud.loadButton);
    }

    /// <summary>
    /// The card is itself a child of the showcase that it describes. Its rows are 84 units apart
    /// and 70 high, which leaves 14 between them. Both buttons have the same place; the green one
    /// is added later and covers the other where both are visible.
    /// </summary>
    private static Control Save(SavedProgressCard card, Plate color, string picture, string name) =>
        Showcase(color, Box(436, 1060), Rays(Top(160).Sized(760, 760), Color.White, 0.5f).Wide(Left(230, 130)))
            .Wide(Box(900, 620)).Has(
                card,
                Art(picture, Top(156).Sized(250, 190)).Wide(Left(230, 130), 1.3f),
                (card.placeText = Text(Large.On(color), Top(300).Sized(400, 56), Localize(name))).Wide(Left(230, -50)),
                (card.playerText = Text(Small.On(color), Top(300).Sized(410, 56))).Wide(Left(230, -50)),
                Panel(Inset, Top(624).Sized(400, 550),
                    Text(Small, Top(36).Sized(360, 40), Localize("cloud_save_level")).Colored(Muted),
                    card.level = Value(Top(120).Sized(360, 124), Title with { Size = 116 }, TextAlign.Center),
                    Line("Experience", "cloud_save_account_level", card.accountLevel = Amount()).At(Top(232)),
                    Line("Coin", "cloud_save_coins", card.coins = Amount()).At(Top(316)),
                    Line("Diamond", "cloud_save_diamonds", card.diamonds = Amount()).At(Top(400)),
                    Line("Clock", "cloud_save_time", card.syncTime = Amount()).At(Top(484))).Wide(Right(230)),
                card.loadButton = LoadButton(color),
                card.recommendedButton = LoadButton(Green),
                card.moreProgress =
                    Tag(Green, Localize("cloud_save_more_progress")).WithWidth(350).At(Top(4)).Wide(Top(4, -220)));

    private static Button LoadButton(Plate color)
    {
        var button = Button(color, Localize(CLOUD_SAVE_BUTTON_LOAD));
        // Enter must not choose a save by accident.
        button.IsDefault = false;
        return button.At(Bottom(84)).WithWidth(400).Wide(Left(230, -210));
    }

    private static StatefulComponent Amount() => Value(Right(94).Sized(180, 50), Medium, TextAlign.Right);

    // Green if the value is better than that of the other save.
    private static StatefulComponent Value(Place place, TextPreset preset, TextAlign align)
    {
        // The role lets the component set the text without a field for the label.
        var text = Text(preset, Stretch()).ColorIn((StateRole.Style2, Positive)).As(TextRole.Text);
        text.Align = align;
        return View(place, text).WithStates(StateRole.Style1, StateRole.Style2);
    }

    /// <summary>
    /// The value must bring its own place within the row, as Amount does.
    /// </summary>
    private static Control Line(string picture, string name, Control value) => Group(Box(364, 70),
        Art(picture, Left(30).Sized(60, 60)), Text(Small, Left(170).Sized(204, 44), Localize(name)).Colored(Muted).AlignLeft(),
        value);

    /// <summary>
    /// Style1 means that the save on the computer is kept, Style2 that the one in the cloud is.
    /// </summary>
    [Template("Accounts/CloudSaveUserChoiceConfirmScreen")]
    private static void Confirm(CloudSaveUserChoiceConfirmScreenLocalized screen) =>
        screen.component = screen.With(new ControlGroup()).AsView(
            Dialog(Violet, Localize(CLOUD_SAVE_CONFIRM_HEADER), screen.closeButton = CloseButton(),
                Outcome("cloud_save_kept", screen.keptText = Text(), isKept: true),
                Outcome("cloud_save_deleted", screen.deletedText = Text(), isKept: false),
                Row(screen.noButton = Button(Grey, Localize(CLOUD_SAVE_BUTTON_CANCEL)),
                    screen.yesButton = Button(Green, screen.yesText = Text()).WithWidth(460))))
        .WithStates(StateRole.Style1, StateRole.Style2);

    private static Control Outcome(string title, Label text, bool isKept)
    {
        // The deleted row swaps the styles. In Style1 the kept row shows the computer and the
        // deleted row the cloud; in Style2 it is the reverse.
        var (computer, cloud) = isKept ? (StateRole.Style1, StateRole.Style2) : (StateRole.Style2, StateRole.Style1);
        // Both pictures are in the row and fill the same space, so exactly one must be visible in
        // each style.
        return Group(Box(ContentWidth, 250),
            Picture("Computer", isKept ? Blue : Grey, isKept).VisibleIn(computer),
            Picture("Cloud", isKept ? Violet : Grey, isKept).VisibleIn(cloud),
            isKept ? Art("Check", Left(236, -64).Sized(90, 84)) : Icon("CloseThick", Left(236, -64).Sized(84, 84), Negative),
            Text(Heading, Left(580, 34).Sized(580, 70), Localize(title)).Colored(isKept ? Color.White : Worse).AlignLeft(),
            text.At(Left(580, -40).Sized(580, 100)).AlignLeft());
    }

    /// <summary>
    /// A deleted save is shown without rays and at half opacity, on the grey plate that the caller
    /// passes.
    /// </summary>
    private static Control Picture(string picture, Plate color, bool isKept) =>
        Showcase(color, Stretch(), Rays(Left(150).Sized(640, 640), Color.White, isKept ? 0.7f : 0)).Has(
            Art(picture, Left(150).Sized(230, 180)).Colored(Color.White.WithAlpha(isKept ? 1 : 0.5f)));
}
