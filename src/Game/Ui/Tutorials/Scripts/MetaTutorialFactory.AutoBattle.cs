using Skirmish.AutoBattle;
using Skirmish.Data;
using Skirmish.Ui.AutoBattle.Preview;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens.Commands;
using Skirmish.Ui.Tutorials.Steps;
using static Skirmish.Data.Constants.TutorialConstants;

namespace Skirmish.Ui.Tutorials.Scripts;

// The way to the auto-battle, where the tutorials of the mode continue. It returns until they have led to the first fight.
public sealed partial class MetaTutorialFactory
{
    private ManualMetaTutorial CreateAutoBattlerTutorial() => new(Constants.ManualMetaTutorialsID.AUTO_BATTLER_TUTORIAL, Script(
        CanStartAutoBattlerTutorial,
        WaitForMainMenu(),
        When(CanStartAutoBattlerTutorial,
            new PressButtonTutorial<MainLayout>(uiController, overlay, menu => menu.autoBattlerButton.button)
            {
                GetIsComplete = IsOpen<AutoBattlerPreviewLayout>,
                GetHint = () => uiController.CommonUiData.LocalizationManager.GetLocalizedString("auto_battler_tutorial_menu"),
            })));

    private bool CanStartAutoBattlerTutorial() => Get<IAutoBattlerService>().IsStarted
        && !IsSet(IS_AUTO_BATTLER_MAIN_TUTORIAL_COMPLETED_KEY)
        && Get<ILayoutRestrictionsManager>().CanShowLayout<AutoBattlerPreviewLayout>();
}
