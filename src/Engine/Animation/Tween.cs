namespace Skirmish.Engine.Animation;

/// Changes something over a time. It starts by itself in the frame in which it is made. It ends when its time is over,
/// when it is killed or completed, or with the thing in the scene that it belongs to. It goes by game time, but by real
/// time if it belongs to something on a canvas.
public abstract class Tween : IDisposable
{
    public const int Endless = int.MaxValue;

    private long? frameOfBirth;
    private TaskCompletionSource? done;
    private Stage stage;
    private double time;

    protected Tween()
    {
        frameOfBirth = Host.Current.Clock.Frame;
        Host.Current.Tweens.Add(this);
    }

    private enum Stage { Playing, Ended, Killed }

    /// Seconds of one loop.
    public abstract double Duration { get; }

    /// Seconds from the beginning to the end, with delays and all loops.
    public double Length => Loops == Endless ? double.PositiveInfinity : StartOf(Loops - 1) + Duration;

    /// Under way, or still to begin.
    public bool IsPlaying => stage == Stage.Playing;

    /// Completed when the tween is over, however it ended. The waiter resumes inside the call that ends it.
    public Task Done => IsPlaying ? (done ??= new TaskCompletionSource()).Task.ForAwaiter() : Task.CompletedTask;

    internal object? Target { get; set; }
    internal Func<float, float>? Easing { get; set; }
    internal double Delay { get; set; }
    internal bool DelaysEachLoop { get; set; }
    internal int Loops { get; set; } = 1;
    internal Loop LoopKind { get; set; }
    internal bool? IsInRealTime { get; set; }
    internal Action? LoopCall { get; set; }
    internal Action? DoneCall { get; set; }

    /// Played by a sequence or a timeline and not by itself.
    internal bool IsPart { get; private set; }

    /// The start has been read, and the thing shown at least once.
    internal bool HasBegun { get; private set; }

    /// The object that this belongs to, if it belongs to one.
    internal SceneObject? Thing => Target switch
    {
        SceneObject sceneObject => sceneObject,
        Transform transform => transform.Object,
        Component { HasObject: true } component => component.Object,
        _ => null,
    };

    internal virtual bool IsOnCanvas => Thing?.IsUi() ?? false;

    /// Going to some time without playing what lies between.
    private protected bool IsSeeking { get; private set; }

    /// The number of the present loop.
    private protected int LoopNumber { get; private set; }

    private double Period => Duration + (DelaysEachLoop ? Delay : 0);

    /// Changes a value from one to another by way of a method that sets it.
    public static ValueTween<float> To(float from, float to, double seconds, Action<float> set) =>
        new(Blend.Floats, from, to, seconds, set);

    public static ValueTween<Vector2> To(Vector2 from, Vector2 to, double seconds, Action<Vector2> set) =>
        new(Blend.Vectors2, from, to, seconds, set);

    public static ValueTween<Vector3> To(Vector3 from, Vector3 to, double seconds, Action<Vector3> set) =>
        new(Blend.Vectors3, from, to, seconds, set);

    public static ValueTween<Color> To(Color from, Color to, double seconds, Action<Color> set) =>
        new(Blend.Colors, from, to, seconds, set);

    /// Turns the shortest way.
    public static ValueTween<Quaternion> To(Quaternion from, Quaternion to, double seconds, Action<Quaternion> set) =>
        new(Blend.Rotations, from, to, seconds, set);

    /// Counts in whole numbers, for texts above all.
    public static ValueTween<long> Count(long from, long to, double seconds, Action<long> set) =>
        new(Blend.WholeNumbers, from, to, seconds, set);

    /// Calls a method each frame with the seconds since its beginning and the part of its time that is over, 0 to 1.
    public static Tween Over(double seconds, Action<double, double> behave) =>
        new ValueTween<double>(Blend.Doubles, 0, 1, seconds, part => behave(part * seconds, part)).Eased(Ease.Linear);

    /// Changes nothing; a pause in a sequence, or a moment for a callback.
    public static Tween Wait(double seconds) => new ValueTween<float>(Blend.Floats, 0, 0, seconds, static _ => { });

    /// Kills all that belong to a component, a transform or anything else; to an object belongs what any part of it has.
    public static void KillAll(object target) => Host.Current.Tweens.ForEachOf(target, static tween => tween.Kill());

