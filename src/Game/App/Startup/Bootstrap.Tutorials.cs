using Skirmish.Arena;
using Skirmish.Events.Passes;
using Skirmish.Framework.Meta;
using Skirmish.LiveOps;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Tutorials;
using Skirmish.Ui.Tutorials.Overlay;
using Skirmish.Ui.Tutorials.Scripts;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    /// <summary>Must run after every feature that has a tutorial is published.</summary>
    private void InitMenuTutorials()
    {
        var controller = Get<MetaTutorialController>();
        var overlay = new TutorialCanvasController(Get<TutorialCanvasContainer>());
        var factory = new MetaTutorialFactory(
            Get<UiController>(), overlay, Get<IMetaRepositoryService>(), Get<LastChanceBattlePassContainer>(),
            Get<InterruptionLimit>());
        controller.SetMetaTutorial(factory.CreateTutorials());
        controller.SetManualMetaTutorial(factory.CreateManualTutorials());
        DisposeOnQuit(overlay.Interrupted.Subscribe(controller.Interrupt));
        DisposeOnQuit(Get<IArenaFacade>().Subscribe((StartArenaFightEvent _) => factory.CompleteArenaTutorial()));
        Publish(controller);
    }
}
