namespace Skirmish.Sounds;

/// <summary>Sequences a seamless music loop over a chord progression with one chord per bar.</summary>
internal sealed class Score
{
    private const double SecondsPerBar = 2.5;

    private static readonly string[] noteNames = ["C", "C#", "D", "D#", "E", "F", "F#", "G", "G#", "A", "A#", "B"];

    private readonly string[] chords;
    private readonly Wave loop;
    private readonly Random random = new(1);

    public Score(string chords)
    {
        this.chords = chords.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        loop = new Wave((int)(this.chords.Length * SecondsPerBar * Wave.SampleRate));
    }

    /// <summary>
    /// Adds a repeating pattern of bars separated by |. Each symbol is one equal step of its bar: a note (A4), a chord tone (1 is
    /// the lowest, 4 the same an octave up), the whole chord (*), its root (R) or fifth (V), a drum hit (x), a tie (-) or a rest
    /// (.).
    /// </summary>
    public Score Play(Instrument instrument, double gain, string pattern, int octave = 4, double pan = 0, Range? bars = null)
    {
        var patternBars = pattern.Split('|').Select(text => text.Split(' ', StringSplitOptions.RemoveEmptyEntries)).ToArray();
        var (first, count) = (bars ?? Range.All).GetOffsetAndLength(chords.Length);
        for (var bar = 0; bar < count; bar++)
        {
            var steps = patternBars[bar % patternBars.Length];
            for (var step = 0; step < steps.Length; step++)
            {
                var heldSteps = 1 + steps.Skip(step + 1).TakeWhile(symbol => symbol == "-").Count();
                var start = (first + bar + (double)step / steps.Length) * SecondsPerBar;
                // Humanize: accent the first step and randomize velocity and timing slightly.
                var velocity = gain * (step == 0 ? 1 : 0.82) * (0.92 + random.NextDouble() * 0.16);
                var sample = (int)((start + random.NextDouble() * 0.006) * Wave.SampleRate);
                foreach (var note in Notes(steps[step], chords[first + bar], octave))
                    loop.Add(instrument(Frequency(note), heldSteps * SecondsPerBar / steps.Length).Panned(pan), sample,
                        velocity);
            }
        }
        return this;
    }

    public Wave WithReverb(double amount, double seconds = 1.6) => loop.WithLoopedReverb(amount, seconds);

    public static double Frequency(string note) => Frequency(MidiNumber(note));

    private static double Frequency(int note) => 440 * Math.Pow(2, (note - 69) / 12.0);

    private static int MidiNumber(string note) => Array.IndexOf(noteNames, note[..^1]) + 12 * (note[^1] - '0' + 1);

    private static IEnumerable<int> Notes(string symbol, string chord, int octave)
    {
        var root = MidiNumber(chord.TrimEnd('m') + octave);
        int[] tones = [root, root + (chord.EndsWith('m') ? 3 : 4), root + 7];
        // Fold the tones into one octave, so that consecutive chords stay in the same register.
        var bottom = MidiNumber("C" + octave);
        int[] folded = [.. tones.Select(tone => bottom + (tone - bottom) % 12).Order()];
        return symbol switch
        {
            "." or "-" => [],
            "x" or "R" => [root],
            "V" => [root + 7],
            "*" => folded,
            _ when int.TryParse(symbol, out var tone) => [folded[(tone - 1) % 3] + (tone - 1) / 3 * 12],
            _ => [MidiNumber(symbol)],
        };
    }
}
