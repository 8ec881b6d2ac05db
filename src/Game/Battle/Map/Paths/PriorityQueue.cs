namespace Skirmish.Battle.Map.Paths;

/// Gives the smallest first. Which of several equal ones comes first is settled by the heap alone, and squads choose
/// between equally short ways by it: a ready-made queue would lead them elsewhere.
internal sealed class PriorityQueue<T>(int capacity) where T : IComparable<T>
{
    private T[] heap = new T[Math.Max(capacity, 1)];

    public int Count { get; private set; }

    public void Push(T item)
    {
        if (Count == heap.Length) Array.Resize(ref heap, Count * 2);
        SiftUp(item, Count++);
    }

    public T Pop()
    {
        var top = heap[0];
        var last = heap[--Count];
        SiftUp(last, SiftDown());
        return top;
    }

    // Fills the hole at the top with the smaller child, again and again, and returns where the hole has gone.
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

    private void SiftUp(T item, int place)
    {
        for (int parent; place > 0 && heap[parent = (place - 1) / 2].CompareTo(item) > 0; place = parent)
            heap[place] = heap[parent];
        heap[place] = item;
    }
}
