namespace Skirmish.Engine.Scenes;

/// <summary>
/// Calls the enable and disable callbacks of components. If a callback changes a subtree that is already being notified, that
/// change is deferred until the first one is finished. Changes to other objects are delivered immediately.
/// </summary>
internal sealed class ActivationDispatcher
{
    private readonly List<Change> running = [];
    private readonly List<SceneObject> deferred = [];
    private readonly Stack<Change> changePool = new();

    /// <summary>Enables or disables the components in the subtree so that they match the current active flags.</summary>
    public void Dispatch(SceneObject root)
    {
        if (IsBusy(root))
        {
            deferred.Add(root);
            return;
        }
        Notify(root);
        while (IndexOfReadyDeferred() is >= 0 and var next)
        {
            var changed = deferred[next];
            deferred.RemoveAt(next);
            Notify(changed);
        }
    }

    /// <summary>Whether activation callbacks for this object are running or deferred.</summary>
    public bool IsDispatching(SceneObject sceneObject) => deferred.Contains(sceneObject) || IsBusy(sceneObject);

    // Plain loops: a lambda would allocate at every activation, and pooled objects are activated all the time.
    private int IndexOfReadyDeferred()
    {
        for (var i = 0; i < deferred.Count; i++)
            if (!IsBusy(deferred[i])) return i;
        return -1;
    }

    private bool IsBusy(SceneObject sceneObject)
    {
        foreach (var change in running)
            if (change.Root.IsDescendantOf(sceneObject)) return true;
        return sceneObject.IsInActivationChange;
    }

    private void Notify(SceneObject root)
    {
        var change = changePool.Count > 0 ? changePool.Pop() : new Change();
        change.Root = root;
        Collect(root, root.IsActive, change);

        running.Add(change);
        foreach (var sceneObject in change.Objects) sceneObject.IsInActivationChange = true;
        foreach (var (component, enable) in change.Transitions) component.SetRunning(enable);
        foreach (var sceneObject in change.Objects) sceneObject.IsInActivationChange = false;
        running.Remove(change);

        change.Transitions.Clear();
        change.Objects.Clear();
        changePool.Push(change);
    }

    // Skips inactive children, which the change does not affect, and defers children that belong to another running change.
    private void Collect(SceneObject sceneObject, bool isActive, Change change)
    {
        change.Objects.Add(sceneObject);
        foreach (var component in sceneObject.ComponentList)
            if (component.IsRunning != (isActive && component.IsEnabled))
                change.Transitions.Add((component, !component.IsRunning));
        foreach (var child in sceneObject.ChildList)
        {
            if (child.IsInActivationChange) deferred.Add(child);
            else if (child.IsActiveSelf) Collect(child, isActive, change);
        }
    }

    private sealed class Change
    {
        public readonly List<(Component Component, bool Enable)> Transitions = [];
        public readonly List<SceneObject> Objects = [];
        public SceneObject Root = null!;
    }
}
