namespace Skirmish.Sounds;

/// Takes parts of a sound away. The border may move with the time.
internal static class Filters
{
    private enum Keep { Low, Band, High }

    public static Wave LowPass(this Wave wave, double hz) => wave.LowPass(_ => hz);
    public static Wave LowPass(this Wave wave, Func<double, double> hz) => wave.Pass(Keep.Low, hz, 0.7);
    public static Wave HighPass(this Wave wave, double hz) => wave.Pass(Keep.High, _ => hz, 0.7);
    public static Wave BandPass(this Wave wave, double hz, double sharpness) => wave.BandPass(_ => hz, sharpness);
    public static Wave BandPass(this Wave wave, Func<double, double> hz, double sharpness) => wave.Pass(Keep.Band, hz, sharpness);

    // A state variable filter in its trapezoidal form, which stays calm while the border moves.
    private static Wave Pass(this Wave wave, Keep keep, Func<double, double> hz, double sharpness) => wave.Through(() =>
    {
        double first = 0, second = 0, time = 0;
        return input =>
        {
            var g = Math.Tan(Math.PI * Math.Min(hz(time), Wave.Rate * 0.45) / Wave.Rate);
            time += 1.0 / Wave.Rate;
            var damping = 1 / sharpness;
            var high = (input - (damping + g) * first - second) / (1 + g * (g + damping));
            var band = g * high + first;
            var low = g * band + second;
            first = g * high + band;
            second = g * band + low;
            return keep switch { Keep.Low => low, Keep.Band => band * damping, _ => high };
        };
    });
}
