using Skirmish.Framework.Container;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.Offers.GrowthFunds;

public static class GrowthFundInstaller
{
    public static void Install(IAppContainer container)
    {
        container.Register<GrowthFundRepository>().As<IGrowthFundRepository>();
        container.Register<GrowthFundActivityProcessor>().As<IActivityProcessor>();
        container.Register<GrowthFundBuyRewardProcessor>().As<IRewardProcessor>();
        container.RegisterFromFactory((GrowthFundFactory factory) => factory.Create()).As<IGrowthFundsService>();
    }
}
