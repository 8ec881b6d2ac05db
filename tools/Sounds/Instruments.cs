/*
 * Synthesizes the notes and drum hits that Music and Effects play, each from a pitch and a length
 * through the Instrument signature. Tuned bars go through StruckBar, which sums decaying sine
 * partials; the others filter and shape tones or noise themselves. Pad, Strings, Horn, Flute, Bass
 * and DistortedBass hold for the given length and add a short release, so their waves outlast it
 * and overlap the next note.
 */
using static Skirmish.Sounds.Signals;

namespace Skirmish.Sounds;

/// <summary>Synthesizes one note.</summary>
internal delegate Wave Instrument(double hz, double seconds);

/// <summary>
/// The struck, plucked and drum sounds ignore seconds and ring for a fixed time, so callers may
/// pass 0. Kick, Snare, Shaker and WoodBlock ignore hz as well; they take it to fit the delegate.
/// </summary>
internal static class Instruments
{
    /// <summary>
    /// The tuples are ratio, gain and length relative to the fundamental: the partial at 3.93 times
    /// hz has gain 0.4 and lasts 0.9 * 0.3 = 0.27 s.
    /// </summary>
    public static Wave Marimba(double hz, double seconds) =>
        StruckBar(hz, 0.9, (1, 1, 1), (3.93, 0.4, 0.3), (9.3, 0.16, 0.12)) + Click(2600) * 0.5;
    public static Wave Kalimba(double hz, double seconds) =>
        StruckBar(hz, 1.5, (1, 1, 1), (2.01, 0.25, 0.5), (5.4, 0.22, 0.2), (8.9, 0.08, 0.1)) + Click(3200) * 0.3;
    public static Wave Celesta(double hz, double seconds) =>
        StruckBar(hz, 2.2, (1, 1, 1), (2, 0.4, 0.7), (4.02, 0.3, 0.4), (6.8, 0.12, 0.2));
    /// <summary>
    /// StruckBar leaves out partials from 0.4 of the sample rate upwards, so high notes lose
    /// overtones instead of aliasing.
    /// </summary>
    public static Wave Glass(double hz, double seconds) => StruckBar(hz, 1.6, (1, 1, 1), (2.76, 0.4, 0.6), (5.4, 0.2, 0.35));

    public static Wave Pad(double hz, double seconds)
    {
        Wave Voice(double detune, double pan) => Wave.Tone(seconds + 1.4, hz * detune, Saw(hz)).Panned(pan);
        // The outer voices are detuned by 0.35% in opposite directions, which makes them beat
        // slowly against the centre. The cutoff drifts between 1000 and 2000 Hz.
        return (Voice(0.9965, -0.8) + Voice(1.0035, 0.8) + Wave.Tone(seconds + 1.4, hz, Triangle))
            .LowPass(time => 1500 + 500 * Sine(time * 0.3 % 1))
            .WithEnvelope(Envelope(0.9, Math.Max(0, seconds - 0.9), 1.3)) * 0.4;
    }

    /// <summary>
    /// The cutoff falls from the 16th to the 2nd harmonic in 0.22 s, so the pluck starts bright and
    /// dulls as it fades.
    /// </summary>
    public static Wave Pizzicato(double hz, double seconds) => Wave.Tone(0.6, hz, Saw(hz))
        .LowPass(Sweep(hz * 16, hz * 2, 0.22)).WithEnvelope(Decay(0.55)) * 0.9;

    public static Wave Strings(double hz, double seconds)
    {
        Wave Voice(double detune, double pan) => Wave.Tone(seconds + 0.15, hz * detune, Saw(hz)).Panned(pan);
        // Math.Max keeps the hold time from going negative on notes shorter than 0.05 s.
        return (Voice(0.997, -0.6) + Voice(1.0, 0) + Voice(1.0036, 0.6))
            .LowPass(5200).HighPass(160).WithEnvelope(Envelope(0.025, Math.Max(0, seconds - 0.05), 0.15)) * 0.4;
    }

