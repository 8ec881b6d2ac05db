namespace Skirmish.Engine.Physics;

/// A collider on the way of a ray, and where the ray enters it.
public readonly record struct RayHit(Collider Collider, Vector3 Point, float Distance);
