using Skirmish.Framework.Values;

namespace Skirmish.Battle.Units.Projectiles;

/// <summary>Flies along an arc. The flight takes as long as the straight line would, whatever the height.</summary>
public sealed class ParabolaBulletMovement : BaseBulletMovement
{
    /// <summary>The height of the apex above the straight line.</summary>
    public float maxHeight = 1;

    public override void Move()
    {
        var fraction = TargetMoveTime > 0 ? MoveTime / TargetMoveTime : 1;
        var position = ExtendedMath.Parabola(StartPosition, TargetPosition, maxHeight, fraction);
        var offset = position - Transform.Position;
        if (offset.LengthSquared() >= 1e-10f) rigidbody.RotateTo(Rotations.LookAlong(offset));
        rigidbody.MoveTo(position);
        MoveTime += Clock.FixedDelta;
    }
}
