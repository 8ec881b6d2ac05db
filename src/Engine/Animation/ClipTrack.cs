namespace Skirmish.Engine.Animation;

/// <summary>The keyframes of one animated property.</summary>
public abstract class ClipTrack(string path)
{
    /// <summary>The target's path relative to the animated object; empty for the object itself.</summary>
    public string Path { get; } = path;

    internal abstract float Length { get; }

    /// <summary>Resolves the target, or returns null if it does not exist.</summary>
    internal abstract Bound? Bind(SceneObject root);

    /// <summary>A track with its resolved target.</summary>
    internal abstract class Bound
    {
        /// <summary>Saves the current value as the start of a cross-fade.</summary>
        public abstract void Hold();

        public abstract void Show(float time, float weight);
    }
}

/// <summary>A track whose target is a component, a transform or the object itself.</summary>
internal sealed class ClipTrack<TTarget, T>(
    string path, Blend<T> blend, Func<TTarget, T> get, Action<TTarget, T> set, Key<T>[] keys)
    : ClipTrack(path) where TTarget : class
{
    private readonly Key<T>[] keys = keys.Length > 0 ? keys : throw new ArgumentException($"\"{path}\" has no keys.");

    internal override float Length => keys[^1].Time;

    internal override Bound? Bind(SceneObject root)
    {
        var found = Path.Length == 0 ? root : root.Child(Path);
        var target = found as TTarget ?? found?.Transform as TTarget ?? found?.Get<TTarget>();
        return target == null ? null : new TargetBinding(target, Evaluate, blend, get, set);
    }

    private T Evaluate(float time)
    {
        var next = 0;
        while (next < keys.Length && keys[next].Time <= time) next++;
        if (next == 0) return keys[0].Value;
        if (next == keys.Length) return keys[^1].Value;
        Key<T> from = keys[next - 1], to = keys[next];
        return blend.Mix(from.Value, to.Value, (to.Ease ?? Ease.Smooth)((time - from.Time) / (to.Time - from.Time)));
    }

    private sealed class TargetBinding(
        TTarget target, Func<float, T> evaluate, Blend<T> blend, Func<TTarget, T> get, Action<TTarget, T> set) : Bound
    {
        private T fadeStart = default!;

        public override void Hold() => fadeStart = get(target);

        public override void Show(float time, float weight) =>
            set(target, weight < 1 ? blend.Mix(fadeStart, evaluate(time), weight) : evaluate(time));
    }
}
