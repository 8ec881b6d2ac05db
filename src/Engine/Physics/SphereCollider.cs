/*
 * Builds a world-space sphere whose radius grows by the largest absolute scale axis, so scale (1,
 * -3, 2) triples it.
 */
namespace Skirmish.Engine.Physics;

public sealed class SphereCollider : Collider
{
    public float Radius { get; set => SetAndInvalidate(ref field, value); } = 0.5f;

    private protected override Shape CreateShape()
    {
        var scale = Vector3.Abs(Transform.Scale);
        return new Shape(Transform.ToWorld(Center), Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)));
    }
}
