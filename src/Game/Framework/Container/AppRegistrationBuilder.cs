using Autofac;
using Autofac.Builder;

namespace Skirmish.Framework.Container;

internal class AppRegistrationBuilder(
    IRegistrationBuilder<object, IConcreteActivatorData, SingleRegistrationStyle> registration, IAppContainer container)
    : IAppContainerRegistrationBuilder
{
    private Type Class => registration.ActivatorData.Activator.LimitType;

    public IAppContainer Container => container;

    public IAppContainerRegistrationBuilder As(params Type[] types)
    {
        registration.As(types);
        return this;
    }

    public IAppContainerRegistrationBuilder AsSelf() => As(Class);
    public IAppContainerRegistrationBuilder AsImplementedInterfaces() => As(Class.GetInterfaces());

    public IAppContainerRegistrationBuilder WithParameter(Type type, object value)
    {
        if (registration.ActivatorData is not ReflectionActivatorData constructor)
            throw new InvalidOperationException($"{Class.Name} is not made by its constructor and takes no {type.Name}.");
        constructor.ConfiguredParameters.Add(new TypedParameter(type, value));
        return this;
    }
}
