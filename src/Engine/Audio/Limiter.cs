namespace Skirmish.Engine.Audio;

/// <summary>A peak limiter with one block of look-ahead. It lowers the gain smoothly so that the mix never clips.</summary>
internal sealed class Limiter
{
    private const float Ceiling = 0.98f, ReleasePerBlock = 0.01f;

    private readonly float[] delayed = new float[Mixer.BlockFrames * 2];
    private float gain = 1, delayedMaxGain = 1;

    public void Apply(Span<float> block)
    {
        var peak = 0f;
        foreach (var sample in block) peak = Math.Max(peak, Math.Abs(sample));
        var maxGain = Math.Min(1, Ceiling / peak);
        // The ramp must end low enough for both the delayed block, output now, and the start of the next one.
        var endGain = Math.Min(gain + ReleasePerBlock, Math.Min(maxGain, delayedMaxGain));
        var step = (endGain - gain) / block.Length;
        for (var i = 0; i < block.Length; i++)
        {
            gain += step;
            (delayed[i], block[i]) = (block[i], delayed[i] * gain);
        }
        (gain, delayedMaxGain) = (endGain, maxGain);
    }
}
