/*
 * Wires up reward storage: the service, the repositories under their common interface, and the
 * context that connects the two.
 */
using Skirmish.Framework.Container;

namespace Skirmish.Economy.Repositories;

public static class RewardRepositoriesInstaller
{
    public static void Install(IAppContainer container)
    {
        container.Register<RewardRepositoriesService>().As<IRewardRepositoriesService>();
        container.Register<ArenaCoinsRewardRepository>().As<IRewardRepository>();
        container.Register<EventCoinsRewardRepository>().As<IRewardRepository>();
        container.Register<ProfileIconRewardRepository>().As<IRewardRepository>();
        container.Register<SummonSparkRewardRepository>().As<IRewardRepository>();
        // Consumers ask for the service and not for this context, so it is created eagerly to get
        // the repositories registered.
        container.Register<RewardRepositoriesContext>().As<IRewardRepositoriesContext, IDisposable>()
            .NonLazy<IRewardRepositoriesContext>();
    }
}
