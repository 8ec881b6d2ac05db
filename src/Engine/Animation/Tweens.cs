namespace Skirmish.Engine.Animation;

/// Advances the running tweens.
public sealed class Tweens
{
    internal void Step() { }
}
