/*
 * Registers the initializer for empty units under both IInitializable and IDisposable, so one
 * registration covers startup and cleanup.
 */
using Skirmish.Framework.Container;
using Skirmish.Framework.Startup;
using Skirmish.LiveOps.Squad;

namespace Skirmish.App;

public sealed class MetaInstallers : IAppInstaller
{
    public void InstallBindings(IAppContainer container) =>
        container.Register<AutoAssignEmptyUnitsInitializer>().As<IInitializable, IDisposable>();
}
