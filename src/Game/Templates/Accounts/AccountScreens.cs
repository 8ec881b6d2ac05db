/*
 * Builds the control trees of the account screens: log-in, e-mail, server and provider selection,
 * waiting overlays and messages. Each templated method receives a screen and assigns the controls
 * to its fields while the tree is being built, inside the argument lists, so a field is unset
 * until its argument has been evaluated. Variants of a screen are in the tree together, and state
 * roles choose what is visible. The message screens share the two Message methods: the shorter one
 * fills the fields of an AccountMessageScreen and calls the longer one, which lays out the dialog.
 * Result adds the marks for success and failure.
 */
using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Accounts;
using Skirmish.Ui.Accounts.CloudSave;
using Skirmish.Ui.Toolkit.Navigation.Screens;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Accounts;

/// <summary>The account, and messages about it.</summary>
internal static class AccountScreens
{
    /// <summary>
    /// Style1 shows the cloud picture and the log-in button; Style2 shows the player, the linked
    /// accounts and the log-out button. The description and leaveButton have no state here, so they
    /// belong to both. The view around the two action buttons declares the styles again, along with
    /// Android and Ios, because the letter on the log-in button depends on the platform and not on
    /// the style.
    /// </summary>
    [Template("Accounts/AuthenticateScreen")]
    private static void Authenticate(AuthenticateScreen screen) => screen.component = screen.With(new ControlGroup()).AsView(
            Dialog(Blue, screen.headerText = Text(), screen.buttonClose = CloseButton(),
                Showcase(Lagoon, Box(ContentWidth, 460), Hero("Cloud", Center(0, 10).Sized(460, 330), Cyan))
                    .VisibleIn(StateRole.Style1),
                Player(screen).VisibleIn(StateRole.Style2),
                Column(screen.platformRow = Platform("Gamepad", "authentication_platform", screen.platformText = Text(Medium)),
                    screen.emailRow = Platform("Letter", "authentication_email", screen.emailText = Text(Medium)))
                    .VisibleIn(StateRole.Style2),
                Paragraph(screen.descriptionText = Text()),
                View(Box(640, 168),
                        screen.buttonLogin = MainButton(Text().As(TextRole.Text), Art("Letter").VisibleIn(StateRole.Ios))
                            .As(ButtonRole.Action).VisibleIn(StateRole.Style1),
                        screen.buttonLogout = Button(Blue, Text().As(TextRole.Text)).As(ButtonRole.Action).WithWidth(640)
                            .VisibleIn(StateRole.Style2))
                    .WithStates(StateRole.Style1, StateRole.Style2).WithStates(StateRole.Android, StateRole.Ios)
                    .As(InnerComponentRole.ActionButton),
                screen.leaveButton = Button(Grey, Localize(AUTHENTICATION_LOGOUT_BUTTON_TEXT)).WithWidth(640)))
        .WithStates(StateRole.Style1, StateRole.Style2);

    /// <summary>
    /// The labels and the avatar are created empty and kept in the screen's fields; only their
    /// places and looks are decided here.
    /// </summary>
    private static Control Player(AuthenticateScreen screen) => Showcase(Indigo, Box(ContentWidth, 320),
        Rays(Left(160).Sized(760, 760), Cyan)).Has(
        Portrait(Blue, screen.avatar = EmptyImage(), 220, screen.accountLevelText = Text()).At(Left(164)),
        (screen.nicknameText = Text(Heading)).At(Left(600, 50).Sized(560, 70)).AlignLeft(),
        Chip("Cloud", screen.lastSyncText = Text()).WithWidth(400).At(Left(566, -46)));

    /// <summary>
    /// The label comes from the caller, which keeps it in a field of the screen, and is changed in
    /// place. The title is a localization key, while the name is shown as it is: with rich text on,
    /// markup in it would be formatted.
    /// </summary>
    private static Control Platform(string picture, string title, Label name)
    {
        // A long address would wrap at its hyphens.
        name.IsRichText = name.IsWrapped = false;
        // The check mark has no state of its own, so it is visible whenever the row is. The caller
        // keeps the returned row and can hide it as a whole.
        return ListRow(
            RowPicture(picture),
            RowText(Localize(title), TopLeft(410, 56).Sized(440, 56), Large),
            name.At(BottomLeft(460, 54).Sized(540, 50)).Colored(Positive).AlignLeft(),
            Art("Check", Right(90).Sized(90, 84))).WithWidth(ContentWidth);
    }

