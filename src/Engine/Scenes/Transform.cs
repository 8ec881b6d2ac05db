namespace Skirmish.Engine.Scenes;

/// <summary>Position, rotation and scale of an object, in its parent's space and in world space.</summary>
public class Transform
{
    // First, so that it is next to isDirty in memory: reading the matrices of thousands of models is then faster.
    private Matrix4x4 world;
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;
    private bool isDirty = true;

    public SceneObject Object { get; internal set; } = null!;

    public Transform? Parent => Object.Parent?.Transform;

    /// <summary>Incremented whenever the world matrix becomes outdated.</summary>
    public int Version { get; private set; }

    /// <summary>
    /// Called on the first change after <see cref="WorldMatrix"/> was read. Read it again to be notified of the next change.
    /// </summary>
    internal Action? Changed { get; set; }

    public virtual Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            localPosition = value;
            MarkDirty();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            localRotation = value;
            MarkDirty();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            localScale = value;
            MarkDirty();
        }
    }

    /// <summary>Pitch, yaw and roll relative to the parent, in degrees from 0 to 360.</summary>
    public Vector3 LocalEulerAngles
    {
        get => Rotations.ToEuler(LocalRotation);
        set => LocalRotation = Rotations.FromEuler(value);
    }

    public Vector3 Position
    {
        get => WorldMatrix.Translation;
        set => LocalPosition = Parent is { } parent ? parent.ToLocal(value) : value;
    }

    public Quaternion Rotation
    {
        get => Parent is { } parent ? parent.Rotation * LocalRotation : LocalRotation;
        set => LocalRotation = Parent is { } parent ? Quaternion.Inverse(parent.Rotation) * value : value;
    }

    /// <summary>Pitch, yaw and roll in world space, in degrees from 0 to 360.</summary>
    public Vector3 EulerAngles
    {
        get => Rotations.ToEuler(Rotation);
        set => Rotation = Rotations.FromEuler(value);
    }

    /// <summary>The world scale; approximate if a rotated object has an ancestor with non-uniform scale.</summary>
    public Vector3 Scale => Parent is { } parent ? parent.Scale * LocalScale : LocalScale;

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    /// <summary>The local-to-world matrix, for row vectors as in System.Numerics.</summary>
    public Matrix4x4 WorldMatrix => CurrentWorldMatrix;

    /// <summary>The world matrix without a copy. It changes with the transform.</summary>
    internal ref readonly Matrix4x4 CurrentWorldMatrix
    {
        get
        {
            if (!isDirty) return ref world;
            world = LocalMatrix;
            if (Parent is { } parent) world *= parent.CurrentWorldMatrix;
            isDirty = false;
            return ref world;
        }
    }

    /// <summary>Position, rotation and scale in world space.</summary>
    public WorldPose WorldPose
    {
        get => new(Position, Rotation, Scale);
        set
        {
            Position = value.Position;
            Rotation = value.Rotation;
            LocalScale = Parent is { } parent ? DivideScale(value.Scale, parent.Scale) : value.Scale;
        }
    }

    protected virtual Matrix4x4 LocalMatrix
    {
        get
        {
            var matrix = Matrix4x4.CreateFromQuaternion(localRotation);
            if (localScale != Vector3.One) matrix = Matrix4x4.CreateScale(localScale) * matrix;
            matrix.Translation = LocalPosition;
            return matrix;
        }
    }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, WorldMatrix);

    public Vector3 ToLocal(Vector3 point) =>
        Matrix4x4.Invert(WorldMatrix, out var inverse) ? Vector3.Transform(point, inverse) : point;

    /// <summary>Sets both with one notification.</summary>
    internal void SetLocalPose(Vector3 position, Quaternion rotation)
    {
        localRotation = rotation;
        LocalPosition = position;
    }

    /// <summary>Rotates around an axis in local space.</summary>
    public void Rotate(Vector3 axis, float degrees) =>
        LocalRotation = Quaternion.Normalize(LocalRotation * Quaternion.CreateFromAxisAngle(axis, degrees * MathF.PI / 180));

    /// <summary>Returns the transform that a new child uses from now on. Overrides may replace it with another type.</summary>
    protected internal virtual Transform AdaptChild(Transform child) => child;

    protected internal virtual void OnParentChanged() => MarkDirty();

    /// <summary>Called when a child is added, removed, reordered, activated or deactivated.</summary>
    protected internal virtual void OnChildrenChanged() { }

    protected void MarkDirty()
    {
        Version++;
        if (isDirty) return;
        isDirty = true;
        Changed?.Invoke();
        foreach (var child in Object.ChildList) child.Transform.MarkDirty();
    }

    private static Vector3 DivideScale(Vector3 scale, Vector3 parentScale) => new(
        parentScale.X == 0 ? 1 : scale.X / parentScale.X,
        parentScale.Y == 0 ? 1 : scale.Y / parentScale.Y,
        parentScale.Z == 0 ? 1 : scale.Z / parentScale.Z);
}
