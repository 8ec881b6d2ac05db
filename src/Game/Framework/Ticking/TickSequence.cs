namespace Skirmish.Framework.Ticking;

/// Steps that run one after another, a new one from the next tick on.
public class TickSequence : ITickable
{
    private readonly Queue<CompositeTickable> sequenceItems = new(), bufferQueue = new();

    public bool IsEnded => sequenceItems.Count == 0;

    /// Adds a step at the end.
    public void Append(ITickable tickable) => sequenceItems.Enqueue(new CompositeTickable(tickable));

    /// Adds to the step that runs now, which is the first and not the last one appended.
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

    /// Queues the steps that have ended again, behind those that still wait.
    public void Reset()
    {
        while (bufferQueue.TryDequeue(out var ended))
        {
            ended.Reset();
            sequenceItems.Enqueue(ended);
        }
    }
}
