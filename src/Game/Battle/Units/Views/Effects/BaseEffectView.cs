/*
 * Connects an effect to its particle and sound. A caller checks CanApply, then Initialize drops
 * the previous effect's subscriptions and hands the typed effect to the subclass, which adds its
 * own to Subscriptions and calls ShowParticle when the effect fires.
 */
using System.Reactive.Disposables;
using Skirmish.Battle.Units.Effects;
using Skirmish.Framework.Audio;

namespace Skirmish.Battle.Units.Views.Effects;

/// <summary>Shows one kind of buff or ability on a unit.</summary>
public abstract class BaseEffectView : IDisposable
{
    public ParticleViewData particleViewData = null!;
    public ParticleContainer particleContainer = null!;
    public AudioKey audio;

    public abstract bool CanApply(IEffect effect);

    public abstract void Initialize(IEffect effect);

    public abstract void Dispose();
}

/// <summary>Shows effects of type <typeparamref name="T"/> with a particle. It serves one effect at a time.</summary>
public abstract class BaseEffectView<T> : BaseEffectView where T : IEffect
{
    /// <summary>
    /// Each T has its own value, and showing and clearing must pass the same one to the container.
    /// </summary>
    protected static string Identifier { get; } = typeof(T).FullName!;

    protected CompositeDisposable Subscriptions { get; } = [];

    public override bool CanApply(IEffect effect) => effect is T;

    public override void Initialize(IEffect effect)
    {
        if (effect is not T typed) return;
        Subscriptions.Clear();
        Initialize(typed);
    }

    /// <summary>
    /// Clear leaves the collection usable, so the view can be initialized again. A subclass that
    /// must also remove its particle overrides this and calls ClearParticle.
    /// </summary>
    public override void Dispose() => Subscriptions.Clear();

    protected abstract void Initialize(T effect);

    protected Particles ShowParticle(bool forceRestart = false)
    {
        audio.Play();
        return particleContainer.ApplyView(Identifier, particleViewData, forceRestart);
    }

    protected void ClearParticle() => particleContainer.ClearView(Identifier, particleViewData);
}

public abstract class BaseAbilityView<T> : BaseEffectView<T> where T : IAbility;

public abstract class BaseBuffView<T> : BaseEffectView<T> where T : IBuff;
