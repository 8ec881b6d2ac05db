namespace Skirmish.Sounds;

/// The walls around a sound: echoes that grow dense and dull.
internal static class Room
{
    // Times in samples without a common divisor, so that no pitch of the room's own is heard.
    private static readonly int[] echoes = [1433, 1601, 1867, 2053, 2251, 2399], smears = [241, 557, 113];

    /// The sound with its room around it, and the time that this takes to fade.
    public static Wave InRoom(this Wave wave, double amount, double seconds = 1.2)
    {
        var longer = new Wave(wave.Length + (int)(seconds * Wave.Rate));
        longer.Add(wave, 0, 1);
        longer.Add(longer.Echoed(seconds), 0, amount);
        return longer;
    }

    /// For music that begins again where it ends: the room still rings from the last time.
    public static Wave InEndlessRoom(this Wave wave, double amount, double seconds)
    {
        var twice = new Wave(wave.Length * 2);
        twice.Add(wave, 0, 1);
        twice.Add(wave, wave.Length, 1);
        var echoed = twice.Echoed(seconds);
        var loop = new Wave(wave.Length);
        loop.Add(wave, 0, 1);
        for (var i = 0; i < loop.Length; i++)
        {
            loop.Left[i] += echoed.Left[i + loop.Length] * (float)amount;
            loop.Right[i] += echoed.Right[i + loop.Length] * (float)amount;
        }
        return loop;
    }

    private static Wave Echoed(this Wave wave, double seconds)
    {
        var side = 0;
        return wave.HighPass(180).Through(() =>
        {
            // The ears hear slightly different rooms.
            var shift = side++ * 37;
            var walls = echoes.Select(delay => Echo(delay + shift, seconds)).ToArray();
            var smear = smears.Select(delay => Smear(delay + shift)).ToArray();
            return sample => smear.Aggregate(walls.Sum(wall => wall(sample)) / walls.Length, (sum, next) => next(sum));
        });
    }

    private static Func<double, double> Echo(int delay, double seconds)
    {
        var memory = new double[delay];
        var back = Math.Pow(0.001, delay / (seconds * Wave.Rate));
        var dull = 0.0;
        var place = 0;
        return sample =>
        {
            var heard = memory[place];
            dull += (heard - dull) * 0.55;
            memory[place] = sample + dull * back;
            place = (place + 1) % delay;
            return heard;
        };
    }

    private static Func<double, double> Smear(int delay)
    {
        var memory = new double[delay];
        var place = 0;
        return sample =>
        {
            var heard = memory[place];
            memory[place] = sample + heard * 0.5;
            place = (place + 1) % delay;
            return heard - sample * 0.5;
        };
    }
}
