/*
 * Registers the factory and has it build the repository and the service, so that other code can
 * ask for either by its interface.
 */
using Skirmish.Framework.Container;

namespace Skirmish.Offers.GrowthFunds;

public static class GrowthFundInstaller
{
    public static void Install(IAppContainer container)
    {
        container.Register<GrowthFundFactory>();
        container.Register(resolver => resolver.Resolve<GrowthFundFactory>().CreateRepository()).As<IGrowthFundRepository>();
        container.Register(resolver => resolver.Resolve<GrowthFundFactory>().Create()).As<IGrowthFundsService>();
    }
}
