namespace Skirmish.Engine.Input;

/// The wish to see something larger (above 1) or smaller (below 1), around a point of the window in pixels.
public readonly record struct Zoom(float Factor, Vector2 Around);
