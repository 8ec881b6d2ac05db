namespace Skirmish.Framework.Pools;

/// Copies of a template. What comes out stands at the pool's place; what comes back waits under the parent, if there is one.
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
        var first = Enumerable.Range(0, startPoolSize).Select(_ => Rent()).ToList();
        first.ForEach(Return);
    }

    /// Where things stand that are rented from now on, with their angles in degrees.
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
        // At the end of the game the parent may go first.
        if (component.Object.Parent != parent && (parent == null || parent.IsAlive())) component.Object.SetParent(parent);
    }

    /// Destroys what waits here. What is rented stays with whoever has it.
    public void Dispose()
    {
        isDisposed = true;
        pool.Clear();
    }

    /// Before it is switched on.
    protected virtual void OnBeforeRent(T component) =>
        (component.Transform.Position, component.Transform.Angles) = (position, rotation);

    /// Once it is switched off.
    protected virtual void OnBeforeReturn(T component) { }
}
