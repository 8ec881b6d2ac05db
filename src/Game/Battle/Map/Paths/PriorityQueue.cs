namespace Skirmish.Battle.Map.Paths;

/// <summary>
/// A binary min-heap. Its tie-breaking decides between paths of equal cost, so replacing it with the .NET priority queue would
/// change the squads' routes.
/// </summary>
/// <param name="comparer">Null uses the items' own order.</param>
public sealed class PriorityQueue<T>(int capacity, IComparer<T>? comparer = null)
{
    private const int DEFAULT_CAPACITY = 6;

    private T[] heap = new T[capacity < 1 ? DEFAULT_CAPACITY : capacity];

    // Items pushed before the first read are only collected, and put in order by that read.
    private bool isHeap;

    public PriorityQueue() : this(DEFAULT_CAPACITY)
    {
    }

    public int Count { get; private set; }

    /// <summary>The smallest item. The queue must not be empty.</summary>
    public T Top
    {
        get
        {
            if (!isHeap) Heapify();
            return heap[0];
        }
    }

    public void Push(T item)
    {
        if (Count == heap.Length) Array.Resize(ref heap, Count * 2);
        if (isHeap) SiftUp(item, Count);
        else heap[Count] = item;
        Count++;
    }

    /// <summary>Removes the smallest item, if there is one.</summary>
    public void Pop()
    {
        if (!isHeap) Heapify();
        if (Count == 0) return;
        var last = heap[--Count];
        SiftUp(last, SiftDown(0));
        heap[Count] = default!;
    }

    public void Clear() => Count = 0;

    public bool Contains(T item) => Array.IndexOf(heap, item, 0, Count) >= 0;

    private static int HeapParent(int i) => (i - 1) / 2;
    private static int HeapLeftChild(int i) => 2 * i + 1;
    private static int HeapRightFromLeft(int i) => i + 1;

    private int Compare(T x, T y) => comparer == null ? Comparer<T>.Default.Compare(x, y) : comparer.Compare(x, y);

    private void Heapify()
    {
        for (var i = Count / 2 - 1; i >= 0; i--)
        {
            var item = heap[i];
            SiftUp(item, SiftDown(i), top: i);
        }
        isHeap = true;
    }

    // Moves a hole down to a leaf by promoting the smaller child, and returns the hole's index.
    private int SiftDown(int hole)
    {
        for (int child; (child = HeapLeftChild(hole)) < Count; hole = child)
        {
            var right = HeapRightFromLeft(child);
            if (right < Count && Compare(heap[right], heap[child]) < 0) child = right;
            heap[hole] = heap[child];
        }
        return hole;
    }

    private void SiftUp(T item, int index, int top = 0)
    {
        for (int parent; index > top && Compare(heap[parent = HeapParent(index)], item) > 0; index = parent)
            heap[index] = heap[parent];
        heap[index] = item;
    }
}
