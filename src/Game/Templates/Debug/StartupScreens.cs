/*
 * Builds the log tag screen and the time shift screen, along with the toggle groups and offset
 * rows used as separate templates. Each template method stores the controls in the fields of the
 * screen or element it receives, which works with them from then on. Page supplies the shared
 * frame: a dock over the whole window with a titled box in its middle.
 */
using Skirmish.Debug.Console;
using Skirmish.Debug.Startup;
using Skirmish.Templates.Kit;
using Skirmish.Templates.Kit.Style;
using static Skirmish.Templates.Debug.DebugKit;
using static Skirmish.Templates.Kit.Style.Places;

namespace Skirmish.Templates.Debug;

/// <summary>The screens that a developer sees before the game starts.</summary>
internal static class StartupScreens
{
    private const float Width = 1000;

    [Template("Console/DevelopersLogsScreen")]
    private static void Logs(DevelopersLogsScreen screen)
    {
        // The column starts with no height and grows with the toggles added to it, which gives the
        // scroll view its length.
        screen.toggleParent = new Column { Spacing = Gap, StretchesChildren = true }.At(TopStrip(0, 0))
            .With(new ContentFitter { Height = true });
        screen.With(new ControlGroup()).Has(Page("Log tags", 1500,
            new ScrollView().At(Stretch(24, 88, 24, 96)).Has(screen.toggleParent),
            screen.saveButton = SaveButton("Save")));
    }

    [Template("Console/DeveloperToggleGroup")]
    private static void ToggleGroup(DeveloperToggleGroup group)
    {
        // The group's own toggle comes from the same asset as a single toggle and stands above the
        // content, where EqualColumns arranges the members.
        group.rootToggle = Host.Current.Assets.Instantiate<ElementToggleView>(DebugConsoleModel.Toggle);
        group.At(Box(300, 0)).With(new Column { StretchesChildren = true, Spacing = Gap }).Has(
            group.rootToggle, group.content = new EqualColumns());
    }

    [Template("Console/DateTimeOffsetLayout")]
    private static void Time(DateTimeOffsetLayout screen)
    {
        (screen.onlineColor, screen.offlineColor) = (Good, Error);
        // The parts are placed by hand from the top of the page, so a taller row or list means
        // moving what lies below it and the page height of 820.
        screen.With(new ControlGroup()).Has(Page("Time shift", 820,
            Row(110, Caption("Clock", Stretch(), Muted), "Now", "With the shift"),
            Row(170, Caption("Local", Stretch()), screen.currentTimeText = Value(), screen.currentTimeWithOffsetText = Value()),
            Row(226, screen.syncBack = Caption("Sync", Stretch()),
                screen.currentSyncTimeText = Value(), screen.currentSyncTimeWithOffsetText = Value()),
            screen.controlElementParent = new Column { Spacing = 16, StretchesChildren = true }.At(TopStrip(200, 392, 30)),
            screen.resetOffset = TextButton("Reset the values").At(Top(546, -236).Sized(460, LineHeight)),
            screen.resetOldOffset = TextButton("Reset the stored shift").At(Top(546, 236).Sized(460, LineHeight)),
            screen.oldOffset = Caption("", Top(620).Sized(Width - 60, 50), Muted, TextAlign.Center),
            screen.closeButton = SaveButton("Start")));
    }

    /// <summary>
    /// A wide window caps the height at 1160: the log page shrinks from 1500, while the time page
    /// keeps its 820. Parts anchored to the bottom, such as the save button, move along.
    /// </summary>
    private static Image Page(string title, float height, params ReadOnlySpan<Component> parts) =>
        Dock().At(Stretch().AtWindow()).Has(Fill(Surface, Box(Width, height)).Wide(Box(Width, Math.Min(height, 1160))).Has(
            Caption(title, TopStrip(60, 44, 30), isBold: true)).Has(parts));

    /// <summary>
    /// The two values get their places here, replacing the ones they were created with. The name
    /// keeps its own.
    /// </summary>
    private static Control Row(float y, Label name, LabelOrText first, LabelOrText second) => UiKit.Group(TopStrip(50, y, 30),
        name, first.Label.At(Center(-40).Sized(360, 50)), second.Label.At(Right(170).Sized(340, 50)));

    private static Label Value() => Caption("", Stretch(), align: TextAlign.Right);

    [Template("Console/DateTimeOffsetElement")]
    private static void Element(DateTimeOffsetElement element)
    {
        // Created before the tree is built, because its label is also added below as a child of
        // the field.
        element.inputField = new TextField { Label = Caption("", Stretch(10, 0, 10, 0), align: TextAlign.Center) };
        // The field spans 64 to 264 from the right edge and the buttons end at 56 and begin at
        // 272, which leaves a gap of 8 on both sides.
        element.At(Box(300, LineHeight)).Has(element.label = Caption("", Stretch()),
            element.subtractButton = IconButton("Minus").At(Right(300)),
            element.inputField.At(Right(164).Sized(200, LineHeight)).Has(Face(Back, Raised), element.inputField.Label),
            element.addButton = IconButton("Plus").At(Right(28)));
    }

    private static Button SaveButton(string text) => TextButton(text, Accent.MultiplyRgb(0.6f)).At(Bottom(52).Sized(460, 64));

    /// <summary>
    /// Lets Row take either plain text, which becomes a muted heading, or a label that the caller
    /// keeps in a field to update.
    /// </summary>
    private readonly record struct LabelOrText(Label Label)
    {
        public static implicit operator LabelOrText(Label label) => new(label);
        public static implicit operator LabelOrText(string text) => new(Caption(text, Stretch(), Muted, TextAlign.Right));
    }
}
