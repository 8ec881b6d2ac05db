namespace Skirmish.Sounds;

/// <summary>Waveforms (functions of phase, 0 to 1) and envelopes (functions of time in seconds).</summary>
internal static class Signals
{
    private const double SixtyDecibels = 6.908;

    public static double Sine(double phase) => Math.Sin(phase * Math.Tau);

    public static double Triangle(double phase) => 1 - 4 * Math.Abs((phase + 0.25) % 1 - 0.5);

    /// <summary>A sawtooth, band-limited with PolyBLEP to reduce aliasing.</summary>
    public static Func<double, double> Saw(double hz)
    {
        var step = hz / Wave.SampleRate;
        return phase => 2 * phase - 1 - PolyBlep(phase, step);
    }

    /// <summary>A 1 ms attack, then an exponential decay that reaches -60 dB after the given time.</summary>
    public static Func<double, double> Decay(double seconds) =>
        time => Math.Min(1, time / 0.001) * Math.Exp(-SixtyDecibels * time / seconds);

    /// <summary>An attack-hold-release envelope; times are in seconds.</summary>
    public static Func<double, double> Envelope(double attack, double hold, double release) => time =>
        time < attack ? SmoothStep(time / attack)
        : time < attack + hold ? 1
        : SmoothStep(Math.Max(0, 1 - (time - attack - hold) / release));

    /// <summary>An exponential sweep that then holds its final value.</summary>
    public static Func<double, double> Sweep(double from, double to, double seconds) =>
        time => from * Math.Pow(to / from, Math.Min(1, time / seconds));

    private static double SmoothStep(double t) => t * t * (3 - 2 * t);

    private static double PolyBlep(double phase, double step)
    {
        if (phase < step)
        {
            var t = phase / step;
            return 2 * t - t * t - 1;
        }
        if (phase > 1 - step)
        {
            var t = (phase - 1) / step;
            return t * t + 2 * t + 1;
        }
        return 0;
    }
}
