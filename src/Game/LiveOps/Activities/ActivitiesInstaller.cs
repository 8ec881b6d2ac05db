/*
 * Registers the activity services in the container under the interfaces their consumers request.
 * ActivitiesInitializable passes the startup call on to the repository, and
 * ActivitiesServiceContext links the registered processors to the activities service.
 */
using Skirmish.Framework.Collections;
using Skirmish.Framework.Container;
using Skirmish.Framework.Startup;

namespace Skirmish.LiveOps.Activities;

public static class ActivitiesInstaller
{
    public static void Install(IAppContainer container)
    {
        container.Register<ActivitiesPostRegisterProcessorService>().As<IActivitiesPostRegisterProcessorService>();
        container.Register<ActivitiesRepository>().As<IActivitiesRepository>();
        container.Register<CommonActivityProcessor>().As<IActivityProcessor>();
        // One registration serves both interfaces, the extended and the plain one.
        container.Register<CustomActivitiesService>().As<IActivitiesServiceExtended, IActivitiesService>();
        container.Register<ActivitiesInitializable>().As<IInitializable>();
        container.Register<ActivitiesServiceContext>()
            .As<ActivitiesServiceContext, IDisposable>().NonLazy<ActivitiesServiceContext>();
    }
}

internal sealed class ActivitiesInitializable(IActivitiesRepository activitiesRepository) : IInitializable
{
    public void Initialize() => activitiesRepository.Initialize();
}

/// <summary>
/// Hands the service's Register and Unregister to the base class as callbacks, so this class needs
/// no logic of its own.
/// </summary>
internal sealed class ActivitiesServiceContext(IActivitiesService activitiesService, IEnumerable<IActivityProcessor> processors)
    : ProcessorsContext<IActivityProcessor>(processors, activitiesService.Register, activitiesService.Unregister);
