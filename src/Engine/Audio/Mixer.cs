namespace Skirmish.Engine.Audio;

/// <summary>
/// Mixes all tracks, block by block. The audio thread reads the samples; the game thread synchronizes once a frame, between two
/// blocks.
/// </summary>
internal sealed class Mixer
{
    public const int SampleRate = 48000;

    /// <summary>
    /// Sample frames per block (2 ms). Tracks start, change and stop only on block boundaries, which keeps them in sync.
    /// </summary>
    public const int BlockFrames = 96;

    private const int ReadTimeoutMilliseconds = 250;

    private readonly Lock gate = new();
    private readonly List<Track> tracks = [];
    private readonly Limiter limiter = new();
    private readonly float[] block = new float[BlockFrames * 2];
    private int readOffset = BlockFrames * 2;
    private double framesToSkip;
    private bool isPaused;
    private long lastRead = long.MinValue / 2;

    public int TrackCount => tracks.Count;

    /// <summary>For the game thread, which is the only one that changes the list.</summary>
    public IEnumerable<Voice> Voices => tracks.Select(track => track.Voice).OfType<Voice>();

    /// <summary>Whether an audio device has read samples recently. False if there is none or it was disconnected.</summary>
    public bool HasOutput => Environment.TickCount64 - Volatile.Read(ref lastRead) < ReadTimeoutMilliseconds;

    /// <summary>Fills the buffer with the next interleaved stereo samples.</summary>
    public void Read(Span<float> output)
    {
        Volatile.Write(ref lastRead, Environment.TickCount64);
        lock (gate)
        {
            while (output.Length > 0)
            {
                if (readOffset == block.Length) MixBlock();
                var chunk = block.AsSpan(readOffset, Math.Min(output.Length, block.Length - readOffset));
                chunk.CopyTo(output);
                output = output[chunk.Length..];
                readOffset += chunk.Length;
            }
        }
    }

    /// <summary>Advances all tracks without producing output.</summary>
    public void Skip(double seconds)
    {
        lock (gate)
        {
            for (framesToSkip += seconds * SampleRate; framesToSkip >= BlockFrames; framesToSkip -= BlockFrames)
                foreach (var track in tracks) track.Mix([], isPaused);
        }
    }

    public void Synchronize(List<Track> newTracks, bool pause)
    {
        lock (gate)
        {
            isPaused = pause;
            tracks.AddRange(newTracks);
            foreach (var track in tracks) track.Synchronize();
            tracks.RemoveAll(static track => track.HasEnded);
        }
    }

    public void StopAll()
    {
        foreach (var track in tracks) track.Voice?.Stop();
    }

    private void MixBlock()
    {
        Array.Clear(block);
        foreach (var track in tracks) track.Mix(block, isPaused);
        limiter.Apply(block);
        readOffset = 0;
    }
}
