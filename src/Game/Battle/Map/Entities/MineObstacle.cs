/*
 * Uses the visibility of body as the armed flag: enabling the object shows it and starts listening
 * to the trigger, and an explosion hides it. Each contact passes through OnContact, which ignores
 * unsuitable ones and leaves the mine armed for the next. A suitable one disarms the mine, damages
 * the target, notifies subscribers and plays the effects.
 */
using System.Reactive.Subjects;
using Skirmish.Battle.Units.AttackRules;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Fighters;
using Skirmish.Battle.Units.Views;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Map.Entities;

/// <summary>Explodes once, when the first squad that its rule allows passes over it.</summary>
public class MineObstacle : BaseHexEntity, IFighter
{
    public SphereCollider trigger = null!;
    public SceneObject body = null!;
    public IAttackRule attackRule = null!;
    public Particles particle = EffectPool.Template("Blast");
    public float particleOffsetY = 0.2f;
    public AudioKey explosionKey;

    /// <summary>The number of squad members it kills.</summary>
    public int damage = 5;

    private readonly Subject<IDamage> dealDamage = new();

    public Owner Owner => default;

    /// <summary>
    /// Subscribers are notified after the target has taken the damage, so they see its reduced
    /// state.
    /// </summary>
    public void Attack(IDamageable target, IDamage dealt)
    {
        target.TakeDamage(dealt, this);
        dealDamage.OnNext(dealt);
    }

    public IDisposable Subscribe(IObserver<IDamage> observer) => dealDamage.Subscribe(observer);

    /// <summary>Disarms and hides the mine until it is rented from its pool again.</summary>
    public void Dispose() => body.SetActive(false);

    protected override void OnEnabled()
    {
        body.SetActive(true);
        // Entering alone is not enough, because a squad can touch the trigger before its centre is
        // within the bounds. The stay events repeat the check as it moves on.
        trigger.Entered.Merge(trigger.Stayed).Subscribe(OnContact).UntilDisabled(this);
    }

    private void OnContact(Collider other)
    {
        if (!body.IsActive || other.Object.Layer != CoreConstants.UNIT_LAYER
            || !trigger.Bounds.Contains(other.Transform.Position)) return;
        if (other.GetComponent<IDamageable>() is not { IsAlive: true } target || !attackRule.CanAttack(target)) return;
        // Disarming comes first, so that another contact raised while the damage is dealt finds
        // the body hidden and cannot set off a second explosion.
        Dispose();
        Attack(target, new ConcreteUnitsDamage(damage));
        EffectPool.Play(particle, trigger.Transform.Position.OffsetY(particleOffsetY));
        explosionKey.Play();
    }
}
