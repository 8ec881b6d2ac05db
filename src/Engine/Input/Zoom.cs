namespace Skirmish.Engine.Input;

/// <summary>A zoom gesture around a window pixel. A factor above 1 zooms in.</summary>
public readonly record struct Zoom(float Factor, Vector2 Center);
