/*
 * Wraps AutoBattlerButtonTutorial in a manual tutorial with its own ID; the start condition and
 * the steps are those of the wrapped class.
 */
using Skirmish.Data;
using Skirmish.Ui.Tutorials.Overlay;
using Skirmish.Ui.Tutorials.Steps;

namespace Skirmish.Ui.Tutorials.Scripts;

public sealed partial class MetaTutorialFactory
{
    private ManualMetaTutorial CreateAutoBattlerTutorial(CanvasRoot mainCanvas, TutorialCanvasContainer container) => new(
        Constants.ManualMetaTutorialsID.AUTO_BATTLER_TUTORIAL, new AutoBattlerButtonTutorial(
            servicesContainer, uiController, metaRepositoryService, mainCanvas, container, layoutRestrictionService));
}
