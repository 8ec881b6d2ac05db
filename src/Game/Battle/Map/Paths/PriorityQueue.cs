namespace Skirmish.Battle.Map.Paths;

/// <summary>
/// A binary min-heap. Its tie-breaking decides between paths of equal cost, so replacing it with the .NET priority queue would
/// change the squads' routes.
/// </summary>
internal sealed class PriorityQueue<T>(int capacity) where T : IComparable<T>
{
    private T[] heap = new T[Math.Max(capacity, 1)];

    public int Count { get; private set; }

    public void Push(T item)
    {
        if (Count == heap.Length) Array.Resize(ref heap, Count * 2);
        SiftUp(item, Count++);
    }

    public void Clear() => Count = 0;

    public T Pop()
    {
        var top = heap[0];
        var last = heap[--Count];
        SiftUp(last, SiftDown());
        return top;
    }

    // Moves the hole at the root down to a leaf by promoting the smaller child, and returns the hole's index.
    private int SiftDown()
    {
        var hole = 0;
        for (int child; (child = 2 * hole + 1) < Count; hole = child)
        {
            if (child + 1 < Count && heap[child + 1].CompareTo(heap[child]) < 0) child++;
            heap[hole] = heap[child];
        }
        return hole;
    }

    private void SiftUp(T item, int index)
    {
        for (int parent; index > 0 && heap[parent = (index - 1) / 2].CompareTo(item) > 0; index = parent)
            heap[index] = heap[parent];
        heap[index] = item;
    }
}
