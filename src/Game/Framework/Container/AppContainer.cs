/*
 * Translates the game's registration calls into Autofac ones. Each method adds a registration to
 * the builder, applies the lifetime and returns a fluent wrapper for bindings and parameters.
 * Factories receive a resolver instead of Autofac's context, and components go through a shared
 * path that applies their placement when they are created. Nothing is instantiated here; that
 * waits until the built container resolves a service.
 */
using Autofac;
using Autofac.Builder;
using Skirmish.Framework.SceneObjects;

namespace Skirmish.Framework.Container;

internal sealed class AppContainer(ContainerBuilder builder) : IAppContainer
{
    /// <summary>
    /// Filled during installation but read only when the build callback runs, so types added after
    /// that callback was registered still count.
    /// </summary>
    public List<Type> NonLazyTypes { get; } = [];

    public IAppContainerRegistrationBuilder Register<T>(Func<IAppResolver, T> factoryFunc, AppContainerScope scope)
        where T : class => new AppRegistrationBuilder(RegisterFactory(factoryFunc, scope), this);

    public IAppContainerRegistrationBuilder Register<T>(AppContainerScope scope) where T : class =>
        new AppRegistrationBuilder(WithLifetime(builder.RegisterType<T>(), scope), this);

    public IAppContainerRegistrationBuilder RegisterInstance<T>(T instance) where T : class =>
        new AppRegistrationBuilder(builder.RegisterInstance(instance), this);

    /// <summary>
    /// Here T is object, so without the explicit binding the instance would resolve only as object.
    /// </summary>
    public IAppContainerRegistrationBuilder RegisterInstance(object instance) =>
        RegisterInstance<object>(instance).As(instance.GetType());

    public IAppContainerComponentRegistrationBuilder RegisterComponentInNewTemplate<T>(
        T template, SceneObject? parent, AppContainerScope scope) where T : Component =>
        RegisterComponent((resolver, parentObject) => resolver.Instantiate(template, parentObject), parent, scope);

    public IAppContainerComponentRegistrationBuilder RegisterComponentOnNewSceneObject<T>(
        string name, SceneObject? parent, AppContainerScope scope) where T : Component, new() =>
        RegisterComponent((_, parentObject) =>
        {
            // The component is added before its object gets a parent, so code that runs during the
            // adding cannot rely on that parent.
            var component = new SceneObject(name).AddComponent<T>();
            component.Object.SetParent(parentObject, keepWorld: false);
            return component;
        }, parent, scope);

    /// <summary>
    /// The search runs on the first resolve, and the singleton lifetime keeps its result. The
    /// factory ignores the parent, so UnderTransform has no effect here, while KeepAcrossSceneLoads
    /// does.
    /// </summary>
    public IAppContainerComponentRegistrationBuilder RegisterComponentInHierarchy<T>() where T : Component =>
        RegisterComponent((_, _) => Host.Current.Scenes.Find<T>(includeInactive: true)
            ?? throw new InvalidOperationException($"No {typeof(T).Name} found in the loaded scenes."),
            null, AppContainerScope.Singleton);

    public IAppContainerRegistrationBuilder RegisterFromFactory<TArg, T>(Func<TArg, T> factoryFunc, AppContainerScope scope)
        where TArg : class where T : class
    {
        // The factory gets the same lifetime as its product: with Transient, for example, each
        // product is made by a new TArg.
        Register<TArg>(scope);
        return Register(resolver => factoryFunc(resolver.Resolve<TArg>()), scope);
    }

    public void RegisterBuildCallback(Action<IAppResolver> callbackAction) =>
        builder.RegisterBuildCallback(scope => callbackAction(new AppResolver(scope)));

    private AppComponentRegistrationBuilder RegisterComponent<T>(
        Func<IAppResolver, SceneObject?, T> factory, SceneObject? parent, AppContainerScope scope) where T : Component
    {
        // The factory below captures this object, not its values. The returned builder changes the
        // same object, so its settings reach components created later.
        var placement = new ComponentPlacement { FindParent = () => parent };
        var registration = RegisterFactory(resolver =>
        {
            var component = factory(resolver, placement.FindParent());
            if (placement.KeepAcrossSceneLoads) component.Object.KeepAcrossSceneLoads();
            return component;
        }, scope);
        return new AppComponentRegistrationBuilder(registration, this, placement);
    }

    /// <summary>
    /// Autofac's context is valid only while the delegate runs. The lifetime scope is resolved from
    /// it so that a service can keep the resolver and use it later.
    /// </summary>
    private IRegistrationBuilder<T, SimpleActivatorData, SingleRegistrationStyle> RegisterFactory<T>(
        Func<IAppResolver, T> factory, AppContainerScope scope) where T : class =>
        WithLifetime(builder.Register(context => factory(new AppResolver(context.Resolve<ILifetimeScope>()))), scope);

    /// <summary>
    /// An undefined scope value throws during registration, not at the first resolve.
    /// </summary>
    private static IRegistrationBuilder<T, TData, SingleRegistrationStyle> WithLifetime<T, TData>(
        IRegistrationBuilder<T, TData, SingleRegistrationStyle> registration, AppContainerScope scope) => scope switch
        {
            AppContainerScope.Singleton => registration.SingleInstance(),
            AppContainerScope.Transient => registration.InstancePerDependency(),
            AppContainerScope.Cached => registration.InstancePerLifetimeScope(),
            _ => throw new NotImplementedException($"Unknown lifetime {scope}."),
        };
}
