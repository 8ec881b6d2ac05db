namespace Skirmish.Framework.Container;

public static class ContainerExtensions
{
    /// Has what answers for `T` made as soon as the container is built.
    public static IAppContainerRegistrationBuilder NonLazy<T>(
        this IAppContainerRegistrationBuilder registration, IAppContainer container)
    {
        container.NonLazyTypes.Add(typeof(T));
        return registration;
    }

    /// Without this, nothing is made before it is needed.
    public static void RegisterNonLazyResolver(this IAppContainer container) => container.RegisterBuildCallback(resolver =>
    {
        foreach (var type in container.NonLazyTypes) resolver.Resolve(type);
    });
}
