namespace Skirmish.Engine.Physics;

/// A loose piece: it falls, bounces, rolls out and lies still on one of its sides.
public sealed class Debris : Body
{
    private const float Gravity = 9.8f, Slow = 0.5f;

    private static readonly HostLocal<Func<Vector3, float>> ground = new(() => _ => 0);

    private Vector3 velocity, spin;
    private bool isLying;

    /// How high the ground is at a place, for all loose pieces; 0 everywhere until a map says otherwise.
    public static Func<Vector3, float> Ground
    {
        get => ground.Value;
        set => ground.Value = value;
    }

    /// The box that the piece is taken for.
    public Vector3 Size { get; init; } = new(0.2f);

    /// The part of its speed that is left after it hit the ground.
    public float Bounce { get; init; } = 0.4f;

    /// An explosion: pushes away from its middle and upwards, the harder the nearer, and nothing beyond the radius.
    public void Push(Vector3 from, float strength, float radius)
    {
        var way = Transform.Position - from;
        var speed = strength * (1 - way.Length() / radius);
        if (speed <= 0) return;
        velocity += Vector3.Normalize(way + Vector3.UnitY * radius / 2) * speed;
        spin = Rolling();
        isLying = false;
    }

    protected override void Enabled()
    {
        velocity = spin = Vector3.Zero;
        isLying = false;
    }

    protected override void FixedStep()
    {
        if (isLying) return;
        velocity.Y -= Gravity * GameTime.Delta;
        var position = Transform.Position;
        var next = position + velocity * GameTime.Delta;
        if (Ground(next) > position.Y)
        {
            // The side of a higher tile.
            velocity *= new Vector3(-Bounce, 1, -Bounce);
            next = position with { Y = next.Y };
        }
        var rotation = Spun(Transform.Rotation);
        if (next.Y <= Ground(next) + HalfHeight(rotation))
        {
            rotation = Land(rotation);
            next.Y = Ground(next) + HalfHeight(rotation);
        }
        MoveTo(next);
        TurnTo(rotation);
    }

    private Quaternion Land(Quaternion rotation)
    {
        velocity *= velocity.Y < -Slow ? new Vector3(0.8f, -Bounce, 0.8f) : new Vector3(0.94f, 0, 0.94f);
        spin = Rolling();
        if (velocity.Length() > Slow) return rotation;

        spin = Vector3.Zero;
        var flat = Flat(rotation);
        isLying = MathF.Abs(Quaternion.Dot(flat, rotation)) > 0.9999f;
        if (isLying) velocity = Vector3.Zero;
        return isLying ? flat : Quaternion.Slerp(rotation, flat, 0.2f);
    }

    private Vector3 Rolling() => Vector3.Cross(Vector3.UnitY, velocity) * 2 / Size.Y;

    private Quaternion Spun(Quaternion rotation) => spin == Vector3.Zero
        ? rotation
        : Quaternion.CreateFromAxisAngle(Vector3.Normalize(spin), spin.Length() * GameTime.Delta) * rotation;

    private float HalfHeight(Quaternion rotation) => Vector3.Dot(Vector3.Abs(UpIn(rotation)), Size) / 2;

    /// The upright direction as the piece itself sees it.
    private static Vector3 UpIn(Quaternion rotation) => Vector3.Transform(Vector3.UnitY, Quaternion.Conjugate(rotation));

    /// The same rotation with the uppermost side level.
    private static Quaternion Flat(Quaternion rotation)
    {
        var up = UpIn(rotation);
        var size = Vector3.Abs(up);
        var side = size.X > size.Y && size.X > size.Z ? Vector3.UnitX * up.X
            : size.Y > size.Z ? Vector3.UnitY * up.Y
            : Vector3.UnitZ * up.Z;
        var top = Vector3.Transform(Vector3.Normalize(side), rotation);
        return Quaternion.Normalize(new Quaternion(Vector3.Cross(top, Vector3.UnitY), 1 + top.Y)) * rotation;
    }
}
