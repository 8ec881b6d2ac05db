namespace Skirmish.Engine.Animation;

/// <summary>Updates the running tweens in creation order.</summary>
public sealed class TweenRunner
{
    private readonly List<Tween> playing = [];

    internal void Add(Tween tween) => playing.Add(tween);

    internal void ForEachWithTarget(object target, Action<Tween> action)
    {
        for (int i = 0, count = playing.Count; i < count; i++)
            if (!playing[i].IsNested) playing[i].ForEachWithTarget(target, action);
    }

    internal void Step()
    {
        var host = Host.Current;
        // Includes tweens created during this loop, so that they apply their start value in the same frame.
        for (var i = 0; i < playing.Count; i++)
        {
            var tween = playing[i];
            if (tween.IsNested || !tween.IsPlaying) continue;
            try { tween.Step(host.Clock); }
            catch (Exception error)
            {
                host.Log.Exception(error, "Tween killed after an exception");
                tween.Kill();
            }
        }
        playing.RemoveAll(static tween => tween.IsNested || !tween.IsPlaying);
    }
}
