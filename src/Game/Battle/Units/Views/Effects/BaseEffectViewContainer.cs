using System.Reactive.Disposables;
using Skirmish.Battle.Units.Effects;

namespace Skirmish.Battle.Units.Views.Effects;

/// <summary>Passes each activated or deactivated effect of a unit to the views of its type.</summary>
public abstract class BaseEffectViewContainer<T> : Component, IDisposable where T : IEffect
{
    public List<BaseEffectView> effectViews = [];

    private readonly CompositeDisposable subscriptions = [];
    private readonly Dictionary<Type, BaseEffectView[]> viewsByType = [];

    /// <summary>Effects that are already active are not shown.</summary>
    public void Initialize(EffectsContainer<T> effects)
    {
        subscriptions.Clear();
        effects.Subscribe<ActivateEvent<T>>(change => TryInitializeAbilityView(change.Activated)).AddTo(subscriptions);
        effects.Subscribe<DeactivateEvent<T>>(change =>
        {
            foreach (var view in GetAbilityViews(change.Deactivated)) view.Dispose();
        }).AddTo(subscriptions);
    }

    public void TryInitializeAbilityView(T effect)
    {
        foreach (var view in GetAbilityViews(effect)) view.Initialize(effect);
    }

    /// <summary>Returns the views that show this type of effect. They are looked up once per type.</summary>
    public BaseEffectView[] GetAbilityViews(T effect)
    {
        if (!viewsByType.TryGetValue(effect.GetType(), out var views))
            viewsByType[effect.GetType()] = views = FindViews(effect);
        return views;
    }

    public void Dispose() => subscriptions.Clear();

    // Not inlined in GetAbilityViews, where the lambda would allocate a closure at every call.
    private BaseEffectView[] FindViews(T effect) => [.. effectViews.Where(view => view.CanApply(effect))];
}

public sealed class AbilityViewContainer : BaseEffectViewContainer<IAbility>;

public sealed class BuffViewContainer : BaseEffectViewContainer<IBuff>;
