/*
 * Measures the peak and loudness of a finished wave and writes it to disk as 16-bit stereo PCM.
 * The measurements only read the wave, and Write stores its samples without scaling them to a
 * level, so any gain has to be applied before.
 */
namespace Skirmish.Sounds;

/// <summary>Measures waves and writes them as 16-bit WAV files.</summary>
internal static class WaveFile
{
    public static double Peak(Wave wave) => wave.Left.Concat(wave.Right).Max(Math.Abs);

    /// <summary>
    /// The highest RMS level of any 100 ms window over both channels, weighted toward high frequencies to approximate hearing.
    /// </summary>
    public static double Loudness(Wave wave)
    {
        wave = (wave + wave.HighPass(1500) * 0.58).HighPass(70);
        const int window = Wave.SampleRate / 10;
        var maxPower = 0.0;
        for (var start = 0; start < wave.Length; start += window)
        {
            var power = 0.0;
            for (var i = start; i < Math.Min(start + window, wave.Length); i++)
                power += wave.Left[i] * wave.Left[i] + wave.Right[i] * wave.Right[i];
            // Windows follow one another without overlap. A shorter last one is still divided by
            // the full 4800 samples, so a brief tail counts as quieter. The 2 averages the
            // channels: a constant 0.5 in both gives power 0.25 and loudness 0.5.
            maxPower = Math.Max(maxPower, power / window / 2);
        }
        return Math.Sqrt(maxPower);
    }

    public static void Write(Wave wave, string file)
    {
        const int bytesPerFrame = 4;
        using var writer = new BinaryWriter(File.Create(file));
        writer.Write("RIFF"u8);
        // The RIFF size leaves out its own first 8 bytes: 44 header bytes less 8 is 36.
        writer.Write(36 + wave.Length * bytesPerFrame);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)2);
        writer.Write(Wave.SampleRate);
        writer.Write(Wave.SampleRate * bytesPerFrame);
        writer.Write((short)bytesPerFrame);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(wave.Length * bytesPerFrame);
        for (var i = 0; i < wave.Length; i++)
        {
            // Left and right alternate within each frame. Samples must lie within -1 to 1, as the
            // cast does not clamp.
            writer.Write((short)Math.Round(wave.Left[i] * short.MaxValue));
            writer.Write((short)Math.Round(wave.Right[i] * short.MaxValue));
        }
    }
}
