namespace Skirmish.Sounds;

/// Measures a wave and writes it down, with 16 bits a sample.
internal static class WaveFile
{
    public static double Peak(Wave wave) => wave.Left.Concat(wave.Right).Max(Math.Abs);

    /// The strongest mean over a tenth of a second, both sides together, as the ear weighs it: less of the lows, more of the highs.
    public static double Loudness(Wave wave)
    {
        wave = (wave + wave.HighPass(1500) * 0.58).HighPass(70);
        const int window = Wave.Rate / 10;
        var strongest = 0.0;
        for (var start = 0; start < wave.Length; start += window)
        {
            var power = 0.0;
            for (var i = start; i < Math.Min(start + window, wave.Length); i++)
                power += wave.Left[i] * wave.Left[i] + wave.Right[i] * wave.Right[i];
            strongest = Math.Max(strongest, power / window / 2);
        }
        return Math.Sqrt(strongest);
    }

    public static void Write(Wave wave, string file)
    {
        const int bytesPerPair = 4;
        using var writer = new BinaryWriter(File.Create(file));
        writer.Write("RIFF"u8);
        writer.Write(36 + wave.Length * bytesPerPair);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)2);
        writer.Write(Wave.Rate);
        writer.Write(Wave.Rate * bytesPerPair);
        writer.Write((short)bytesPerPair);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(wave.Length * bytesPerPair);
        for (var i = 0; i < wave.Length; i++)
        {
            writer.Write((short)Math.Round(wave.Left[i] * short.MaxValue));
            writer.Write((short)Math.Round(wave.Right[i] * short.MaxValue));
        }
    }
}
