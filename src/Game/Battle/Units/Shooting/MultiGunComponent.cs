using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Fighters;

namespace Skirmish.Battle.Units.Shooting;

/// <summary>A shooter with several barrels around it. The barrel that faces the target turns and fires.</summary>
public sealed class MultiGunComponent : BaseShootingComponent
{
    /// <summary>The fraction of the remaining angle that is turned per second.</summary>
    public float rotateSpeed;

    /// <summary>Evenly spaced and counterclockwise, starting on the shooter's right.</summary>
    public Transform[] bulletPositions = [];

    /// <summary>One for each barrel.</summary>
    public Particles[] fireParticles = [];

    protected override void TryAttack(IDamageable target)
    {
        var index = BarrelIndex(target.Transform.Position);
        var barrel = bulletPositions[index];
        var look = Rotations.LookAlong(target.Transform.Position - barrel.Position);
        var turned = Rotations.ToEuler(Quaternion.Slerp(barrel.Rotation, look, Math.Min(rotateSpeed * GameTime.Delta, 1)));
        barrel.EulerAngles = turned with { X = barrel.EulerAngles.X };
        if (!CanAttack()) return;
        var bullet = CreateBullet();
        bullet.Transform.Position = barrel.Position;
        Launch(bullet, target);
        fireParticles[index].Play();
    }

    private int BarrelIndex(Vector3 target)
    {
        var angle = Bearing.Between(Vector3.Cross(Transform.Forward, Vector3.UnitY), target - Transform.Position);
        return Math.Min((int)(angle * bulletPositions.Length / 360 + 0.5f), bulletPositions.Length - 1);
    }
}
