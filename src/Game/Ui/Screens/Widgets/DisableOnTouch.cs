namespace Skirmish.Ui.Screens.Widgets;

/// <summary>Deactivates an object at the next press or release, anywhere in the window.</summary>
public sealed class DisableOnTouch : Component
{
    public bool waitsForRelease;

    /// <summary>By default the component's own object.</summary>
    public SceneObject? objectToDisable;

    protected override void OnEnabled() => (waitsForRelease ? Host.Current.Pointers.Up : Host.Current.Pointers.Down)
        .Subscribe(_ => (objectToDisable ?? Object).SetActive(false)).UntilDisabled(this);
}
