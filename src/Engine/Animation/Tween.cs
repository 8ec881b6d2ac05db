namespace Skirmish.Engine.Animation;

/// <summary>
/// Animates a value over time. A tween starts automatically in the frame in which it is created, and is killed when its target is
/// destroyed. It runs in game time, or in real time if its target is UI.
/// </summary>
public abstract class Tween : IDisposable
{
    public const int Endless = int.MaxValue;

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
    public double Length => Loops == Endless ? double.PositiveInfinity : LoopStartTime(Loops - 1) + Duration;

    /// <summary>True until the tween ends, also during its delay.</summary>
    public bool IsPlaying => state == State.Playing;

    /// <summary>Completes when the tween finishes or is killed. Awaiters resume inside the call that ends it.</summary>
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

    /// <summary>Whether a sequence, timeline or animator drives this tween instead of the host.</summary>
    internal bool IsPart { get; private set; }

    /// <summary>Whether the start value has been read and a value applied at least once.</summary>
    internal bool HasBegun { get; private set; }

    /// <summary>The scene object of <see cref="Target"/>, if it has one.</summary>
    internal SceneObject? Thing => Target switch
    {
        SceneObject sceneObject => sceneObject,
        Transform transform => transform.Object,
        Component { HasObject: true } component => component.Object,
        _ => null,
    };

    internal virtual bool IsOnCanvas => Thing?.IsUi() ?? false;

    /// <summary>True during <see cref="Seek"/>, when no callbacks or events may be raised.</summary>
    private protected bool IsSeeking { get; private set; }

    /// <summary>The zero-based index of the current loop.</summary>
    private protected int LoopNumber { get; private set; }

    private double Period => Duration + (DelaysEachLoop ? Delay : 0);

    /// <summary>Interpolates between two values and passes the result to a setter each frame.</summary>
    public static ValueTween<float> To(float from, float to, double seconds, Action<float> set) =>
        new(Blend.Floats, from, to, seconds, set);

    public static ValueTween<Vector2> To(Vector2 from, Vector2 to, double seconds, Action<Vector2> set) =>
        new(Blend.Vectors2, from, to, seconds, set);

    public static ValueTween<Vector3> To(Vector3 from, Vector3 to, double seconds, Action<Vector3> set) =>
        new(Blend.Vectors3, from, to, seconds, set);

    public static ValueTween<Color> To(Color from, Color to, double seconds, Action<Color> set) =>
        new(Blend.Colors, from, to, seconds, set);

    /// <summary>Rotates along the shortest arc.</summary>
    public static ValueTween<Quaternion> To(Quaternion from, Quaternion to, double seconds, Action<Quaternion> set) =>
        new(Blend.Rotations, from, to, seconds, set);

    /// <summary>Interpolates in whole numbers, as for a counter label.</summary>
    public static ValueTween<long> Count(long from, long to, double seconds, Action<long> set) =>
        new(Blend.WholeNumbers, from, to, seconds, set);

    /// <summary>Calls back each frame with the elapsed seconds and the linear progress from 0 to 1.</summary>
    public static Tween Over(double seconds, Action<double, double> onUpdate) =>
        new ValueTween<double>(Blend.Doubles, 0, 1, seconds, progress => onUpdate(progress * seconds, progress))
            .Eased(Ease.Linear);

    /// <summary>A tween that changes nothing, for a pause in a sequence or a timed callback.</summary>
    public static Tween Wait(double seconds) => new ValueTween<float>(Blend.Floats, 0, 0, seconds, static _ => { });

    /// <summary>
    /// Kills all tweens with this target. For a scene object, that includes the tweens of its transform and components.
    /// </summary>
    public static void KillAll(object target) => Host.Current.Tweens.ForEachOf(target, static tween => tween.Kill());

    public static void CompleteAll(object target) => Host.Current.Tweens.ForEachOf(target, static tween => tween.Complete());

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
        if (Loops != Endless) LoopNumber = Loops - 1;
        ApplyProgress(1);
        End(State.Ended);
    }

    void IDisposable.Dispose() => Kill();

    /// <summary>Called before the first value is applied, to read start values.</summary>
    protected virtual void Begin() { }

    /// <summary>Applies the value for the eased progress of the current loop, which an easing may take outside [0, 1].</summary>
    protected abstract void Show(double progress);

    /// <summary>Whether the start value is applied during the delay.</summary>
    private protected virtual bool ShowsStart => false;

    private protected virtual void Killed() { }

    internal virtual void ForEachOf(object target, Action<Tween> action)
    {
        if (Target != null && (Target == target || target is SceneObject && Thing == target)) action(this);
    }

    /// <summary>Hands control over to a sequence, timeline or animator.</summary>
    internal void BecomePart()
    {
        if (IsPart || !IsPlaying) throw new InvalidOperationException("The tween has ended or already has a parent.");
        IsPart = true;
    }

    internal void Step(Clock clock)
    {
        if (creationFrame is { } created)
        {
            creationFrame = null;
            Seek(0);
            // Skips the frame of creation, so that a tween takes as many frames as a delay of the same length.
            if (clock.Frame == created) return;
        }
        PlayTo(time + ((IsInRealTime ??= IsOnCanvas) ? clock.FrameDelta : clock.GameDelta));
    }

    /// <summary>
    /// Plays forward to a time since the start. Each loop that ends before it applies its end value and runs the loop callback.
    /// </summary>
    internal void PlayTo(double newTime)
    {
        if (!CheckPlaying()) return;
        time = newTime;
        while (time >= LoopStartTime(LoopNumber) + Duration - Clock.Hair)
        {
            ApplyProgress(1);
            if (IsPlaying && LoopCall != null) Host.Current.Log.Guard(LoopCall);
            if (!IsPlaying) return;
            if (LoopNumber == Loops - 1)
            {
                End(State.Ended);
                return;
            }
            LoopNumber++;
            if (Period <= 0 || time < LoopStartTime(LoopNumber) + Clock.Hair) return;
        }
        ApplyAtTime(time);
    }

    /// <summary>Jumps to any time, forward or backward, without running callbacks.</summary>
    internal void Seek(double newTime)
    {
        ReopenIfEnded();
        if (!CheckPlaying()) return;
        time = newTime;
        LoopNumber = Period > 0 ? (int)Math.Clamp((time - Delay) / Period, 0, Loops - 1) : 0;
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
    internal virtual void Renew()
    {
        ReopenIfEnded();
        HasBegun = false;
        LoopNumber = 0;
        time = 0;
    }

    private double LoopStartTime(int loop) => Delay + loop * Period;

    private void ApplyAtTime(double totalTime)
    {
        var loopTime = totalTime - LoopStartTime(LoopNumber);
        if (loopTime < 0 && (LoopNumber > 0 || !HasBegun && !ShowsStart)) return;
        ApplyProgress(Duration > 0 ? Math.Clamp(loopTime / Duration, 0, 1) : 1);
    }

    private void ApplyProgress(double progress)
    {
        if (!HasBegun)
        {
            HasBegun = true;
            Begin();
        }
        if (LoopKind == Loop.Yoyo && LoopNumber % 2 == 1) progress = 1 - progress;
        Show(Easing == null ? progress : Easing((float)progress));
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
        if (endState == State.Killed) Killed();
        if (endState == State.Ended && DoneCall != null) Host.Current.Log.Guard(DoneCall);
        done?.TrySetResult();
    }

    // Kills the tween if its target has been destroyed.
    private bool CheckPlaying()
    {
        if (IsPlaying && (Target is Component component ? !component.IsAlive() : Thing is { IsDestroyed: true })) Kill();
        return IsPlaying;
    }
}
