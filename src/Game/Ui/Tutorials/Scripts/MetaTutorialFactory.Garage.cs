using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Tutorials.Cards;
using Skirmish.Ui.Tutorials.Steps;
using StepNames = Skirmish.Data.TutorialStepsConstants.Steps;
using StepNumbers = Skirmish.Data.TutorialStepsConstants.Numbers;

namespace Skirmish.Ui.Tutorials.Scripts;

// Putting a unit into the squad, replacing one, and upgrading one.
public sealed partial class MetaTutorialFactory
{
    private CompositeTutorial CreateUseCardTutorial() =>
        CardTutorial(new UseCardTutorial(uiController, overlay, Settings.IsAutoAssignEmptyUnits));

    private CompositeTutorial CreateChangeCardTutorial() => CardTutorial(
        new ChangeCardTutorial(uiController, overlay), Track(StepNames.CHANGE_UNIT_NAME, StepNumbers.CHANGE_UNIT_NUMBER));

    private CompositeTutorial CreateUpgradeCardTutorial() => CardTutorial(
        new UpgradeCardTutorial(uiController, overlay), Track(StepNames.UNIT_UPGRADE_NAME, StepNumbers.UNIT_UPGRADE_NUMBER));

    private CompositeTutorial CardTutorial(BaseCardTutorial tutorial, params IMetaTutorial[] firstSteps)
    {
        return Script(IsDue,
            WaitForAnyMenu(),
            When(IsDue, [.. firstSteps, GoTo<GarageLayout>(MenuButtonType.Garage, "garage_tutorial"), tutorial]));

        bool IsDue() => !uiController.IsButtonLocked(Settings.GarageButtonUnlockConditions) && tutorial.CanStart(default);
    }
}
