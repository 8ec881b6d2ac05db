/*
 * Registers the level chest service under its own interface and the chest presenter under the
 * general IPresenter type.
 */
using Skirmish.AutoBattle.Chests;
using Skirmish.Framework.Container;
using Skirmish.Framework.Presenters;
using Skirmish.Ui.AutoBattle.Chests;

namespace Skirmish.App;

public sealed class LevelChestInstallers : IAppInstaller
{
    public void InstallBindings(IAppContainer container)
    {
        container.Register<LevelChestService>().As<ILevelChestService>();
        container.Register<LevelChestPresenter>().As<IPresenter>();
    }
}
