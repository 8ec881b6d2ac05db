using Skirmish.Battle.Units.Views;

namespace Skirmish.Battle.Units.Projectiles;

/// <summary>Hits only the target that it was fired at.</summary>
public sealed class TargetProjectile : ProjectileBehaviour
{
    /// <summary>Played at the point of impact.</summary>
    public Particles? hitParticle = EffectPool.Template("Hit");

    public override bool IsMoveToTarget => true;

    protected override void Arrived()
    {
        if (hitParticle != null) EffectPool.Play(hitParticle, Transform.Position);
        TargetEnemy?.TakeDamage(CurrentDamage, this);
    }
}
