namespace Skirmish.Battle.Units.Projectiles;

/// <summary>Hits only the target that it was fired at.</summary>
public sealed class TargetProjectile : ProjectileBehaviour
{
    /// <summary>Instantiated at the point of impact.</summary>
    public Particles? hitParticle;

    public override bool IsMoveToTarget => true;

    protected override void Arrived()
    {
        hitParticle?.Instantiate().Transform.Position = Transform.Position;
        TargetEnemy?.TakeDamage(CurrentDamage, this);
    }
}
