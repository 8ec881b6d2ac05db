/*
 * Shapes the spectrum of a wave with low, high and band filters. The public overloads turn a fixed
 * cutoff into a function and end in Filter, which runs one recursive formula sample by sample.
 */
namespace Skirmish.Sounds;

/// <summary>Frequency filters. The cutoff can be a function of time.</summary>
internal static class Filters
{
    private enum FilterType { Low, Band, High }

    public static Wave LowPass(this Wave wave, double hz) => wave.LowPass(_ => hz);
    public static Wave LowPass(this Wave wave, Func<double, double> hz) => wave.Filter(FilterType.Low, hz, 0.7);
    public static Wave HighPass(this Wave wave, double hz) => wave.Filter(FilterType.High, _ => hz, 0.7);
    public static Wave BandPass(this Wave wave, double hz, double q) => wave.BandPass(_ => hz, q);
    public static Wave BandPass(this Wave wave, Func<double, double> hz, double q) => wave.Filter(FilterType.Band, hz, q);

    // A trapezoidal state variable filter, which stays stable while the cutoff changes.
    private static Wave Filter(this Wave wave, FilterType type, Func<double, double> hz, double q) => wave.Filtered(() =>
    {
        // The state lives in the factory's closure, so each run of the factory starts from silence
        // and time 0.
        double bandState = 0, lowState = 0, time = 0;
        return input =>
        {
            // Capped below half the sample rate, where the tangent would go to infinity.
            var g = Math.Tan(Math.PI * Math.Min(hz(time), Wave.SampleRate * 0.45) / Wave.SampleRate);
            time += 1.0 / Wave.SampleRate;
            var damping = 1 / q;
            // Solves for the high output directly, since band and low of the same sample depend on
            // it.
            var high = (input - (damping + g) * bandState - lowState) / (1 + g * (g + damping));
            var band = g * high + bandState;
            var low = g * band + lowState;
            bandState = g * high + band;
            lowState = g * band + low;
            // Multiplying by the damping keeps the gain at the band's centre at 1 for any q.
            return type switch { FilterType.Low => low, FilterType.Band => band * damping, _ => high };
        };
    });
}
