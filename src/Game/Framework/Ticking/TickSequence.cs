namespace Skirmish.Framework.Ticking;

/// <summary>Runs steps in order. Each step starts on the tick after the previous one ends.</summary>
public class TickSequence : ITickable
{
    private readonly Queue<CompositeTickable> sequenceItems = new(), bufferQueue = new();

    public bool IsEnded => sequenceItems.Count == 0;

    public void Append(ITickable tickable) => sequenceItems.Enqueue(new CompositeTickable(tickable));

    /// <summary>
    /// Runs the tickable in parallel with the current step, which is the first in the queue, not the last appended.
    /// </summary>
    public void Join(ITickable tickable)
    {
        if (sequenceItems.TryPeek(out var current)) current.Join(tickable);
        else Append(tickable);
    }

    public virtual void Tick(float deltaTime)
    {
        if (!sequenceItems.TryPeek(out var current)) return;
        current.Tick(deltaTime);
        if (current.IsEnded) bufferQueue.Enqueue(sequenceItems.Dequeue());
    }

    /// <summary>Resets the finished steps and queues them after the pending ones.</summary>
    public void Reset()
    {
        while (bufferQueue.TryDequeue(out var ended))
        {
            ended.Reset();
            sequenceItems.Enqueue(ended);
        }
    }
}
