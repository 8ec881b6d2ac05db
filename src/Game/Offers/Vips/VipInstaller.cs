/*
 * Registers the VIP services, condition processors and reward processor under the interfaces by
 * which other code asks for them. A further condition with its own processor needs a line here
 * too, or the container won't supply that processor.
 */
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Container;
using Skirmish.Framework.Startup;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.Offers.Vips;

public static class VipInstaller
{
    public static void Install(IAppContainer container)
    {
        container.Register<VipInitializer>().As<IInitializable>();
        container.Register<VipRepository>().As<IVipRepository>();
        container.Register<IsVipExpiringSoonConditionProcessor>().As<IConditionProcessor>();
        container.Register<IsVipNotExpiringSoonConditionProcessor>().As<IConditionProcessor>();
        container.Register<HasVipConditionProcessor>().As<IConditionProcessor>();
        container.Register<VipRewardProcessor>().As<IRewardProcessor>();
    }
}
