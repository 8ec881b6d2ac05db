/*
 * Steps animation components once per call, by real or game time scaled with their speed. Add puts
 * a component in one of two lists; it stays there until a pass ends with it needing no more
 * updates, and must then be added again to move.
 */
namespace Skirmish.Engine.Animation;

/// <summary>Updates all animators, then all timelines.</summary>
public sealed class AnimationRunner
{
    private readonly List<AnimationComponent> animators = [], timelines = [];

    internal void Add(Animator animator) => Add(animators, animator);
    internal void Add(Timeline timeline) => Add(timelines, timeline);

    internal void Step()
    {
        Step(animators);
        Step(timelines);
    }

    private static void Add(List<AnimationComponent> list, AnimationComponent animated)
    {
        if (!list.Contains(animated)) list.Add(animated);
    }

    private static void Step(List<AnimationComponent> list)
    {
        var host = Host.Current;
        // The count is taken first, so what a step adds to this list waits for the next call.
        for (int i = 0, count = list.Count; i < count; i++)
        {
            var animated = list[i];
            if (!animated.NeedsUpdate) continue;
            var seconds = animated.UsesRealTime ? host.Clock.FrameDelta : host.Clock.GameDelta;
            try { animated.Step(seconds * animated.Speed); }
            catch (Exception error) { host.Log.Exception(error, $"{animated.GetType().Name} on {animated.Object.Path}"); }
        }
        list.RemoveAll(static animated => !animated.NeedsUpdate);
    }
}
