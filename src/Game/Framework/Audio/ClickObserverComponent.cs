namespace Skirmish.Framework.Audio;

/// <summary>Plays a sound whenever a control is released, even while the control is not interactable.</summary>
public sealed class ClickObserverComponent : Component
{
    public AudioKey audioKey;

    /// <summary>Defaults to the control on this object.</summary>
    public InteractiveControl? selectable;

    protected override void OnCreated()
    {
        selectable ??= GetComponent<InteractiveControl>();
        selectable?.PointerReleased.Subscribe(_ => audioKey.Play()).UntilDestroyed(this);
    }
}
