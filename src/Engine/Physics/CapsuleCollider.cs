namespace Skirmish.Engine.Physics;

/// An upright cylinder with round ends; turn the object to lay it down.
public sealed class CapsuleCollider : Collider
{
    public float Radius { get; set => Change(ref field, value); } = 0.5f;

    /// From end to end.
    public float Height { get; set => Change(ref field, value); } = 2;

    private protected override Shape MakeShape()
    {
        var scale = Vector3.Abs(Transform.Scale);
        var radius = Radius * MathF.Max(scale.X, scale.Z);
        var half = MathF.Max(Height * scale.Y / 2 - radius, 0);
        return new Shape(Transform.ToWorld(Center), Transform.Rotation, new Vector3(0, half, 0), radius);
    }
}
