using Skirmish.Arena;
using Skirmish.Data;
using Skirmish.Data.Settings;
using Skirmish.Events.Passes;
using Skirmish.Framework.Meta;
using Skirmish.LiveOps;
using Skirmish.Storage.Configs;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Commands;
using Skirmish.Ui.Tutorials;
using Skirmish.Ui.Tutorials.Overlay;
using Skirmish.Ui.Tutorials.Scripts;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    /// <summary>Must run after every feature that has a tutorial is published.</summary>
    private void InitMenuTutorials()
    {
        var (controller, arena, ui) = (Get<MetaTutorialController>(), Get<IArenaFacade>(), Get<UiController>());
        var factory = new MetaTutorialFactory(
            ui, arena,
            Get<IConfigDataService>().GetOrDefault<TutorialSettings>(Constants.ConfigConstants.TUTORIAL_SETTINGS) ?? new(),
            Get<IMetaRepositoryService>(), ui.CommonUiData.Services, Get<LastChanceBattlePassContainer>(),
            ui.CommonUiData.AnalyticFacade.TutorialStepsAnalytics, Get<ILayoutRestrictionsManager>(),
            ui.CommonUiData.CommonRepository, Get<InterruptionLimit>());
        controller.SetMetaTutorial(factory.CreateTutorials());
        controller.SetManualMetaTutorial(factory.CreateManualTutorials());
        DisposeOnQuit(Host.Current.Broker.Receive<TutorialInterruption>().Subscribe(controller.Interrupt));
        DisposeOnQuit(arena.Subscribe((StartArenaFightEvent _) => factory.CompleteArenaTutorial()));
        Publish(controller);
    }
}
