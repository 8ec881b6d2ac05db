using System.Collections;
using Newtonsoft.Json;

namespace Skirmish.Framework.Collections;

/// <summary>Cycles endlessly through a fixed list.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class LoopedQueue<T> : IReadOnlyList<T>
{
    [JsonProperty("currentIndex")] private int currentIndex;
    [JsonProperty("initialList")] private IReadOnlyList<T> initialList = [];

    public LoopedQueue()
    {
    }

    public LoopedQueue(IEnumerable<T> initialList, int startIndex)
    {
        this.initialList = initialList.ToArray();
        currentIndex = startIndex;
    }

    public int Count => initialList.Count;

    /// <summary>Indexes the original list, regardless of the current position.</summary>
    public T this[int index] => initialList[index];

    public T Dequeue()
    {
        if (currentIndex == Count) currentIndex = 0;
        var item = initialList[currentIndex];
        currentIndex++;
        return item;
    }

    /// <summary>Enumerates one full cycle, starting at the item that <see cref="Dequeue"/> returns next.</summary>
    public IEnumerator<T> GetEnumerator() =>
        Enumerable.Range(currentIndex, Count).Select(index => initialList[index % Count]).ToList().GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
