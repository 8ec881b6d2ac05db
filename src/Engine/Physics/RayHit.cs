namespace Skirmish.Engine.Physics;

/// <summary>A collider hit by a ray; <c>Point</c> is where the ray enters it.</summary>
public readonly record struct RayHit(Collider Collider, Vector3 Point, float Distance);
