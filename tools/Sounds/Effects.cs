/*
 * Builds interface, reward and battle sounds as well as the engine and fire loops. One-shot sounds
 * mix notes from Play and Chord with noise from helpers such as Whoosh and Thud, while vehicles
 * and fire pass a recipe to Loop, which makes the end meet the start. The methods build their
 * waves anew and share no mutable state here, so Program can run them in parallel. Scatter seeds
 * its own Random with a constant, so its grains fall in the same places in each run.
 */
using static Skirmish.Sounds.Instruments;
using static Skirmish.Sounds.Signals;

namespace Skirmish.Sounds;

/// <summary>Synthesized sound effects. All are short and soft, without harsh highs.</summary>
internal static partial class Effects
{
    public static Wave Tap() =>
        Wave.Tone(0.09, Sweep(520, 880, 0.03), Sine).WithEnvelope(Decay(0.08))
        + Play(Marimba, 0, 0.3, "C6").WithEnvelope(Decay(0.2));

    public static Wave Open() => Whoosh(0.3, 500, 2600) * 0.25 + Play(Marimba, 0.07, 0.5, "G4", "C5", "E5");

    public static Wave Close() => Whoosh(0.25, 2200, 500) * 0.25 + Play(Marimba, 0.07, 0.5, "E5", "C5", "G4");

    public static Wave Error() => (Play(Pizzicato, 0.13, 0.6, "E3", "D#3") + Play(Marimba, 0.13, 0.4, "E3", "D#3")).LowPass(1800);

    public static Wave Coin() =>
        (Play(Glass, 0.055, 0.5, "G6", "D7").LowPass(7000).WithEnvelope(Decay(0.6))
            + Play(Kalimba, 0.055, 0.3, "G5", "D6").WithEnvelope(Decay(0.4))).WithReverb(0.15, 0.4);

    public static Wave CoinLand() =>
        Wave.Tone(0.12, Sweep(700, 1250, 0.05), Sine).WithEnvelope(Decay(0.1)) + Glass(2637, 0).WithEnvelope(Decay(0.3)) * 0.2;

    public static Wave Reward() =>
        (Play(Celesta, 0.075, 0.6, "C5", "E5", "G5", "C6", "E6") + Sparkle(0.7).Delayed(0.25) * 0.25).WithReverb(0.35);

    public static Wave Chest() => (Creak() * 0.5 + Thud(110) * 0.5 + (Whoosh(0.5, 400, 3200) * 0.3).Delayed(0.2)
        + Play(Celesta, 0.06, 0.5, "F4", "A4", "C5", "F5", "A5", "C6").Delayed(0.35) + (Sparkle(1) * 0.3).Delayed(0.6))
        .WithReverb(0.35);

    public static Wave Upgrade() => (Whoosh(0.5, 300, 3500) * 0.3 + Play(Kalimba, 0.06, 0.5, "C4", "G4", "C5", "E5", "G5")
        + Chord(Celesta, 0.1, 0.4, "C5", "G5", "C6").Delayed(0.36) + (Sparkle(0.6) * 0.2).Delayed(0.4)).WithReverb(0.3);

    /// <summary>
    /// The horn's two beats of 0.12 s end at 0.24 s, which is where the chord and the celesta run
    /// enter.
    /// </summary>
    public static Wave LevelUp() => (Play(Horn, 0.12, 0.5, "G4", "C5") + Chord(Horn, 0.6, 0.35, "E4", "G4", "C5").Delayed(0.24)
        + Play(Celesta, 0.07, 0.35, "C5", "E5", "G5", "C6", "E6").Delayed(0.24) + Kick(0, 0) * 0.7).WithReverb(0.35);

    /// <summary>
    /// The rests keep the marimba in line with the horn chords: at 0.09 s a slot, D5 in slot 4
    /// falls at 0.36 s and C6 in slot 8 at 0.72 s, just where the second and third chords start. A
    /// new beat needs new delays.
    /// </summary>
    public static Wave Win() => (Chord(Horn, 0.3, 0.35, "C4", "F4", "A4") + Chord(Horn, 0.3, 0.35, "D4", "G4", "B4").Delayed(0.36)
        + Chord(Horn, 1.3, 0.42, "E4", "G4", "C5").Delayed(0.72)
        + Play(Marimba, 0.09, 0.5, "C5", "F5", "A5", ".", "D5", "G5", "B5", ".", "C6")
        + (Snare(0, 0) * 0.3).Delayed(0.54) + (Kick(0, 0) * 0.8).Delayed(0.72) + (Sparkle(1.2) * 0.25).Delayed(0.8))
        .WithReverb(0.4, 1.8);

