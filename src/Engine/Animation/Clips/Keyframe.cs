namespace Skirmish.Engine.Animation.Clips;

/// <summary>
/// A keyframe, with the easing from the previous keyframe to this one. Can be written as a tuple: <c>(0.5f, value)</c>.
/// </summary>
public readonly record struct Keyframe<T>(float Time, T Value, Func<float, float>? Ease = null)
{
    public static implicit operator Keyframe<T>((float Time, T Value) key) => new(key.Time, key.Value);

    public static implicit operator Keyframe<T>((float Time, T Value, Func<float, float> Ease) key) =>
        new(key.Time, key.Value, key.Ease);
}
