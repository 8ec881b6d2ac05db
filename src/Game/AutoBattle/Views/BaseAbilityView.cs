using System.Reactive.Subjects;
using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.Framework.Audio;

namespace Skirmish.AutoBattle.Views;

public abstract class BaseAbilityView : Component, IAbilityView
{
    public AudioKey soundKey;

    /// <summary>Seconds for an ability without a duration.</summary>
    public float duration = 1;

    private readonly Subject<EndAbilityView> end = new();

    // The gallery shows the templates without rendering them.
    private float? remainingTime;

    /// <summary>Whether the view ends as soon as its target is gone. Others show the hit that destroyed the target.</summary>
    public virtual bool EndsWithTarget => false;

    public virtual void Render(AbilityViewArgs args)
    {
        if (!args.World.TryUnpack(args.Source, out var source) || !args.World.TryUnpack(args.Target, out var target))
        {
            End();
            return;
        }
        remainingTime = args.IsConstant ? float.PositiveInfinity : GetDuration(args.Ability);
        Render(source, target, args);
        soundKey.Play();
    }

    public virtual IDisposable Subscribe(IObserver<EndAbilityView> observer) => end.Subscribe(observer);

    protected abstract void Render(int source, int target, AbilityViewArgs args);

    protected virtual float GetDuration(in InternalAbility ability) => ability.Duration > 0 ? ability.Duration : duration;

    /// <summary>Called each frame while the view is visible, also after the target's death.</summary>
    protected virtual void Follow() { }

    protected override void OnLateUpdate()
    {
        if (remainingTime == null) return;
        remainingTime -= GameTime.Delta;
        Follow();
        if (remainingTime <= 0) End();
    }

    protected override void OnDisabled()
    {
        // A text disables itself.
        if (remainingTime != null) End();
        remainingTime = null;
    }

    private void End()
    {
        remainingTime = float.PositiveInfinity;
        end.OnNext(default);
    }
}
