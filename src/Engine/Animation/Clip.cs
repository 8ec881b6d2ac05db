using Skirmish.Engine.Canvas;

namespace Skirmish.Engine.Animation;

public readonly record struct ClipEvent(double Time, string Name);

/// <summary>
/// A keyframe animation, which any number of objects can share. Tracks address their targets by path relative to the animated
/// object; "" is the object itself.
/// </summary>
public sealed class Clip(string name)
{
    private readonly List<ClipTrack> tracks = [];
    private readonly List<ClipEvent> events = [];

    public string Name { get; } = name;

    /// <summary>Seconds up to the last keyframe or event.</summary>
    public double Length { get; private set; }

    public bool IsLooped { get; init; }

    public IReadOnlyList<ClipTrack> Tracks => tracks;

    /// <summary>Sorted by time. Playback raises them; sampling does not.</summary>
    public IReadOnlyList<ClipEvent> Events => events;

    /// <summary>Animates the local position.</summary>
    public Clip Moves(string path, params Key<Vector3>[] keys) =>
        Changes<Transform, Vector3>(path, Blend.Vectors3,
            target => target.LocalPosition, (target, value) => target.LocalPosition = value, keys);

    /// <summary>Animates local pitch, yaw and roll in degrees; values beyond 360 give full turns.</summary>
    public Clip Turns(string path, params Key<Vector3>[] keys) =>
        Changes<Transform, Vector3>(path, Blend.Vectors3,
            target => target.LocalAngles, (target, value) => target.LocalAngles = value, keys);

    public Clip Scales(string path, params Key<float>[] keys) =>
        Changes<Transform>(path, target => target.LocalScale.X, (target, value) => target.LocalScale = new Vector3(value), keys);

    public Clip Stretches(string path, params Key<Vector3>[] keys) =>
        Changes<Transform, Vector3>(path, Blend.Vectors3,
            target => target.LocalScale, (target, value) => target.LocalScale = value, keys);

    /// <summary>Activates and deactivates an object.</summary>
    public Clip Switches(string path, params Key<bool>[] keys) =>
        Changes<SceneObject, bool>(path, Blend.Switches,
            target => target.IsActiveItself, (target, value) => target.SetActive(value), keys);

    /// <summary>Animates the colour of a <see cref="Graphic"/>.</summary>
    public Clip Tints(string path, params Key<Color>[] keys) =>
        Changes<Graphic, Color>(path, Blend.Colors, target => target.Color, (target, value) => target.Color = value, keys);

    /// <summary>Animates any float of a component.</summary>
    public Clip Changes<TTarget>(string path, Func<TTarget, float> get, Action<TTarget, float> set, params Key<float>[] keys)
        where TTarget : class => Changes(path, Blend.Floats, get, set, keys);

    /// <summary>Animates any value of a component.</summary>
    public Clip Changes<TTarget, T>(
        string path, Blend<T> blend, Func<TTarget, T> get, Action<TTarget, T> set, params Key<T>[] keys)
        where TTarget : class
    {
        var track = new ClipTrack<TTarget, T>(path, blend, get, set, keys);
        tracks.Add(track);
        Length = Math.Max(Length, track.Length);
        return this;
    }

    /// <summary>Adds a named event, raised when playback reaches the time.</summary>
    public Clip Tells(double time, string eventName)
    {
        events.Insert(events.FindLastIndex(other => other.Time <= time) + 1, new ClipEvent(time, eventName));
        Length = Math.Max(Length, time);
        return this;
    }

    /// <summary>Applies the clip's values at a time. To sample repeatedly, keep the result of <see cref="On"/> instead.</summary>
    public void Sample(SceneObject root, double time) => On(root).Sample(time);

    /// <summary>Resolves the track paths against an object tree.</summary>
    public BoundClip On(SceneObject root) => new(this, root);
}
