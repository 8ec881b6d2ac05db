using System.Reactive.Disposables;
using Skirmish.Framework.Meta;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Tutorials;
using Skirmish.Ui.Tutorials.Overlay;
using static Skirmish.Data.Constants.TutorialConstants;

namespace Skirmish.Ui.AutoBattle.Tutorials;

/// <summary>Lets at most one tutorial phase run at a time, and saves which ones are completed.</summary>
public sealed class AutoBattlerTutorialController(IMetaRepositoryService metaRepositoryService, UiController uiController)
    : TutorialControllerBase, IDisposable
{
    private readonly Dictionary<string, CompositeDisposable> phaseSubscriptions = [];
    private IDisposable menuSubscription = Disposable.Empty;

    public ITutorialPhase? CurrentTutorialPhase { get; private set; }

    /// <summary>The overlay of the running phase.</summary>
    public TutorialCanvasController Overlay { get; } = new();

    public bool IsAnyTutorialPhaseActive => CurrentTutorialPhase != null;

    public bool CanStartPhase => !IsAnyTutorialPhaseActive && !metaRepositoryService.Load<bool>(DEBUG_SKIP_ALL_TUTORIAL);

    /// <summary>The phases are notified of a screen in this order, and the first that starts holds the screen.</summary>
    public void Initialize(IEnumerable<ITutorialPhase> phases)
    {
        IObservable<BaseLayout> shownScreens = uiController;
        menuSubscription = shownScreens.OfType<MainLayout>().Subscribe(_ => CurrentTutorialPhase?.Cancel());
        foreach (var phase in phases.Where(phase => !IsTutorialCompleted(phase.Id)))
        {
            phaseSubscriptions[phase.Id] =
            [
                phase.Started.Subscribe(_ => CurrentTutorialPhase = phase),
                phase.Completed.Subscribe(_ => OnTutorialCompleted(phase)),
                phase.Canceled.Subscribe(_ => OnTutorialCancelled(phase)),
            ];
            phase.Initialize();
        }
    }

    public bool IsTutorialCompleted(string key) => metaRepositoryService.Load<bool>(key);

    public void Dispose()
    {
        CurrentTutorialPhase?.Cancel();
        menuSubscription.Dispose();
        foreach (var subscriptions in phaseSubscriptions.Values) subscriptions.Dispose();
        Overlay.Dispose();
    }

    private void OnTutorialCompleted(ITutorialPhase phase)
    {
        if (CurrentTutorialPhase != phase)
            throw new ArgumentException($"Complete phase key {phase.Id} is not the same as the current tutorial phase "
                + CurrentTutorialPhase?.Id);
        CurrentTutorialPhase = null;
        phaseSubscriptions[phase.Id].Dispose();
        metaRepositoryService.Save(phase.Id, true);
    }

    private void OnTutorialCancelled(ITutorialPhase phase)
    {
        if (CurrentTutorialPhase != phase)
            throw new ArgumentException("Cancel phase key is not the same as the current tutorial phase");
        CurrentTutorialPhase = null;
    }
}
