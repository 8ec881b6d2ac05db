namespace Skirmish.Engine.Scenes;

/// <summary>Calls the per-frame callbacks of components in creation order.</summary>
internal sealed class ComponentLoop
{
    private readonly List<Component> unstarted = [], fixedUpdates = [], updates = [], lateUpdates = [];

    /// <summary>Set when a component is destroyed; the lists are pruned in the next frame.</summary>
    public bool HasDead { get; set; }

    public void Add(Component component)
    {
        var callbacks = component.OverriddenCallbacks;
        if (callbacks == Callbacks.None) return;
        if (!component.HasStarted) unstarted.Add(component);
        if (callbacks.HasFlag(Callbacks.FixedStep)) fixedUpdates.Add(component);
        if (callbacks.HasFlag(Callbacks.Frame)) updates.Add(component);
        if (callbacks.HasFlag(Callbacks.Late)) lateUpdates.Add(component);
    }

    public void Start()
    {
        if (HasDead) RemoveDestroyed();
        var anyStarted = false;
        for (var i = 0; i < unstarted.Count; i++)
        {
            var component = unstarted[i];
            if (!component.IsRunning) continue;
            component.HasStarted = anyStarted = true;
            component.Call(Callbacks.Started);
        }
        if (anyStarted) unstarted.RemoveAll(static component => component.HasStarted);
    }

    public void FixedStep() => Call(fixedUpdates, Callbacks.FixedStep);
    public void Frame() => Call(updates, Callbacks.Frame);
    public void Late() => Call(lateUpdates, Callbacks.Late);

    private static void Call(List<Component> components, Callbacks callback)
    {
        for (int i = 0, count = components.Count; i < count; i++)
        {
            var component = components[i];
            if (component.IsRunning && component.HasStarted) component.Call(callback);
        }
    }

    private void RemoveDestroyed()
    {
        HasDead = false;
        foreach (var list in new[] { unstarted, fixedUpdates, updates, lateUpdates })
            list.RemoveAll(static component => !component.IsAlive());
    }
}
