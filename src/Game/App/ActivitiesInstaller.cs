/*
 * Registers the services behind activities and offers in the app container. The processors share
 * one interface, so ActivitiesServiceContext receives them as a collection and connects them to
 * the activities service. ActivitiesInitializable runs at startup and initializes the repository.
 */
using Skirmish.Framework.Collections;
using Skirmish.Framework.Container;
using Skirmish.Framework.Startup;
using Skirmish.LiveOps.Activities;
using Skirmish.Offers.Activities;
using Skirmish.Offers.Dynamic;
using Skirmish.Offers.GrowthFunds;
using Skirmish.Offers.Progressive;
using Skirmish.Offers.Vips;

namespace Skirmish.App;

public static class ActivitiesInstaller
{
    public static void Install(IAppContainer container)
    {
        container.Register<OfferActivityPostRegisterProcessor>().As<IActivityPostActivateProcessor>();
        container.Register<ActivitiesPostRegisterProcessorService>().As<IActivitiesPostRegisterProcessorService>();
        container.Register<ActivitiesRepository>().As<IActivitiesRepository>();
        // A processor for another kind of activity has to be registered under this same interface,
        // or the context will not receive it.
        container.Register<CommonActivityProcessor>().As<IActivityProcessor>();
        container.Register<OfferActivityProcessor>().As<IActivityProcessor>();
        container.Register<GrowthFundActivityProcessor>().As<IActivityProcessor>();
        container.Register<ProgressiveOfferActivityProcessor>().As<IActivityProcessor>();
        container.Register<VipActivityProcessor>().As<IActivityProcessor>();
        container.Register<CustomActivitiesService>().As<IActivitiesServiceExtended, IActivitiesService>();
        container.Register<ActivitiesInitializable>().As<IInitializable>();
        // NonLazy creates the context without anyone asking for it; otherwise the processors could
        // stay unregistered. It is also exposed as IDisposable so that it can be ended through
        // that interface.
        container.Register<ActivitiesServiceContext>()
            .As<ActivitiesServiceContext, IDisposable>().NonLazy<ActivitiesServiceContext>();
    }
}

/// <summary>
/// Lets startup, which works with IInitializable, reach the repository's own Initialize method.
/// </summary>
public sealed class ActivitiesInitializable(IActivitiesRepository activitiesRepository) : IInitializable
{
    public void Initialize() => activitiesRepository.Initialize();
}

/// <summary>Registers the processors before any initializer runs.</summary>
public sealed class ActivitiesServiceContext(IActivitiesService activitiesService, IEnumerable<IActivityProcessor> processors)
    : ProcessorsContext<IActivityProcessor>(processors, activitiesService.Register, activitiesService.Unregister);
