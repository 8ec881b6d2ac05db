/*
 * Wires the relic summon feature into the app container: the progress counters, the service that
 * draws from them, and the reward and activity processors, each of the last four registered under
 * its interface.
 */
using Skirmish.Framework.Container;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.Offers.RelicSummon;

public static class RelicSummonInstaller
{
    public static void Install(IAppContainer container)
    {
        container.Register<RelicSummonInitializer>();
        container.Register<RelicSummonProgressRepository>().As<IRelicSummonProgressRepository>();
        container.Register<SummonRewardProcessor>().As<IRewardProcessor>();
        container.Register<RelicSummonActivityProcessor>().As<IActivityProcessor>();
        container.Register<RelicSummonProgressService>().As<IRelicSummonProgressService>();
    }
}
