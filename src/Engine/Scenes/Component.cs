using System.Reactive.Disposables;

namespace Skirmish.Engine.Scenes;

/// One behaviour of a scene object. Its life: created once, enabled and disabled with the object, started before its
/// first frame, destroyed once. Override what you need; what is not overridden costs nothing.
public abstract class Component
{
    private SceneObject? sceneObject;
    private List<IDisposable>? untilDisabled, untilDestroyed;
    private CancellationDisposable? rest, end;

    /// <summary>
    /// The object that this component is attached to. Throws for a behaviour that is not attached yet; a component with
    /// <see cref="BringsObject"/> always has an object.
    /// </summary>
    public SceneObject Object => sceneObject ?? (BringsObject ? EnsureObject() : throw new InvalidOperationException(
        $"{GetType().Name} is not attached to an object yet. Add it to one, or give it its own with Named() or Has()."));

    public Transform Transform => Object.Transform;

    /// The component's own switch; its callbacks follow this and the object together.
    public bool IsEnabled
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (LifeStage == Stage.Alive) Host.Current.Activation.Announce(Object);
        }
    } = true;

    /// Switched on, and so are its object and all parents.
    public bool IsActive => IsEnabled && LifeStage == Stage.Alive && Object.IsActive;

    /// Cancelled when the component is destroyed.
    public CancellationToken Token => (end ??= new CancellationDisposable().UntilDestroyed(this)).Token;

    /// Cancelled when the component is disabled next: `await GameTime.Delay(2, TokenUntilDisabled)`.
    public CancellationToken TokenUntilDisabled
    {
        get
        {
            if (rest is not { IsDisposed: false }) rest = new CancellationDisposable().UntilDisabled(this);
            return rest.Token;
        }
    }

    /// Written in a template, this component is a part of its own and not a behaviour of its owner.
    protected internal virtual bool BringsObject => false;

    internal enum Stage { Unborn, Alive, Ending, Destroyed }

    internal Stage LifeStage { get; private set; }
    internal bool HasObject => sceneObject != null;
    internal bool HasStarted { get; set; }

    /// Whether `Enabled` was called last, and not `Disabled`.
    internal bool IsRunning { get; private set; }

    /// <summary>Adds the component to the host's render, physics or animation lists when enabled, or removes it.</summary>
    internal virtual void Register(Host host, bool isOn) { }

    /// Once, inside the call that brings the object into a scene, also while it is inactive.
    protected virtual void Created() { }

    /// At every activation, inside the activating call.
    protected virtual void Enabled() { }

    /// Once, before the first frame.
    protected virtual void Started() { }

    /// Every 0.02 s of game time.
    protected virtual void FixedStep() { }

    protected virtual void Frame() { }

    /// After all other callbacks of the frame.
    protected virtual void Late() { }

    protected virtual void Disabled() { }

    protected virtual void Destroyed() { }

    /// The transform of an object made for this component.
    protected virtual Transform MakeTransform() => new();

    public T? Get<T>() where T : class => sceneObject?.Get<T>();

    /// Marks this component to be destroyed at the frame's end; the object stays.
    public void Destroy() => Host.Current.Graveyard.Mark(this);

    /// Ties a subscription to the time until the component is disabled next.
    internal void KeepUntilDisabled(IDisposable subscription)
    {
        if (LifeStage == Stage.Destroyed) subscription.Dispose();
        else (untilDisabled ??= []).Add(subscription);
    }

    internal void KeepUntilDestroyed(IDisposable subscription)
    {
        if (LifeStage == Stage.Destroyed) subscription.Dispose();
        else (untilDestroyed ??= []).Add(subscription);
    }

    /// <summary>Returns the component's object, creating one if it has none. Only for calls that build a tree.</summary>
    internal SceneObject EnsureObject() => sceneObject ?? new SceneObject(GetType().Name, MakeTransform()).With(this);

    internal void Join(SceneObject owner) => sceneObject = owner;

    internal void BeCreated()
    {
        if (LifeStage != Stage.Unborn) return;
        LifeStage = Stage.Alive;
        Host.Current.Components.Add(this);
        Guarded(Created);
    }

    internal void Hear(bool isOn)
    {
        if (IsRunning == isOn || LifeStage != Stage.Alive && isOn) return;
        IsRunning = isOn;
        Register(Host.Current, isOn);
        if (isOn)
        {
            Guarded(Enabled);
            return;
        }
        Guarded(Disabled);
        End(ref untilDisabled);
    }

    internal void BeDestroyed()
    {
        if (LifeStage is Stage.Ending or Stage.Destroyed) return;
        var wasAlive = LifeStage == Stage.Alive;
        LifeStage = Stage.Ending;
        Hear(false);
        LifeStage = Stage.Destroyed;
        if (wasAlive)
        {
            Host.Current.Components.HasDead = true;
            Guarded(Destroyed);
        }
        End(ref untilDestroyed);
        End(ref untilDisabled);
    }

    internal void Call(Callbacks which)
    {
        try
        {
            switch (which)
            {
                case Callbacks.Started: Started(); break;
                case Callbacks.FixedStep: FixedStep(); break;
                case Callbacks.Frame: Frame(); break;
                case Callbacks.Late: Late(); break;
            }
        }
        catch (Exception error) { Report(error); }
    }

    // Each for itself: an error in one keeps no other alive.
    private void End(ref List<IDisposable>? subscriptions)
    {
        if (subscriptions is not { } ended) return;
        subscriptions = null;
        foreach (var subscription in ended) Guarded(subscription.Dispose);
    }

    private void Guarded(Action callback)
    {
        try { callback(); }
        catch (Exception error) { Report(error); }
    }

    private void Report(Exception error) => Host.Current.Log.Exception(error, $"{GetType().Name} on {sceneObject?.Path}");
}
