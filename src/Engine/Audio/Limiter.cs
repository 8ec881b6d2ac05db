namespace Skirmish.Engine.Audio;

/// Turns everything down softly where many sounds meet, so that the sum never crackles. It hears each block one
/// block early.
internal sealed class Limiter
{
    private const float Loudest = 0.98f, RecoveryPerBlock = 0.01f;

    private readonly float[] waiting = new float[Mixer.Block * 2];
    private float gain = 1, allowedForWaiting = 1;

    public void Apply(Span<float> block)
    {
        var peak = 0f;
        foreach (var sample in block) peak = Math.Max(peak, Math.Abs(sample));
        var allowed = Math.Min(1, Loudest / peak);
        // Low enough for the block that goes out now, and for the next one by the time that it begins.
        var end = Math.Min(gain + RecoveryPerBlock, Math.Min(allowed, allowedForWaiting));
        var step = (end - gain) / block.Length;
        for (var i = 0; i < block.Length; i++)
        {
            gain += step;
            (waiting[i], block[i]) = (block[i], waiting[i] * gain);
        }
        (gain, allowedForWaiting) = (end, allowed);
    }
}
