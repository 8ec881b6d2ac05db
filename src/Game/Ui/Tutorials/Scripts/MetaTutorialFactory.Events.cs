using Skirmish.Data;
using Skirmish.Events.Passes;
using Skirmish.Events.Race;
using Skirmish.Ui.Events.Passes;
using Skirmish.Ui.Events.Race;
using Skirmish.Ui.Tutorials.Steps;
using StepNames = Skirmish.Data.TutorialStepsConstants.Steps;
using StepNumbers = Skirmish.Data.TutorialStepsConstants.Numbers;

namespace Skirmish.Ui.Tutorials.Scripts;

// The introductions of the race and the battle pass, and the last chance of a pass that has ended.
public sealed partial class MetaTutorialFactory
{
    private IRaceEvent? NewRace =>
        Get<IRaceEventService>().RaceEvent is { IsFirstLaunch: true, CurrentStage.IsStarted: false } race ? race : null;

    private IBattlePass? GetNewBattlePass() =>
        Get<IBattlePassService>().GetBattlePasses().FirstOrDefault(pass => pass.CycleRepository.LoadIsFirstLaunch());

    private CompositeTutorial CreateLastChanceShowTutorial() => new(
        battlePassContainer.HasBattlePassToShow,
        [
            WaitForMainMenu(),
            When(battlePassContainer.HasBattlePassToShow,
                Do(overlay.BlockAllInput),
                Open<BattlePassLayout, BattlePassLayoutData>(() =>
                    new(battlePassContainer.GetBattlePassToShow(), Constants.EventPlacements.TUTORIAL_PLACEMENT))),
        ],
        [new TutorialNonCancellableCommand(overlay.Dispose)],
        canSkip: false);

    private CompositeTutorial CreateRaceEventTutorial() => Introduction(() => NewRace != null,
        Track(StepNames.ISLAND_RACE_NAME, StepNumbers.ISLAND_RACE_NUMBER),
        Open<RaceEventWelcomeLayout, RaceEventWelcomeLayoutData>(() => new(NewRace!)));

    private CompositeTutorial CreateBattlePassTutorial() => Introduction(() => GetNewBattlePass() != null,
        Track(StepNames.BATTLE_PASS_NAME, StepNumbers.BATTLE_PASS_NUMBER),
        Open<BattlePassFirstLaunchLayout, BattlePassFirstLaunchLayoutData>(() => new(GetNewBattlePass()!)));

    /// <summary>Runs the steps over the main menu with input blocked, unless the event has ended in the meantime.</summary>
    private CompositeTutorial Introduction(Func<bool> isNew, params IMetaTutorial[] steps) =>
        Script(
            () => interruptions.CanAnnounce && isNew(), WaitForMainMenu(),
            When(isNew, [Do(overlay.BlockAllInput), .. steps]));
}
