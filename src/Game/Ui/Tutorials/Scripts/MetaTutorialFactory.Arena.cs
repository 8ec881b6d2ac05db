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
    /// <summary>Must be called when an arena fight starts, with or without the tutorial's help.</summary>
    public void CompleteArenaTutorial() => CommonRepository.IsArenaTutorialComplete = true;

    private ManualMetaTutorial CreateArenaTutorial() => new(Constants.ManualMetaTutorialsID.ARENA_TUTORIAL, Script(
        CanStartArenaTutorial,
        WaitForAnyMenu(),
        When(CanStartArenaTutorial,
            Track(StepNames.ARENA_FIRST_NAME, StepNumbers.ARENA_FIRST_NUMBER),
            Do(() => Analytics.TrackTutorialComplete()),
            GoTo<MainLayout>(MenuButtonType.Main),
            // The internet can be lost before the player reaches the menu. The tutorial starts again when it returns.
            When(CanStartArenaTutorial,
                new PressButtonTutorial<MainLayout>(uiController, overlay, menu => menu.ArenaButton)
                {
                    GetIsComplete = IsOpen<ArenaLayout>,
                    GetHint = GetHint("arena_tutorial_menu"),
                },
                new PressButtonTutorial<ArenaLayout>(uiController, overlay, arena => arena.ChallengeButton)
                {
                    GetIsComplete = IsOpen<ChallengeListLayout>,
                    GetHint = GetHint("arena_tutorial_fight"),
                },
                new PressButtonTutorial<ChallengeListLayout>(
                    uiController, overlay, list => list.GetMinCombatPowerMember()?.ChallengeButton)
                {
                    GetMask = list => list.GetMinCombatPowerMember(),
                }))));

    private bool CanStartArenaTutorial() => Get<IArenaFacade>() is { IsStarted: true } arena && arena.Attempts.CountAttempts() > 0
        && !CommonRepository.IsArenaTutorialComplete && Get<ILayoutRestrictionsManager>().CanShowLayout<ArenaLayout>();
}
