/*
 * Builds a world-space box from local settings and the transform.
 */
namespace Skirmish.Engine.Physics;

public sealed class BoxCollider : Collider
{
    public Vector3 Size { get; set => SetAndInvalidate(ref field, value); } = Vector3.One;

    /// <summary>
    /// Abs keeps a mirrored scale from giving negative half extents.
    /// </summary>
    private protected override Shape CreateShape() =>
        new(Transform.ToWorld(Center), Transform.Rotation, Vector3.Abs(Size * Transform.Scale) / 2, 0);
}
