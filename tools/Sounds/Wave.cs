/*
 * Holds stereo sound at one fixed sample rate and generates, shapes and mixes it. Tone and Noise
 * create a wave; the operators and the envelope, pan, delay and filter methods return a new one
 * and leave their input alone, so calls can be chained. Add is the exception: it mixes into the
 * wave it is called on, and joining and delaying are built on it.
 */
namespace Skirmish.Sounds;

/// <summary>A stereo sample buffer.</summary>
internal sealed class Wave(int length)
{
    public const int SampleRate = 48000;

    public readonly float[] Left = new float[length], Right = new float[length];

    public int Length => Left.Length;

    /// <summary>
    /// An oscillator. <paramref name="hz"/> maps time to frequency; <paramref name="waveform"/> maps phase, 0 to 1, to a sample.
    /// </summary>
    public static Wave Tone(double seconds, Func<double, double> hz, Func<double, double> waveform)
    {
        var wave = new Wave((int)(seconds * SampleRate));
        var phase = 0.0;
        for (var i = 0; i < wave.Length; i++)
        {
            wave.Left[i] = wave.Right[i] = (float)waveform(phase);
            // Summing the phase step by step keeps the waveform continuous while the frequency
            // changes. At a steady 480 Hz each sample adds 0.01, so a turn takes 100 samples.
            phase = (phase + hz((double)i / SampleRate) / SampleRate) % 1;
        }
        return wave;
    }

    public static Wave Tone(double seconds, double hz, Func<double, double> waveform) => Tone(seconds, _ => hz, waveform);

    /// <summary>White noise, identical in both channels.</summary>
    public static Wave Noise(double seconds, int seed = 1)
    {
        var random = new Random(seed);
        // The waveform ignores its phase, so the frequency can be 0. One draw per sample makes
        // equal seeds give equal noise.
        return Tone(seconds, 0, _ => random.NextDouble() * 2 - 1);
    }

    public static Wave operator +(Wave a, Wave b)
    {
        // The sum needs the longer length, because Add would wrap a longer wave around to the
        // start.
        var sum = new Wave(Math.Max(a.Length, b.Length));
        sum.Add(a, 0, 1);
        sum.Add(b, 0, 1);
        return sum;
    }

    public static Wave operator *(Wave wave, double gain) => wave.WithEnvelope(_ => gain);

    public Wave WithEnvelope(Func<double, double> envelope)
    {
        var shaped = new Wave(Length);
        for (var i = 0; i < Length; i++)
        {
            var gain = (float)envelope((double)i / SampleRate);
            (shaped.Left[i], shaped.Right[i]) = (Left[i] * gain, Right[i] * gain);
        }
        return shaped;
    }

    public Wave Delayed(double seconds)
    {
        var delayed = new Wave(Length + (int)(seconds * SampleRate));
        // The offset equals the added silence, so the last sample lands exactly at the end and
        // nothing wraps.
        delayed.Add(this, delayed.Length - Length, 1);
        return delayed;
    }

    /// <summary>From -1 (left) to 1 (right).</summary>
    public Wave Panned(double pan)
    {
        var panned = new Wave(Length);
        // Panning only turns down the far side: 0.5 halves the left and keeps the right, and 0
        // changes neither.
        for (var i = 0; i < Length; i++)
            (panned.Left[i], panned.Right[i]) = (Left[i] * (float)Math.Min(1, 1 - pan), Right[i] * (float)Math.Min(1, 1 + pan));
        return panned;
    }

    public Wave Filtered(Func<Func<double, double>> createFilter)
    {
        var filtered = new Wave(Length);
        foreach (var (from, to) in new[] { (Left, filtered.Left), (Right, filtered.Right) })
        {
            // Filters keep state between samples, so each channel gets its own, left first. The
            // reverb counts these calls to vary its delays.
            var filter = createFilter();
            for (var i = 0; i < Length; i++) to[i] = (float)filter(from[i]);
        }
        return filtered;
    }

    /// <summary>
    /// Removes the inaudible tail. A wave that is audible up to its end is treated as a loop and left unchanged.
    /// </summary>
    public Wave Trimmed()
    {
        const double inaudible = 0.0015, fade = 0.02;
        // The limit is relative to the peak, so quiet and loud waves are cut alike. Max needs at
        // least one sample.
        var limit = inaudible * Left.Concat(Right).Max(Math.Abs);
        var end = Math.Max(Array.FindLastIndex(Left, sample => Math.Abs(sample) > limit),
            Array.FindLastIndex(Right, sample => Math.Abs(sample) > limit));
        // Fewer than 960 samples (20 ms) after the last audible one counts as a loop, and this
        // same instance is returned. In pure silence end is -1.
        if (Length - end < fade * SampleRate) return this;
        var trimmed = new Wave(end + 1);
        Array.Copy(Left, trimmed.Left, trimmed.Length);
        Array.Copy(Right, trimmed.Right, trimmed.Length);
        var seconds = (double)trimmed.Length / SampleRate;
        return trimmed.WithEnvelope(time => Math.Min(1, (seconds - time) / fade));
    }

    /// <summary>Soft clipping.</summary>
    public Wave Saturated(double amount) => Filtered(() => sample => Math.Tanh(sample * amount) / Math.Tanh(amount));

    /// <summary>Mixes in another wave at a sample offset, wrapping around at the end.</summary>
    public void Add(Wave other, int offset, double gain)
    {
        for (var i = 0; i < other.Length; i++)
        {
            // In a wave of 100 samples, offset 90 puts sample 15 at index 5. Notes of a score thus
            // ring on into the loop's start. The offset must not be negative.
            var index = (offset + i) % Length;
            Left[index] += other.Left[i] * (float)gain;
            Right[index] += other.Right[i] * (float)gain;
        }
    }
}
