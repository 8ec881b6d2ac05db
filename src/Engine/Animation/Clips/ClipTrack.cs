namespace Skirmish.Engine.Animation.Clips;

/// <summary>The keyframes of one animated property.</summary>
public abstract class ClipTrack(string path)
{
    /// <summary>The target's path relative to the animated object; empty for the object itself.</summary>
    public string Path { get; } = path;

    internal abstract float Length { get; }

    /// <summary>Resolves the target, or returns null if it does not exist.</summary>
    internal abstract Binding? Bind(SceneObject root);

    /// <summary>A track with its resolved target.</summary>
    internal abstract class Binding
    {
        /// <summary>Saves the current value as the start of a cross-fade.</summary>
        public abstract void CaptureFadeStart();

        public abstract void Apply(float time, float weight);
    }
}

/// <summary>A track whose target is a component, a transform or the object itself.</summary>
internal sealed class ClipTrack<TTarget, T>(
    string path, Interpolator<T> blend, Func<TTarget, T> get, Action<TTarget, T> set, Keyframe<T>[] keys)
    : ClipTrack(path) where TTarget : class
{
    private readonly Keyframe<T>[] keys = keys.Length > 0 ? keys : throw new ArgumentException($"\"{path}\" has no keys.");

    internal override float Length => keys[^1].Time;

    internal override Binding? Bind(SceneObject root)
    {
        var found = Path.Length == 0 ? root : root.FindChild(Path);
        var target = found as TTarget ?? found?.Transform as TTarget ?? found?.GetComponent<TTarget>();
        return target == null ? null : new TargetBinding(target, Evaluate, blend, get, set);
    }

    private T Evaluate(float time)
    {
        var next = 0;
        while (next < keys.Length && keys[next].Time <= time) next++;
        if (next == 0) return keys[0].Value;
        if (next == keys.Length) return keys[^1].Value;
        Keyframe<T> from = keys[next - 1], to = keys[next];
        return blend.Lerp(from.Value, to.Value, (to.Ease ?? Ease.Smooth)((time - from.Time) / (to.Time - from.Time)));
    }

    private sealed class TargetBinding(
        TTarget target, Func<float, T> evaluate, Interpolator<T> blend, Func<TTarget, T> get, Action<TTarget, T> set) : Binding
    {
        private T fadeStart = default!;

        public override void CaptureFadeStart() => fadeStart = get(target);

        public override void Apply(float time, float weight) =>
            set(target, weight < 1 ? blend.Lerp(fadeStart, evaluate(time), weight) : evaluate(time));
    }
}
