/*
 * Builds the guided path to a first arena fight: the main tab, the arena button, the challenge
 * button, and last the challenge button of the opponent with the least combat power. The steps run
 * in order, and CanStart is tested at the start and again by both nested When blocks, because its
 * inputs can change while the player is on the way. The list steps and the cleanup share
 * challengeMember. Once CompleteArenaTutorial has set the repository flag, CanStart returns false.
 */
using Skirmish.Data;
using Skirmish.Ui.Arena;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Commands;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Tutorials.Overlay;
using Skirmish.Ui.Tutorials.Steps;
using StepNames = Skirmish.Data.TutorialStepsConstants.Steps;
using StepNumbers = Skirmish.Data.TutorialStepsConstants.Numbers;

namespace Skirmish.Ui.Tutorials.Scripts;

// Leads the player to the first arena fight, against the weakest opponent of the list.
public sealed partial class MetaTutorialFactory
{
    /// <summary>Must be called when an arena fight starts, with or without the tutorial's help.</summary>
    public void CompleteArenaTutorial() => commonRepository.IsArenaTutorialComplete = true;

    private ManualMetaTutorial CreateArenaTutorial(CanvasRoot mainCanvas, TutorialCanvasContainer container)
    {
        // The overlay and challengeMember are captured by the steps below, so each call of this
        // method builds a tutorial with its own pair.
        var overlay = new TutorialCanvasController(mainCanvas, container);
        // Stays null until the opponent list has been reached, which is how the cleanup knows
        // whether there is a profile button to restore.
        StatefulComponent? challengeMember = null;
        // The order of the list steps matters: the opponent is stored first, because the step that
        // disables the profile button reads it without a null check. The flag is set after the
        // last press, so a player who drops out earlier can be guided again while CanStart holds.
        // The profile button is enabled again in the final list and not in a step, so that leaving
        // halfway does not keep it disabled.
        return new(Constants.ManualMetaTutorialsID.ARENA_TUTORIAL, new CompositeTutorial(
            CanStart,
            [
                new TutorialCommand(overlay.Initialize),
                WaitForAnyMenu(),
                When(CanStart,
                    Track(StepNames.ARENA_FIRST_NAME, StepNumbers.ARENA_FIRST_NUMBER),
                    new TutorialCommand(tutorialStepsAnalytics.TrackTutorialComplete),
                    new UpdateablePressButtonTutorial<BaseLayout>(
                        uiController, overlay, _ => GetMenuButton(MenuButtonType.Main).Button,
                        getMaskRect: _ => GetMenuButton(MenuButtonType.Main), getHandRect: _ => GetMenuButton(MenuButtonType.Main),
                        getIsComplete: () => uiController.GetTopLayout() is MainLayout, handRotation: 180),
                    // The internet can be lost before the player reaches the menu. The tutorial starts again when it returns.
                    When(CanStart,
                        new PressButtonTutorial<MainLayout>(
                            uiController, overlay, menu => menu.ArenaButton,
                            getIsComplete: () => uiController.GetTopLayout() is ArenaLayout,
                            getInstantCompletion: () => uiController.GetTopLayout() is ArenaLayout, handRotation: 45)
                        {
                            GetHint = GetHint("arena_tutorial_menu"),
                        },
                        new PressButtonTutorial<ArenaLayout>(
                            uiController, overlay, arena => arena.ChallengeButton,
                            getMaskRect: arena => arena.ChallengeButtonMaskRect,
                            getHandRect: arena => arena.ChallengeTutorialHandRect,
                            getIsComplete: () => uiController.GetTopLayout() is ChallengeListLayout, handRotation: -45)
                        {
                            GetHint = GetHint("arena_tutorial_fight"),
                        },
                        new TutorialLayoutCommand<ChallengeListLayout>(
                            uiController, list => challengeMember = list.GetMinCombatPowerMember()),
                        new SetActiveButtonTutorial<ChallengeListLayout>(
                            uiController, _ => GetButton(ButtonRole.Profile), isActive: false),
                        new PressButtonTutorial<ChallengeListLayout>(
                            uiController, overlay, FindChallengeButton, getMaskRect: _ => challengeMember, handRotation: -10),
                        new TutorialNonCancellableCommand(CompleteArenaTutorial))),
            ],
            [Dispose(overlay), new TutorialNonCancellableCommand(EnableProfileButton)], canSkip: true));

        // Reads live state at each call. With 0 attempts left it is false, so nobody is led to a
        // fight that cannot be started.
        bool CanStart() => arenaFacade.IsStarted && arenaFacade.Attempts.CountAttempts() > 0
            && !commonRepository.IsArenaTutorialComplete && layoutRestrictionService.CanShowLayout<ArenaLayout>();

        // The next day of the arena replaces the opponents.
        Button? FindChallengeButton(ChallengeListLayout list)
        {
            // Chosen again at each lookup and stored, so that the mask, which reads the same
            // variable, moves together with the button. Without an opponent the result is null.
            challengeMember = list.GetMinCombatPowerMember();
            return challengeMember?.GetButton(ButtonRole.Challenge).Button;
        }

        // The player can leave the tutorial and stay in the list.
        void EnableProfileButton()
        {
            // GetButton dereferences challengeMember, so this test has to come first; it fails if
            // the tutorial ended before the list.
            if (challengeMember.IsAlive()) GetButton(ButtonRole.Profile).IsEnabled = true;
        }

        // Needs challengeMember to be set. The step that uses it comes after the one that stores
        // the opponent.
        Button GetButton(ButtonRole role) => challengeMember!.GetButton(role).Button;
    }
}
