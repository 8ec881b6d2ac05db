/*
 * Wraps an Autofac registration in the game's fluent interface. Each method changes the
 * registration and returns this builder, so calls can be chained.
 */
using Autofac;
using Autofac.Builder;

namespace Skirmish.Framework.Container;

internal class AppRegistrationBuilder(
    IRegistrationBuilder<object, IConcreteActivatorData, SingleRegistrationStyle> registration, IAppContainer container)
    : IAppContainerRegistrationBuilder
{
    /// <summary>
    /// For a factory this is the declared return type, not the class it creates: a factory declared
    /// to return an interface binds that interface with AsSelf, and only its base interfaces with
    /// AsImplementedInterfaces.
    /// </summary>
    private Type ImplementationType => registration.ActivatorData.Activator.LimitType;

    public IAppContainer Container => container;

    public IAppContainerRegistrationBuilder As(params Type[] types)
    {
        registration.As(types);
        return this;
    }

    public IAppContainerRegistrationBuilder AsSelf() => As(ImplementationType);
    public IAppContainerRegistrationBuilder AsImplementedInterfaces() => As(ImplementationType.GetInterfaces());

    public IAppContainerRegistrationBuilder WithParameter(Type type, object value)
    {
        // Factories and instances have no constructor for Autofac to fill, so only registrations
        // by type pass.
        if (registration.ActivatorData is not ReflectionActivatorData activator)
            throw new InvalidOperationException(
                $"Cannot pass a {type.Name} to {ImplementationType.Name}: it is not registered for constructor injection.");
        // Matches constructor parameters by exact type, so a value meant for an interface
        // parameter needs the interface's type here.
        activator.ConfiguredParameters.Add(new TypedParameter(type, value));
        return this;
    }
}
