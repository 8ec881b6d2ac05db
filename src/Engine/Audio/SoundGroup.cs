namespace Skirmish.Engine.Audio;

/// <summary>A mixer group with a shared volume and an on/off switch. Muted sounds keep advancing.</summary>
public sealed class SoundGroup
{
    private const float SilenceDecibels = -80;

    private readonly SoundGroup? parent;
    private float blendFrom = 1, blendTo = 1, snapshotGain = 1;
    private double blendSeconds, blendElapsed;

    internal SoundGroup(SoundGroup? parent) => this.parent = parent;

    public bool IsOn { get; set; } = true;

    /// <summary>In decibels: 0 is unchanged, -6 is half the amplitude, -80 is silence.</summary>
    public float Volume { get; set; }

    /// <summary>The effective linear gain, including the snapshot and the parent groups.</summary>
    public float Gain { get; private set; } = 1;

    internal void Blend(float gain, double seconds)
    {
        (blendFrom, blendTo) = (snapshotGain, gain);
        blendElapsed = 0;
        blendSeconds = seconds;
    }

    internal void Step(double elapsed)
    {
        blendElapsed += elapsed;
        var progress = blendElapsed < blendSeconds ? (float)(blendElapsed / blendSeconds) : 1;
        // Interpolate power instead of amplitude, so that a crossfade keeps a constant loudness.
        snapshotGain = MathF.Sqrt(float.Lerp(blendFrom * blendFrom, blendTo * blendTo, progress));
        var ownGain = IsOn && Volume > SilenceDecibels ? MathF.Pow(10, Volume / 20) : 0;
        Gain = ownGain * snapshotGain * (parent?.Gain ?? 1);
    }
}
