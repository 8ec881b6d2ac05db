namespace Skirmish.Engine.Animation;

/// One value of one part, through its keys.
public abstract class ClipTrack(string path)
{
    /// The way to the part from the object that the clip plays on; empty for the object itself.
    public string Path { get; } = path;

    internal abstract float Length { get; }

    /// Finds the part; nothing if it is not there.
    internal abstract Bound? Bind(SceneObject root);

    /// A track that has found its part.
    internal abstract class Bound
    {
        /// Remembers how things are now, to fade from there.
        public abstract void Hold();

        public abstract void Show(float time, float weight);
    }
}

/// Reads and sets the value by way of a component, the transform or the object itself.
internal sealed class ClipTrack<TPart, T>(
    string path, Blend<T> blend, Func<TPart, T> read, Action<TPart, T> set, Key<T>[] keys) : ClipTrack(path) where TPart : class
{
    private readonly Key<T>[] keys = keys.Length > 0 ? keys : throw new ArgumentException($"\"{path}\" has no keys.");

    internal override float Length => keys[^1].Time;

    internal override Bound? Bind(SceneObject root)
    {
        var found = Path.Length == 0 ? root : root.Child(Path);
        var part = found as TPart ?? found?.Transform as TPart ?? found?.Get<TPart>();
        return part == null ? null : new BoundToPart(part, At, blend, read, set);
    }

    private T At(float time)
    {
        var next = 0;
        while (next < keys.Length && keys[next].Time <= time) next++;
        if (next == 0) return keys[0].Value;
        if (next == keys.Length) return keys[^1].Value;
        Key<T> from = keys[next - 1], to = keys[next];
        return blend.Mix(from.Value, to.Value, (to.Ease ?? Ease.Smooth)((time - from.Time) / (to.Time - from.Time)));
    }

    private sealed class BoundToPart(
        TPart part, Func<float, T> at, Blend<T> blend, Func<TPart, T> read, Action<TPart, T> set) : Bound
    {
        private T held = default!;

        public override void Hold() => held = read(part);

        public override void Show(float time, float weight) =>
            set(part, weight < 1 ? blend.Mix(held, at(time), weight) : at(time));
    }
}
