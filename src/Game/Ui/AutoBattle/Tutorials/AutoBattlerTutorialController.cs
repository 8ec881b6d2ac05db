/*
 * Coordinates the tutorial phases and stores each completed one under its id in the meta
 * repository. Initialize subscribes to the events of the unfinished phases; only these events set
 * and clear CurrentTutorialPhase, which CanStartPhase checks to keep a second phase from starting.
 * The controller also owns the overlay on which the phases draw their steps, and offers a step
 * that frees a place in the squad.
 */
using System.Reactive.Disposables;
using Skirmish.Framework.Meta;
using Skirmish.LiveOps;
using Skirmish.Ui.AutoBattle.Squads;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Tutorials;
using Skirmish.Ui.Tutorials.Overlay;
using Skirmish.Ui.Tutorials.Steps;
using static Skirmish.Data.Constants.TutorialConstants;

namespace Skirmish.Ui.AutoBattle.Tutorials;

/// <summary>Lets at most one tutorial phase run at a time, and saves which ones are completed.</summary>
public sealed class AutoBattlerTutorialController(
    IMetaRepositoryService metaRepositoryService, UiController uiController, InterruptionLimit interruptions,
    TutorialCanvasContainer tutorialCanvasContainer)
    : TutorialControllerBase, IDisposable
{
    private const float SpotSize = 150;

    private readonly SkippedTutorials skipped = new(metaRepositoryService);
    /// <summary>
    /// The break number at the last skip of each phase. It is kept in memory only, so it does not
    /// hold a phase back after a restart.
    /// </summary>
    private readonly Dictionary<string, int> breaksOfLastSkips = [];
    /// <summary>
    /// By phase id. The entry of a completed phase stays here, and disposing it a second time does
    /// nothing.
    /// </summary>
    private readonly Dictionary<string, CompositeDisposable> phaseSubscriptions = [];
    private IDisposable menuSubscription = Disposable.Empty;

    public ITutorialPhase? CurrentTutorialPhase { get; private set; }

    /// <summary>The overlay of the running phase.</summary>
    public TutorialCanvasController Overlay { get; } = new(uiController.Canvas, tutorialCanvasContainer);

    public bool IsAnyTutorialPhaseActive => CurrentTutorialPhase != null;

    /// <summary>The phases are notified of a screen in this order, and the first that starts holds the screen.</summary>
    public void Initialize(IEnumerable<ITutorialPhase> phases)
    {
        IObservable<BaseLayout> shownScreens = uiController;
        // Showing the main menu cancels a phase that is still running.
        menuSubscription = shownScreens.OfType<MainLayout>().Subscribe(_ => CurrentTutorialPhase?.Cancel());
        foreach (var phase in phases.Where(phase => !IsTutorialCompleted(phase.Id)))
        {
            // Subscribed before Initialize, so that a start during that call is not missed and the
            // later phases already see it.
            phaseSubscriptions[phase.Id] =
            [
                phase.Started.Subscribe(_ => OnTutorialStarted(phase)),
                phase.Completed.Subscribe(_ => OnTutorialCompleted(phase)),
                phase.Canceled.Subscribe(_ => OnTutorialCancelled(phase)),
            ];
            phase.Initialize();
        }
    }

    public bool IsTutorialCompleted(string key) => metaRepositoryService.Load<bool>(key);

    /// <summary>Saves that the player needs no help with something any more.</summary>
    public void CompleteTutorialPhase(string key) => metaRepositoryService.Save(key, true);

    /// <summary>
    /// A phase skipped at break 3 is refused while the number is still 3, and may start at 4 unless
    /// the skips have used it up. Without a skip in memory, -1 is compared.
    /// </summary>
    public bool CanStartPhase(string key) =>
        !IsAnyTutorialPhaseActive && !metaRepositoryService.Load<bool>(DEBUG_SKIP_ALL_TUTORIAL)
        && !skipped.IsOver(key) && breaksOfLastSkips.GetValueOrDefault(key, -1) != interruptions.BreakNumber;

    /// <summary>The phase may start once more, after a later battle.</summary>
    public void SkipPhase(string key)
    {
        skipped.Add(key);
        breaksOfLastSkips[key] = interruptions.BreakNumber;
    }

    /// <summary>Returns the weakest of some units.</summary>
    public static string GetUnitIdWithMinCp(IEnumerable<string> ids, IUnitsViewService unitsViewService) =>
        ids.MinBy(id => unitsViewService.GetUserUnit(id, isPreview: false).CombatPower.Value)!;

    /// <summary>Makes room in a full squad: the player takes the weakest unit back from the field.</summary>
    public async Task UnselectMinCpUnitProcess(
        MainAutoBattlerLayout screen, ISelectCommand selectCommand, ScreenInputUnselector unselector,
        IUnitsViewService unitsViewService, CancellationToken token)
    {
        // Needs at least one selected unit, since MinBy returns null for an empty list. The id is
        // fixed here, so the spot follows the same unit to the end.
        var id = GetUnitIdWithMinCp(selectCommand.Selected, unitsViewService);
        // The step can only point at a button, and the unit on the field has none, so an invisible
        // one is laid over it.
        var spot = CreateInvisibleButton(screen, default, new Vector2(SpotSize), anchors: new Vector2(0.5f));
        // Follows the unit in each frame, as its place on the screen can change while the step
        // waits.
        using var position = Frames.Every.Subscribe(_ => spot.Transform.AnchoredPosition =
            screen.Transform.FromScreen(unselector.GetUnitScreenPosition(id)));
        try
        {
            await new PressButtonTutorial<MainAutoBattlerLayout>(uiController, Overlay, _ => spot)
            {
                GetHint = () => uiController.CommonUiData.LocalizationManager.GetLocalizedString("auto_battler_tutorial_remove_unit"),
            }.Start(token);
            // The press on the spot does not take the unit off by itself. Its point is looked up
            // again from the current position, and if none is found, nothing happens.
            if (unselector.TryGetSpawnPoint(unselector.GetUnitScreenPosition(id), out var point))
                unselector.UnselectUnitOnSpawnPoint(point);
        }
        finally
        {
            // Also runs after a cancellation, when the spot may already be gone.
            if (spot.IsAlive()) spot.Object.Destroy();
        }
    }

    public void Dispose()
    {
        // Comes first, while the subscriptions still pass on the cancellation that clears
        // CurrentTutorialPhase.
        CurrentTutorialPhase?.Cancel();
        menuSubscription.Dispose();
        foreach (var subscriptions in phaseSubscriptions.Values) subscriptions.Dispose();
        Overlay.Dispose();
    }

    private void OnTutorialStarted(ITutorialPhase phase) => CurrentTutorialPhase = phase;

    private void OnTutorialCompleted(ITutorialPhase phase)
    {
        // A phase must have started before it completes. Otherwise this throws before anything is
        // saved.
        if (CurrentTutorialPhase != phase)
            throw new ArgumentException($"Complete phase key {phase.Id} is not the same as the current tutorial phase "
                + CurrentTutorialPhase?.Id);
        CurrentTutorialPhase = null;
        // From here on, the controller no longer hears this phase.
        phaseSubscriptions[phase.Id].Dispose();
        CompleteTutorialPhase(phase.Id);
    }

    private void OnTutorialCancelled(ITutorialPhase phase)
    {
        if (CurrentTutorialPhase != phase)
            throw new ArgumentException("Cancel phase key is not the same as the current tutorial phase");
        // The subscriptions stay and nothing is saved, so the phase can start again.
        CurrentTutorialPhase = null;
    }
}
