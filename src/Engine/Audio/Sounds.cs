namespace Skirmish.Engine.Audio;

/// Everything that sounds. Without a sound device the voices go on in time all the same, because rules wait for them.
public sealed class Sounds : IDisposable
{
    private readonly Speakers? speakers;
    private readonly Dictionary<string, SoundGroup> groups = [];
    private readonly List<Track> begun = [];

    internal Sounds(bool isAudible) => speakers = isAudible ? new Speakers(Mixer) : null;

    /// Stops the time of all sounds.
    public bool IsPaused { get; set; }

    internal Mixer Mixer { get; } = new();

    /// The group of that name. "music/menu" lies inside "music".
    public SoundGroup Group(string name)
    {
        if (groups.TryGetValue(name, out var known)) return known;
        var end = name.LastIndexOf('/');
        return groups[name] = new SoundGroup(end < 0 ? null : Group(name[..end]));
    }

    public Voice Play(SoundClip clip, SoundGroup? group = null, float volume = 1, float pitch = 1, float pan = 0)
    {
        var voice = new Voice { Clip = clip, Group = group, Volume = volume, Pitch = pitch, Pan = pan };
        voice.Play();
        return voice;
    }

    /// Leads the groups that the snapshot names to its gains; the others stay with what they have.
    public void Blend(SoundSnapshot snapshot, double seconds)
    {
        foreach (var (group, gain) in snapshot) Group(group).Blend(gain, seconds);
    }

    public void Dispose() => speakers?.Dispose();

    internal SoundClip Read(byte[] file)
    {
        // Now and not when it plays: the first tap would come late.
        var clip = new SoundClip(file);
        if (speakers != null) clip.Unpack();
        return clip;
    }

    internal Track Begin(Voice voice, SoundClip clip)
    {
        if (speakers != null) clip.Unpack();
        var track = new Track(voice, clip);
        begun.Add(track);
        return track;
    }

    /// Brings the frame's changes to the ear, all at once.
    internal void Step(double elapsed)
    {
        // Inner groups come after those around them.
        foreach (var group in groups.Values) group.Step(elapsed);
        if (!Mixer.IsHeard) Mixer.Skip(elapsed);
        Mixer.Exchange(begun, IsPaused);
        begun.Clear();
    }

    internal void StopAll()
    {
        foreach (var track in begun) track.Voice?.Stop();
        Mixer.StopAll();
    }
}
