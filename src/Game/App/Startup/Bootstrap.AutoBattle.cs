/*
 * Builds the command that opens the auto-battler preview, wrapped in a layout restriction. The
 * service is checked at each call, and null means there is nothing to open yet.
 */
using Skirmish.Ui.AutoBattle.Preview;
using Skirmish.Ui.Screens.Commands;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private ILayoutCommand? GetAutoBattlerLayoutCommand() => autoBattlerService.IsStarted
        ? new LayoutRestrictionCommand<AutoBattlerPreviewLayout>(
            new ShowPresenterCommand<AutoBattlerPreviewPresenter, AutoBattlerPreviewPresenter.Data>(
                presentersService, new(IsChangingPipeline: false)), layoutRestrictionsManager)
        : null;
}
