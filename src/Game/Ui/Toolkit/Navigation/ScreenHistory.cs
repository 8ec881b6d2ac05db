using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Skirmish.Ui.Toolkit.Navigation;

/// <summary>A stack that raises events after each change. It enumerates from the top down.</summary>
public sealed class ScreenHistory<T> : IReadOnlyCollection<T>
{
    public ScreenHistory(int capacity = 0) => Stack = new Stack<T>(capacity);

    /// <summary>The last item ends up on top.</summary>
    public ScreenHistory(IEnumerable<T> items) => Stack = new Stack<T>(items);

    public event Action<T>? Pushed, Popped;

    /// <summary>Passes the previous top and the new one.</summary>
    public event Action<T?, T>? Replaced;

    public event Action? Changed;

    public Stack<T> Stack { get; }
    public int Count => Stack.Count;

    public bool Contains(T item) => Stack.Contains(item);
    public T? Current() => TryPeek(out var top) ? top : default;
    public T Peek() => Stack.Peek();
    public bool TryPeek([MaybeNullWhen(false)] out T result) => Stack.TryPeek(out result);

    public void Push(T item)
    {
        Stack.Push(item);
        Pushed?.Invoke(item);
        Changed?.Invoke();
    }

    /// <summary>Refuses an item that is already in the history.</summary>
    public bool TryPush(T element)
    {
        if (Contains(element)) return false;
        Push(element);
        return true;
    }

    public T Pop()
    {
        var top = Stack.Pop();
        Popped?.Invoke(top);
        Changed?.Invoke();
        return top;
    }

    public bool TryPop([MaybeNullWhen(false)] out T result)
    {
        if (!TryPeek(out result)) return false;
        Pop();
        return true;
    }

    /// <summary>Returns the previous top.</summary>
    public T Replace(T item)
    {
        var previous = Stack.Pop();
        Stack.Push(item);
        RaiseReplaced(previous, item);
        return previous;
    }

    /// <summary>Refuses an item that is already in the history. On an empty history it pushes the item.</summary>
    public bool TryReplace(T item, out T? result)
    {
        result = default;
        if (Contains(item)) return false;
        if (Count > 0) result = Replace(item);
        else
        {
            Push(item);
            RaiseReplaced(default, item);
        }
        return true;
    }

    /// <summary>Raises only <see cref="Changed"/>.</summary>
    public void Clear()
    {
        Stack.Clear();
        Changed?.Invoke();
    }

    public IEnumerator<T> GetEnumerator() => Stack.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private void RaiseReplaced(T? previous, T item)
    {
        Replaced?.Invoke(previous, item);
        Changed?.Invoke();
    }
}
