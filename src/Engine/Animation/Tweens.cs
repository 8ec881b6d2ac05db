namespace Skirmish.Engine.Animation;

/// Advances the running tweens, in the order in which they were made.
public sealed class Tweens
{
    private readonly List<Tween> playing = [];

    internal void Add(Tween tween) => playing.Add(tween);

    internal void ForEachOf(object target, Action<Tween> what)
    {
        for (int i = 0, count = playing.Count; i < count; i++)
            if (!playing[i].IsPart) playing[i].ForEachOf(target, what);
    }

    internal void Step()
    {
        var host = Host.Current;
        // Tweens made in here show their start in the same frame.
        for (var i = 0; i < playing.Count; i++)
        {
            var tween = playing[i];
            if (tween.IsPart || !tween.IsPlaying) continue;
            try { tween.Step(host.Clock); }
            catch (Exception error)
            {
                host.Log.Exception(error, "A tween was stopped");
                tween.Kill();
            }
        }
        playing.RemoveAll(static tween => tween.IsPart || !tween.IsPlaying);
    }
}
