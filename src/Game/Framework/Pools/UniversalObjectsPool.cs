namespace Skirmish.Framework.Pools;

/// <summary>A pool of template instances. Returned instances are deactivated and moved under the pool's parent.</summary>
public class UniversalObjectsPool<T> : IComponentObjectPool<T> where T : Component
{
    private readonly Pool<T> pool;
    private readonly SceneObject? parent;
    private Vector3 position, rotation;
    private bool isDisposed;

    public UniversalObjectsPool(T template, int startPoolSize) : this(template, null, startPoolSize)
    {
    }

    public UniversalObjectsPool(T template, SceneObject? parent, int startPoolSize)
    {
        this.parent = parent;
        pool = new Pool<T>(
            () => template.IsAlive() ? template.Instantiate() : throw new NullReferenceException("Init before rent from pool"),
            OnBeforeRent);
        var prewarmed = Enumerable.Range(0, startPoolSize).Select(_ => Rent()).ToList();
        prewarmed.ForEach(Return);
    }

    /// <summary>Sets the world position and Euler angles, in degrees, given to instances rented from now on.</summary>
    public void SetTransform(Vector3 position, Vector3 rotation) => (this.position, this.rotation) = (position, rotation);

    public T Rent()
    {
        ObjectDisposedException.ThrowIf(isDisposed, this);
        return pool.Rent();
    }

    public void Return(T component)
    {
        ObjectDisposedException.ThrowIf(isDisposed, this);
        ArgumentNullException.ThrowIfNull(component);
        if (!pool.Return(component)) return;
        OnBeforeReturn(component);
        // The parent may already be destroyed during shutdown.
        if (component.Object.Parent != parent && (parent == null || parent.IsAlive())) component.Object.SetParent(parent);
    }

    /// <summary>Destroys the idle instances. Rented ones are not affected.</summary>
    public void Dispose()
    {
        isDisposed = true;
        pool.Clear();
    }

    /// <summary>Called before the instance is activated.</summary>
    protected virtual void OnBeforeRent(T component) =>
        (component.Transform.Position, component.Transform.EulerAngles) = (position, rotation);

    /// <summary>Called after the instance is deactivated.</summary>
    protected virtual void OnBeforeReturn(T component) { }
}
