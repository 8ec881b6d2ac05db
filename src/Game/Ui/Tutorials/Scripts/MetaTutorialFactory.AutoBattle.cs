using Skirmish.Data;
using Skirmish.Ui.Tutorials.Steps;

namespace Skirmish.Ui.Tutorials.Scripts;

public sealed partial class MetaTutorialFactory
{
    private ManualMetaTutorial CreateAutoBattlerTutorial()
    {
        var tutorial = new AutoBattlerButtonTutorial(uiController, overlay, metaRepositoryService);
        return new(Constants.ManualMetaTutorialsID.AUTO_BATTLER_TUTORIAL,
            Script(() => tutorial.CanStart(default), WaitForMainMenu(), tutorial));
    }
}
