namespace Skirmish.Engine.Audio;

/// A clip with a way to play it, again and again if need be. Changes are heard from the end of the frame on, all at
/// once: loops that begin in one frame stay in step, sample by sample, for as long as they play.
public sealed class Voice
{
    private Track? track;

    /// A new clip is heard at the next `Play`.
    public SoundClip? Clip { get; set; }

    public SoundGroup? Group { get; set; }
    public bool IsLoop { get; set; }
    public float Volume { get; set; } = 1;

    /// How fast it goes: 2 is an octave up.
    public float Pitch { get; set; } = 1;

    /// From -1, the left ear, to 1, the right one.
    public float Pan { get; set; }

    /// No longer once its end was heard, and not while it is paused. A pause of all sounds does not count.
    public bool IsPlaying => track != null && !IsPaused;

    public bool IsPaused { get; private set; }

    /// Seconds into the clip, as of this frame.
    public double Position { get; private set; }

    internal SoundSource? Source { get; init; }

    /// Begins, also in the middle. What this voice was playing fades out.
    public void Play(double from = 0)
    {
        Stop();
        if (Clip == null || Source is { IsActive: false }) return;
        Position = Math.Max(0, from);
        track = Host.Current.Sounds.Begin(this, Clip);
    }

    public void Pause() => IsPaused = track != null;

    public void Resume() => IsPaused = false;

    public void Stop()
    {
        if (track != null) track.Voice = null;
        End();
    }

    internal void Follow(double position) => Position = position;

    internal void End()
    {
        track = null;
        IsPaused = false;
        Position = 0;
    }
}
