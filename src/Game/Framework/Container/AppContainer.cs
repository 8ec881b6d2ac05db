using Autofac;
using Autofac.Builder;
using Skirmish.Framework.SceneObjects;

namespace Skirmish.Framework.Container;

internal sealed class AppContainer(ContainerBuilder builder) : IAppContainer
{
    public List<Type> NonLazyTypes { get; } = [];

    public IAppContainerRegistrationBuilder Register<T>(Func<IAppResolver, T> factoryFunc, AppContainerScope scope)
        where T : class => new AppRegistrationBuilder(Made(factoryFunc, scope), this);

    public IAppContainerRegistrationBuilder Register<T>(AppContainerScope scope) where T : class =>
        new AppRegistrationBuilder(Living(builder.RegisterType<T>(), scope), this);

    public IAppContainerRegistrationBuilder RegisterInstance<T>(T instance) where T : class =>
        new AppRegistrationBuilder(builder.RegisterInstance(instance), this);

    public IAppContainerRegistrationBuilder RegisterInstance(object instance) =>
        RegisterInstance<object>(instance).As(instance.GetType());

    public IAppContainerComponentRegistrationBuilder RegisterComponentInNewTemplate<T>(
        T template, SceneObject? parent, AppContainerScope scope) where T : Component =>
        RegisterComponent((resolver, under) => resolver.Instantiate(template, under), parent, scope);

    public IAppContainerComponentRegistrationBuilder RegisterComponentOnNewSceneObject<T>(
        string name, SceneObject? parent, AppContainerScope scope) where T : Component, new() =>
        RegisterComponent((_, under) =>
        {
            var component = new SceneObject(name).Add<T>();
            component.Object.SetParent(under, keepWorld: false);
            return component;
        }, parent, scope);

    public IAppContainerComponentRegistrationBuilder RegisterComponentInHierarchy<T>() where T : Component =>
        RegisterComponent((_, _) => Host.Current.Scenes.Find<T>(includeInactive: true)
            ?? throw new InvalidOperationException($"There is no {typeof(T).Name} in the loaded scenes."),
            null, AppContainerScope.Singleton);

    public IAppContainerRegistrationBuilder RegisterFromFactory<TArg, T>(Func<TArg, T> factoryFunc, AppContainerScope scope)
        where TArg : class where T : class
    {
        Register<TArg>(scope);
        return Register(resolver => factoryFunc(resolver.Resolve<TArg>()), scope);
    }

    public void RegisterBuildCallback(Action<IAppResolver> callbackAction) =>
        builder.RegisterBuildCallback(scope => callbackAction(new AppResolver(scope)));

    private AppComponentRegistrationBuilder RegisterComponent<T>(
        Func<IAppResolver, SceneObject?, T> make, SceneObject? parent, AppContainerScope scope) where T : Component
    {
        var place = new ComponentPlace { FindParent = () => parent };
        var registration = Made(resolver =>
        {
            var component = make(resolver, place.FindParent());
            if (place.IsKept) component.Object.KeepAcrossSceneLoads();
            return component;
        }, scope);
        return new AppComponentRegistrationBuilder(registration, this, place);
    }

    private IRegistrationBuilder<T, SimpleActivatorData, SingleRegistrationStyle> Made<T>(
        Func<IAppResolver, T> make, AppContainerScope scope) where T : class =>
        Living(builder.Register(context => make(new AppResolver(context.Resolve<ILifetimeScope>()))), scope);

    private static IRegistrationBuilder<T, TData, SingleRegistrationStyle> Living<T, TData>(
        IRegistrationBuilder<T, TData, SingleRegistrationStyle> registration, AppContainerScope scope) => scope switch
        {
            AppContainerScope.Singleton => registration.SingleInstance(),
            AppContainerScope.Transient => registration.InstancePerDependency(),
            AppContainerScope.Cached => registration.InstancePerLifetimeScope(),
            _ => throw new NotImplementedException($"There is no lifetime {scope}."),
        };
}
