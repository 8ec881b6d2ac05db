namespace Skirmish.Engine.Animation;

/// <summary>
/// Animates a value over time. A tween starts automatically in the frame in which it is created, and is killed when its target is
/// destroyed. It runs in game time, or in real time if its target is UI.
/// </summary>
public abstract class Tween : IDisposable
{
    public const int InfiniteLoops = int.MaxValue;

    private long? creationFrame;
    private TaskCompletionSource? done;
    private State state;
    private double time;

    protected Tween()
    {
        creationFrame = Host.Current.Clock.Frame;
        Host.Current.Tweens.Add(this);
    }

    private enum State { Playing, Ended, Killed }

    /// <summary>Seconds of one loop.</summary>
    public abstract double Duration { get; }

    /// <summary>Total seconds, including delays and all loops.</summary>
    public double TotalDuration => Loops == InfiniteLoops ? double.PositiveInfinity : LoopStartTime(Loops - 1) + Duration;

    /// <summary>True until the tween ends, also during its delay and while it is paused.</summary>
    public bool IsPlaying => state == State.Playing;

    /// <summary>A paused tween applies no values and does not advance. It can still be killed or completed.</summary>
    public bool IsPaused { get; set; }

    /// <summary>Completes when the tween finishes or is killed. Awaiters resume inside the call that ends it.</summary>
    public Task Completion => IsPlaying ? (done ??= new TaskCompletionSource()).Task.ForAwaiter() : Task.CompletedTask;

    internal object? Target { get; set; }
    internal Func<float, float>? Easing { get; set; }
    internal double Delay { get; set; }
    internal bool DelaysEachLoop { get; set; }
    internal int Loops { get; set; } = 1;
    internal LoopMode LoopMode { get; set; }
    internal bool? UsesRealTime { get; set; }
    internal Action? LoopCallback { get; set; }
    internal Action? CompletionCallback { get; set; }
    internal Action? KillCallback { get; set; }

    /// <summary>Whether a sequence, timeline or animator drives this tween instead of the host.</summary>
    internal bool IsNested { get; private set; }

    /// <summary>Whether the start value has been read and a value applied at least once.</summary>
    internal bool HasBegun { get; private set; }

    /// <summary>The scene object of <see cref="Target"/>, if it has one.</summary>
    internal SceneObject? TargetObject => Target switch
    {
        SceneObject sceneObject => sceneObject,
        Transform transform => transform.Object,
        Component { IsAttached: true } component => component.Object,
        _ => null,
    };

    internal virtual bool TargetsUi => TargetObject?.IsUi() ?? false;

    /// <summary>True during <see cref="Seek"/>, when no callbacks or events may be raised.</summary>
    private protected bool IsSeeking { get; private set; }

    /// <summary>The zero-based index of the current loop.</summary>
    private protected int LoopIndex { get; private set; }

    private double Period => Duration + (DelaysEachLoop ? Delay : 0);

    /// <summary>Interpolates between two values and passes the result to a setter each frame.</summary>
    public static ValueTween<float> To(float from, float to, double seconds, Action<float> set) =>
        new(Interpolator.Floats, from, to, seconds, set);

    public static ValueTween<Vector2> To(Vector2 from, Vector2 to, double seconds, Action<Vector2> set) =>
        new(Interpolator.Vectors2, from, to, seconds, set);

    public static ValueTween<Vector3> To(Vector3 from, Vector3 to, double seconds, Action<Vector3> set) =>
        new(Interpolator.Vectors3, from, to, seconds, set);

    public static ValueTween<Color> To(Color from, Color to, double seconds, Action<Color> set) =>
        new(Interpolator.Colors, from, to, seconds, set);

    /// <summary>Interpolates in whole numbers, as for a counter label.</summary>
    public static ValueTween<long> Count(long from, long to, double seconds, Action<long> set) =>
        new(Interpolator.Longs, from, to, seconds, set);

    /// <summary>Calls back each frame with the elapsed seconds and the linear progress from 0 to 1.</summary>
    public static Tween EveryFrame(double seconds, Action<double, double> onUpdate) =>
        new ValueTween<double>(Interpolator.Doubles, 0, 1, seconds, progress => onUpdate(progress * seconds, progress))
            .Eased(Ease.Linear);

    /// <summary>A tween that changes nothing, for a pause in a sequence or a timed callback.</summary>
    public static Tween Wait(double seconds) => new ValueTween<float>(Interpolator.Floats, 0, 0, seconds, static _ => { });

    /// <summary>
    /// Kills all tweens with this target. For a scene object, that includes the tweens of its transform and components.
    /// </summary>
    public static void KillAll(object target) => Host.Current.Tweens.ForEachWithTarget(target, static tween => tween.Kill());

    public static void CompleteAll(object target) =>
        Host.Current.Tweens.ForEachWithTarget(target, static tween => tween.Complete());

    /// <summary>Starts or resumes a paused tween.</summary>
    public void Play() => IsPaused = false;

