namespace Skirmish.Engine.Scenes;

public readonly record struct WorldPose(Vector3 Position, Quaternion Rotation, Vector3 Scale);
