namespace Skirmish.Engine.Assets;

/// <summary>A first-in, first-out pool. Renting activates the component's object and returning deactivates it.</summary>
public sealed class Pool<T>(Func<T> create, Action<T>? beforeRent = null) where T : Component
{
    private readonly List<T> idle = [];

    public T Rent(SceneObject? parent = null)
    {
        var rented = TakeIdle() ?? create();
        if (parent != null && rented.Object.Parent != parent) rented.Object.SetParent(parent, keepWorld: false);
        beforeRent?.Invoke(rented);
        rented.Object.SetActive(true);
        return rented;
    }

    /// <summary>Returns false if the component is already in the pool or is being destroyed.</summary>
    public bool Return(T component)
    {
        if (IsDestroyedOrPending(component)) return false;
        if (idle.Contains(component))
        {
            Host.Current.Log.Warning($"{component.Object.Path} was returned to its pool twice.");
            return false;
        }
        idle.Add(component);
        component.Object.SetActive(false);
        return true;
    }

    public void Clear()
    {
        foreach (var component in idle)
            if (component.IsAlive()) component.Object.Destroy();
        idle.Clear();
    }

    private T? TakeIdle()
    {
        idle.RemoveAll(IsDestroyedOrPending);
        // Skips instances whose disable callbacks are still running.
        var index = idle.FindIndex(static component => !Host.Current.Activation.IsDispatching(component.Object));
        if (index < 0) return null;
        var taken = idle[index];
        idle.RemoveAt(index);
        return taken;
    }

    private static bool IsDestroyedOrPending(T component) => !component.IsAlive() || component.Object.IsPendingDestroy;
}
