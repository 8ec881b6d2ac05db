using Skirmish.AutoBattle;
using Skirmish.Framework.Meta;
using Skirmish.Ui.AutoBattle.Preview;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Commands;
using Skirmish.Ui.Tutorials.Overlay;
using Skirmish.Ui.Tutorials.Steps;
using static Skirmish.Data.Constants.TutorialConstants;

namespace Skirmish.Ui.Tutorials.Scripts;

/// <summary>
/// Leads from the main menu to the auto-battle, where the tutorials of the mode continue. A player who has opened the mode alone
/// does not need it.
/// </summary>
public sealed class AutoBattlerButtonTutorial(
    UiController uiController, TutorialCanvasController overlay, IMetaRepositoryService metaRepositoryService) : IMetaTutorial
{
    public bool CanStart(CancellationToken token) => GetAutoBattler().IsStarted
        && !metaRepositoryService.Load<bool>(IS_AUTO_BATTLER_BUTTON_TUTORIAL_COMPLETED_KEY)
        && !metaRepositoryService.Load<bool>(IS_AUTO_BATTLER_MAIN_TUTORIAL_COMPLETED_KEY)
        && uiController.CommonUiData.Services.Get<ILayoutRestrictionsManager>().CanShowLayout<AutoBattlerPreviewLayout>();

    public Task Start(CancellationToken token) =>
        new PressButtonTutorial<MainLayout>(uiController, overlay, menu => menu.AutoBattlerButton)
        {
            GetIsComplete = () => uiController.GetCreatedLayout<AutoBattlerPreviewLayout>() is { IsClosed: false },
            GetHint = () => uiController.CommonUiData.LocalizationManager.GetLocalizedString("auto_battler_tutorial_menu"),
        }.Start(token);

    private IAutoBattlerService GetAutoBattler() => uiController.CommonUiData.Services.Get<IAutoBattlerService>();
}
