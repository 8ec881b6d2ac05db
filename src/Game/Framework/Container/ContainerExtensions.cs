namespace Skirmish.Framework.Container;

public static class ContainerExtensions
{
    /// <summary>Resolves <typeparamref name="T"/> right after the container is built.</summary>
    public static IAppContainerRegistrationBuilder NonLazy<T>(
        this IAppContainerRegistrationBuilder registration, IAppContainer container)
    {
        container.NonLazyTypes.Add(typeof(T));
        return registration;
    }

    /// <summary>
    /// Adds the build callback that resolves <see cref="IAppContainer.NonLazyTypes"/>. Without it, all services are lazy.
    /// </summary>
    public static void RegisterNonLazyResolver(this IAppContainer container) => container.RegisterBuildCallback(resolver =>
    {
        foreach (var type in container.NonLazyTypes) resolver.Resolve(type);
    });
}
