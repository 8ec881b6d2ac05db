using Skirmish.Arena;
using Skirmish.Events.Passes;
using Skirmish.Framework.Meta;
using Skirmish.LiveOps;
using Skirmish.Ui.Tutorials;
using Skirmish.Ui.Tutorials.Overlay;
using Skirmish.Ui.Tutorials.Scripts;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private void InitMenuTutorials()
    {
        var controller = Get<MetaTutorialController>();
        var overlay = new TutorialCanvasController(Get<TutorialCanvasContainer>());
        var factory = new MetaTutorialFactory(
            uiController, overlay, Get<IMetaRepositoryService>(), Get<LastChanceBattlePassContainer>(),
            Get<InterruptionLimit>());
        controller.SetMetaTutorial(factory.CreateTutorials());
        controller.SetManualMetaTutorial(factory.CreateManualTutorials());
        gameDisposables.Add(overlay.Interrupted.Subscribe(controller.Interrupt));
        gameDisposables.Add(arenaManager.Subscribe((StartArenaFightEvent _) => factory.CompleteArenaTutorial()));
    }
}
