namespace Skirmish.Engine.Scenes;

/// Tells components that they were switched on or off. Objects that are hearing of one change hear of the next when all
/// have heard the first; changes of other objects are told at once, inside the call that makes them.
internal sealed class Activation
{
    private readonly List<Change> ongoing = [];
    private readonly List<SceneObject> waiting = [];
    private readonly Stack<Change> spare = new();

    /// Brings what the components below this object were told in line with the switches.
    public void Announce(SceneObject root)
    {
        if (IsBusy(root))
        {
            waiting.Add(root);
            return;
        }
        Tell(root);
        while (waiting.FindIndex(changed => !IsBusy(changed)) is >= 0 and var next)
        {
            var changed = waiting[next];
            waiting.RemoveAt(next);
            Tell(changed);
        }
    }

    /// Whether callbacks about this object are being made, or still to come.
    public bool Concerns(SceneObject sceneObject) => waiting.Contains(sceneObject) || IsBusy(sceneObject);

    private bool IsBusy(SceneObject sceneObject) =>
        sceneObject.IsHearing || ongoing.Exists(change => change.Root.IsBelow(sceneObject));

    private void Tell(SceneObject root)
    {
        var change = spare.Count > 0 ? spare.Pop() : new Change();
        change.Root = root;
        Collect(root, root.IsActive, change);

        ongoing.Add(change);
        foreach (var sceneObject in change.Objects) sceneObject.IsHearing = true;
        foreach (var (component, isOn) in change.Hearers) component.Hear(isOn);
        foreach (var sceneObject in change.Objects) sceneObject.IsHearing = false;
        ongoing.Remove(change);

        change.Hearers.Clear();
        change.Objects.Clear();
        spare.Push(change);
    }

    // What is switched off itself has no part in a change above it; what was moved here in the middle of another waits.
    private void Collect(SceneObject sceneObject, bool isActive, Change change)
    {
        change.Objects.Add(sceneObject);
        foreach (var component in sceneObject.ComponentList)
            if (component.IsRunning != (isActive && component.IsEnabled)) change.Hearers.Add((component, !component.IsRunning));
        foreach (var child in sceneObject.ChildList)
        {
            if (child.IsHearing) waiting.Add(child);
            else if (child.IsActiveItself) Collect(child, isActive, change);
        }
    }

    private sealed class Change
    {
        public readonly List<(Component Component, bool IsOn)> Hearers = [];
        public readonly List<SceneObject> Objects = [];
        public SceneObject Root = null!;
    }
}
