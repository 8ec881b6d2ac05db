using Skirmish.Arena;
using Skirmish.Data;
using Skirmish.Ui.Arena;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Commands;
using Skirmish.Ui.Tutorials.Steps;
using StepNames = Skirmish.Data.TutorialStepsConstants.Steps;
using StepNumbers = Skirmish.Data.TutorialStepsConstants.Numbers;

namespace Skirmish.Ui.Tutorials.Scripts;

// The way to the first arena fight, against the weakest opponent of the list.
public sealed partial class MetaTutorialFactory
{
    private ManualMetaTutorial CreateArenaTutorial() => new(Constants.ManualMetaTutorialsID.ARENA_TUTORIAL, new CompositeTutorial(
        CanStartArenaTutorial,
        [
            WaitForAnyMenu(),
            When(CanStartArenaTutorial,
                GoTo<MainLayout>(MenuButtonType.Main),
                new PressButtonTutorial<MainLayout>(uiController, overlay, menu => menu.arenaButton.button)
                {
                    GetIsComplete = IsOpen<ArenaLayout>,
                },
                new PressButtonTutorial<ArenaLayout>(uiController, overlay, arena => arena.ChallengeButton)
                {
                    GetIsComplete = IsOpen<ChallengeListLayout>,
                },
                new PressButtonTutorial<ChallengeListLayout>(
                    uiController, overlay, list => list.GetMinCombatPowerMember()?.ChallengeButton)
                {
                    GetMask = list => list.GetMinCombatPowerMember(),
                }),
        ],
        [
            new TutorialNonCancellableCommand(overlay.Dispose),
            // The fight leaves the menu, which cancels the tutorial, perhaps before the press is noticed.
            new TutorialNonCancellableCommand(CompleteArenaTutorial, () => Get<IArenaFacade>().CurrentFightData != null),
        ],
        canSkip: true));

    private bool CanStartArenaTutorial() => Get<IArenaFacade>() is { IsStarted: true } arena && arena.Attempts.CountAttempts() > 0
        && !CommonRepository.IsArenaTutorialComplete && Get<ILayoutRestrictionsManager>().CanShowLayout<ArenaLayout>();

    private void CompleteArenaTutorial()
    {
        CommonRepository.IsArenaTutorialComplete = true;
        Analytics.TrackStep(StepNames.ARENA_FIRST_NAME, StepNumbers.ARENA_FIRST_NUMBER);
        Analytics.TrackTutorialComplete();
    }
}
