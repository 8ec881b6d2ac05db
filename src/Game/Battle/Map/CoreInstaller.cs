/*
 * Binds the pool service to its interface and registers the pool initializer under its own
 * interfaces, through which startup code can run and await it.
 */
using Skirmish.Framework.Container;
using Skirmish.Framework.Pools;

namespace Skirmish.Battle.Map;

/// <summary>Registers the services that battles depend on.</summary>
public static class CoreInstaller
{
    public static void Install(IAppContainer container)
    {
        container.Register<ObjectPoolsService>().As<IObjectPoolsService>();
        container.Register<CorePoolsInitializable>().AsImplementedInterfaces();
    }
}
