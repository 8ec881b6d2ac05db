namespace Skirmish.Engine.Canvas.Controls;

/// <summary>
/// Updates visuals from the nearest <see cref="InteractiveControl"/> on this object or an ancestor. Calls
/// <paramref name="apply"/> on activation, and before drawing in every frame that changed the control's state.
/// </summary>
public sealed class ControlStateWatcher(Action<ControlState> apply) : Component
{
    private InteractiveControl? control;
    private ControlState applied;

    protected override void OnEnabled()
    {
        control = Object.FindInParents<InteractiveControl>()
            ?? throw new InvalidOperationException($"{Object.Path} is not inside an interactive control.");
        apply(applied = control.State);
    }

    // Polled, because a group on any ancestor can disable the control, and so can re-parenting.
    protected override void OnLateUpdate()
    {
        if (control?.State is { } state && state != applied) apply(applied = state);
    }
}
