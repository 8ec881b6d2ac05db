/*
 * Adds parent and lifetime options to a component registration. The options are stored in a
 * placement object shared with the component's factory, which reads it only on creation, so they
 * can still be set after registering.
 */
using Autofac.Builder;

namespace Skirmish.Framework.Container;

internal sealed class AppComponentRegistrationBuilder(
    IRegistrationBuilder<object, IConcreteActivatorData, SingleRegistrationStyle> registration,
    IAppContainer container,
    ComponentPlacement placement) : AppRegistrationBuilder(registration, container), IAppContainerComponentRegistrationBuilder
{
    public IAppContainerComponentRegistrationBuilder UnderTransform(Func<SceneObject?> parentFinder)
    {
        // Replaces the parent given at registration. The finder runs at each creation, so its
        // object need not exist yet.
        placement.FindParent = parentFinder;
        return this;
    }

    public IAppContainerComponentRegistrationBuilder KeepAcrossSceneLoads()
    {
        placement.KeepAcrossSceneLoads = true;
        return this;
    }
}

/// <summary>The parent and lifetime of a component that the container instantiates later.</summary>
internal sealed class ComponentPlacement
{
    public required Func<SceneObject?> FindParent;
    public bool KeepAcrossSceneLoads;
}
