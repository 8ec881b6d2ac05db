namespace Skirmish.Engine.Audio;

/// <summary>The audio system. Voices advance even without an audio device, because game logic waits for them to finish.</summary>
public sealed class Sounds : IDisposable
{
    private readonly AudioDevice? device;
    private readonly Dictionary<string, SoundGroup> groups = [];
    private readonly List<Track> newTracks = [];

    internal Sounds(bool isAudible) => device = isAudible ? new AudioDevice(Mixer) : null;

    /// <summary>Pauses all voices.</summary>
    public bool IsPaused { get; set; }

    /// <summary>The number of voices in the mixer.</summary>
    public int VoiceCount => Mixer.TrackCount;

    /// <summary>0 in a frame in which a voice has started.</summary>
    public int FramesSinceLastStart { get; private set; }

    public IEnumerable<Voice> PlayingVoices => Mixer.Voices.Where(voice => voice.IsPlaying);

    internal Mixer Mixer { get; } = new();

    /// <summary>Gets or creates a group. Names are paths: "music/menu" is a child of "music".</summary>
    public SoundGroup Group(string name)
    {
        if (groups.TryGetValue(name, out var existing)) return existing;
        var separator = name.LastIndexOf('/');
        return groups[name] = new SoundGroup(separator < 0 ? null : Group(name[..separator]));
    }

    public Voice Play(SoundClip clip, SoundGroup? group = null, float volume = 1, float pitch = 1, float pan = 0)
    {
        var voice = new Voice { Clip = clip, Group = group, Volume = volume, Pitch = pitch, Pan = pan };
        voice.Play();
        return voice;
    }

    /// <summary>Fades the snapshot's groups to its gains; other groups are unchanged.</summary>
    public void Blend(SoundSnapshot snapshot, double seconds)
    {
        foreach (var (group, gain) in snapshot) Group(group).Blend(gain, seconds);
    }

    public void Dispose() => device?.Dispose();

    internal SoundClip LoadClip(byte[] file)
    {
        // Decode on load, or the first playback would be late.
        var clip = new SoundClip(file);
        if (device != null) clip.DecodeAsync();
        return clip;
    }

    internal Track StartTrack(Voice voice, SoundClip clip)
    {
        if (device != null) clip.DecodeAsync();
        var track = new Track(voice, clip);
        newTracks.Add(track);
        FramesSinceLastStart = 0;
        return track;
    }

    /// <summary>Sends all of this frame's changes to the mixer at once.</summary>
    internal void Step(double elapsed)
    {
        // Parents are inserted before their children, so they are updated first.
        foreach (var group in groups.Values) group.Step(elapsed);
        if (!Mixer.HasOutput) Mixer.Skip(elapsed);
        Mixer.Synchronize(newTracks, IsPaused);
        newTracks.Clear();
        FramesSinceLastStart++;
    }

    internal void StopAll()
    {
        foreach (var track in newTracks) track.Voice?.Stop();
        Mixer.StopAll();
    }
}
