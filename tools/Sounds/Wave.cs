namespace Skirmish.Sounds;

/// A piece of sound for two ears. Recipes make some, bend them and lay them over each other.
internal sealed class Wave(int length)
{
    public const int Rate = 48000;

    public readonly float[] Left = new float[length], Right = new float[length];

    public int Length => Left.Length;

    /// The shape gives the sample for each point of a turn, 0 to 1; the pitch may move with the time.
    public static Wave Tone(double seconds, Func<double, double> hz, Func<double, double> shape)
    {
        var wave = new Wave((int)(seconds * Rate));
        var turn = 0.0;
        for (var i = 0; i < wave.Length; i++)
        {
            wave.Left[i] = wave.Right[i] = (float)shape(turn);
            turn = (turn + hz((double)i / Rate) / Rate) % 1;
        }
        return wave;
    }

    public static Wave Tone(double seconds, double hz, Func<double, double> shape) => Tone(seconds, _ => hz, shape);

    /// The same on both sides; two seeds, one panned to each, make it wide.
    public static Wave Noise(double seconds, int seed = 1)
    {
        var random = new Random(seed);
        return Tone(seconds, 0, _ => random.NextDouble() * 2 - 1);
    }

    public static Wave operator +(Wave a, Wave b)
    {
        var sum = new Wave(Math.Max(a.Length, b.Length));
        sum.Add(a, 0, 1);
        sum.Add(b, 0, 1);
        return sum;
    }

    public static Wave operator *(Wave wave, double gain) => wave.Shaped(_ => gain);

    public Wave Shaped(Func<double, double> loudness)
    {
        var shaped = new Wave(Length);
        for (var i = 0; i < Length; i++)
        {
            var gain = (float)loudness((double)i / Rate);
            (shaped.Left[i], shaped.Right[i]) = (Left[i] * gain, Right[i] * gain);
        }
        return shaped;
    }

    public Wave After(double seconds)
    {
        var late = new Wave(Length + (int)(seconds * Rate));
        late.Add(this, late.Length - Length, 1);
        return late;
    }

    /// From -1, left, to 1, right.
    public Wave Panned(double place)
    {
        var panned = new Wave(Length);
        for (var i = 0; i < Length; i++)
            (panned.Left[i], panned.Right[i]) = (Left[i] * (float)Math.Min(1, 1 - place), Right[i] * (float)Math.Min(1, 1 + place));
        return panned;
    }

    public Wave Through(Func<Func<double, double>> makeFilter)
    {
        var filtered = new Wave(Length);
        foreach (var (from, to) in new[] { (Left, filtered.Left), (Right, filtered.Right) })
        {
            var filter = makeFilter();
            for (var i = 0; i < Length; i++) to[i] = (float)filter(from[i]);
        }
        return filtered;
    }

    /// Without the end that nobody hears any more. What sounds to its last moment is a loop and stays whole.
    public Wave Trimmed()
    {
        const double inaudible = 0.0015, fade = 0.02;
        var limit = inaudible * Left.Concat(Right).Max(Math.Abs);
        var end = Math.Max(Array.FindLastIndex(Left, sample => Math.Abs(sample) > limit), Array.FindLastIndex(Right, sample => Math.Abs(sample) > limit));
        if (Length - end < fade * Rate) return this;
        var trimmed = new Wave(end + 1);
        Array.Copy(Left, trimmed.Left, trimmed.Length);
        Array.Copy(Right, trimmed.Right, trimmed.Length);
        var seconds = (double)trimmed.Length / Rate;
        return trimmed.Shaped(time => Math.Min(1, (seconds - time) / fade));
    }

    /// Rounds off what is loud, which also makes it warmer.
    public Wave Driven(double amount) => Through(() => sample => Math.Tanh(sample * amount) / Math.Tanh(amount));

    /// Adds another wave from that sample on. What runs over the end comes in again at the beginning.
    public void Add(Wave other, int at, double gain)
    {
        for (var i = 0; i < other.Length; i++)
        {
            var place = (at + i) % Length;
            Left[place] += other.Left[i] * (float)gain;
            Right[place] += other.Right[i] * (float)gain;
        }
    }
}
