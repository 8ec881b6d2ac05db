/*
 * Moves animators and timelines on by one frame. Each list is walked in the order of adding,
 * components at rest are skipped, and they are removed only after the walk, so that no index
 * shifts under the loop.
 */
namespace Skirmish.Engine.Animation;

/// Advances animators, then timelines.
public sealed class Animations
{
    private readonly List<Animated> animators = [], timelines = [];

    internal void Add(Animator animator) => Add(animators, animator);
    internal void Add(Timeline timeline) => Add(timelines, timeline);

    internal void Step()
    {
        // A timeline that an animator adds while stepping can still move in this frame, because
        // its list is walked later.
        Step(animators);
        Step(timelines);
    }

    private static void Add(List<Animated> all, Animated animated)
    {
        if (!all.Contains(animated)) all.Add(animated);
    }

    private static void Step(List<Animated> all)
    {
        var host = Host.Current;
        for (int i = 0, count = all.Count; i < count; i++)
        {
            var animated = all[i];
            if (!animated.IsMoving) continue;
            var seconds = animated.IsInRealTime ? host.Clock.FrameDelta : host.Clock.GameDelta;
            try { animated.Step(seconds * animated.Speed); }
            catch (Exception error) { host.Log.Exception(error, $"{animated.GetType().Name} on {animated.Object.Path}"); }
        }
        all.RemoveAll(static animated => !animated.IsMoving);
    }
}
