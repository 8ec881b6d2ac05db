/*
 * Announces events from the main menu: the last chance of a battle pass, a race on its first
 * launch and a new battle pass. Each method builds a composite that waits for the main menu,
 * blocks input, opens one layout and disposes of its overlay at the end. As the wait can outlast
 * the event, a condition is passed to the opening step too. The two introductions also need
 * interruptions.CanAnnounce, while the last chance does not and cannot be skipped.
 */
using Skirmish.Data;
using Skirmish.Events.Passes;
using Skirmish.Events.Race;
using Skirmish.Ui.Events.Passes;
using Skirmish.Ui.Events.Race;
using Skirmish.Ui.Tutorials.Overlay;
using Skirmish.Ui.Tutorials.Steps;
using StepNames = Skirmish.Data.TutorialStepsConstants.Steps;
using StepNumbers = Skirmish.Data.TutorialStepsConstants.Numbers;

namespace Skirmish.Ui.Tutorials.Scripts;

// The introductions of the race and the battle pass, and the last chance of a pass that has ended.
public sealed partial class MetaTutorialFactory
{
    private CompositeTutorial CreateLastChanceShowTutorial(CanvasRoot mainCanvas, TutorialCanvasContainer container)
    {
        var overlay = new TutorialCanvasController(mainCanvas, container);
        // The same method is the start condition and the condition for opening. The pass itself is
        // fetched only when the layout data is made, so it is the one current after the wait.
        return new(
            battlePassContainer.HasBattlePassToShow,
            [
                WaitForMainMenu(),
                BlockInput(overlay),
                Open<BattlePassLayout, BattlePassLayoutData>(
                    () => new(battlePassContainer.GetBattlePassToShow(), Constants.EventPlacements.TUTORIAL_PLACEMENT),
                    battlePassContainer.HasBattlePassToShow),
            ],
            [Dispose(overlay)], canSkip: false)
        { ID = "last_chance" };
    }

    private CompositeTutorial CreateRaceEventTutorial(CanvasRoot mainCanvas, TutorialCanvasContainer container)
    {
        var overlay = new TutorialCanvasController(mainCanvas, container);
        // Filled on first use and then reused. The container is not asked before the start
        // condition gets past CanAnnounce.
        IRaceEventService? raceEventService = null;
        // IsFirstLaunch is cleared before the welcome layout opens, so an introduction abandoned
        // after that step is not repeated. Both steps that dereference RaceEvent are conditional
        // on IsActive.
        return new(
            () => interruptions.CanAnnounce && GetRaceEventService() is { IsRaceEventActive: true, RaceEvent.IsFirstLaunch: true },
            [
                WaitForMainMenu(),
                BlockInput(overlay),
                new TutorialCommand(() => GetRaceEventService().RaceEvent!.IsFirstLaunch = false, IsActive),
                Track(StepNames.ISLAND_RACE_NAME, StepNumbers.ISLAND_RACE_NUMBER),
                Open<RaceEventWelcomeLayout, RaceEventWelcomeLayoutData>(() => new(GetRaceEventService().RaceEvent!), IsActive),
            ],
            [Dispose(overlay)], canSkip: true)
        { ID = "race" };

        IRaceEventService GetRaceEventService() => raceEventService ??= servicesContainer.Get<IRaceEventService>();
        // Leaves out IsFirstLaunch on purpose of order: the flag is already cleared when the
        // welcome layout is due, and testing it here would keep that layout shut.
        bool IsActive() => GetRaceEventService().IsRaceEventActive;
    }

    private CompositeTutorial CreateBattlePassTutorial(CanvasRoot mainCanvas, TutorialCanvasContainer container)
    {
        var overlay = new TutorialCanvasController(mainCanvas, container);
        var battlePassService = servicesContainer.Get<IBattlePassService>();
        // Remembers the pass found by the start condition. If pass A was found and B is the first
        // new one after the wait, the comparison fails and nothing opens for A.
        IBattlePass? battlePass = null;
        return new(
            () => interruptions.CanAnnounce && (battlePass = GetNewBattlePass()) != null,
            [
                WaitForMainMenu(),
                BlockInput(overlay),
                Track(StepNames.BATTLE_PASS_NAME, StepNumbers.BATTLE_PASS_NUMBER),
                // The pass can have ended while the tutorial waited.
                Open<BattlePassFirstLaunchLayout, BattlePassFirstLaunchLayoutData>(
                    () => new(battlePass!), () => battlePass != null && battlePass == GetNewBattlePass()),
            ],
            [Dispose(overlay)], canSkip: true)
        { ID = "battle_pass" };

        // Returns null if no pass is on its first launch. With several, the order of
        // GetBattlePasses decides.
        IBattlePass? GetNewBattlePass() =>
            battlePassService.GetBattlePasses().FirstOrDefault(pass => pass.CycleRepository.LoadIsFirstLaunch());
    }
}
