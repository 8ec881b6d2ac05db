using System.Reactive.Subjects;

namespace Skirmish.Engine.Animation;

/// Plays clips on its object, one at a time and by name.
public sealed class ClipPlayer : Timeline
{
    private readonly Clip[] clips;
    private readonly Subject<string> events = new();

    public ClipPlayer(params Clip[] clips) : base(static own => ((ClipPlayer)own).MakeMotion())
    {
        if (clips.Length == 0) throw new ArgumentException("A clip player needs a clip.", nameof(clips));
        this.clips = clips;
        Clip = clips[0];
        events.CompleteOnDestroy(this);
    }

    /// The one that plays, or would play next.
    public Clip Clip { get; private set; }

    /// The names of the events that the playing clip comes to.
    public IObservable<string> Events => events;

    public void Play(string name)
    {
        Choose(name);
        Play();
    }

    /// Makes it the clip to play or to rest on.
    public void Choose(string name)
    {
        var chosen = Array.Find(clips, clip => clip.Name == name)
            ?? throw new ArgumentException($"{Object.Path} has no clip \"{name}\".", nameof(name));
        if (chosen == Clip) return;
        Clip = chosen;
        Renew();
    }

    private ClipTween MakeMotion() => new(Clip, Object, events.OnNext);
}
