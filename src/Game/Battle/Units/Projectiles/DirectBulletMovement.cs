namespace Skirmish.Battle.Units.Projectiles;

/// <summary>Flies in a straight line at constant speed.</summary>
public sealed class DirectBulletMovement : BaseBulletMovement
{
    private float minDistanceToCollide;

    public override bool IsArrived => Vector3.Distance(Transform.Position, TargetPosition) <= minDistanceToCollide;

    public override void Initialize(Vector3 startPosition, Transform targetTransform)
    {
        base.Initialize(startPosition, targetTransform);
        // The floor keeps a shot that is fired while the game is paused from needing an exact hit.
        minDistanceToCollide = Math.Max(Speed * GameTime.Delta * 0.5f, 0.001f);
    }

    public override void Move()
    {
        var offset = TargetPosition - Transform.Position;
        var step = Speed * Clock.FixedDelta;
        if (offset.Length() < 2 * step)
        {
            rigidbody.Teleport(TargetPosition);
            return;
        }
        rigidbody.MoveTo(Transform.Position + Vector3.Normalize(offset) * step);
        rigidbody.RotateTo(Rotations.LookAlong(offset));
    }
}
