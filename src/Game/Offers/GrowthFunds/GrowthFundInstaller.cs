using Skirmish.Framework.Container;
using Skirmish.LiveOps.Activities;

namespace Skirmish.Offers.GrowthFunds;

public static class GrowthFundInstaller
{
    public static void Install(IAppContainer container)
    {
        container.Register<GrowthFundRepository>().As<IGrowthFundRepository>();
        container.Register<GrowthFundActivityProcessor>().As<IActivityProcessor>();
        container.RegisterFromFactory((GrowthFundFactory factory) => factory.Create()).As<IGrowthFundsService>();
    }
}
