namespace Skirmish.Engine.Physics;

/// <summary>A fragment with simple physics: it falls, bounces, rolls and comes to rest on one face.</summary>
public sealed class Debris : Body
{
    private const float Gravity = 9.8f, RestSpeed = 0.5f;

    private static readonly HostLocal<Func<Vector3, float>> ground = new(() => _ => 0);

    private Vector3 velocity, angularVelocity;
    private bool isResting;

    /// <summary>Returns the ground height at a world position, for all debris. Defaults to 0 everywhere.</summary>
    public static Func<Vector3, float> GroundHeight
    {
        get => ground.Value;
        set => ground.Value = value;
    }

    /// <summary>The size of the box used for ground collision.</summary>
    public Vector3 Size { get; set; } = new(0.2f);

    /// <summary>The fraction of the speed that remains after a bounce.</summary>
    public float Bounciness { get; init; } = 0.4f;

    /// <summary>Applies an explosion impulse, outward and upward, that falls linearly to zero at the radius.</summary>
    public void AddExplosionImpulse(Vector3 origin, float strength, float radius)
    {
        var offset = Transform.Position - origin;
        var speed = strength * (1 - offset.Length() / radius);
        if (speed <= 0) return;
        velocity += Vector3.Normalize(offset + Vector3.UnitY * radius / 2) * speed;
        angularVelocity = RollingVelocity();
        isResting = false;
    }

    protected override void OnEnabled()
    {
        velocity = angularVelocity = Vector3.Zero;
        isResting = false;
    }

    protected override void OnFixedUpdate()
    {
        if (isResting) return;
        velocity.Y -= Gravity * GameTime.Delta;
        var position = Transform.Position;
        var next = position + velocity * GameTime.Delta;
        if (GroundHeight(next) > position.Y)
        {
            // Bounce off the side of a higher tile.
            velocity *= new Vector3(-Bounciness, 1, -Bounciness);
            next = position with { Y = next.Y };
        }
        var rotation = ApplySpin(Transform.Rotation);
        if (next.Y <= GroundHeight(next) + HalfHeight(rotation))
        {
            rotation = HitGround(rotation);
            next.Y = GroundHeight(next) + HalfHeight(rotation);
        }
        MoveTo(next);
        RotateTo(rotation);
    }

    private Quaternion HitGround(Quaternion rotation)
    {
        velocity *= velocity.Y < -RestSpeed ? new Vector3(0.8f, -Bounciness, 0.8f) : new Vector3(0.94f, 0, 0.94f);
        angularVelocity = RollingVelocity();
        if (velocity.Length() > RestSpeed) return rotation;

        angularVelocity = Vector3.Zero;
        var aligned = AlignToGround(rotation);
        isResting = MathF.Abs(Quaternion.Dot(aligned, rotation)) > 0.9999f;
        if (isResting) velocity = Vector3.Zero;
        return isResting ? aligned : Quaternion.Slerp(rotation, aligned, 0.2f);
    }

    private Vector3 RollingVelocity() => Vector3.Cross(Vector3.UnitY, velocity) * 2 / Size.Y;

    private Quaternion ApplySpin(Quaternion rotation) => angularVelocity == Vector3.Zero
        ? rotation
        : Quaternion.CreateFromAxisAngle(Vector3.Normalize(angularVelocity), angularVelocity.Length() * GameTime.Delta)
            * rotation;

    private float HalfHeight(Quaternion rotation) => Vector3.Dot(Vector3.Abs(LocalUp(rotation)), Size) / 2;

    /// <summary>World up in the fragment's local space.</summary>
    private static Vector3 LocalUp(Quaternion rotation) => Vector3.Transform(Vector3.UnitY, Quaternion.Conjugate(rotation));

    /// <summary>Adjusts the rotation so that the uppermost face is horizontal.</summary>
    private static Quaternion AlignToGround(Quaternion rotation)
    {
        var up = LocalUp(rotation);
        var size = Vector3.Abs(up);
        var side = size.X > size.Y && size.X > size.Z ? Vector3.UnitX * up.X
            : size.Y > size.Z ? Vector3.UnitY * up.Y
            : Vector3.UnitZ * up.Z;
        var top = Vector3.Transform(Vector3.Normalize(side), rotation);
        return Quaternion.Normalize(new Quaternion(Vector3.Cross(top, Vector3.UnitY), 1 + top.Y)) * rotation;
    }
}
