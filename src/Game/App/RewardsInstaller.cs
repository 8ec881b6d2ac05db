/*
 * Registers how rewards are granted: one service, a processor for each kind of reward, and a
 * context over them. The processors share the IRewardProcessor contract, including those for
 * battle pass columns, growth funds and progressive offers, so a new kind of reward needs a line
 * here to be found with the rest.
 */
using Skirmish.Economy.Rewards;
using Skirmish.Events.Passes.Columns;
using Skirmish.Framework.Container;
using Skirmish.Framework.Startup;
using Skirmish.LiveOps.Rewards;
using Skirmish.Offers.GrowthFunds;
using Skirmish.Offers.Progressive;

namespace Skirmish.App;

public static class RewardsInstaller
{
    public static void Install(IAppContainer container)
    {
        container.Register<RewardsService>().As<IRewardsService>();
        container.Register<CoinRewardProcessor>().As<IRewardProcessor>();
        container.Register<DiamondRewardProcessor>().As<IRewardProcessor>();
        container.Register<ArenaCoinsRewardProcessor>().As<IRewardProcessor>();
        container.Register<EventCoinsRewardProcessor>().As<IRewardProcessor>();
        container.Register<ProfileIconRewardProcessor>().As<IRewardProcessor>();
        container.Register<KeyRewardProcessor>().As<IRewardProcessor>();
        container.Register<TokenRewardProcessor>().As<IRewardProcessor>();
        container.Register<NoAdsRewardProcessor>().As<IRewardProcessor>();
        container.Register<AccountLevelExpRewardProcessor>().As<IRewardProcessor>();
        // The one processor here that is also IInitializable, so it needs the initialization pass
        // before use; its turn follows from the position of this line.
        container.Register<RandomRarityTokenRewardProcessor>().As<IRewardProcessor, IInitializable>();
        container.Register<BattlePassColumnRewardProcessor>().As<IRewardProcessor>();
        container.Register<GrowthFundBuyRewardProcessor>().As<IRewardProcessor>();
        container.Register<ProgressiveOfferRewardProcessor>().As<IRewardProcessor>();
        container.Register<SummonSparkRewardProcessor>().As<IRewardProcessor>();
        // NonLazy requests creation without waiting for a consumer to resolve IRewardsContext.
        container.Register<RewardsContext>().As<IRewardsContext, IDisposable>().NonLazy<IRewardsContext>();
    }
}
