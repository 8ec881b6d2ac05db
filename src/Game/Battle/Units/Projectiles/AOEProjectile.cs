/*
 * Collects the targets that enter its trigger during the flight, then on arrival plays the blast
 * and attacks, through the Fighter, those that pass CanHit. The base class ends the flight before
 * it calls Arrived, so a pooled projectile is already deactivated by then.
 */
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Views;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Haptics;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Units.Projectiles;

/// <summary>Explodes on arrival and deals its full damage to every allowed target in its radius.</summary>
public sealed class AOEProjectile : ProjectileBehaviour
{
    private const float PARTICLE_OFFSET_Y = 0.2f;

    public SphereCollider triggerCollider = null!;

    /// <summary>The explosion, authored for a diameter of 1.</summary>
    public Particles destroyParticle = EffectPool.Template("AreaBlast");
    public AudioKey destroyAudio;
    public HapticPreset destroyHaptic = HapticPreset.None;

    private readonly List<IDamageable> triggeredDamageables = [];

    public override bool IsMoveToTarget => false;
    public float Radius { set => triggerCollider.Radius = value; }

    protected override void OnCreated()
    {
        triggerCollider.Entered.Subscribe(other => Add(other.GetComponent<IDamageable>())).UntilDestroyed(this);
        triggerCollider.Exited.Subscribe(other => triggeredDamageables.Remove(other.GetComponent<IDamageable>()!))
            .UntilDestroyed(this);
    }

    /// <summary>
    /// Clears on enabling, not on disabling, because Arrived still reads the list after a pooled
    /// projectile is deactivated.
    /// </summary>
    protected override void OnEnabled() => triggeredDamageables.Clear();

    protected override void Arrived()
    {
        EffectPool.Play(destroyParticle, Transform.Position.OffsetY(PARTICLE_OFFSET_Y), scale: 2 * triggerCollider.Radius);
        destroyAudio.Play();
        HapticFeedback.Play(destroyHaptic);
        // The aimed target counts even if the trigger missed it. It is null if it died in flight,
        // and Add ignores that.
        Add(TargetEnemy);
        foreach (var target in triggeredDamageables)
            if (CanHit(target)) Fighter.Attack(target, CurrentDamage);
    }

    /// <summary>
    /// The aimed target is exempt from the bounds check, but still has to be alive and allowed.
    /// </summary>
    private bool CanHit(IDamageable target) =>
        target.IsAlive && (IsAttackFriendly || attackRule!.CanAttack(target))
        && (target == TargetEnemy || triggerCollider.Bounds.Contains(target.Transform.Position));

    private void Add(IDamageable? target)
    {
        // A target listed twice would be hit twice.
        if (target != null && !triggeredDamageables.Contains(target)) triggeredDamageables.Add(target);
    }
}
