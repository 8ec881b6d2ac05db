namespace Skirmish.AutoBattle.Simulation.Abilities.Targets;

/// <summary>
/// A binary heap that returns the smallest item first. Unlike the one of .NET, its order of equal items is fixed, so that a
/// battle can be repeated with every version.
/// </summary>
internal sealed class PriorityQueue<T>(IComparer<T> comparer)
{
    private readonly List<T> heap = [];

    public int Count => heap.Count;
    public bool IsEmpty => heap.Count == 0;

    public void Enqueue(T item)
    {
        heap.Add(item);
        var slot = heap.Count - 1;
        while (slot > 0 && IsBefore(slot, (slot - 1) / 2))
        {
            Swap(slot, (slot - 1) / 2);
            slot = (slot - 1) / 2;
        }
    }

    public T Dequeue()
    {
        var smallest = Peek();
        heap[0] = heap[^1];
        heap.RemoveAt(heap.Count - 1);
        SiftDown();
        return smallest;
    }

    public T Peek() => IsEmpty ? throw new InvalidOperationException("The priority queue is empty.") : heap[0];

    public void Clear() => heap.Clear();

    private void SiftDown()
    {
        var slot = 0;
        while (true)
        {
            var smallest = slot;
            for (var child = 2 * slot + 1; child <= 2 * slot + 2 && child < heap.Count; child++)
                if (IsBefore(child, smallest)) smallest = child;
            if (smallest == slot) return;
            Swap(slot, smallest);
            slot = smallest;
        }
    }

    private bool IsBefore(int first, int second) => comparer.Compare(heap[first], heap[second]) < 0;

    private void Swap(int first, int second) => (heap[first], heap[second]) = (heap[second], heap[first]);
}
