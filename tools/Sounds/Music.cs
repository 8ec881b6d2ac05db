/*
 * Writes the music as text patterns and renders it. Each method starts a Score from the same
 * chords, adds one Play per part with its instrument, gain and pattern, and ends with reverb. In
 * the patterns "|" separates bars, and the ranges 0..8, 8..16 and 16..24 are the three sections of
 * eight chords. Sharing Chords gives the pieces the same harmony bar by bar, which crossfading
 * depends on. Lines written out in note names, such as the horns in Tense and Boss, are fitted to
 * particular chords and have to be revised with them.
 */
using static Skirmish.Sounds.Instruments;

namespace Skirmish.Sounds;

/// <summary>The music layers. All share the same tempo and chords, so they can be crossfaded at any time.</summary>
internal static class Music
{
    /// <summary>
    /// 24 chords, one for each bar and eight to a line. The first two lines part at the sixth
    /// chord, so a tune for one does not fit the other. The space at the end of a line matters:
    /// without it, the last chord would join the first of the next line into one word when the
    /// strings are concatenated.
    /// </summary>
    private const string Chords =
        "F G Am Em  F G C C " +
        "F G Am Em  F C Dm G " +
        "Am Am F F  Dm Dm G G";

    /// <summary>
    /// Eight bars of eight steps for the first line of chords; Light plays it in bars 0..8. Holds
    /// and rests take up steps too, so replace a step rather than delete it. The "|" at the end of
    /// the first string separates the fourth bar from the fifth once the strings are joined.
    /// </summary>
    private const string Theme =
        "C5 - A4 C5 - - D5 - | D5 - B4 D5 - - G4 - | C5 - A4 C5 - - E5 - | B4 - - - G4 - - - |" +
        "A4 - C5 - F5 - E5 D5 | D5 - - B4 - - G4 - | E5 - - - - - G5 - | E5 - - - . . . .";

    /// <summary>
    /// Matches Theme for five bars, then follows the second line of chords, which goes to C, Dm and
    /// G where the first goes to G, C and C. In the seventh bar, for example, Theme holds E5 over
    /// C, while this plays F5 and D5 over Dm. A change to the shared opening belongs in both
    /// strings.
    /// </summary>
    private const string Reprise =
        "C5 - A4 C5 - - D5 - | D5 - B4 D5 - - G4 - | C5 - A4 C5 - - E5 - | B4 - - - G4 - - - |" +
        "A4 - C5 - F5 - E5 D5 | E5 - - C5 - - G4 - | F5 - - - - - D5 - | B4 - - - . . . .";

    /// <summary>
    /// Fits the third line of chords, Am Am F F Dm Dm G G: the first bar leans on E5 and A5, the
    /// fifth on D5 and F5. Menu and Light both give it to the flute in bars 16..24, so an edit is
    /// heard in both.
    /// </summary>
    private const string Answer =
        "E5 - - - A5 - G5 - | E5 - - - - - . . | C5 - - - F5 - E5 - | C5 - - - - - . . |" +
        "D5 - - F5 - - E5 - | D5 - A4 - D5 - - - | B4 - D5 - G5 - - - | D5 - - - . . . .";

    /// <summary>Calm menu music: a pad with sparse kalimba and celesta.</summary>
    public static Wave Menu() => new Score(Chords)
        .Play(Pad, 0.07, "* - - - - - - -")
        .Play(Bass, 0.24, "R - - - . . V - | R - - - - - . .", octave: 2)
        .Play(Kalimba, 0.17, "1 . 3 . 4 . 3 2 | . 2 . 3 . 5 . .", pan: -0.25)
        .Play(Celesta, 0.20, "C6 - - - - - A5 - | B5 - - - . . . . | E6 - - - - - C6 - | B5 - - - . . . . |" +
            "A5 - - - C6 - - - | D6 - - - . . . . | E6 - - - G6 - - - | . . . . . . . .", pan: 0.3, bars: 0..8)
        .Play(Flute, 0.055, Answer, pan: 0.15, bars: 16..24)
        .WithReverb(0.5, 2.2);

    /// <summary>A light march for a battle that is going well.</summary>
    public static Wave Light() => new Score(Chords)
        .Play(Bass, 0.27, "R . . . V . . . | R . . . V . R V", octave: 2)
        .Play(Pizzicato, 0.32, ". . * . . . * .", pan: 0.35)
        .Play(Marimba, 0.20, "1 . 2 3 . 2 3 . | 4 . 3 2 . 3 1 .", pan: -0.35)
        .Play(Flute, 0.09, Theme, pan: 0.1, bars: 0..8)
        .Play(Celesta, 0.13, Reprise, octave: 5, pan: 0.2, bars: 8..16)
        .Play(Flute, 0.08, Answer, pan: 0.1, bars: 16..24)
        .Play(WoodBlock, 0.22, ". . x . . . x x", pan: 0.5)
        .Play(Shaker, 0.18, ". . x . . . x .", pan: -0.5)
        .WithReverb(0.28);

