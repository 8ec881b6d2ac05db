namespace Skirmish.Sounds;

/// Bars of music over a row of chords, one a bar. It ends where it begins, so that it can go round for ever.
internal sealed class Score
{
    private const double SecondsPerBar = 2.5;

    private static readonly string[] notes = ["C", "C#", "D", "D#", "E", "F", "F#", "G", "G#", "A", "A#", "B"];

    private readonly string[] chords;
    private readonly Wave loop;
    private readonly Random hand = new(1);

    public Score(string chords)
    {
        this.chords = chords.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        loop = new Wave((int)(this.chords.Length * SecondsPerBar * Wave.Rate));
    }

    /// A pattern has one or more bars with | between them and goes round until the last bar. Each bar is cut into as many
    /// steps as it has signs: a note (A4), a tone of the chord (1 is the lowest, 4 the same an octave up), all of them (*),
    /// its root (R) or fifth (V), a stroke (x), the last one held (-) or nothing (.).
    public Score Play(Instrument instrument, double loudness, string pattern, int octave = 4, double place = 0, Range? bars = null)
    {
        var parts = pattern.Split('|').Select(part => part.Split(' ', StringSplitOptions.RemoveEmptyEntries)).ToArray();
        var (first, count) = (bars ?? Range.All).GetOffsetAndLength(chords.Length);
        for (var bar = 0; bar < count; bar++)
        {
            var steps = parts[bar % parts.Length];
            for (var step = 0; step < steps.Length; step++)
            {
                var held = 1 + steps.Skip(step + 1).TakeWhile(sign => sign == "-").Count();
                var start = (first + bar + (double)step / steps.Length) * SecondsPerBar;
                // Nobody plays like a machine: the first stroke counts most, and none is quite in time.
                var weight = loudness * (step == 0 ? 1 : 0.82) * (0.92 + hand.NextDouble() * 0.16);
                var sample = (int)((start + hand.NextDouble() * 0.006) * Wave.Rate);
                foreach (var note in Notes(steps[step], chords[first + bar], octave))
                    loop.Add(instrument(Pitch(note), held * SecondsPerBar / steps.Length).Panned(place), sample, weight);
            }
        }
        return this;
    }

    public Wave InRoom(double amount, double seconds = 1.6) => loop.InEndlessRoom(amount, seconds);

    public static double Pitch(string note) => Pitch(Number(note));

    private static double Pitch(int note) => 440 * Math.Pow(2, (note - 69) / 12.0);

    private static int Number(string note) => Array.IndexOf(notes, note[..^1]) + 12 * (note[^1] - '0' + 1);

    private static IEnumerable<int> Notes(string sign, string chord, int octave)
    {
        var root = Number(chord.TrimEnd('m') + octave);
        int[] tones = [root, root + (chord.EndsWith('m') ? 3 : 4), root + 7];
        // Folded into one octave, so that neighbouring chords share their place.
        var bottom = Number("C" + octave);
        int[] folded = [.. tones.Select(tone => bottom + (tone - bottom) % 12).Order()];
        return sign switch
        {
            "." or "-" => [],
            "x" or "R" => [root],
            "V" => [root + 7],
            "*" => folded,
            _ when int.TryParse(sign, out var tone) => [folded[(tone - 1) % 3] + (tone - 1) / 3 * 12],
            _ => [Number(sign)],
        };
    }
}
