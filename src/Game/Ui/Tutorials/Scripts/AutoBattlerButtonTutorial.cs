/*
 * Takes the player from the main menu to the auto-battle preview with one guided button press.
 * CanStart decides whether that is due, from the state of the service, two saved flags and the
 * layout restrictions. Start then waits for the main layout, points at the auto-battle button
 * through an overlay and ends when the preview is open. The flags are only read here.
 */
using Skirmish.AutoBattle;
using Skirmish.Framework.Meta;
using Skirmish.Storage.Locators;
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
    IServicesContainer servicesContainer, UiController uiController, IMetaRepositoryService metaRepositoryService,
    CanvasRoot mainCanvas, TutorialCanvasContainer tutorialCanvasContainer, ILayoutRestrictionsManager layoutRestrictionsManager)
    : IMetaTutorial
{
    /// <summary>
    /// Resolved on first use and then kept, so building the tutorial does not yet ask the container
    /// for the service.
    /// </summary>
    private IAutoBattlerService AutoBattlerService => field ??= servicesContainer.Get<IAutoBattlerService>();

    /// <summary>
    /// Either flag alone gives false: completing the main tutorial of the mode also rules out this
    /// one.
    /// </summary>
    public Task<bool> CanStart(CancellationToken token) => Task.FromResult(AutoBattlerService.IsStarted
        && !metaRepositoryService.Load<bool>(IS_AUTO_BATTLER_BUTTON_TUTORIAL_COMPLETED_KEY)
        && !metaRepositoryService.Load<bool>(IS_AUTO_BATTLER_MAIN_TUTORIAL_COMPLETED_KEY)
        && layoutRestrictionsManager.CanShowLayout<AutoBattlerPreviewLayout>());

    public async Task Start(CancellationToken token)
    {
        // Belongs to this run. The finally block disposes of it even when the wait is cancelled or
        // the press step throws.
        var overlay = new TutorialCanvasController(mainCanvas, tutorialCanvasContainer);
        try
        {
            await uiController.WaitOnlyMainLayoutComplete(true, token);
            await new PressButtonTutorial<MainLayout>(
                uiController, overlay, menu => menu.AutoBattlerButton, getIsComplete: IsOpen, getInstantCompletion: IsOpen)
            {
                GetHint = () => uiController.CommonUiData.LocalizationManager.GetLocalizedString("auto_battler_tutorial_menu"),
            }.Start(token);
        }
        finally { overlay.Dispose(); }

        // A preview that was created but has since been closed does not count as open.
        bool IsOpen() => uiController.GetCreatedLayout<AutoBattlerPreviewLayout>() is { IsClosed: false };
    }
}
