/*
 * Turns screen changes, user updates and quest progress into attempts to start a tutorial. The
 * streams only say when to ask; whether anything starts is left to the controller. CreateObservers
 * subscribes to them and DisposeObservers ends the subscriptions.
 */
using System.Reactive.Disposables;
using Skirmish.Data;
using Skirmish.Events.Quests;
using Skirmish.Ui.Events.Quests;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;

namespace Skirmish.Ui.Tutorials;

/// <summary>Asks the controller to start a tutorial whenever one may have become due.</summary>
public sealed class TutorialObserverFactory(MetaTutorialController metaTutorialController, UiController uiController, Db db)
{
    private readonly CompositeDisposable compositeDisposable = [];

    private IObservable<BaseLayout> ShownScreens => uiController;

    public void CreateObservers()
    {
        // Drops earlier subscriptions first, so a repeated call doesn't double the attempts.
        DisposeObservers();
        CreateCommonTutorialObserver().Subscribe(_ => metaTutorialController.TryStartTutorial().Forget())
            .AddTo(compositeDisposable);
        // Puts each attempt off until the next emission of Frames.Every instead of making it
        // inside the notification.
        CreateTutorialQuestChestObserver().SelectMany(_ => Frames.Every.Take(1))
            .Subscribe(_ =>
                metaTutorialController.TryStartManualTutorial(Constants.ManualMetaTutorialsID.QUESTS_CHEST_TUTORIAL).Forget())
            .AddTo(compositeDisposable);
    }

    /// <summary>
    /// Clear leaves the container usable, whereas after Dispose it would dispose of each later
    /// subscription at once.
    /// </summary>
    public void DisposeObservers() => compositeDisposable.Clear();

    private IObservable<object> CreateCommonTutorialObserver() =>
        ShownScreens.Where(screen => screen is MainLayout).Merge<object>(db.User);

    /// <summary>
    /// The managers are enumerated on subscription, so one added later is observed only after
    /// another CreateObservers.
    /// </summary>
    private IObservable<bool> CreateTutorialQuestChestObserver() =>
        uiController.CommonUiData.Services.Get<IQuestsService>().QuestsManagers.Values
            .Select(quests => quests.CurrentProgress.Select(_ => true)).Merge()
            .Merge(ShownScreens.OfType<QuestsLayout>().Select(_ => true));
}
