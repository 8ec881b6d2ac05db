namespace Skirmish.Framework.Pools;

/// Keeps components with their objects for reuse.
public interface IObjectPool : IDisposable
{
    Component Rent();
    void Return(Component component);
}

public interface IComponentObjectPool<T> : IObjectPool where T : Component
{
    Component IObjectPool.Rent() => Rent();
    void IObjectPool.Return(Component component) => Return((T)component);

    new T Rent();
    void Return(T component);
}
