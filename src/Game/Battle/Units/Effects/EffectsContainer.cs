/*
 * Keeps three collections in step: the active effects, those that need a call every frame, and the
 * disposables tied to them. ActivateEffect and DeactivateEffect are the paths that change them,
 * and expiry and disposal also go through DeactivateEffect, so subscribers hear of each removal.
 * The frame subscription starts with the first effect that can expire or needs updates, and then
 * runs until disposal.
 */
using System.Reactive.Disposables;
using System.Reactive.Subjects;

namespace Skirmish.Battle.Units.Effects;

/// <summary>
/// The active effects of one unit, in activation order. Removes expired effects every frame, emits activation and deactivation
/// events, and disposes removed effects. It can be used again after its disposal.
/// </summary>
public sealed class EffectsContainer<T> : IObservable<ActivateEvent<T>>, IObservable<DeactivateEvent<T>>, IDisposable
    where T : IEffect
{
    private readonly Subject<ActivateEvent<T>> activate = new();
    private readonly Subject<DeactivateEvent<T>> deactivate = new();
    private readonly List<T> activated = [];
    private readonly List<IUpdateableUnitEffect> updatables = [];
    private readonly CompositeDisposable compositeDisposable = [];
    private IDisposable? updates;

    public IReadOnlyList<T> Activated => activated;

    public bool Has<TEffect>() where TEffect : T
    {
        foreach (var effect in activated)
            if (effect is TEffect) return true;
        return false;
    }

    public void ActivateEffect(T effect)
    {
        effect.Activate();
        activated.Add(effect);
        if (effect is IUpdateableUnitEffect updatable) updatables.Add(updatable);
        // Most squads have permanent effects only.
        if (effect is not PermanentEffect or IUpdateableUnitEffect)
            updates ??= Frames.Every.Subscribe(_ => LoopBuffs()).AddTo(compositeDisposable);
        if (effect is IDisposable disposable) compositeDisposable.Add(disposable);
        // Emitted last, so handlers already find the effect in Activated.
        activate.OnNext(new ActivateEvent<T>(effect));
    }

    public void DeactivateEffect(T effect)
    {
        effect.Deactivate();
        activated.Remove(effect);
        if (effect is IUpdateableUnitEffect updatable) updatables.Remove(updatable);
        // Remove also disposes the effect, after its Deactivate has run.
        if (effect is IDisposable disposable) compositeDisposable.Remove(disposable);
        deactivate.OnNext(new DeactivateEvent<T>(effect));
    }

    public IDisposable Subscribe(IObserver<ActivateEvent<T>> observer) => activate.Subscribe(observer);
    public IDisposable Subscribe(IObserver<DeactivateEvent<T>> observer) => deactivate.Subscribe(observer);

    /// <summary>
    /// Reports later changes only; effects that are already active are not replayed.
    /// </summary>
    public IDisposable Watch(Action<T> onActivated, Action<T> onDeactivated) => StableCompositeDisposable.Create(
        activate.Subscribe(change => onActivated(change.Activated)),
        deactivate.Subscribe(change => onDeactivated(change.Deactivated)));

    public void Dispose()
    {
        // Clear disposes the contents but leaves the composite usable, whereas Dispose would make
        // it dispose later additions at once. Disposable effects are therefore disposed before
        // DeactivateAll calls their Deactivate.
        compositeDisposable.Clear();
        // Without this, the ??= in ActivateEffect would keep the dead subscription and never start
        // a new one.
        updates = null;
        DeactivateAll();
    }

    private void LoopBuffs()
    {
        CheckActiveBuffs();
        // Runs after the check, so effects found expired in this frame get no further update.
        UpdateBuffs();
    }

    /// <summary>
    /// If the handler for index 2 empties a list of three, the test 1 &lt; 0 fails and nothing is
    /// read.
    /// </summary>
    private void CheckActiveBuffs()
    {
        // A deactivation handler can remove other effects or dispose the container.
        for (var i = activated.Count - 1; i >= 0; i--)
            if (i < activated.Count && !activated[i].IsActive) DeactivateEffect(activated[i]);
    }

    private void UpdateBuffs()
    {
        // An index loop tolerates an Update that changes the list; foreach would throw.
        for (var i = 0; i < updatables.Count; i++) updatables[i].Update();
    }

    private void DeactivateAll()
    {
        while (activated.Count > 0) DeactivateEffect(activated[^1]);
    }
}
