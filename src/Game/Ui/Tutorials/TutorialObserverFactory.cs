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
        DisposeObservers();
        ShownScreens.Where(screen => screen is MainLayout).Merge<object>(db.User)
            .Subscribe(_ => metaTutorialController.TryStartTutorial().Forget()).AddTo(compositeDisposable);
        uiController.CommonUiData.Services.Get<IQuestsService>().QuestsManagers.Values
            .Select(quests => quests.CurrentProgress.Select(_ => true)).Merge()
            .Merge(ShownScreens.OfType<QuestsLayout>().Select(_ => true))
            .SelectMany(_ => Frames.Every.Take(1))
            .Subscribe(_ =>
                metaTutorialController.TryStartManualTutorial(Constants.ManualMetaTutorialsID.QUESTS_CHEST_TUTORIAL).Forget())
            .AddTo(compositeDisposable);
    }

    public void DisposeObservers() => compositeDisposable.Clear();
}
