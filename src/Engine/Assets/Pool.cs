namespace Skirmish.Engine.Assets;

/// Keeps objects for reuse: what came back first goes out first. Renting switches an object on, returning switches it off.
public sealed class Pool<T>(Func<T> make, Action<T>? beforeRent = null) where T : Component
{
    private readonly List<T> idle = [];

    public T Rent(SceneObject? parent = null)
    {
        var rented = TakeIdle() ?? make();
        if (parent != null && rented.Object.Parent != parent) rented.Object.SetParent(parent, keepWorld: false);
        beforeRent?.Invoke(rented);
        rented.Object.SetActive(true);
        return rented;
    }

    /// Whether it was taken back: not if it lies here already, or is no more.
    public bool Return(T component)
    {
        if (HasEnded(component)) return false;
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
        idle.RemoveAll(HasEnded);
        // One that is still hearing of its end is not ready for a new beginning.
        var ready = idle.FindIndex(static component => !Host.Current.Activation.Concerns(component.Object));
        if (ready < 0) return null;
        var taken = idle[ready];
        idle.RemoveAt(ready);
        return taken;
    }

    // One that ends with this frame is of no use to the next renter.
    private static bool HasEnded(T component) => !component.IsAlive() || component.Object.IsDoomed;
}
