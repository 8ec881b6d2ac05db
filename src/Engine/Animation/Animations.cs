namespace Skirmish.Engine.Animation;

/// Advances animators and timelines.
public sealed class Animations
{
    internal void Step() { }
}
