namespace Skirmish.Framework.Container;

/// Where services are registered before the container is built. A registration answers only for the types that it is
/// bound to, and for its own class if it is bound to none.
public interface IAppContainer
{
    /// Made by the function.
    IAppContainerRegistrationBuilder Register<T>(
        Func<IAppResolver, T> factoryFunc, AppContainerScope scope = AppContainerScope.Singleton) where T : class;

    /// Made by its constructor, whose arguments the container finds.
    IAppContainerRegistrationBuilder Register<T>(AppContainerScope scope = AppContainerScope.Singleton) where T : class;

    IAppContainerRegistrationBuilder RegisterInstance<T>(T instance) where T : class;

    /// Under the instance's own class.
    IAppContainerRegistrationBuilder RegisterInstance(object instance);

    /// On a new copy of the template.
    IAppContainerComponentRegistrationBuilder RegisterComponentInNewTemplate<T>(
        T template, SceneObject? parent = null, AppContainerScope scope = AppContainerScope.Singleton) where T : Component;

    IAppContainerComponentRegistrationBuilder RegisterComponentOnNewSceneObject<T>(
        string name, SceneObject? parent = null, AppContainerScope scope = AppContainerScope.Singleton)
        where T : Component, new();

    /// The one that stands in the loaded scenes.
    IAppContainerComponentRegistrationBuilder RegisterComponentInHierarchy<T>() where T : Component;

    /// Registers a factory, and what the function gets from it.
    IAppContainerRegistrationBuilder RegisterFromFactory<TArg, T>(
        Func<TArg, T> factoryFunc, AppContainerScope scope = AppContainerScope.Singleton) where TArg : class where T : class;

    /// Called once, as soon as the container is built.
    void RegisterBuildCallback(Action<IAppResolver> callbackAction);

    /// What is made as soon as the container is built, in this order.
    List<Type> NonLazyTypes { get; }
}
