using System.Collections;
using Newtonsoft.Json;

namespace Skirmish.Framework.Collections;

/// Hands out the same items in turn, again and again.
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

    /// By the place in the list, wherever the turn is.
    public T this[int index] => initialList[index];

    public T Dequeue()
    {
        if (currentIndex == Count) currentIndex = 0;
        var item = initialList[currentIndex];
        currentIndex++;
        return item;
    }

    /// One full turn, beginning with the next item.
    public IEnumerator<T> GetEnumerator() =>
        Enumerable.Range(currentIndex, Count).Select(index => initialList[index % Count]).ToList().GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