    public static void CompleteAll(object target) => Host.Current.Tweens.ForEachOf(target, static tween => tween.Complete());

    /// Ends it where it is. Who waits for it resumes; its end callback does not run.
    public void Kill()
    {
        if (IsPlaying) End(Stage.Killed);
    }

    /// Goes to the end at once: the end value, the end callback, then who waits for it. An endless one ends with its loop.
    public void Complete()
    {
        if (!StillPlays()) return;
        stage = Stage.Ended;
        if (Loops != Endless) LoopNumber = Loops - 1;
        ShowPart(1);
        End(Stage.Ended);
    }

    void IDisposable.Dispose() => Kill();

    /// Reads what is only known when the movement begins.
    protected virtual void Begin() { }

    /// Shows the thing as it is at a part of the loop.
    protected abstract void Show(double part);

    /// Whether the start is already to be seen during the delay.
    private protected virtual bool ShowsStart => false;

    private protected virtual void Killed() { }

    internal virtual void ForEachOf(object target, Action<Tween> what)
    {
        if (Target != null && (Target == target || target is SceneObject && Thing == target)) what(this);
    }

    /// Hands the time over to a sequence or a timeline.
    internal void BecomePart()
    {
        if (IsPart || !IsPlaying) throw new InvalidOperationException("This tween is over, or already part of something.");
        IsPart = true;
    }

    internal void Step(Clock clock)
    {
        if (frameOfBirth is { } birth)
        {
            frameOfBirth = null;
            Seek(0);
            // Its seconds count from the call that made it, like those of a wait.
            if (clock.Frame == birth) return;
        }
        PlayTo(time + ((IsInRealTime ??= IsOnCanvas) ? clock.FrameDelta : clock.GameDelta));
    }

    /// Plays on up to a time since the beginning. Each loop that ends on the way is shown at its very end, and told.
    internal void PlayTo(double newTime)
    {
        if (!StillPlays()) return;
        time = newTime;
        while (time >= StartOf(LoopNumber) + Duration - Clock.Hair)
        {
            ShowPart(1);
            if (IsPlaying && LoopCall != null) Host.Current.Log.Guard(LoopCall);
            if (!IsPlaying) return;
            if (LoopNumber == Loops - 1)
            {
                End(Stage.Ended);
                return;
            }
            LoopNumber++;
            if (Period <= 0 || time < StartOf(LoopNumber) + Clock.Hair) return;
        }
        ShowAt(time);
    }

    /// Goes to any time, also back, and tells nobody.
    internal void Seek(double newTime)
    {
        Revive();
        if (!StillPlays()) return;
        time = newTime;
        LoopNumber = Period > 0 ? (int)Math.Clamp((time - Delay) / Period, 0, Loops - 1) : 0;
        IsSeeking = true;
        ShowAt(time);
        IsSeeking = false;
    }

    /// Shows things as they were before it began.
    internal virtual void Rewind()
    {
        if (HasBegun) Seek(0);
    }

    /// Makes it begin anew from wherever things are then.
    internal virtual void Renew()
    {
        Revive();
        HasBegun = false;
        LoopNumber = 0;
        time = 0;
    }

    private double StartOf(int loop) => Delay + loop * Period;

    private void ShowAt(double at)
    {
        var since = at - StartOf(LoopNumber);
        if (since < 0 && (LoopNumber > 0 || !HasBegun && !ShowsStart)) return;
        ShowPart(Duration > 0 ? Math.Clamp(since / Duration, 0, 1) : 1);
    }

    private void ShowPart(double part)
    {
        if (!HasBegun)
        {
            HasBegun = true;
            Begin();
        }
        if (LoopKind == Loop.Yoyo && LoopNumber % 2 == 1) part = 1 - part;
        Show(Easing == null ? part : Easing((float)part));
    }

    private void Revive()
    {
        if (stage != Stage.Ended) return;
        stage = Stage.Playing;
        done = null;
    }

    private void End(Stage how)
    {
        stage = how;
        if (how == Stage.Killed) Killed();
        if (how == Stage.Ended && DoneCall != null) Host.Current.Log.Guard(DoneCall);
        done?.TrySetResult();
    }

    // What moves a thing that is no more is killed instead.
    private bool StillPlays()
    {
        if (IsPlaying && (Target is Component component ? !component.IsAlive() : Thing is { IsDestroyed: true })) Kill();
        return IsPlaying;
    }
}