    /// <summary>
    /// Three horn notes of 0.33 s fill 0.99 s. The final chord, the fourth marimba note and the tom
    /// then land together, so the beat and both delays must change as one.
    /// </summary>
    public static Wave Lose() => (Play(Horn, 0.33, 0.5, "E4", "D4", "C4") + Chord(Horn, 1, 0.35, "A3", "C4", "E4").Delayed(0.99)
        + Play(Marimba, 0.33, 0.4, "A4", "G4", "E4", "A3") + (Tom(70, 0) * 0.5).Delayed(0.99)).LowPass(2200).WithReverb(0.4, 1.8);

    public static Wave BuildingCaptured() =>
        (Thud(130) * 0.5 + Chord(Marimba, 0.1, 0.4, "C5", "E5") + Chord(Marimba, 0.1, 0.45, "G5", "C6").Delayed(0.1)
        + Chord(Horn, 0.18, 0.25, "C4", "G4").Delayed(0.1)).WithReverb(0.25, 0.7);

    public static Wave BuildingLost() =>
        (Thud(95) * 0.6 + Chord(Marimba, 0.1, 0.45, "E4", "G4") + Chord(Marimba, 0.1, 0.45, "C4", "D#4").Delayed(0.13)
        + Chord(Horn, 0.22, 0.2, "C3", "D#3").Delayed(0.13)).LowPass(2400).WithReverb(0.25, 0.7);

    public static Wave Reinforced() => Play(Kalimba, 0.06, 0.5, "G4", "C5");

    public static Wave SquadSent() =>
        Whoosh(0.28, 350, 1500) * 0.5 + Play(Marimba, 0.065, 0.45, "C4", "G4", "C5") + Snare(0, 0) * 0.12;

    public static Wave Collected() =>
        (Play(Kalimba, 0.05, 0.5, "E5", "A5", "C6") + Whoosh(0.25, 800, 3000) * 0.2).WithReverb(0.2, 0.5);

    public static Wave Shot() =>
        Wave.Tone(0.22, Sweep(420, 75, 0.12), Sine).WithEnvelope(Decay(0.2))
            + Wave.Noise(0.15).LowPass(Sweep(3500, 400, 0.1)).WithEnvelope(Decay(0.12)) * 0.7;

    public static Wave Rocket() => Whoosh(0.7, 500, 1900) * 0.7 + Wave.Noise(0.7, 3).LowPass(500).WithEnvelope(Decay(0.7)) * 0.6;

    public static Wave Hit() => Thud(170) * 0.8 + WoodBlock(0, 0) * 0.2;

    /// <summary>
    /// The size is the length of tone and noise in seconds and also stretches the sweeps, decays
    /// and reverb, so a bigger blast falls more slowly. It must be large enough for Crackle to get
    /// a grain: size * 0.5 * 70 has to reach 1, or the sum in Scatter throws.
    /// </summary>
    public static Wave Explosion(double size) =>
        (Wave.Tone(size, Sweep(160, 44, size * 0.4), Sine).WithEnvelope(Decay(size)).Saturated(3) * 0.35
        + Wave.Noise(size, 2).LowPass(Sweep(4200, 160, size * 0.6)).WithEnvelope(Decay(size)) * 2.4
        + Crackle(size * 0.5, 70).Delayed(0.05) * 0.5).Saturated(1.5).WithReverb(0.25, size);

    public static Wave Freeze() =>
        (Sparkle(0.6) * 0.5 + Whoosh(0.5, 4200, 1400) * 0.3 + Play(Glass, 0.05, 0.3, "E6", "B5", "G5")).WithReverb(0.4);

    public static Wave Plane()
    {
        // A bell curve that peaks at 1 when the plane passes at 1.1 s and is down to 0.37 half a
        // second before and after.
        double FlybyEnvelope(double time) => Math.Exp(-Math.Pow((time - 1.1) / 0.5, 2));
        // Imitates the Doppler drop: about 184 Hz at the start, 150 Hz at 1.1 s and 116 Hz at the
        // end.
        double Pitch(double time) => 150 - 34 * Math.Tanh((time - 1.1) * 3);
        var engine = Wave.Tone(2.4, Pitch, Saw(150)).LowPass(900) * 0.4
            + Wave.Noise(2.4).BandPass(time => Pitch(time) * 6, 1.2);
        var flight = engine.WithEnvelope(FlybyEnvelope);
        // Two copies at opposite pans crossfade, so the plane crosses from one side to the other.
        // The 2.4 must match the length of the waves: past it, the first gain would turn negative.
        return flight.Panned(-1).WithEnvelope(time => 1 - time / 2.4) + flight.Panned(1).WithEnvelope(time => time / 2.4);
    }

