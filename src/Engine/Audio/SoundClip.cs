using System.Buffers.Binary;
using Raylib_cs;

namespace Skirmish.Engine.Audio;

/// <summary>
/// Audio data from a WAV file, an OGG file or raw samples. The length is known immediately; an OGG file is decoded in the
/// background, and only if audio output is enabled.
/// </summary>
public sealed class SoundClip
{
    private readonly byte[] file = [];
    private Task? decodeTask;
    private volatile short[]? samples;

    public SoundClip(byte[] file)
    {
        this.file = file;
        if (file.AsSpan().StartsWith("OggS"u8)) FrameCount = CountOggFrames(file);
        else
        {
            samples = DecodeFile(".wav");
            FrameCount = samples.Length / 2;
        }
        if (FrameCount <= 0) throw new InvalidDataException("The file contains no audio samples.");
    }

    /// <summary>Takes interleaved stereo samples at 48 kHz.</summary>
    public SoundClip(short[] samples)
    {
        this.samples = samples;
        FrameCount = samples.Length / 2;
    }

    public double Seconds => (double)FrameCount / Mixer.SampleRate;

    /// <summary>The length in stereo sample pairs.</summary>
    internal int FrameCount { get; }

    /// <summary>Null until decoding has finished.</summary>
    internal short[]? Samples => samples;

    internal Task DecodeAsync() => decodeTask ??= samples != null ? Task.CompletedTask : Task.Run(() =>
    {
        var decoded = DecodeFile(".ogg");
        Array.Resize(ref decoded, FrameCount * 2);
        samples = decoded;
    });

    private unsafe short[] DecodeFile(string format)
    {
        var wave = Raylib.LoadWaveFromMemory(format, file);
        if (wave.Data == null) return [];
        Raylib.WaveFormat(ref wave, Mixer.SampleRate, 16, 2);
        var decoded = new Span<short>(wave.Data, (int)wave.SampleCount * 2).ToArray();
        Raylib.UnloadWave(wave);
        return decoded;
    }

    // The first page holds the sample rate; the granule position of the last page is the total frame count.
    private static int CountOggFrames(ReadOnlySpan<byte> file)
    {
        var rate = file.Length > 44 ? BinaryPrimitives.ReadInt32LittleEndian(file[40..]) : 0;
        var lastPage = file[file.LastIndexOf("OggS"u8)..];
        if (rate <= 0 || lastPage.Length < 14) throw new InvalidDataException("The OGG file is truncated.");
        return (int)(BinaryPrimitives.ReadInt64LittleEndian(lastPage[6..]) * Mixer.SampleRate / rate);
    }
}
