/*
 * Registers LevelService in the app container under its interface, ILevelService.
 */
using Skirmish.Framework.Container;

namespace Skirmish.AutoBattle.Levels;

public sealed class LevelServiceInstaller : IAppInstaller
{
    public void InstallBindings(IAppContainer container) => container.Register<LevelService>().As<ILevelService>();
}
