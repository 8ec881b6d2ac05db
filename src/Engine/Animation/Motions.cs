/*
 * Wraps common tweens in timelines. A call here only captures its arguments; the timeline runs the
 * lambda when it first needs its tween, and again after a rebuild. The fallback to the timeline
 * itself is resolved at that moment, when it must be attached to an object to have a transform.
 */
using Skirmish.Engine.Canvas;

namespace Skirmish.Engine.Animation;

/// Ready timelines for templates. Without a part they move the object that they are written into.
public static class Motions
{
    public static Timeline Pop(Component? part = null, float from = 0.9f, double seconds = 0.2) =>
        new(own => (part ?? own).Transform.PopIn(from, seconds));

    public static Timeline Pulse(Component? part = null, float from = 0.9f, double seconds = 0.6) =>
        new(own => (part ?? own).Transform.Pulse(from, seconds));

    public static Timeline Drop(Component? part = null, float height = 300, double seconds = 0.4) =>
        new(own => (part ?? own).Transform.DropIn(height, seconds));

    public static Timeline Shake(Component? part = null, float distance = 20, double seconds = 0.4) =>
        new(own => (part ?? own).Transform.Shake(distance, seconds));

    /// <summary>
    /// Ignores the timeline's own object, so the graphic must be given.
    /// </summary>
    public static Timeline Fade(Graphic part, float from = 0, float to = 1, double seconds = 0.2) =>
        new(_ => part.FadeTo(to, seconds).From(from));

    public static Timeline Fade(ControlGroup group, float from = 0, float to = 1, double seconds = 0.2) =>
        new(_ => group.FadeTo(to, seconds).From(from));
}