    public static Wave NoTarget() => (Wave.Tone(0.1, 660, Sine).WithEnvelope(Envelope(0.01, 0.06, 0.03))
        + Wave.Tone(0.16, 495, Sine).WithEnvelope(Envelope(0.01, 0.1, 0.05)).Delayed(0.13)).LowPass(1500);

    /// <summary>
    /// Each wail lasts 0.6 s and the next starts after 0.7 s, leaving a gap of 0.1 s.
    /// </summary>
    public static Wave Siren() => Enumerable.Range(0, 3)
        .Select(i => Wave.Tone(0.6, Sweep(294, 440, 0.35), Saw(440)).WithEnvelope(Envelope(0.05, 0.4, 0.15)).Delayed(0.7 * i))
        .Aggregate((a, b) => a + b).LowPass(1600);

    /// <summary>
    /// The second chord is the first raised by a semitone, and enters at 1.2 s together with the
    /// third tom.
    /// </summary>
    public static Wave BossSpawn() =>
        (Chord(Horn, 1.1, 0.5, "A2", "E3", "A3") + (Chord(Horn, 0.9, 0.4, "A#2", "F3", "A#3")).Delayed(1.2)
        + Tom(62, 0) + Tom(62, 0).Delayed(0.6) + Tom(55, 0).Delayed(1.2) + Explosion(1.2) * 0.25).WithReverb(0.45, 2);

    /// <summary>
    /// In the recipes given to Loop, time is the length to render, 2.1 s for a loop of 2 s, not a
    /// position. The rates fit the loop: 22, 74 and 11 per second make 44, 148 and 22 whole cycles
    /// in 2 s.
    /// </summary>
    public static Wave Tank() =>
        Loop(2, time => EnginePulses(time, 22, 74) + Wave.Noise(time, 3).BandPass(950, 2).WithEnvelope(Tremolo(11, 0.2)));

    public static Wave Helicopter() =>
        Loop(2, time => EnginePulses(time, 13, 96) + Wave.Noise(time, 3).BandPass(700, 0.7).WithEnvelope(Tremolo(13, 0)) * 1.2);

    /// <summary>
    /// 130.5 Hz is a fifth above 87 Hz and still fits the loop, with 261 cycles in 2 s.
    /// </summary>
    public static Wave Hovercraft() => Loop(2, time => Wave.Noise(time, 3).BandPass(620, 0.9).WithEnvelope(Tremolo(6, 0.8)) * 1.2
        + Wave.Tone(time, 87, Triangle) * 0.3 + Wave.Tone(time, 130.5, Triangle) * 0.16);

    /// <summary>
    /// Four steps half a second apart fill the loop of 2 s. The quiet hum is the seed of the sum
    /// and runs beneath them.
    /// </summary>
    public static Wave Walker() => Loop(2, time => new[] { 120.0, 105, 120, 105 }
        .Select((hz, step) => (Thud(hz) + WoodBlock(0, 0) * 0.2).Delayed(step * 0.5))
        .Aggregate(Wave.Tone(time, 110, Triangle) * 0.06, (sum, step) => sum + step));

    public static Wave Fire() => Loop(4, time => Crackle(time, 22) + Wave.Noise(time, 9).BandPass(480, 0.6) * 0.06);

    /// <summary>
    /// The beat is both the spacing of the notes and the length asked of the instrument; struck
    /// instruments ignore that length and ring on over the next notes. A "." adds an empty wave but
    /// still uses up its slot. At least one note is needed, since Aggregate without a seed throws
    /// on an empty sequence.
    /// </summary>
    private static Wave Play(Instrument instrument, double beat, double gain, params string[] notes) => notes
        .Select((note, index) =>
            note == "." ? new Wave(0) : (instrument(Score.Frequency(note), beat) * gain).Delayed(index * beat))
        .Aggregate((sum, next) => sum + next);

    /// <summary>
    /// The notes start together, so seconds is their length here, not a spacing. An empty list of
    /// notes throws.
    /// </summary>
    private static Wave Chord(Instrument instrument, double seconds, double gain, params string[] notes) => notes
        .Select(note => instrument(Score.Frequency(note), seconds) * gain).Aggregate((sum, next) => sum + next);

    /// <summary>Band-passed noise that sweeps between two frequencies.</summary>
    private static Wave Whoosh(double seconds, double from, double to) =>
        Wave.Noise(seconds).BandPass(Sweep(from, to, seconds), 1.6).WithEnvelope(Envelope(seconds * 0.4, 0, seconds * 0.6));

