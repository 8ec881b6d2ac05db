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
    private static readonly ConcurrentDictionary<Type, ComponentCallbacks> callbacksByType = new();

    private SceneObject? sceneObject;
    private List<IDisposable>? untilDisabled, untilDestroyed;
    private CancellationDisposable? disableCancellation, destroyCancellation;

    /// <summary>
    /// The object that this component is attached to. Throws for a behaviour that is not attached yet; a component with
    /// <see cref="HasOwnObject"/> always has an object.
    /// </summary>
    public SceneObject Object => sceneObject ?? (HasOwnObject ? EnsureObject() : throw new InvalidOperationException(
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
            if (LifeCycle == LifeCycleState.Alive) Host.Current.Activation.Dispatch(Object);
        }
    } = true;

    /// <summary>Whether the component is enabled and its object is active in a scene.</summary>
    public bool IsActive => IsEnabled && LifeCycle == LifeCycleState.Alive && Object.IsActive;

    /// <summary>Cancelled when the component is destroyed.</summary>
    public CancellationToken DestroyToken => (destroyCancellation ??= new CancellationDisposable().UntilDestroyed(this)).Token;

    /// <summary>Cancelled the next time the component is disabled.</summary>
    public CancellationToken DisableToken
    {
        get
        {
            if (disableCancellation is not { IsDisposed: false })
                disableCancellation = new CancellationDisposable().UntilDisabled(this);
            return disableCancellation.Token;
        }
    }

    /// <summary>If true, <c>Has</c> adds the component as a child object instead of attaching it to the owner's object.</summary>
    protected internal virtual bool HasOwnObject => false;

    internal enum LifeCycleState { NotCreated, Alive, Destroying, Destroyed }

    internal LifeCycleState LifeCycle { get; private set; }
    internal bool IsAttached => sceneObject != null;
    internal bool HasStarted { get; set; }
    internal ComponentCallbacks OverriddenCallbacks => callbacksByType.GetOrAdd(GetType(), FindOverriddenCallbacks);

    /// <summary>True between the <see cref="OnEnabled"/> and <see cref="OnDisabled"/> callbacks.</summary>
    internal bool IsRunning { get; private set; }

    /// <summary>Adds the component to the host's render, physics or animation lists when enabled, or removes it.</summary>
    internal virtual void SetRegistered(Host host, bool isEnabled) { }

    /// <summary>Called when the object gets another transform, because it moves below a canvas rectangle.</summary>
    internal virtual void OnTransformReplaced() { }

    /// <summary>Called once, inside the call that adds the object to a scene, even if the object is inactive.</summary>
    protected virtual void OnCreated() { }

    /// <summary>Called on every activation, inside the activating call.</summary>
    protected virtual void OnEnabled() { }

    /// <summary>Called once, before the first update.</summary>
    protected virtual void OnStarted() { }

    /// <summary>Called every 0.02 s of game time.</summary>
    protected virtual void OnFixedUpdate() { }

    protected virtual void OnUpdate() { }

    /// <summary>Called each frame after updates, animations and tweens.</summary>
    protected virtual void OnLateUpdate() { }

    protected virtual void OnDisabled() { }

    protected virtual void OnDestroyed() { }

    /// <summary>Creates the transform when the component gets an object of its own.</summary>
    protected virtual Transform CreateTransform() => new();

    public T? GetComponent<T>() where T : class => sceneObject?.GetComponent<T>();

    /// <summary>Destroys this component, but not its object, at the end of the frame.</summary>
    public void Destroy() => Host.Current.DestroyQueue.Enqueue(this);

    internal void DisposeOnDisable(IDisposable subscription)
    {
        if (LifeCycle == LifeCycleState.Destroyed) subscription.Dispose();
        else (untilDisabled ??= []).Add(subscription);
    }

    internal void DisposeOnDestroy(IDisposable subscription)
    {
        if (LifeCycle == LifeCycleState.Destroyed) subscription.Dispose();
        else (untilDestroyed ??= []).Add(subscription);
    }

    /// <summary>Returns the component's object, creating one if it has none. Only for calls that build a tree.</summary>
    internal SceneObject EnsureObject() => sceneObject ?? new SceneObject(GetType().Name, CreateTransform()).With(this);

    internal void AttachTo(SceneObject owner) => sceneObject = owner;

    internal void RunCreate()
    {
        if (LifeCycle != LifeCycleState.NotCreated) return;
        LifeCycle = LifeCycleState.Alive;
        Host.Current.Components.Add(this);
        InvokeGuarded(static component => component.OnCreated(), this);
    }

    internal void SetRunning(bool isEnabled)
    {
        if (IsRunning == isEnabled || LifeCycle != LifeCycleState.Alive && isEnabled) return;
        IsRunning = isEnabled;
        SetRegistered(Host.Current, isEnabled);
        if (isEnabled)
        {
            InvokeGuarded(static component => component.OnEnabled(), this);
            return;
        }
        InvokeGuarded(static component => component.OnDisabled(), this);
        DisposeAll(ref untilDisabled);
    }

    internal void RunDestroy()
    {
        if (LifeCycle is LifeCycleState.Destroying or LifeCycleState.Destroyed) return;
        var wasAlive = LifeCycle == LifeCycleState.Alive;
        LifeCycle = LifeCycleState.Destroying;
        SetRunning(false);
        LifeCycle = LifeCycleState.Destroyed;
        if (wasAlive)
        {
            Host.Current.Components.HasDestroyedComponents = true;
            InvokeGuarded(static component => component.OnDestroyed(), this);
        }
        DisposeAll(ref untilDestroyed);
        DisposeAll(ref untilDisabled);
    }

    internal void InvokeCallback(ComponentCallbacks callback)
    {
        try
        {
            switch (callback)
            {
                case ComponentCallbacks.Started: OnStarted(); break;
                case ComponentCallbacks.FixedUpdate: OnFixedUpdate(); break;
                case ComponentCallbacks.Update: OnUpdate(); break;
                case ComponentCallbacks.LateUpdate: OnLateUpdate(); break;
            }
        }
        catch (Exception error) { LogError(error); }
    }

    private static ComponentCallbacks FindOverriddenCallbacks(Type type)
    {
        return IfOverridden(nameof(OnStarted), ComponentCallbacks.Started)
            | IfOverridden(nameof(OnFixedUpdate), ComponentCallbacks.FixedUpdate)
            | IfOverridden(nameof(OnUpdate), ComponentCallbacks.Update)
            | IfOverridden(nameof(OnLateUpdate), ComponentCallbacks.LateUpdate);

        ComponentCallbacks IfOverridden(string method, ComponentCallbacks callback) =>
            type.GetMethod(method, BindingFlags.Instance | BindingFlags.NonPublic, [])?.DeclaringType == typeof(Component)
                ? ComponentCallbacks.None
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
