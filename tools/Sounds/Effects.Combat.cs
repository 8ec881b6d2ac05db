/*
 * Builds the sounds of weapons and unit abilities, each as a new Wave mixed from tones, noise and
 * instrument notes. Pop is the one helper defined here; Whoosh, Thud, Crackle, Play, Tremolo and
 * the effects Shot and Explosion belong to the rest of the class, so a change there is heard here
 * too. Program scales the finished waves to a target level, so the gains matter as a balance
 * between layers, not as absolute volumes.
 */
using static Skirmish.Sounds.Instruments;
using static Skirmish.Sounds.Signals;

namespace Skirmish.Sounds;

// Weapons and unit abilities.
internal static partial class Effects
{
    public static Wave RapidShot() => Pop(620) + (Pop(560) * 0.8).Delayed(0.055) + (Pop(590) * 0.7).Delayed(0.11);

    public static Wave LightShot() => Pop(760) + Thud(210) * 0.4;

    public static Wave BeamShot() => Wave.Tone(0.22, Sweep(1500, 330, 0.16), Triangle).WithEnvelope(Decay(0.26)).LowPass(2800);

    public static Wave BossShot() => Shot() + Thud(60) + Explosion(1.1) * 0.7;

    /// <summary>
    /// The envelope times 0.05 + 0.3 + 0.15 add up to the tone's 0.5 s; change them together.
    /// </summary>
    public static Wave TurretTurn() => Wave.Tone(0.5, Sweep(90, 135, 0.3), Saw(110)).LowPass(800).WithEnvelope(Tremolo(26, 0.5))
        .WithEnvelope(Envelope(0.05, 0.3, 0.15));

    public static Wave Critical() =>
        (Shot() + Thud(85) * 0.8 + Glass(1175, 0).WithEnvelope(Decay(0.4)) * 0.35).WithReverb(0.2, 0.5);

    public static Wave Dodge() => Whoosh(0.2, 900, 3000);

    public static Wave Block() => (Glass(740, 0) + Glass(1047, 0) * 0.6).WithEnvelope(Decay(0.3)) + WoodBlock(0, 0) * 0.4;

    public static Wave Ignite() => Whoosh(0.45, 250, 1100) + Crackle(0.45, 50) * 0.3;

    /// <summary>
    /// The pitch swings between 260 and 580 Hz, 31 times a second.
    /// </summary>
    public static Wave Stun() =>
        Wave.Tone(0.4, time => 420 + 160 * Sine(time * 31 % 1), Saw(420)).LowPass(2600).WithEnvelope(Decay(0.55))
        + Crackle(0.25, 90) * 0.4;

    public static Wave Heal() => Play(Celesta, 0.05, 0.5, "E5", "G5", "C6").WithEnvelope(Decay(0.7));

    public static Wave EnergyWave() => (Wave.Tone(0.6, Sweep(520, 70, 0.5), Triangle).WithEnvelope(Tremolo(18, 0.5))
        .WithEnvelope(Decay(0.9)) + Whoosh(0.55, 2400, 300) * 0.5).WithReverb(0.3, 0.7);

    public static Wave Boost() =>
        Whoosh(0.6, 300, 2400) + Wave.Tone(0.6, Sweep(110, 330, 0.5), Triangle).WithEnvelope(Envelope(0.1, 0.1, 0.4)) * 0.2;

    public static Wave Suppress() =>
        Wave.Tone(0.45, Sweep(380, 130, 0.4), Triangle).WithEnvelope(Tremolo(14, 0.3)).WithEnvelope(Envelope(0.03, 0.2, 0.2));

    public static Wave SquadEnter() => Whoosh(0.2, 1400, 400) * 0.5 + Thud(150) * 0.6;

    /// <summary>
    /// The beeps start at 0, 0.11 and 0.22 s and last 0.08 s, which leaves 0.03 s of silence
    /// between them. The third is higher.
    /// </summary>
    public static Wave TargetLock() => Enumerable.Range(0, 3)
        .Select(beep => Wave.Tone(0.08, beep < 2 ? 880 : 1320, Sine).WithEnvelope(Envelope(0.005, 0.045, 0.03))
        .Delayed(beep * 0.11))
        .Aggregate((sum, next) => sum + next);

    /// <summary>
    /// Pop(620) drops from 620 to 155 Hz within 0.05 s, under noise centred on 1550 Hz.
    /// </summary>
    private static Wave Pop(double hz) => Wave.Tone(0.1, Sweep(hz, hz / 4, 0.05), Sine).WithEnvelope(Decay(0.09))
        + Wave.Noise(0.07).BandPass(hz * 2.5, 0.8).WithEnvelope(Decay(0.06));
}
