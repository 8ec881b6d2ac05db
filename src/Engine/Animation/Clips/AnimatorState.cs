namespace Skirmish.Engine.Animation.Clips;

/// <summary>A state of an <see cref="Animator"/>. A state without a clip leaves the object unchanged.</summary>
public sealed record AnimatorState(string Name, AnimationClip? Clip = null, float Speed = 1)
{
    /// <summary>Seconds of one loop at the state's speed.</summary>
    public double Length => Clip == null ? 0 : Clip.Length / Speed;
}
