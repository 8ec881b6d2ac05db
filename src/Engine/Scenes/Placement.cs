/*
 * Carries a position, rotation and scale as one immutable value.
 */
namespace Skirmish.Engine.Scenes;

/// <summary>
/// The default value has zero scale and a zero quaternion, not identity.
/// </summary>
public readonly record struct Placement(Vector3 Position, Quaternion Rotation, Vector3 Scale);
