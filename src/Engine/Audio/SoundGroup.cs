namespace Skirmish.Engine.Audio;

/// Sounds that share a volume and a switch. What is silent goes on in time.
public sealed class SoundGroup
{
    private const float Silence = -80;

    private readonly SoundGroup? parent;
    private float blendFrom = 1, blendTo = 1, blended = 1;
    private double blendSeconds, blendPassed;

    internal SoundGroup(SoundGroup? parent) => this.parent = parent;

    public bool IsOn { get; set; } = true;

    /// In decibels: 0 leaves the sounds as they are, -6 is half, -80 is silence.
    public float Volume { get; set; }

    /// What all of it comes to, with the snapshot and the groups around this one.
    public float Gain { get; private set; } = 1;

    internal void Blend(float gain, double seconds)
    {
        (blendFrom, blendTo) = (blended, gain);
        (blendPassed, blendSeconds) = (0, seconds);
    }

    internal void Step(double elapsed)
    {
        blendPassed += elapsed;
        var part = blendPassed < blendSeconds ? (float)(blendPassed / blendSeconds) : 1;
        // By power and not by volume: music that gives way to music is as loud in the middle as before and after.
        blended = MathF.Sqrt(float.Lerp(blendFrom * blendFrom, blendTo * blendTo, part));
        var own = IsOn && Volume > Silence ? MathF.Pow(10, Volume / 20) : 0;
        Gain = own * blended * (parent?.Gain ?? 1);
    }
}
