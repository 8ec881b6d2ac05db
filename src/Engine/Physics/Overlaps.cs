namespace Skirmish.Engine.Physics;

/// Finds out what touches what.
public sealed class Overlaps
{
    internal void Step() { }
    internal void ShowBetweenSteps(float part) { }
    internal void ShowAtSteps() { }
}
