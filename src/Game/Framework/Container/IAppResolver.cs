namespace Skirmish.Framework.Container;

/// <summary>Resolves services from a built container.</summary>
public interface IAppResolver
{
    T Resolve<T>() where T : notnull => (T)Resolve(typeof(T));
    object Resolve(Type type);

    /// <summary>Returns null if the type is not registered.</summary>
    T? ResolveOptional<T>() where T : class;

    /// <summary>Resolves the registrations of this scope in their order, without those of its parent scopes.</summary>
    IEnumerable<T> ResolveOwn<T>() where T : notnull;

    /// <summary>Creates a child scope with extra registrations. It falls back to this scope and is disposed with it.</summary>
    IAppResolver CreateScope(Action<IAppContainer> childBuilder);
}
