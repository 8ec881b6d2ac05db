namespace Skirmish.Framework.Container;

/// <summary>
/// Collects service registrations before the container is built. A registration resolves only as the types it is bound to, or as
/// its own class if it has no binding.
/// </summary>
public interface IAppContainer
{
    /// <summary>Registers a service created by a factory function.</summary>
    IAppContainerRegistrationBuilder Register<T>(
        Func<IAppResolver, T> factoryFunc, AppContainerScope scope = AppContainerScope.Singleton) where T : class;

    /// <summary>Registers a service created by constructor injection.</summary>
    IAppContainerRegistrationBuilder Register<T>(AppContainerScope scope = AppContainerScope.Singleton) where T : class;

    IAppContainerRegistrationBuilder RegisterInstance<T>(T instance) where T : class;

    /// <summary>Registers the instance under its runtime type.</summary>
    IAppContainerRegistrationBuilder RegisterInstance(object instance);

    /// <summary>Registers a component that is instantiated from the template when resolved.</summary>
    IAppContainerComponentRegistrationBuilder RegisterComponentInNewTemplate<T>(
        T template, SceneObject? parent = null, AppContainerScope scope = AppContainerScope.Singleton) where T : Component;

    IAppContainerComponentRegistrationBuilder RegisterComponentOnNewSceneObject<T>(
        string name, SceneObject? parent = null, AppContainerScope scope = AppContainerScope.Singleton)
        where T : Component, new();

    /// <summary>Registers an existing component, found in the loaded scenes when resolved.</summary>
    IAppContainerComponentRegistrationBuilder RegisterComponentInHierarchy<T>() where T : Component;

    /// <summary>Registers the factory <typeparamref name="TArg"/> and the service that the function creates from it.</summary>
    IAppContainerRegistrationBuilder RegisterFromFactory<TArg, T>(
        Func<TArg, T> factoryFunc, AppContainerScope scope = AppContainerScope.Singleton) where TArg : class where T : class;

    /// <summary>The callback runs once, right after the container is built.</summary>
    void RegisterBuildCallback(Action<IAppResolver> callbackAction);

    /// <summary>Types that are resolved, in this order, right after the container is built.</summary>
    List<Type> NonLazyTypes { get; }
}
