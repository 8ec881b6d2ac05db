/*
 * Binds the condition service, its processors and the context that connects them.
 */
using Skirmish.Framework.Container;

namespace Skirmish.Framework.Conditions;

public static class ConditionsInstaller
{
    public static void Install(IAppContainer container)
    {
        container.Register<ConditionsService>().As<IConditionsService>();
        container.Register<AndConditionProcessor>().As<IConditionProcessor>();
        container.Register<OrConditionProcessor>().As<IConditionProcessor>();
        container.Register<IsRewardedWatchedConditionProcessor>().As<IConditionProcessor>();
        // The context's constructor is what registers the processors, so it must not stay lazy:
        // until it exists, checks find no processor and throw.
        container.Register<ConditionsContext>().As<IConditionsContext>().NonLazy<IConditionsContext>();
    }
}
