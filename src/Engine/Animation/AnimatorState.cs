namespace Skirmish.Engine.Animation;

/// Something that an animated object can be doing. Without a clip it just stays as it is.
public sealed record AnimatorState(string Name, Clip? Clip = null, float Speed = 1)
{
    /// Seconds of once through the clip.
    public double Length => Clip == null ? 0 : Clip.Length / Speed;
}
