namespace Skirmish.Engine.Audio;

/// Adds up all that sounds, block by block. The sound device asks for blocks on a thread of its own; the game reaches
/// in once a frame, between two of them.
internal sealed class Mixer
{
    public const int Rate = 48000;

    /// Two milliseconds. All tracks begin, change and end with a block, which keeps them in step.
    public const int Block = 96;

    private const int MillisecondsOfPatience = 250;

    private readonly Lock gate = new();
    private readonly List<Track> tracks = [];
    private readonly Limiter limiter = new();
    private readonly float[] block = new float[Block * 2];
    private int taken = Block * 2;
    private double skipped;
    private bool isPaused;
    private long lastRead = long.MinValue / 2;

    /// Whether somebody takes the blocks: false without a device, and when it is gone.
    public bool IsHeard => Environment.TickCount64 - Volatile.Read(ref lastRead) < MillisecondsOfPatience;

    /// The next samples, left and right in turn.
    public void Read(Span<float> output)
    {
        Volatile.Write(ref lastRead, Environment.TickCount64);
        lock (gate)
        {
            while (output.Length > 0)
            {
                if (taken == block.Length) MixBlock();
                var part = block.AsSpan(taken, Math.Min(output.Length, block.Length - taken));
                part.CopyTo(output);
                output = output[part.Length..];
                taken += part.Length;
            }
        }
    }

    /// Lets time pass that nobody hears.
    public void Skip(double seconds)
    {
        lock (gate)
        {
            for (skipped += seconds * Rate; skipped >= Block; skipped -= Block)
                foreach (var track in tracks) track.Mix([], isPaused);
        }
    }

    public void Exchange(List<Track> begun, bool pause)
    {
        lock (gate)
        {
            isPaused = pause;
            tracks.AddRange(begun);
            foreach (var track in tracks) track.Exchange();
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
        taken = 0;
    }
}
