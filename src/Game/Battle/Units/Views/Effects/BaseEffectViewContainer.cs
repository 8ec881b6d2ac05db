using System.Reactive.Disposables;
using Skirmish.Battle.Units.Effects;

namespace Skirmish.Battle.Units.Views.Effects;

/// <summary>Passes each activated or deactivated effect of a unit to the views of its type.</summary>
public abstract class BaseEffectViewContainer<T> : Component, IDisposable where T : IEffect
{
    public List<BaseEffectView> effectViews = [];

    private readonly CompositeDisposable subscriptions = [];

    /// <summary>Effects that are already active are not shown.</summary>
    public void Initialize(EffectsContainer<T> effects)
    {
        subscriptions.Clear();
        effects.Subscribe<ActivateEvent<T>>(change => TryInitializeAbilityView(change.Activated)).AddTo(subscriptions);
        effects.Subscribe<DeactivateEvent<T>>(change => DisposeViews(change.Deactivated)).AddTo(subscriptions);
    }

    public void Dispose() => subscriptions.Clear();

    private void TryInitializeAbilityView(T effect)
    {
        foreach (var view in effectViews)
            if (view.CanApply(effect)) view.Initialize(effect);
    }

    private void DisposeViews(T effect)
    {
        foreach (var view in effectViews)
            if (view.CanApply(effect)) view.Dispose();
    }
}

public sealed class AbilityViewContainer : BaseEffectViewContainer<IAbility>;

public sealed class BuffViewContainer : BaseEffectViewContainer<IBuff>;
