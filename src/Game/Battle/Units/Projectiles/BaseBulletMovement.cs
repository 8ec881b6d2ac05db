namespace Skirmish.Battle.Units.Projectiles;

/// <summary>The flight of a projectile, advanced once per fixed step.</summary>
public abstract class BaseBulletMovement : Component
{
    private const float MinSpeed = 0.5f;

    public Body rigidbody = null!;

    /// <summary>Whether the aim point follows the target.</summary>
    public bool isMoveToTarget = true;

    /// <summary>In world units per second.</summary>
    public float speed = 10;

    private Transform? target;

    public virtual bool IsArrived => MoveTime >= TargetMoveTime;

    protected float Speed => Math.Max(speed, MinSpeed);
    protected float MoveTime { get; set; }
    protected float TargetMoveTime { get; private set; }
    protected Vector3 StartPosition { get; private set; }
    protected Vector3 TargetPosition { get; private set; }

    public virtual void Initialize(Vector3 startPosition, Transform targetTransform)
    {
        MoveTime = 0;
        StartPosition = startPosition;
        TargetPosition = targetTransform.Position;
        TargetMoveTime = Vector3.Distance(StartPosition, TargetPosition) / Speed;
        target = isMoveToTarget ? targetTransform : null;
    }

    public abstract void Move();

    protected override void OnUpdate()
    {
        // A pooled squad is reused elsewhere, so an inactive target is never followed again.
        if (target is { Object.IsActive: true } && target.Object.IsAlive()) TargetPosition = target.Position;
        else target = null;
    }
}
