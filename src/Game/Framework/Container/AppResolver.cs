/*
 * Resolves services from one Autofac scope and opens child scopes below it.
 */
using Autofac;
using Autofac.Core;

namespace Skirmish.Framework.Container;

internal sealed class AppResolver(ILifetimeScope scope) : IAppResolver
{
    public object Resolve(Type type) => scope.Resolve(type);
    public T? ResolveOptional<T>() where T : class => scope.ResolveOptional<T>();

    public IEnumerable<T> ResolveOwn<T>() where T : notnull
    {
        var service = new TypedService(typeof(T));
        // A child scope also lists its parent's registrations, wrapped in new objects. Comparing
        // their targets recognises the inherited ones; a root scope has no parent, so nothing is
        // excluded.
        var inherited = FindRegistrations((scope as ISharingLifetimeScope)?.ParentLifetimeScope)
            .Select(item => item.Registration.Target).ToHashSet();
        // Instances are resolved during enumeration, in registration order; enumerating again
        // resolves again.
        return FindRegistrations(scope).Where(item => !inherited.Contains(item.Registration.Target))
            .OrderBy(item => item.GetRegistrationOrder())
            .Select(item => (T)scope.ResolveComponent(new ResolveRequest(service, item, [])));

        IEnumerable<ServiceRegistration> FindRegistrations(ILifetimeScope? container) =>
            container?.ComponentRegistry.ServiceRegistrationsFor(service) ?? [];
    }

    public IAppResolver CreateScope(Action<IAppContainer> childBuilder)
    {
        var child = scope.BeginLifetimeScope(builder => childBuilder(new AppContainer(builder)));
        // Autofac does not dispose child scopes with their parent, so the child is handed to the
        // parent's disposer.
        scope.Disposer.AddInstanceForDisposal(child);
        return new AppResolver(child);
    }
}
