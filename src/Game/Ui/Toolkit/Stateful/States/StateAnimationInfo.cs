namespace Skirmish.Ui.Toolkit.Stateful.States;

/// <summary>One clip playing on one target, in real time.</summary>
public sealed class StateAnimationInfo(AnimationClip clip, SceneObject target, bool randomStartTime)
{
    private BoundClip? bound;
    private int nextEventIndex;

    public AnimationClip Clip => clip;
    public SceneObject Target => target;
    public bool IsFinished { get; set; }

    /// <summary>The real time of the clip's time 0. A random start lies up to one clip length ahead.</summary>
    public double StartTime { get; private set; } =
        RealTime.Now + (randomStartTime ? Host.Current.Random.Range(0, (float)clip.Length) : 0);

    /// <summary>Samples the clip and raises at most one event.</summary>
    public void OnUpdate()
    {
        var time = IsFinished ? clip.Length : RealTime.Now - StartTime;
        (bound ??= clip.Bind(target)).Sample(time);
        if (nextEventIndex < clip.Events.Count && time >= clip.Events[nextEventIndex].Time)
            Raise(clip.Events[nextEventIndex++].Name);

        if (time < clip.Length) return;
        if (clip.IsLooped) (StartTime, nextEventIndex) = (RealTime.Now, 0);
        else IsFinished = true;
    }

    private void Raise(string eventName) =>
        Host.Current.Log.RunGuarded(() => target.GetComponent<StatefulComponent>()?.OnAnimatorEvent(eventName));
}
