namespace Skirmish.Engine.Physics;

/// What can be touched: a collider, or a body with all its colliders. Contacts are told at the end of a fixed step, each
/// in the order in which it began. Every one that entered exits once, also if either was switched off or destroyed.
public abstract class Tangible : Component
{
    private FrameStream<Collider>? entered, stayed, exited;

    /// The other collider, in the step in which it begins to touch.
    public IObservable<Collider> Entered => entered ??= new();

    /// The other collider, in every later step in which it still touches.
    public IObservable<Collider> Stayed => stayed ??= new();

    /// The other collider, in the step in which it no longer touches. It may have been destroyed, or be in use elsewhere.
    public IObservable<Collider> Exited => exited ??= new();

    /// Another number at each activation and 0 in between: what was switched off and on again is not what it was.
    internal int Life { get; private set; }

    internal void Enter(Collider other) => entered?.Publish(other);
    internal void Stay(Collider other) => stayed?.Publish(other);
    internal void Exit(Collider other) => exited?.Publish(other);

    internal override void Register(Host host, bool isOn) => Life = isOn ? host.Overlaps.BeginLife() : 0;
}
