namespace Skirmish.Engine.Scenes;

/// Calls components frame by frame, in the order in which they were created.
internal sealed class ComponentLoop
{
    private readonly List<Component> unstarted = [], fixedSteps = [], frames = [], lates = [];

    /// Set when a component died, so that the lists are cleared of it at the next chance.
    public bool HasDead { get; set; }

    public void Add(Component component)
    {
        var callbacks = CallbacksOf.Type(component.GetType());
        if (callbacks == Callbacks.None) return;
        if (!component.HasStarted) unstarted.Add(component);
        if (callbacks.HasFlag(Callbacks.FixedStep)) fixedSteps.Add(component);
        if (callbacks.HasFlag(Callbacks.Frame)) frames.Add(component);
        if (callbacks.HasFlag(Callbacks.Late)) lates.Add(component);
    }

    public void Start()
    {
        if (HasDead) RemoveDead();
        var hasStarted = false;
        for (var i = 0; i < unstarted.Count; i++)
        {
            var component = unstarted[i];
            if (!component.IsRunning) continue;
            component.HasStarted = hasStarted = true;
            component.Call(Callbacks.Started);
        }
        if (hasStarted) unstarted.RemoveAll(static component => component.HasStarted);
    }

    public void FixedStep() => Call(fixedSteps, Callbacks.FixedStep);
    public void Frame() => Call(frames, Callbacks.Frame);
    public void Late() => Call(lates, Callbacks.Late);

    private static void Call(List<Component> components, Callbacks which)
    {
        for (int i = 0, count = components.Count; i < count; i++)
        {
            var component = components[i];
            if (component.IsRunning && component.HasStarted) component.Call(which);
        }
    }

    private void RemoveDead()
    {
        HasDead = false;
        foreach (var list in new[] { unstarted, fixedSteps, frames, lates })
            list.RemoveAll(static component => !component.IsAlive());
    }
}
