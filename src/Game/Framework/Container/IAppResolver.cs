namespace Skirmish.Framework.Container;

/// Hands out the services of a built container.
public interface IAppResolver
{
    T Resolve<T>() where T : notnull => (T)Resolve(typeof(T));
    object Resolve(Type type);

    /// A container with more registrations, which asks this one for whatever it lacks. It ends with this one.
    IAppResolver CreateScope(Action<IAppContainer> childBuilder);
}
