namespace Skirmish.Framework.Collections;

/// <summary>
/// Registers processors with their service on construction and unregisters them, in the same order, on disposal.
/// </summary>
public abstract class ProcessorsContext<T> : IDisposable
{
    private readonly T[] processors;
    private readonly Action<T> unregister;

    protected ProcessorsContext(IEnumerable<T> processors, Action<T> register, Action<T> unregister)
    {
        this.processors = [.. processors];
        this.unregister = unregister;
        foreach (var processor in this.processors) register(processor);
    }

    public void Dispose()
    {
        foreach (var processor in processors) unregister(processor);
    }
}
