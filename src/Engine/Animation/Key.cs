namespace Skirmish.Engine.Animation;

/// A value at a time, and the way there from the key before. Can be written as `(0.5f, value)`.
public readonly record struct Key<T>(float Time, T Value, Func<float, float>? Ease = null)
{
    public static implicit operator Key<T>((float Time, T Value) key) => new(key.Time, key.Value);

    public static implicit operator Key<T>((float Time, T Value, Func<float, float> Ease) key) =>
        new(key.Time, key.Value, key.Ease);
}
