namespace Skirmish.Engine.Audio;

/// <summary>
/// A reusable player for a clip. Changes take effect together at the end of the frame, so loops started in the same frame stay
/// sample-synchronized.
/// </summary>
public sealed class Voice
{
    private Track? track;

    /// <summary>A change takes effect at the next <see cref="Play"/>.</summary>
    public SoundClip? Clip { get; set; }

    public SoundGroup? Group { get; set; }
    public bool IsLoop { get; set; }
    public float Volume { get; set; } = 1;

    /// <summary>Playback speed: 2 is one octave up.</summary>
    public float Pitch { get; set; } = 1;

    /// <summary>From -1 (left) to 1 (right).</summary>
    public float Pan { get; set; }

    /// <summary>
    /// False after the clip ends and while this voice is paused. <see cref="Sounds.IsPaused"/> does not affect it.
    /// </summary>
    public bool IsPlaying => track != null && !IsPaused;

    public bool IsPaused { get; private set; }

    /// <summary>Playback position in seconds, updated once a frame.</summary>
    public double Position { get; private set; }

    internal SoundSource? Source { get; init; }

    /// <summary>Starts playback at a position in seconds. The previous playback fades out.</summary>
    public void Play(double from = 0)
    {
        Stop();
        if (Clip == null || Source is { IsActive: false }) return;
        Position = Math.Max(0, from);
        track = Host.Current.Sounds.StartTrack(this, Clip);
    }

    public void Pause() => IsPaused = track != null;

    public void Resume() => IsPaused = false;

    public void Stop()
    {
        if (track != null) track.Voice = null;
        Reset();
    }

    internal void SetPosition(double position) => Position = position;

    internal void Reset()
    {
        track = null;
        IsPaused = false;
        Position = 0;
    }
}
