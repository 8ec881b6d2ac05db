/*
 * Keeps one list per callback, so that a frame visits only components that override it. Add files
 * a component once, Start runs the first callback of those that are running, and the update passes
 * skip whatever has not started or is not running. Destroyed components stay listed, but skipped,
 * until the next Start prunes them.
 */
namespace Skirmish.Engine.Scenes;

/// <summary>Calls the per-frame callbacks of components in creation order.</summary>
internal sealed class ComponentLoop
{
    private readonly List<Component> unstarted = [], fixedUpdates = [], updates = [], lateUpdates = [];

    /// <summary>Set when a component is destroyed; the lists are pruned in the next frame.</summary>
    public bool HasDestroyedComponents { get; set; }

    public void Add(Component component)
    {
        var callbacks = component.OverriddenCallbacks;
        if (callbacks == ComponentCallbacks.None) return;
        // Joined even without an OnStarted override, because Call passes over components whose
        // HasStarted is false.
        if (!component.HasStarted) unstarted.Add(component);
        if (callbacks.HasFlag(ComponentCallbacks.FixedUpdate)) fixedUpdates.Add(component);
        if (callbacks.HasFlag(ComponentCallbacks.Update)) updates.Add(component);
        if (callbacks.HasFlag(ComponentCallbacks.LateUpdate)) lateUpdates.Add(component);
    }

    public void Start()
    {
        if (HasDestroyedComponents) RemoveDestroyed();
        var anyStarted = false;
        // Count is read anew each turn, so components added by an OnStarted are started in this
        // same pass. Disabled ones stay listed for a later call.
        for (var i = 0; i < unstarted.Count; i++)
        {
            var component = unstarted[i];
            if (!component.IsRunning) continue;
            component.HasStarted = anyStarted = true;
            component.InvokeCallback(ComponentCallbacks.Started);
        }
        if (anyStarted) unstarted.RemoveAll(static component => component.HasStarted);
    }

    public void FixedUpdate() => Call(fixedUpdates, ComponentCallbacks.FixedUpdate);
    public void Update() => Call(updates, ComponentCallbacks.Update);
    public void LateUpdate() => Call(lateUpdates, ComponentCallbacks.LateUpdate);

    private static void Call(List<Component> components, ComponentCallbacks callback)
    {
        // The count is taken once: a component added by a callback has to wait for the next pass.
        for (int i = 0, count = components.Count; i < count; i++)
        {
            var component = components[i];
            if (component.IsRunning && component.HasStarted) component.InvokeCallback(callback);
        }
    }

    private void RemoveDestroyed()
    {
        HasDestroyedComponents = false;
        foreach (var list in new[] { unstarted, fixedUpdates, updates, lateUpdates })
            list.RemoveAll(static component => !component.IsAlive());
    }
}
