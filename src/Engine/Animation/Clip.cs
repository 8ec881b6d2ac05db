using Skirmish.Engine.Canvas;

namespace Skirmish.Engine.Animation;

/// Something that happens at a time of a clip.
public readonly record struct ClipEvent(double Time, string Name);

/// How parts of an object move over a time. Parts are named by their path below the object, "" is the object itself.
/// A clip is made once and plays on any number of objects.
public sealed class Clip(string name)
{
    private readonly List<ClipTrack> tracks = [];
    private readonly List<ClipEvent> events = [];

    public string Name { get; } = name;

    /// Seconds up to the last key or event.
    public double Length { get; private set; }

    /// Begins again whenever it ends.
    public bool IsLooped { get; init; }

    public IReadOnlyList<ClipTrack> Tracks => tracks;

    /// In order of time. Playing a clip tells them, sampling it does not.
    public IReadOnlyList<ClipEvent> Events => events;

    /// Local positions.
    public Clip Moves(string path, params Key<Vector3>[] keys) =>
        Changes<Transform, Vector3>(path, Blend.Vectors3, part => part.LocalPosition, (part, value) => part.LocalPosition = value, keys);

    /// Pitch, yaw and roll in degrees relative to the parent, whole turns included.
    public Clip Turns(string path, params Key<Vector3>[] keys) =>
        Changes<Transform, Vector3>(path, Blend.Vectors3, part => part.LocalAngles, (part, value) => part.LocalAngles = value, keys);

    public Clip Scales(string path, params Key<float>[] keys) =>
        Changes<Transform>(path, part => part.LocalScale.X, (part, value) => part.LocalScale = new Vector3(value), keys);

    public Clip Stretches(string path, params Key<Vector3>[] keys) =>
        Changes<Transform, Vector3>(path, Blend.Vectors3, part => part.LocalScale, (part, value) => part.LocalScale = value, keys);

    /// Switches a part on and off.
    public Clip Switches(string path, params Key<bool>[] keys) =>
        Changes<SceneObject, bool>(path, Blend.Switches, part => part.IsActiveItself, (part, value) => part.SetActive(value), keys);

    /// Colours of what is drawn on a canvas.
    public Clip Tints(string path, params Key<Color>[] keys) =>
        Changes<Graphic, Color>(path, Blend.Colors, part => part.Color, (part, value) => part.Color = value, keys);

    /// Any number that a component has.
    public Clip Changes<TPart>(string path, Func<TPart, float> read, Action<TPart, float> set, params Key<float>[] keys)
        where TPart : class => Changes(path, Blend.Floats, read, set, keys);

    /// Any value that a component has.
    public Clip Changes<TPart, T>(string path, Blend<T> blend, Func<TPart, T> read, Action<TPart, T> set, params Key<T>[] keys)
        where TPart : class
    {
        var track = new ClipTrack<TPart, T>(path, blend, read, set, keys);
        tracks.Add(track);
        Length = Math.Max(Length, track.Length);
        return this;
    }

    /// Has players tell this when they come to that time.
    public Clip Tells(double time, string what)
    {
        events.Insert(events.FindLastIndex(known => known.Time <= time) + 1, new ClipEvent(time, what));
        Length = Math.Max(Length, time);
        return this;
    }

    /// Shows the object as it is at a time of the clip. To do that often, keep what `On` returns.
    public void Sample(SceneObject root, double time) => On(root).Sample(time);

    /// Connects the clip to the parts of an object.
    public BoundClip On(SceneObject root) => new(this, root);
}
