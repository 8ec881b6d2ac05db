using Autofac;

namespace Skirmish.Framework.Container;

internal sealed class AppResolver(ILifetimeScope scope) : IAppResolver
{
    public object Resolve(Type type) => scope.Resolve(type);

    public IAppResolver CreateScope(Action<IAppContainer> childBuilder)
    {
        var child = scope.BeginLifetimeScope(builder => childBuilder(new AppContainer(builder)));
        scope.Disposer.AddInstanceForDisposal(child);
        return new AppResolver(child);
    }
}
