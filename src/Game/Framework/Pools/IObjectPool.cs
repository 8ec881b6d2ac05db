/*
 * Declares an untyped pool and a typed one that implements the untyped calls by default, so
 * ObjectPoolsService can hold pools of different component types together.
 */
namespace Skirmish.Framework.Pools;

/// <summary>A pool of components and their scene objects.</summary>
public interface IObjectPool : IDisposable
{
    Component Rent();
    void Return(Component component);
}

public interface IComponentObjectPool<T> : IObjectPool where T : Component
{
    Component IObjectPool.Rent() => Rent();
    /// <summary>
    /// Throws InvalidCastException if the component is not a T.
    /// </summary>
    void IObjectPool.Return(Component component) => Return((T)component);

    new T Rent();
    void Return(T component);
}
