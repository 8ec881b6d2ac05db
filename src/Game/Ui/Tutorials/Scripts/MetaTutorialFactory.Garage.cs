/*
 * Builds the tutorials for using, changing and upgrading a unit. Each supplies its own card
 * tutorial to CreateCardTutorial, which adds the wait for a menu and the checks of the garage lock
 * and of completion.
 */
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Tutorials.Cards;
using Skirmish.Ui.Tutorials.Steps;
using StepNames = Skirmish.Data.TutorialStepsConstants.Steps;
using StepNumbers = Skirmish.Data.TutorialStepsConstants.Numbers;

namespace Skirmish.Ui.Tutorials.Scripts;

// Putting a unit into the squad, replacing one, and upgrading one.
public sealed partial class MetaTutorialFactory
{
    /// <summary>
    /// Passes no Track step, unlike the other two, because this card tutorial receives the
    /// analytics object itself.
    /// </summary>
    private CompositeTutorial CreateUseCardTutorial() => CreateCardTutorial("use_unit", new UseCardTutorial(
        GetMenuButton(MenuButtonType.Garage), uiController, tutorialStepsAnalytics, tutorialSettings.IsAutoAssignEmptyUnits));

    private CompositeTutorial CreateChangeCardTutorial() => CreateCardTutorial("change_unit",
        new ChangeCardTutorial(GetMenuButton(MenuButtonType.Garage), uiController, IsGarageLocked, commonRepository),
        Track(StepNames.CHANGE_UNIT_NAME, StepNumbers.CHANGE_UNIT_NUMBER));

    private CompositeTutorial CreateUpgradeCardTutorial() => CreateCardTutorial("upgrade_unit",
        new UpgradeCardTutorial(GetMenuButton(MenuButtonType.Garage), uiController, IsGarageLocked, commonRepository),
        Track(StepNames.UNIT_UPGRADE_NAME, StepNumbers.UNIT_UPGRADE_NUMBER));

    /// <summary>
    /// The first steps run inside the When, after the menu wait, so a step is tracked only if the
    /// tutorial is still due by then.
    /// </summary>
    private CompositeTutorial CreateCardTutorial(string id, BaseCardTutorial tutorial, params IMetaTutorial[] firstSteps)
    {
        // IsDue is tested at the start and again after the wait, since the garage can be locked or
        // the card tutorial completed in between.
        return new(IsDue, () => tutorial.CanStart(default), [WaitForAnyMenu(), When(IsDue, [.. firstSteps, tutorial])], null,
            canSkip: true)
        { ID = id };

        // A locked button cannot be pressed.
        bool IsDue() => !IsGarageLocked() && !tutorial.IsComplete;
    }

    /// <summary>
    /// Handed on as a delegate, so the card tutorials can read the current state instead of the one
    /// at creation.
    /// </summary>
    private bool IsGarageLocked() => !uiController.IsGarageUnlocked;
}
