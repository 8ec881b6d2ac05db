namespace Skirmish.Engine.Animation.Clips;

public readonly record struct ClipEvent(double Time, string Name);

/// <summary>
/// A keyframe animation, which any number of objects can share. Tracks address their targets by path relative to the animated
/// object; "" is the object itself.
/// </summary>
public sealed class AnimationClip(string name)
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
    public AnimationClip AnimatePosition(string path, params Keyframe<Vector3>[] keys) =>
        Animate<Transform, Vector3>(path, Interpolator.Vectors3,
            target => target.LocalPosition, (target, value) => target.LocalPosition = value, keys);

    /// <summary>Animates local pitch, yaw and roll in degrees; values beyond 360 give full turns.</summary>
    public AnimationClip AnimateRotation(string path, params Keyframe<Vector3>[] keys) =>
        Animate<Transform, Vector3>(path, Interpolator.Vectors3,
            target => target.LocalEulerAngles, (target, value) => target.LocalEulerAngles = value, keys);

    public AnimationClip AnimateUniformScale(string path, params Keyframe<float>[] keys) =>
        Animate<Transform>(path, target => target.LocalScale.X, (target, value) => target.LocalScale = new Vector3(value), keys);

    public AnimationClip AnimateScale(string path, params Keyframe<Vector3>[] keys) =>
        Animate<Transform, Vector3>(path, Interpolator.Vectors3,
            target => target.LocalScale, (target, value) => target.LocalScale = value, keys);

    /// <summary>Activates and deactivates an object.</summary>
    public AnimationClip AnimateActive(string path, params Keyframe<bool>[] keys) =>
        Animate<SceneObject, bool>(path, Interpolator.Bools,
            target => target.IsActiveSelf, (target, value) => target.SetActive(value), keys);

    /// <summary>Animates any float of a component.</summary>
    public AnimationClip Animate<TTarget>(string path, Func<TTarget, float> get, Action<TTarget, float> set,
        params Keyframe<float>[] keys)
        where TTarget : class => Animate(path, Interpolator.Floats, get, set, keys);

    /// <summary>Animates any value of a component.</summary>
    public AnimationClip Animate<TTarget, T>(
        string path, Interpolator<T> blend, Func<TTarget, T> get, Action<TTarget, T> set, params Keyframe<T>[] keys)
        where TTarget : class
    {
        var track = new ClipTrack<TTarget, T>(path, blend, get, set, keys);
        tracks.Add(track);
        Length = Math.Max(Length, track.Length);
        return this;
    }

    /// <summary>Adds a named event, raised when playback reaches the time.</summary>
    public AnimationClip AddEvent(double time, string eventName)
    {
        events.Insert(events.FindLastIndex(other => other.Time <= time) + 1, new ClipEvent(time, eventName));
        Length = Math.Max(Length, time);
        return this;
    }

    /// <summary>
    /// Applies the clip's values at a time. To sample repeatedly, keep the result of <see cref="Bind"/> instead.
    /// </summary>
    public void Sample(SceneObject root, double time) => Bind(root).Sample(time);

    /// <summary>Resolves the track paths against an object tree.</summary>
    public BoundClip Bind(SceneObject root) => new(this, root);
}
