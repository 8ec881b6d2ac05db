using Skirmish.Framework.Container;
using Skirmish.Framework.Pools;

namespace Skirmish.Battle.Map;

/// What battles need before the first of them begins.
public static class CoreInstaller
{
    public static void Install(IAppContainer container)
    {
        container.Register<ObjectPoolsService>().As<IObjectPoolsService>();
        container.Register<CorePoolsInitializable>().AsImplementedInterfaces();
    }
}
