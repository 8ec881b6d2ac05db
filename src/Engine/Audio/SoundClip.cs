using System.Buffers.Binary;
using Raylib_cs;

namespace Skirmish.Engine.Audio;

/// A sound, from a WAV or OGG file or from samples. How long it lasts is known at once; an OGG's samples are unpacked
/// beside the game, and only for a game that can be heard.
public sealed class SoundClip
{
    private readonly byte[] file = [];
    private Task? unpacking;
    private volatile short[]? samples;

    public SoundClip(byte[] file)
    {
        this.file = file;
        if (file.AsSpan().StartsWith("OggS"u8)) Frames = FramesOfOgg(file);
        else
        {
            samples = Unpacked(".wav");
            Frames = samples.Length / 2;
        }
        if (Frames == 0) throw new InvalidDataException("It holds no sound.");
    }

    /// Left and right in turn, 48,000 of each a second.
    public SoundClip(short[] samples)
    {
        this.samples = samples;
        Frames = samples.Length / 2;
    }

    public double Seconds => (double)Frames / Mixer.Rate;

    /// Pairs of samples, one for each ear.
    internal int Frames { get; }

    /// Nothing while they are being unpacked.
    internal short[]? Samples => samples;

    internal Task Unpack() => unpacking ??= samples != null ? Task.CompletedTask : Task.Run(() =>
    {
        var unpacked = Unpacked(".ogg");
        Array.Resize(ref unpacked, Frames * 2);
        samples = unpacked;
    });

    private unsafe short[] Unpacked(string format)
    {
        var wave = Raylib.LoadWaveFromMemory(format, file);
        if (wave.Data == null) return [];
        Raylib.WaveFormat(ref wave, Mixer.Rate, 16, 2);
        var unpacked = new Span<short>(wave.Data, (int)wave.SampleCount * 2).ToArray();
        Raylib.UnloadWave(wave);
        return unpacked;
    }

    // The first page names the rate, and the last one counts the samples up to its end.
    private static int FramesOfOgg(ReadOnlySpan<byte> file)
    {
        var rate = file.Length > 44 ? BinaryPrimitives.ReadInt32LittleEndian(file[40..]) : 0;
        var lastPage = file[file.LastIndexOf("OggS"u8)..];
        if (rate <= 0 || lastPage.Length < 14) throw new InvalidDataException("It is cut off.");
        return (int)(BinaryPrimitives.ReadInt64LittleEndian(lastPage[6..]) * Mixer.Rate / rate);
    }
}