    public static Wave Horn(double hz, double seconds)
    {
        // Drives both volume and cutoff, so the horn gets brighter as it gets louder. At 262 Hz
        // the cutoff rises from 300 to about 2250 Hz.
        var envelope = Envelope(0.09, Math.Max(0, seconds - 0.12), 0.16);
        // Starts 2% flat and slides up, with about 0.1% left after 0.1 s; a light vibrato lies on
        // top.
        double Scoop(double time) => hz * (1 - 0.02 * Math.Exp(-time * 30)) * (1 + 0.004 * Sine(time * 4.7 % 1));
        return (Wave.Tone(seconds + 0.15, Scoop, Saw(hz)) + Wave.Tone(seconds + 0.15, time => Scoop(time) * 1.003, Saw(hz)))
            .LowPass(time => 300 + (900 + hz * 4) * envelope(time)).WithEnvelope(envelope) * 0.6;
    }

    public static Wave Flute(double hz, double seconds)
    {
        // The vibrato grows in over the first 0.4 s, so short notes stay almost straight.
        double Vibrato(double time) => hz * (1 + 0.006 * Math.Min(1, time * 2.5) * Sine(time * 5.1 % 1));
        var tone = Wave.Tone(seconds + 0.12, Vibrato, phase =>
            Sine(phase) + 0.3 * Sine(phase * 2 % 1) + 0.16 * Sine(phase * 3 % 1) + 0.05 * Sine(phase * 5 % 1));
        return (tone + Wave.Noise(seconds + 0.12, 5).BandPass(hz * 4, 2) * 0.15)
            .WithEnvelope(Envelope(0.045, Math.Max(0, seconds - 0.08), 0.15));
    }

    public static Wave Bass(double hz, double seconds) =>
        Wave.Tone(seconds + 0.2, hz, phase => Triangle(phase) + 0.5 * Sine(phase) + 0.2 * Sine(phase * 2 % 1))
            .LowPass(700).WithEnvelope(Decay(1.6)).WithEnvelope(Envelope(0.006, seconds, 0.15));

    /// <summary>
    /// The envelope comes after the saturation, so fading a note out does not change how distorted
    /// it is.
    /// </summary>
    public static Wave DistortedBass(double hz, double seconds) =>
        (Wave.Tone(seconds + 0.1, hz, Saw(hz)) + Wave.Tone(seconds + 0.1, hz * 1.006, Saw(hz)))
            .LowPass(Sweep(2600, 500, 0.2)).Saturated(1.6).WithEnvelope(Envelope(0.008, Math.Max(0, seconds - 0.03), 0.1)) * 0.6;

    public static Wave Kick(double hz, double seconds) =>
        Wave.Tone(0.45, Sweep(140, 46, 0.09), Sine).WithEnvelope(Decay(0.45)) + Click(3000) * 0.6;

    public static Wave Snare(double hz, double seconds) =>
        Wave.Noise(0.25, 2).BandPass(3400, 0.6).WithEnvelope(Decay(0.2)) * 1.6
            + Wave.Tone(0.2, Sweep(230, 180, 0.04), Sine).WithEnvelope(Decay(0.14)) * 0.5;

    public static Wave Shaker(double hz, double seconds) =>
        Wave.Noise(0.1, 3).BandPass(6200, 1.2).WithEnvelope(Envelope(0.018, 0, 0.06));

    public static Wave WoodBlock(double hz, double seconds) => StruckBar(1150, 0.12, (1, 1, 1), (1.51, 0.5, 0.8));

    public static Wave Tom(double hz, double seconds) =>
        Wave.Tone(0.6, Sweep(hz * 1.5, hz, 0.07), Sine).WithEnvelope(Decay(0.5))
            + Wave.Noise(0.08, 4).LowPass(900).WithEnvelope(Decay(0.07)) * 0.5;

    /// <summary>A struck bar: decaying sine partials, with frequency, gain and length relative to the fundamental.</summary>
    private static Wave StruckBar(double hz, double seconds, params (double Ratio, double Gain, double Length)[] partials) =>
        partials.Where(tone => hz * tone.Ratio < Wave.SampleRate * 0.4)
        .Select(tone =>
            Wave.Tone(seconds * tone.Length, hz * tone.Ratio, Sine).WithEnvelope(Decay(seconds * tone.Length)) * tone.Gain)
        .Aggregate((sum, next) => sum + next);

    private static Wave Click(double hz) => Wave.Noise(0.02, 6).BandPass(hz, 1).WithEnvelope(Decay(0.015));
}
