using Skirmish.AutoBattle;
using Skirmish.Framework.Presenters;
using Skirmish.Ui.AutoBattle.Preview;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Commands;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private void InitAutoBattle()
    {
        Host.Current.Log.RunGuarded(
            new AutoBattlerPreviewInitializer(Get<IAutoBattlerService>(), Get<UiController>()).Initialize);
        Get<UiPathFactory>().AddDestination("autobattler", _ => GetAutoBattlerLayoutCommand());
    }

    private ILayoutCommand? GetAutoBattlerLayoutCommand() => Get<IAutoBattlerService>().IsStarted
        ? new LayoutRestrictionCommand<AutoBattlerPreviewLayout>(
            new ShowPresenterCommand<AutoBattlerPreviewPresenter, AutoBattlerPreviewPresenter.Data>(
                Get<IPresentersService>(), new(IsChangingPipeline: false)),
            Get<ILayoutRestrictionsManager>())
        : null;
}