    /// <summary>
    /// Creating an account takes two steps in one dialog. Style1 asks for the address and password;
    /// Style2 hides both fields and asks for the password again, with buttons to go back or create.
    /// All the fields stay in the tree, so a change of style does not rebuild them. Idle and
    /// Unavailable form a second group of states, which combines with either style and turns the
    /// message yellow in Unavailable.
    /// </summary>
    [Template("Accounts/EmailLoginScreen")]
    private static void EmailLogin(EmailLoginScreen screen) => screen.view = screen.With(new ControlGroup()).AsView(
            Dialog(Blue, screen.headerText = Text(), screen.closeButton = CloseButton(),
                Showcase(Lagoon, Box(ContentWidth, 300), Hero("Letter", Center(0, 6).Sized(300, 220), Cyan)),
                Paragraph(screen.messageText = Text().ColorIn((StateRole.Unavailable, Yellow))),
                SettingRow(Localize("email_address"), screen.addressField = FormField()).VisibleIn(StateRole.Style1),
                SettingRow(Localize("email_password"), screen.passwordField = FormField(isMasked: true))
                    .VisibleIn(StateRole.Style1),
                SettingRow(Localize("email_repeat"), screen.repeatField = FormField(isMasked: true)).VisibleIn(StateRole.Style2),
                (screen.loginButton = MainButton(Localize(AUTHENTICATION_LOGIN_BUTTON_TEXT))).VisibleIn(StateRole.Style1),
                Row(screen.backButton = Button(Grey, Localize(CLOUD_SAVE_BUTTON_CANCEL)),
                    screen.createButton = Button(Gold, Localize("email_create_button"))).VisibleIn(StateRole.Style2)))
        .WithStates(StateRole.Style1, StateRole.Style2).WithStates(StateRole.Idle, StateRole.Unavailable);

    // The server hashes up to 72 bytes of a password.
    private static TextField FormField(bool isMasked = false) =>
        TextField(maxLength: isMasked ? 64 : int.MaxValue, isMasked: isMasked).WithWidth(620);

    /// <summary>
    /// Without a close button, the dialog can be left only by its continue button. The texts are
    /// literals, so they do not follow the language of the game.
    /// </summary>
    [Template("Accounts/RemoteServicesDefineConnectionScreen")]
    private static void DefineConnection(RemoteServicesDefineConnectionScreen screen) => screen.With(new ControlGroup()).Has(
        Dialog(Teal, "GAME SERVER", close: null,
            Showcase(Lagoon, Box(ContentWidth, 400), Hero("Cloud", Center(0, 10).Sized(420, 300), Cyan)),
            SettingRow("Connection", screen.connectionsDropdown = Dropdown()),
            Paragraph(screen.currentConnectionText = Text()),
            screen.buttonContinue = MainButton("CONTINUE")));

    /// <summary>
    /// Each provider has its own row of buttons, and each button has its own field in the screen.
    /// The row for signing in at the platform offers a log-in only, so it has no fields for
    /// checking or deleting.
    /// </summary>
    [Template("Accounts/RemoteServicesDefineAuthScreen")]
    private static void DefineAuth(RemoteServicesDefineAuthScreen screen) => screen.With(new ControlGroup()).Has(
        Dialog(Teal, "LOG-INS", close: null,
            ProviderRow("Computer", "This profile",
                screen.buttonLoginDevice = ProviderButton(Blue, "Login", BottomLeft(160, 68)),
                screen.buttonCheckDevice = ProviderButton(Blue, "Check", Bottom(68)),
                screen.buttonDeleteDevice = ProviderButton(Red, "Delete", BottomRight(160, 68))),
            ProviderRow("Gamepad", "Game platform",
                screen.buttonLoginPlatform = ProviderButton(Blue, "Login", BottomLeft(160, 68)),
                screen.buttonCheckPlatform = ProviderButton(Blue, "Check", Bottom(68)),
                screen.buttonDeletePlatform = ProviderButton(Red, "Delete", BottomRight(160, 68))),
            ProviderRow("Gamepad", "Sign-in at the platform",
                screen.buttonLoginAuto = ProviderButton(Blue, "Login", BottomLeft(160, 68))),
            screen.buttonContinue = MainButton("START")));

    /// <summary>
    /// The row does not arrange its buttons: each must come with its place, as ProviderButton gives
    /// it. The span allows a row with one button as well as one with three.
    /// </summary>
    private static Control ProviderRow(string picture, string name, params ReadOnlySpan<Component> buttons) =>
        Panel(RowSurface, Box(ContentWidth, 240),
            Art(picture, TopLeft(90, 66).Sized(100, 92)),
            Text(Large, TopLeft(460, 66).Sized(600, 56), name).AlignLeft()).Has(buttons);

    /// <summary>
    /// The place supplies the position only; the size is set here, so all provider buttons are
    /// equal.
    /// </summary>
    private static AuthProviderButton ProviderButton(Plate color, string text, Place place)
    {
        // The button and the AuthProviderButton share this label, so a text that the component
        // sets appears on the button. It starts empty, and the initial text goes to the component.
        var label = Text();
        var view = new AuthProviderButton(text) { Button = CompactButton(color, label), Label = label };
        // A busy button is grey, so the colours are around it.
        var frame = Panel(Tintable, Stretch(-6)).HiddenIn(AuthProviderState.Reset).ColorIn(
            (AuthProviderState.Busy, Yellow), (AuthProviderState.Success, Positive), (AuthProviderState.NoAccount, Cyan),
            (AuthProviderState.Failure, Negative));
        // The frame is added first, so the button covers its middle. With the frame 6 units
        // outside the view and the button 6 inside, a border of 12 units remains to show the
        // colour.
        return view.At(place.Sized(270, 84)).Has(frame, view.Button.At(Stretch(6)));
    }

