using System.Reactive.Subjects;

namespace Skirmish.Engine.Animation;

/// <summary>
/// A component that holds a replayable tween, clip or sequence. It can be started on an inactive object, and stops when it is
/// disabled or destroyed.
/// </summary>
public class Timeline(Func<Timeline, Tween> createTween) : AnimationComponent
{
    private readonly Subject<Timeline> ended = new();
    private TaskCompletionSource? done;
    private Tween? tween;
    private long playFrame;
    private bool isStarted, playsOnEnable;

    /// <summary>The playback position in seconds.</summary>
    public double Time { get; private set; }

    /// <summary>The total duration in seconds.</summary>
    public double Length => Content.TotalDuration;

    /// <summary>The duration of one loop in seconds.</summary>
    public double LoopLength => Content.Duration;

    public bool IsPlaying => isStarted && !IsPaused;
    public bool IsPaused { get; private set; }

    /// <summary>Emits when playback finishes or is stopped.</summary>
    public IObservable<Timeline> Ended => ended;

    /// <summary>Completes when playback finishes or is stopped. Cancelling a wait for it does not stop playback.</summary>
    public Task Completion => isStarted ? (done ??= new TaskCompletionSource()).Task.ForAwaiter() : Task.CompletedTask;

    internal override bool NeedsUpdate => isStarted;

    private Tween Content
    {
        get
        {
            if (tween != null) return tween;
            tween = createTween(this);
            tween.MarkNested();
            return tween;
        }
    }

    /// <summary>Makes the timeline play whenever it is enabled.</summary>
    public Timeline PlayOnEnable()
    {
        playsOnEnable = true;
        return this;
    }

    /// <summary>Plays from the start, or backward from the end if the speed is negative.</summary>
    public void Play()
    {
        Seek(Speed >= 0 ? 0 : double.IsFinite(Length) ? Length : Content.Duration);
        playFrame = Host.Current.Clock.Frame;
        isStarted = true;
        IsPaused = false;
        Host.Current.Animations.Add(this);
    }

    public void Play(float speed)
    {
        Speed = speed;
        Play();
    }

    public void Pause() => IsPaused = isStarted;
    public void Resume() => IsPaused = false;

    /// <summary>Stops playback and leaves the animated values as they are.</summary>
    public void Stop()
    {
        if (!isStarted) return;
        isStarted = IsPaused = false;
        var completion = done;
        done = null;
        try { ended.OnNext(this); }
        finally { completion?.TrySetResult(); }
    }

    /// <summary>Applies the values at a time and stops there.</summary>
    public void StopAt(double seconds)
    {
        Seek(seconds);
        Stop();
    }

    /// <summary>Discards the tween, so that the next playback reads its start values again.</summary>
    public void Rebuild() => tween = null;

    internal override void Step(double seconds)
    {
        // Skips the frame in which Play was called, so that a timeline takes as many frames as a delay of the same length.
        var isFirstFrame = playFrame == Host.Current.Clock.Frame;
        playFrame = -1;
        if (isFirstFrame || !IsPlaying) return;
        Time = Math.Clamp(Time + seconds, 0, Length);
        try
        {
            if (seconds >= 0) Content.PlayTo(Time);
            else Content.Seek(Time);
        }
        catch
        {
            // It would fail again in every frame, and its end would never come.
            Stop();
            throw;
        }
        if (!Content.IsPlaying || seconds < 0 && Time <= 0) Stop();
    }

    protected override void OnCreated() => ended.CompleteOnDestroy(this);

    protected override void OnEnabled()
    {
        if (playsOnEnable) Play();
    }

    protected override void OnDisabled() => Stop();

    // An inactive object gets no disable callback when it is destroyed.
    protected override void OnDestroyed() => Stop();

    private void Seek(double seconds)
    {
        Time = seconds;
        Content.Seek(seconds);
    }
}
