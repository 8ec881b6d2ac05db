using System.Reactive.Subjects;

namespace Skirmish.Engine.Animation.Clips;

/// <summary>Plays named clips on its object, one at a time.</summary>
public sealed class ClipPlayer : Timeline
{
    private readonly AnimationClip[] clips;
    private readonly Subject<string> events = new();

    public ClipPlayer(params AnimationClip[] clips) : base(static timeline => ((ClipPlayer)timeline).CreateTween())
    {
        if (clips.Length == 0) throw new ArgumentException("A clip player needs at least one clip.", nameof(clips));
        this.clips = clips;
        Clip = clips[0];
        events.CompleteOnDestroy(this);
    }

    /// <summary>The selected clip; initially the first.</summary>
    public AnimationClip Clip { get; private set; }

    /// <summary>Emits the name of each clip event that playback reaches.</summary>
    public IObservable<string> Events => events;

    public void Play(string name)
    {
        SelectClip(name);
        Play();
    }

    /// <summary>Selects a clip without playing it.</summary>
    public void SelectClip(string name)
    {
        var selected = Array.Find(clips, clip => clip.Name == name)
            ?? throw new ArgumentException($"{Object.Path} has no clip \"{name}\".", nameof(name));
        if (selected == Clip) return;
        Clip = selected;
        Rebuild();
    }

    private ClipTween CreateTween() => new(Clip, Object, events.OnNext);
}
