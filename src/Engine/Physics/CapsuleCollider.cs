/*
 * Builds a world-space capsule as a segment along local Y plus a radius.
 */
namespace Skirmish.Engine.Physics;

/// <summary>A capsule along the object's local Y axis.</summary>
public sealed class CapsuleCollider : Collider
{
    public float Radius { get; set => SetAndInvalidate(ref field, value); } = 0.5f;

    /// <summary>Total height, including both caps.</summary>
    public float Height { get; set => SetAndInvalidate(ref field, value); } = 2;

    private protected override Shape CreateShape()
    {
        var scale = Vector3.Abs(Transform.Scale);
        // The cross-section stays round, so the larger sideways scale wins.
        var radius = Radius * MathF.Max(scale.X, scale.Z);
        // Excludes the caps: defaults at scale 1 give 2 / 2 - 0.5 = 0.5. Clamping to 0 leaves a
        // sphere.
        var halfLength = MathF.Max(Height * scale.Y / 2 - radius, 0);
        return new Shape(Transform.ToWorld(Center), Transform.Rotation, new Vector3(0, halfLength, 0), radius);
    }
}