    /// <summary>
    /// The pitch starts at 1.8 times hz and settles within 0.05 s, which gives the knock: Thud(60)
    /// falls from 108 to 60 Hz.
    /// </summary>
    private static Wave Thud(double hz) =>
        Wave.Tone(0.3, Sweep(hz * 1.8, hz, 0.05), Sine).WithEnvelope(Decay(0.25))
            + Wave.Noise(0.06, 4).LowPass(1200).WithEnvelope(Decay(0.05)) * 0.6;

    /// <summary>Randomly timed glass notes from the C major pentatonic scale.</summary>
    private static Wave Sparkle(double seconds) => Scatter(seconds, 16, (random, _) =>
        Glass(Score.Frequency(new[] { "C6", "D6", "E6", "G6", "A6", "C7" }[random.Next(6)]), 0)
            * (0.2 + 0.5 * random.NextDouble()));

    /// <summary>
    /// Squaring the draw makes loud grains rare: a draw of 0.5 gives a gain of 0.75, and only draws
    /// near 1 come close to 3.
    /// </summary>
    private static Wave Crackle(double seconds, double perSecond) => Scatter(seconds, perSecond, (random, _) =>
        Wave.Noise(0.02, random.Next()).BandPass(700 + 2200 * random.NextDouble(), 2)
            .WithEnvelope(Decay(0.015)) * (3 * Math.Pow(random.NextDouble(), 2)));

    /// <summary>Creaking wood: short pulses of varying pitch.</summary>
    private static Wave Creak() => Scatter(0.3, 70, (random, progress) =>
        Wave.Tone(0.03, 240 + 160 * progress, Triangle).WithEnvelope(Decay(0.025)) * (0.4 + 0.4 * random.NextDouble()));

    /// <summary>
    /// Sums short grains at random times and pans. The second argument of create is the grain's
    /// index as a fraction from 0 to below 1; it does not follow the start time, which is drawn
    /// separately, so Creak's pitches are shuffled in time. A grain that starts late can ring past
    /// seconds.
    /// </summary>
    private static Wave Scatter(double seconds, double perSecond, Func<Random, double, Wave> create)
    {
        // The constant seed repeats the same draws in each run. Grains take their numbers in turn,
        // so one more draw inside create shifts those that follow.
        var random = new Random(4);
        // Rounds down, so Sparkle(0.6) gets 9 notes from 9.6. The count must be at least 1, or
        // Aggregate throws.
        var count = (int)(seconds * perSecond);
        return Enumerable.Range(0, count)
            .Select(index =>
                create(random, (double)index / count).Panned(random.NextDouble() - 0.5).Delayed(random.NextDouble() * seconds))
            .Aggregate((sum, next) => sum + next);
    }

    /// <summary>
    /// The overtones are whole multiples of hz, so they complete whole cycles in a loop whenever hz
    /// does.
    /// </summary>
    private static Wave EnginePulses(double seconds, double perSecond, double hz) =>
        Wave.Tone(seconds, hz, phase =>
            Triangle(phase) + 0.7 * Sine(phase * 2 % 1) + 0.5 * Sine(phase * 4 % 1) + 0.3 * Sine(phase * 7 % 1))
            .WithEnvelope(Tremolo(perSecond, 0.15)).LowPass(1500);

    /// <summary>
    /// The gain moves between floor and 1. Squaring narrows the peaks into pulses: with a floor of
    /// 0.15, the midpoint of the sine gives 0.15 + 0.85 * 0.25 = 0.36.
    /// </summary>
    private static Func<double, double> Tremolo(double perSecond, double floor) =>
        time => floor + (1 - floor) * Math.Pow(0.5 + 0.5 * Sine(time * perSecond % 1), 2);

    /// <summary>
    /// Builds a seamless loop by crossfading the tail into the start. Periodic parts must fit a whole number of cycles.
    /// </summary>
    private static Wave Loop(double seconds, Func<double, Wave> create)
    {
        const double fade = 0.1;
        var wave = create(seconds + fade);
        var loop = new Wave((int)(seconds * Wave.SampleRate));
        // The wave is 0.1 s longer than the loop, and that tail is mixed into the start. The two
        // gains add up to 1: in a loop of 2 s, the sample at 0.03 s gets 0.3 and the one at 2.03 s
        // gets 0.7. Whole cycles give both the same phase, so they do not cancel.
        loop.Add(wave.WithEnvelope(time => Math.Clamp(Math.Min(time, seconds + fade - time) / fade, 0, 1)), 0, 1);
        return loop;
    }
}
