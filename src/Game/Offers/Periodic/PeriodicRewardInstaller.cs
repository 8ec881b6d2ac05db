/*
 * Binds the periodic reward repository and service to their interfaces; the service is also an
 * IInitializable, because its Initialize removes entries that have ended and owe nothing.
 */
using Skirmish.Framework.Container;
using Skirmish.Framework.Startup;

namespace Skirmish.Offers.Periodic;

public sealed class PeriodicRewardInstaller : IAppInstaller
{
    public void InstallBindings(IAppContainer container)
    {
        container.Register<PeriodicRewardRepository>().As<IPeriodicRewardRepository>();
        container.Register<PeriodicRewardService>().As<IPeriodicRewardService, IInitializable>();
    }
}
