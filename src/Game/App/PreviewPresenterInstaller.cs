/*
 * Registers the auto-battler preview presenter under IPresenter, so consumers resolve it through
 * that contract.
 */
using Skirmish.Framework.Container;
using Skirmish.Framework.Presenters;
using Skirmish.Ui.AutoBattle.Preview;

namespace Skirmish.App;

public sealed class PreviewPresenterInstaller : IAppInstaller
{
    public void InstallBindings(IAppContainer container) => container.Register<AutoBattlerPreviewPresenter>().As<IPresenter>();
}
