namespace Skirmish.Engine.Scenes;

/// Where something stands, how it is turned and how large it is.
public readonly record struct Placement(Vector3 Position, Quaternion Rotation, Vector3 Scale);
