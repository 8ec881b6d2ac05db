namespace Skirmish.Engine.Scenes;

/// The place of an object, relative to its parent and in the world.
public class Transform
{
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;
    private Matrix4x4 world;
    private bool isDirty = true;

    public SceneObject Object { get; internal set; } = null!;

    public Transform? Parent => Object.Parent?.Transform;

    /// Grows with every change of the place in the world: equal numbers, equal place.
    public int Version { get; private set; }

    /// Told of the first change after `World` was read; it has to be read again to hear of the next one.
    internal Action? Changed { get; set; }

    public virtual Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            localPosition = value;
            Moved();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            localRotation = value;
            Moved();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            localScale = value;
            Moved();
        }
    }

    /// Pitch, yaw and roll in degrees, 0 to 360, relative to the parent.
    public Vector3 LocalAngles
    {
        get => Rotations.ToAngles(LocalRotation);
        set => LocalRotation = Rotations.FromAngles(value);
    }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = Parent is { } parent ? parent.ToLocal(value) : value;
    }

    public Quaternion Rotation
    {
        get => Parent is { } parent ? parent.Rotation * LocalRotation : LocalRotation;
        set => LocalRotation = Parent is { } parent ? Quaternion.Inverse(parent.Rotation) * value : value;
    }

    /// Pitch, yaw and roll in degrees, 0 to 360, in the world.
    public Vector3 Angles
    {
        get => Rotations.ToAngles(Rotation);
        set => Rotation = Rotations.FromAngles(value);
    }

    /// The size in the world, exact as long as no parent is both turned and stretched.
    public Vector3 Scale => Parent is { } parent ? parent.Scale * LocalScale : LocalScale;

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    /// From this object's own space to the world's; vectors stand on the left, as in all of System.Numerics.
    public Matrix4x4 World
    {
        get
        {
            if (!isDirty) return world;
            world = Local;
            if (Parent is { } parent) world *= parent.World;
            isDirty = false;
            return world;
        }
    }

    /// Position, rotation and size in the world.
    public Placement Place
    {
        get => new(Position, Rotation, Scale);
        set
        {
            Position = value.Position;
            Rotation = value.Rotation;
            LocalScale = Parent is { } parent ? Ratio(value.Scale, parent.Scale) : value.Scale;
        }
    }

    protected virtual Matrix4x4 Local
    {
        get
        {
            var matrix = Matrix4x4.CreateFromQuaternion(localRotation);
            if (localScale != Vector3.One) matrix = Matrix4x4.CreateScale(localScale) * matrix;
            matrix.Translation = LocalPosition;
            return matrix;
        }
    }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);

    public Vector3 ToLocal(Vector3 point) =>
        Matrix4x4.Invert(World, out var inverse) ? Vector3.Transform(point, inverse) : point;

    public void LookAt(Vector3 target) => Rotation = Rotations.Look(target - Position);

    /// Turns about an axis of its own.
    public void Turn(Vector3 axis, float degrees) =>
        LocalRotation = Quaternion.Normalize(LocalRotation * Quaternion.CreateFromAxisAngle(axis, degrees * MathF.PI / 180));

    /// What a new child's transform becomes below this one.
    protected internal virtual Transform Adopt(Transform child) => child;

    /// The object stands under another parent now.
    protected internal virtual void ParentChanged() => Moved();

    /// Parts came, went, changed their order or their switch.
    protected internal virtual void ChildrenChanged() { }

    protected void Moved()
    {
        Version++;
        if (isDirty) return;
        isDirty = true;
        Changed?.Invoke();
        foreach (var child in Object.ChildList) child.Transform.Moved();
    }

    private static Vector3 Ratio(Vector3 size, Vector3 unit) =>
        new(unit.X == 0 ? 1 : size.X / unit.X, unit.Y == 0 ? 1 : size.Y / unit.Y, unit.Z == 0 ? 1 : size.Z / unit.Z);
}
