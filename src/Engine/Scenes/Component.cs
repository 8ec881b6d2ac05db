using System.Collections.Concurrent;
using System.Reactive.Disposables;
using System.Reflection;

namespace Skirmish.Engine.Scenes;

/// <summary>
/// A behaviour attached to a <see cref="SceneObject"/>. It is created once, enabled and disabled with its object, started before
/// its first update and destroyed once. The frame loop only calls the callbacks that a type overrides.
/// </summary>
public abstract class Component
{
    // Reflection cache, shared by all hosts.
    private static readonly ConcurrentDictionary<Type, Callbacks> callbacksByType = new();

    private SceneObject? sceneObject;
    private List<IDisposable>? untilDisabled, untilDestroyed;
    private CancellationDisposable? disableCancellation, destroyCancellation;

    /// <summary>
    /// The object that this component is attached to. Throws for a behaviour that is not attached yet; a component with
    /// <see cref="BringsObject"/> always has an object.
    /// </summary>
    public SceneObject Object => sceneObject ?? (BringsObject ? EnsureObject() : throw new InvalidOperationException(
        $"{GetType().Name} is not attached to an object yet. Add it to one, or give it its own with Named() or Has()."));

    public Transform Transform => Object.Transform;

    /// <summary>The component's own flag. It receives callbacks only while this is true and its object is active.</summary>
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

    /// <summary>Whether the component is enabled and its object is active in a scene.</summary>
    public bool IsActive => IsEnabled && LifeStage == Stage.Alive && Object.IsActive;

    /// <summary>Cancelled when the component is destroyed.</summary>
    public CancellationToken Token => (destroyCancellation ??= new CancellationDisposable().UntilDestroyed(this)).Token;

    /// <summary>Cancelled the next time the component is disabled.</summary>
    public CancellationToken TokenUntilDisabled
    {
        get
        {
            if (disableCancellation is not { IsDisposed: false })
                disableCancellation = new CancellationDisposable().UntilDisabled(this);
            return disableCancellation.Token;
        }
    }

    /// <summary>If true, <c>Has</c> adds the component as a child object instead of attaching it to the owner's object.</summary>
    protected internal virtual bool BringsObject => false;

    internal enum Stage { Unborn, Alive, Ending, Destroyed }

    internal Stage LifeStage { get; private set; }
    internal bool HasObject => sceneObject != null;
    internal bool HasStarted { get; set; }
    internal Callbacks OverriddenCallbacks => callbacksByType.GetOrAdd(GetType(), FindOverriddenCallbacks);

    /// <summary>True between the <see cref="Enabled"/> and <see cref="Disabled"/> callbacks.</summary>
    internal bool IsRunning { get; private set; }

    /// <summary>Adds the component to the host's render, physics or animation lists when enabled, or removes it.</summary>
    internal virtual void Register(Host host, bool isEnabled) { }

    /// <summary>Called once, inside the call that adds the object to a scene, even if the object is inactive.</summary>
    protected virtual void Created() { }

    /// <summary>Called on every activation, inside the activating call.</summary>
    protected virtual void Enabled() { }

    /// <summary>Called once, before the first update.</summary>
    protected virtual void Started() { }

    /// <summary>Called every 0.02 s of game time.</summary>
    protected virtual void FixedStep() { }

    protected virtual void Frame() { }

    /// <summary>Called each frame after updates, animations and tweens.</summary>
    protected virtual void Late() { }

    protected virtual void Disabled() { }

    protected virtual void Destroyed() { }

    /// <summary>Creates the transform when the component gets an object of its own.</summary>
    protected virtual Transform MakeTransform() => new();

    public T? Get<T>() where T : class => sceneObject?.Get<T>();

    /// <summary>Destroys this component, but not its object, at the end of the frame.</summary>
    public void Destroy() => Host.Current.Graveyard.Mark(this);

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
        InvokeGuarded(static component => component.Created(), this);
    }

    internal void Hear(bool isEnabled)
    {
        if (IsRunning == isEnabled || LifeStage != Stage.Alive && isEnabled) return;
        IsRunning = isEnabled;
        Register(Host.Current, isEnabled);
        if (isEnabled)
        {
            InvokeGuarded(static component => component.Enabled(), this);
            return;
        }
        InvokeGuarded(static component => component.Disabled(), this);
        DisposeAll(ref untilDisabled);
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
            InvokeGuarded(static component => component.Destroyed(), this);
        }
        DisposeAll(ref untilDestroyed);
        DisposeAll(ref untilDisabled);
    }

    internal void Call(Callbacks callback)
    {
        try
        {
            switch (callback)
            {
                case Callbacks.Started: Started(); break;
                case Callbacks.FixedStep: FixedStep(); break;
                case Callbacks.Frame: Frame(); break;
                case Callbacks.Late: Late(); break;
            }
        }
        catch (Exception error) { LogError(error); }
    }

    private static Callbacks FindOverriddenCallbacks(Type type)
    {
        return IfOverridden(nameof(Started), Callbacks.Started)
            | IfOverridden(nameof(FixedStep), Callbacks.FixedStep)
            | IfOverridden(nameof(Frame), Callbacks.Frame)
            | IfOverridden(nameof(Late), Callbacks.Late);

        Callbacks IfOverridden(string method, Callbacks callback) =>
            type.GetMethod(method, BindingFlags.Instance | BindingFlags.NonPublic, [])?.DeclaringType == typeof(Component)
                ? Callbacks.None
                : callback;
    }

    // Guards each call, so that one exception does not leave the other subscriptions active.
    private void DisposeAll(ref List<IDisposable>? subscriptions)
    {
        if (subscriptions is not { } toDispose) return;
        subscriptions = null;
        foreach (var subscription in toDispose) InvokeGuarded(static disposable => disposable.Dispose(), subscription);
    }

    // The target is a parameter so that callers need no allocated delegate.
    private void InvokeGuarded<T>(Action<T> callback, T target)
    {
        try { callback(target); }
        catch (Exception error) { LogError(error); }
    }

    private void LogError(Exception error) => Host.Current.Log.Exception(error, $"{GetType().Name} on {sceneObject?.Path}");
}
