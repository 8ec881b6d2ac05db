namespace Skirmish.Framework.Ticking;

/// <summary>Runs tickables in parallel and ends when all of them have ended.</summary>
public sealed class CompositeTickable(ITickable tickable) : ITickable
{
    private readonly List<ITickable> tickables = [tickable];
    private readonly Queue<ITickable> bufferQueue = new();

    public bool IsEnded => tickables.Count == 0;

    public void Join(ITickable another) => tickables.Add(another);

    public void Tick(float deltaTime)
    {
        foreach (var tickable in tickables) tickable.Tick(deltaTime);
        for (var i = tickables.Count - 1; i >= 0; i--)
        {
            if (!tickables[i].IsEnded) continue;
            bufferQueue.Enqueue(tickables[i]);
            tickables.RemoveAt(i);
        }
    }

    /// <summary>Restarts the tickables that have ended; running ones are not affected.</summary>
    public void Reset()
    {
        while (bufferQueue.TryDequeue(out var ended))
        {
            ended.Reset();
            tickables.Add(ended);
        }
    }
}