    /// <summary>Driving strings for a close battle.</summary>
    public static Wave Tense() => new Score(Chords)
        .Play(DistortedBass, 0.13, "A2 . A2 A2 . A2 A2 .", bars: 0..8)
        .Play(DistortedBass, 0.13, "R . R R . R R V", octave: 2, bars: 8..24)
        .Play(Strings, 0.15, "1 1 2 1 3 1 2 1 1 1 2 1 3 2 1 2", pan: -0.3)
        .Play(Strings, 0.14, ". . . . * . . . . . * . . . . .", octave: 5, pan: 0.4)
        .Play(Marimba, 0.16, "1 . . 3 . . 2 .", pan: 0.2, bars: 8..24)
        .Play(Horn, 0.11, ". | . | . | . | C4 - - - - - - - | D4 - - - - - B3 - | E4 - - - - - - - | G4 - - - - - . . |" +
            "C4 - - - - - - - | D4 - - - - - B3 - | E4 - - - - - - - | B3 - - - - - - - |" +
            "C4 - - - - - A3 - | E4 - - - - - - - | F4 - - - - - D4 - | D4 - - - - - . . |" +
            "E4 - - - - - A4 - | E4 - - - - - - - | F4 - - - - - C4 - | F4 - - - - - - - |" +
            "D4 - - - - - F4 - | A4 - - - - - - - | B4 - - - - - G4 - | D4 - - - - - . .", pan: 0.15)
        .WithReverb(0.3);

    /// <summary>Low horns and heavy drums for boss battles.</summary>
    public static Wave Boss() => new Score(Chords)
        .Play(DistortedBass, 0.17, "R R . R V . R . | R R . R V . V R", octave: 2)
        .Play(Tom, 0.20, "x . . . . . x x | x . . . x . . .", octave: 2)
        .Play(Horn, 0.10, "* . . . . . * . | * . . . . * . .", octave: 3, pan: -0.25)
        .Play(Strings, 0.10, "4 4 4 4 3 3 3 3 4 4 4 4 5 5 4 4", pan: 0.35)
        .Play(Horn, 0.17, "A3 - - C4 - - A3 - | B3 - - D4 - - B3 - | C4 - - E4 - - D4 C4 | B3 - - - - - . . |" +
            "A3 - - C4 - - F4 - | D4 - - B3 - - G3 - | C4 - - - E4 - - - | G4 - - - - - . . |" +
            "A3 - - C4 - - A3 - | B3 - - D4 - - B3 - | C4 - - E4 - - D4 C4 | B3 - - - - - . . |" +
            "A3 - - C4 - - F4 - | E4 - - C4 - - G3 - | D4 - - - F4 - - - | G4 - - - - - . . |" +
            "A3 - - - E4 - - - | D4 - C4 - A3 - - - | C4 - - - F4 - - - | F4 - C4 - A3 - - - |" +
            "D4 - - - A4 - - - | A4 - F4 - D4 - - - | B3 - D4 - G4 - - - | G4 - - - - - . .", pan: 0.1)
        .Play(Glass, 0.20, "A5 . . . . . . . | . | . | .", pan: 0.4)
        .WithReverb(0.4, 2);

    /// <summary>Layered on top of the battle music when the action increases.</summary>
    public static Wave Percussion() => new Score(Chords)
        .Play(Kick, 0.36, "x . . . . . x . x . . . . . . . | x . . . . . x . . . x . . . . .")
        .Play(Snare, 0.45, ". . . . x . . . . . . . x . . . | . . . . x . . . . . . . x . . x", pan: 0.1)
        .Play(Shaker, 0.26, ". . x . . . x . . . x . . . x .", pan: -0.4)
        .Play(Shaker, 0.13, "x x . x x x . x x x . x x x . x", pan: -0.4)
        .Play(WoodBlock, 0.24, ". . x . . x . . . . x . . . x .", pan: 0.45)
        .Play(Tom, 0.25, ". | . | . | . | . | . | . | . . . . . . . . x . x . x x x x", octave: 2, pan: -0.2)
        .WithReverb(0.15, 0.8);
}