    [Template("Accounts/RemoteServicesOverlayScreen")]
    private static void Overlay(RemoteServicesOverlayScreen screen) => FadeIn(screen);

    [Template("Accounts/CloudSaveOverlayScreen")]
    private static void Overlay(CloudSaveOverlayScreen screen) => FadeIn(screen);

    /// <summary>
    /// Both waiting overlays differ only in the type of their screen, so they share this dimmed
    /// page with a spinner.
    /// </summary>
    private static void FadeIn(ScreenAbstract screen)
    {
        // The group starts transparent, so that the page cannot flash at full strength before the
        // timeline runs.
        var group = new ControlGroup { Alpha = 0 };
        // The timeline plays whenever the screen is enabled. After the first time the alpha is 1,
        // so From(0) is needed to make the fade visible again.
        screen.With(group, new Timeline(_ => group.FadeTo(1, 0.3).From(0)).PlayOnEnable()).Has(Dim(), Spinner());
    }

    [Template("Accounts/LoggedOutScreen")]
    private static void LoggedOut(LoggedOutScreen screen) => Message(screen);

    [Template("Accounts/LogoutConfirmationScreen")]
    private static void LogoutConfirmation(LogoutConfirmationScreen screen) => Message(screen);

    [Template("Accounts/LoginResultScreen")]
    private static void LoginResult(LoginResultScreen screen) => Result(screen);

    [Template("Accounts/LogoutResultScreen")]
    private static void LogoutResult(LogoutResultScreen screen) => Result(screen);

    /// <summary>
    /// This screen has one button, so it passes its own controls to the longer Message and stores
    /// the resulting view itself.
    /// </summary>
    [Template("Accounts/CloudSaveUserChoiceErrorScreen")]
    private static void ChoiceError(CloudSaveUserChoiceErrorScreenLocalized screen) => screen.component = Message(
        screen, [], screen.headerText = Text(), screen.descriptionText = Text(), screen.buttonClose = CloseButton(),
        screen.buttonContinue = MessageButton(screen.actionText = Text()));

    [Template("Accounts/LostLoginScreen")]
    private static void LostLogin(LostLoginScreen screen) => Message(screen);

    /// <summary>
    /// The content after the close button is stacked below the description, so the button for
    /// deleting the account comes last, under the one that continues.
    /// </summary>
    [Template("Accounts/CloudSaveAppUpdateScreen")]
    private static void AppUpdate(CloudSaveAppUpdateScreenLocalized screen) => screen.component = Message(
        screen, [], screen.headerText = Text(), screen.descriptionText = Text(), screen.closeButton = CloseButton(),
        screen.button = MessageButton(screen.continueText = Text()),
        screen.deleteAccountButton = CompactButton(Red, "DELETE ACCOUNT").WithWidth(460));

    /// <summary>
    /// Both marks are built at the same spot on the cloud, and the screen receives them as separate
    /// lists to show those that suit the result. Showing both would draw the cross over the check.
    /// </summary>
    private static void Result(RemoteServicesResultScreen screen)
    {
        Control check = Art("Check", Center(170, -90).Sized(150, 140));
        Control cross = Icon("CloseThick", Center(170, -90).Sized(140, 140), Negative);
        (screen.successItems, screen.failItems) = ([check], [cross]);
        // The marks must also go into the tree: the lists alone would not display them.
        Message(screen, check, cross);
    }

    /// <summary>
    /// Both answers are built for each screen of this kind, even if it has only one thing to say.
    /// Without marks, as for LoggedOut, the array is empty and only the cloud is drawn.
    /// </summary>
    private static void Message(AccountMessageScreen screen, params Control[] marks) => screen.component = Message(
        screen, marks, screen.headerText = Text(), screen.descriptionText = Text(), screen.closeButton = CloseButton(),
        Row(screen.noButton = Button(Grey, screen.noText = Text()), screen.yesButton = MessageButton(screen.yesText = Text())));

    private static Button MessageButton(Label text) => Button(Gold, text).WithWidth(460);

    /// <summary>
    /// The marks follow the cloud in the same showcase, so they are drawn over it. Style2 greys the
    /// cloud alone and leaves the marks and texts as they are. The content can be any number of
    /// controls, and callers pass their buttons in the order from top to bottom.
    /// </summary>
    private static StatefulComponent Message(
        ScreenAbstract screen, Control[] marks, Label header, Label description, Button close,
        params ReadOnlySpan<Component> content) =>
        screen.With(new ControlGroup()).AsView(
            Dialog(Blue, header, close,
                [Showcase(Lagoon, Box(ContentWidth, 400),
                    [Hero(Art("Cloud").GreyIn(StateRole.Style2), Center(0, 10).Sized(420, 300), Cyan), .. marks]),
                Paragraph(description),
                .. content]))
        .WithStates(StateRole.Idle, StateRole.Style1, StateRole.Style2);
}
