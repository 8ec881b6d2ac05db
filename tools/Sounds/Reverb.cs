namespace Skirmish.Sounds;

/// <summary>A Schroeder reverb: parallel damped comb filters followed by all-pass filters.</summary>
internal static class Reverb
{
    // Delays in samples. They are coprime, so the reverb has no audible resonance.
    private static readonly int[] combDelays = [1433, 1601, 1867, 2053, 2251, 2399], allPassDelays = [241, 557, 113];

    /// <summary>Adds reverb and extends the wave by the decay time.</summary>
    public static Wave WithReverb(this Wave wave, double amount, double seconds = 1.2)
    {
        var result = new Wave(wave.Length + (int)(seconds * Wave.SampleRate));
        result.Add(wave, 0, 1);
        result.Add(result.WetSignal(seconds), 0, amount);
        return result;
    }

    /// <summary>Adds reverb to a loop: the tail wraps around to the start.</summary>
    public static Wave WithLoopedReverb(this Wave wave, double amount, double seconds)
    {
        var twice = new Wave(wave.Length * 2);
        twice.Add(wave, 0, 1);
        twice.Add(wave, wave.Length, 1);
        var wet = twice.WetSignal(seconds);
        var loop = new Wave(wave.Length);
        loop.Add(wave, 0, 1);
        for (var i = 0; i < loop.Length; i++)
        {
            loop.Left[i] += wet.Left[i + loop.Length] * (float)amount;
            loop.Right[i] += wet.Right[i + loop.Length] * (float)amount;
        }
        return loop;
    }

    private static Wave WetSignal(this Wave wave, double seconds)
    {
        var channel = 0;
        return wave.HighPass(180).Filtered(() =>
        {
            // Slightly different delays per channel widen the stereo image.
            var shift = channel++ * 37;
            var combs = combDelays.Select(delay => CombFilter(delay + shift, seconds)).ToArray();
            var allPasses = allPassDelays.Select(delay => AllPassFilter(delay + shift)).ToArray();
            return sample => allPasses.Aggregate(combs.Sum(comb => comb(sample)) / combs.Length, (sum, next) => next(sum));
        });
    }

    private static Func<double, double> CombFilter(int delay, double seconds)
    {
        var buffer = new double[delay];
        var feedback = Math.Pow(0.001, delay / (seconds * Wave.SampleRate));
        var damped = 0.0;
        var index = 0;
        return sample =>
        {
            var delayed = buffer[index];
            damped += (delayed - damped) * 0.55;
            buffer[index] = sample + damped * feedback;
            index = (index + 1) % delay;
            return delayed;
        };
    }

    private static Func<double, double> AllPassFilter(int delay)
    {
        var buffer = new double[delay];
        var index = 0;
        return sample =>
        {
            var delayed = buffer[index];
            buffer[index] = sample + delayed * 0.5;
            index = (index + 1) % delay;
            return delayed - sample * 0.5;
        };
    }
}
