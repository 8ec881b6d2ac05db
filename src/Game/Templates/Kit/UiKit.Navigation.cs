/*
 * Builds the content of a yes-or-no screen on the screen object itself and returns that screen for
 * chaining.
 */
using Skirmish.Ui.Toolkit.Navigation.Screens;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;

namespace Skirmish.Templates.Kit;

// Screens of the navigation stack.
public static partial class UiKit
{
    /// <summary>A yes-or-no dialog. Assigns the screen's three buttons.</summary>
    public static T AsConfirmation<T>(
        this T screen, LabelSlot title, ImageSlot picture, LabelSlot question, LabelSlot yes, LabelSlot no)
        where T : ConfirmationScreenAbstract
    {
        // A long question breaks into lines within its group, whose height stays 190.
        question.Label.IsWrapped = true;
        // The button fields are assigned while the arguments are evaluated, so they are set before
        // Has receives the dialog.
        return screen.With(new ControlGroup()).Has(Dialog(Blue, title, screen.closeButton = CloseButton(),
            Showcase(Indigo, Box(ContentWidth, 340), Rays(Box(760, 760), Color.White), picture.Fit(Box(300, 260))),
            Group(Box(ContentWidth, 190), question.Fit(Large, Stretch(24, 0, 24, 0))),
            Row(screen.noButton = Button(Red, no), screen.yesButton = Button(Green, yes))));
    }
}
