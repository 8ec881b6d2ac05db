using System.Reactive.Subjects;

namespace Skirmish.Engine.Animation;

/// A motion that belongs to an object and can be played whenever it is wanted: a tween, a clip, or a sequence of many
/// things. It plays on sleeping objects too; an object that is switched off stops it.
public class Timeline(Func<Timeline, Tween> make) : Animated
{
    private readonly Subject<Timeline> ended = new();
    private TaskCompletionSource? done;
    private Tween? motion;
    private long frameOfPlay;
    private bool isUnderWay, playsWhenShown;

    /// Seconds from the start to what is shown.
    public double Time { get; private set; }

    /// Seconds of the whole.
    public double Length => Motion.Length;

    public bool IsPlaying => isUnderWay && !IsPaused;
    public bool IsPaused { get; private set; }

    /// Tells when it has come to its end or was stopped.
    public IObservable<Timeline> Ended => ended;

    /// Completed when it has come to its end or was stopped. Whoever gives up waiting does not stop it.
    public Task Done => isUnderWay ? (done ??= new TaskCompletionSource()).Task.ForAwaiter() : Task.CompletedTask;

    internal override bool IsMoving => isUnderWay;

    private Tween Motion
    {
        get
        {
            if (motion != null) return motion;
            motion = make(this);
            motion.BecomePart();
            return motion;
        }
    }

    /// Has it play whenever its object is switched on.
    public Timeline WhenShown()
    {
        playsWhenShown = true;
        return this;
    }

    /// From the start; at a speed below 0 from the end back to the start.
    public void Play()
    {
        Show(Speed >= 0 ? 0 : double.IsFinite(Length) ? Length : Motion.Duration);
        frameOfPlay = Host.Current.Clock.Frame;
        isUnderWay = true;
        IsPaused = false;
        Host.Current.Animations.Add(this);
    }

    public void Play(float speed)
    {
        Speed = speed;
        Play();
    }

    public void Pause() => IsPaused = isUnderWay;
    public void Resume() => IsPaused = false;

    /// Ends it and leaves things as they are.
    public void Stop()
    {
        if (!isUnderWay) return;
        isUnderWay = IsPaused = false;
        var waiting = done;
        done = null;
        ended.OnNext(this);
        waiting?.TrySetResult();
    }

    /// Shows things as they are at a time, and leaves them there. A frame is 1/60 s.
    public void RestAt(double seconds)
    {
        Show(seconds);
        Stop();
    }

    /// Has start values read anew at the next play, and not as they were found at the first one.
    public void Renew() => motion = null;

    internal override void Step(double seconds)
    {
        // Seconds count from the call on, like those of a wait.
        var isNew = frameOfPlay == Host.Current.Clock.Frame;
        frameOfPlay = -1;
        if (isNew || !IsPlaying) return;
        Time = Math.Clamp(Time + seconds, 0, Length);
        if (seconds >= 0) Motion.PlayTo(Time);
        else Motion.Seek(Time);
        if (!Motion.IsPlaying || seconds < 0 && Time <= 0) Stop();
    }

    protected override void Created() => ended.CompleteOnDestroy(this);

    protected override void Enabled()
    {
        if (playsWhenShown) Play();
    }

    protected override void Disabled() => Stop();

    // A sleeping object is not switched off any more.
    protected override void Destroyed() => Stop();

    private void Show(double seconds)
    {
        Time = seconds;
        Motion.Seek(seconds);
    }
}