    /// <summary>Stops at the current value. Awaiters resume; the completion callback does not run.</summary>
    public void Kill()
    {
        if (IsPlaying) End(State.Killed);
    }

    /// <summary>
    /// Applies the end value, runs the completion callback, then resumes awaiters. An endless tween jumps to the end of its
    /// current loop.
    /// </summary>
    public void Complete()
    {
        if (!CheckPlaying()) return;
        state = State.Ended;
        if (Loops != InfiniteLoops) LoopIndex = Loops - 1;
        try { ApplyProgress(1); }
        catch
        {
            End(State.Killed);
            throw;
        }
        End(State.Ended);
    }

    void IDisposable.Dispose() => Kill();

    /// <summary>Called before the first value is applied, to read start values.</summary>
    protected virtual void OnBegin() { }

    /// <summary>Applies the value for the eased progress of the current loop, which an easing may take outside [0, 1].</summary>
    protected abstract void Apply(double progress);

    /// <summary>Whether the start value is applied during the delay.</summary>
    private protected virtual bool AppliesStartDuringDelay => false;

    private protected virtual void OnKilled() { }

    internal virtual void ForEachWithTarget(object target, Action<Tween> action)
    {
        if (Target != null && (Target == target || target is SceneObject && TargetObject == target)) action(this);
    }

    /// <summary>Hands control over to a sequence, timeline or animator.</summary>
    internal void MarkNested()
    {
        if (IsNested || !IsPlaying) throw new InvalidOperationException("The tween has ended or already has a parent.");
        IsNested = true;
    }

    internal void Step(Clock clock)
    {
        if (!CheckPlaying() || IsPaused) return;
        if (creationFrame is { } created)
        {
            creationFrame = null;
            Seek(0);
            // Skips the frame of creation, so that a tween takes as many frames as a delay of the same length.
            if (clock.Frame == created) return;
        }
        PlayTo(time + ((UsesRealTime ??= TargetsUi) ? clock.FrameDelta : clock.GameDelta));
    }

    /// <summary>
    /// Plays forward to a time since the start. Each loop that ends before it applies its end value and runs the loop callback.
    /// </summary>
    internal void PlayTo(double newTime)
    {
        if (!CheckPlaying()) return;
        time = newTime;
        while (time >= LoopStartTime(LoopIndex) + Duration - Clock.Epsilon)
        {
            ApplyProgress(1);
            if (IsPlaying && LoopCallback != null) Host.Current.Log.RunGuarded(LoopCallback);
            if (!IsPlaying) return;
            if (LoopIndex == Loops - 1)
            {
                End(State.Ended);
                return;
            }
            LoopIndex++;
            if (Period <= 0 || time < LoopStartTime(LoopIndex) + Clock.Epsilon) return;
        }
        ApplyAtTime(time);
    }

    /// <summary>Jumps to any time, forward or backward, without running callbacks.</summary>
    internal void Seek(double newTime)
    {
        ReopenIfEnded();
        if (!CheckPlaying()) return;
        time = newTime;
        LoopIndex = Period > 0 ? (int)Math.Clamp((time - Delay) / Period, 0, Loops - 1) : 0;
        IsSeeking = true;
        ApplyAtTime(time);
        IsSeeking = false;
    }

    /// <summary>Restores the start value, if the tween has begun.</summary>
    internal virtual void Rewind()
    {
        if (HasBegun) Seek(0);
    }

    /// <summary>Restarts the tween; it reads its start values again.</summary>
    internal virtual void Reset()
    {
        ReopenIfEnded();
        HasBegun = false;
        LoopIndex = 0;
        time = 0;
    }

    private double LoopStartTime(int loop) => Delay + loop * Period;

    private void ApplyAtTime(double totalTime)
    {
        var loopTime = totalTime - LoopStartTime(LoopIndex);
        if (loopTime < 0 && (LoopIndex > 0 || !HasBegun && !AppliesStartDuringDelay)) return;
        ApplyProgress(Duration > 0 ? Math.Clamp(loopTime / Duration, 0, 1) : 1);
    }

    private void ApplyProgress(double progress)
    {
        if (!HasBegun)
        {
            HasBegun = true;
            OnBegin();
        }
        if (LoopMode == LoopMode.Yoyo && LoopIndex % 2 == 1) progress = 1 - progress;
        Apply(Easing == null ? progress : Easing((float)progress));
    }

    private void ReopenIfEnded()
    {
        if (state != State.Ended) return;
        state = State.Playing;
        done = null;
    }

    private void End(State endState)
    {
        state = endState;
        if (endState == State.Killed) OnKilled();
        if (endState == State.Ended && CompletionCallback != null) Host.Current.Log.RunGuarded(CompletionCallback);
        if (KillCallback != null) Host.Current.Log.RunGuarded(KillCallback);
        done?.TrySetResult();
    }

    // Kills the tween if its target has been destroyed.
    private bool CheckPlaying()
    {
        if (IsPlaying && (Target is Component component ? !component.IsAlive() : TargetObject is { IsDestroyed: true })) Kill();
        return IsPlaying;
    }
}
