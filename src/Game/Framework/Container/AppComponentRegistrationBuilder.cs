using Autofac.Builder;

namespace Skirmish.Framework.Container;

internal sealed class AppComponentRegistrationBuilder(
    IRegistrationBuilder<object, IConcreteActivatorData, SingleRegistrationStyle> registration,
    IAppContainer container,
    ComponentPlace place) : AppRegistrationBuilder(registration, container), IAppContainerComponentRegistrationBuilder
{
    public IAppContainerComponentRegistrationBuilder UnderTransform(Func<SceneObject?> parentFinder)
    {
        place.FindParent = parentFinder;
        return this;
    }

    public IAppContainerComponentRegistrationBuilder KeepAcrossSceneLoads()
    {
        place.IsKept = true;
        return this;
    }
}

/// Where a component goes that the container has still to make.
internal sealed class ComponentPlace
{
    public required Func<SceneObject?> FindParent;
    public bool IsKept;
}
